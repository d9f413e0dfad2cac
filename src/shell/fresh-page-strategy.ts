import { Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Creates a new page on every navigation, even one to the current address. */
@Injectable()
export class FreshPageStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, now: ActivatedRouteSnapshot): boolean {
    return !next.routeConfig && !now.routeConfig;
  }
}
