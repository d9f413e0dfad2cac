import { Component } from '@angular/core';

@Component({
  selector: 'app-default-redirect',
  template: '<div class="ion-page loading-background"></div>',
})
export class DefaultRedirectPage {}
