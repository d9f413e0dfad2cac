import { inject, Service } from '@angular/core';

import { CommonService } from '../common';
import { PageRows } from './page-rows';
import { Pages } from './pages';
import { Sheets } from '../popups/sheets';
import { UiService } from '../popups/ui';
import { exit_app } from '../device/app';

interface BackButtonEvent extends Event {
  detail: { register(priority: number, handler: () => void): void };
}

/** The phone's back button: closes the open dialogs, or else goes back from the page on screen. */
@Service()
export class BackButton {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly rows = inject(PageRows);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  listen(): void {
    document.addEventListener('ionBackButton', (event) =>
      (event as BackButtonEvent).detail.register(10, () => void this.go_back()),
    );
  }

  async go_back(): Promise<void> {
    // The user stays while the loading overlay shows that a save is pending.
    if (this.ui.is_loading || this.sheets.hide_open_model()) return;
    // The app is still starting, and opens the first page by itself.
    if (!this.common.current_page_name) return;
    const own_step = this.pages.own_back_step;
    if (own_step) {
      own_step();
      return;
    }
    const { vehicle_profile_id } = this.common.current_page_params;
    const back = this.rows.on_screen?.back;
    if (back === 'exit') await this.confirm_exit();
    else if (back === 'vehicle') await this.pages.go('/view-vehicle-details', { vehicle_profile_id });
    else if (back === 'home') await this.pages.go_home();
    else if (back) await this.pages.go(back);
    else await this.pages.go_back();
  }

  private async confirm_exit(): Promise<void> {
    const yes = await this.ui.confirm({ title: 'Confirm Exit', lines: ['Do you want to Exit App?'] });
    if (yes) await exit_app();
  }
}
