/*
 * Puts the public and the private menu side by side, and passes on Ionic's `menuController` to
 * importers.
 */
import { Component } from '@angular/core';

import { PrivateMenu } from './private-menu';
import { PublicMenu } from './public-menu';

export { menuController } from '@ionic/core/components';

@Component({
  selector: 'side-menus',
  imports: [PrivateMenu, PublicMenu],
  template: '<public-menu /><private-menu />',
})
export class SideMenus {}
