import { Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Every navigation builds its page anew, also one to the address that is already shown. */
@Injectable()
export class FreshPageStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, now: ActivatedRouteSnapshot): boolean {
    return !next.routeConfig && !now.routeConfig;
  }
}
