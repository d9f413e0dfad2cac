/*
 * Shows the member's saved cards and lets one be made primary or removed. Both actions ask for
 * confirmation, send the card's id, and tell three outcomes apart: success, refusal and a lost
 * reply. A refusal means nothing changed, while after a lost reply the change may have been made,
 * so the member's data is fetched again in that case too. Removal takes the row away before the
 * server answers and can put it back.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';

import { ApiService, is_refusal } from '../core/server/api';
import { cached_list } from '../core/cache/cached-list';
import { cached_rows } from '../core/cache/cache';
import { Changes } from '../core/server/changes';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import type { SavedCard } from '../core/server/records';
import { SessionService } from '../core/member/session';
import { use_styles } from '../core/look/styles';
import { connection_lost, UiService } from '../core/popups/ui';
import { ListRows, RowOf } from '../core/views/list-rows';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from '../frames/app-page';
import money from '../theme/money.css';
import { CardRow } from './shared/card-row';
import { saved_cards } from './shared/saved-cards';

/**
 * Shown only if the list could be loaded again and still holds the card.
 */
const not_removed = 'The connection was lost, and the card wasn’t removed. Please try again.';
const sure = "Yes, I'm Sure";

@Component({
  selector: 'app-payment-method',
  imports: [
    AppPage,
    CardRow,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonLabel,
    IonList,
    ListRows,
    RowOf,
    StarBadge,
  ],
  templateUrl: './payment-method.page.html',
})
export class PaymentMethodPage {
  protected readonly common = inject(CommonService);
  protected readonly pages = inject(Pages);
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /**
   * `saved_cards` is also the list whose cached rows `make_primary` invalidates, so both places
   * must name the same one.
   */
  protected readonly cards = cached_list(() => ({
    list: saved_cards,
    action: 'get_payment_method_list',
    rows: 'card_list_data',
  }));

  constructor() {
    use_styles(money);
    use_icons({ 'check-circle': checkCircle, 'pencil-simple': pencilSimple, 'plus-circle': plusCircle, trash });
  }

  protected async make_primary(card: SavedCard, row: IonItemSliding): Promise<void> {
    if (!(await this.ui.confirm('Are you sure you want to make this your primary card?', sure))) return;
    // Comes after the question, so declining leaves the row open. The request doesn't wait for the
    // row to close.
    void row.close();
    const send = { card_saved_row_id: card.id };
    const reply = await this.changes.save('mark_default_saved_card', send, (without_reply) =>
      cached_rows(saved_cards).invalidate(without_reply),
    );
    // Only a refusal ends here. A lost reply goes on to the next line, since the server may have
    // changed the primary card.
    if (is_refusal(reply)) return;
    void this.session.get_logged_in_user_data();
    // Without a reply there is no message to show and the outcome isn't known, so success isn't
    // claimed.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    await this.cards.reload();
  }

  /**
   * Removes the card from the view first and then on the server, undoing the first step if the
   * second is refused.
   */
  protected async remove(card: SavedCard, row: IonItemSliding): Promise<void> {
    const question = { lines: ['Are you sure you want to remove this card?'], destructive: true };
    if (!(await this.ui.confirm(question, sure))) return;
    void row.close();
    // Returns the function that restores the row. It has to be kept until the outcome is known.
    const put_back = this.cards.remove(card);
    const send = { card_saved_row_id: card.id };
    const reply = await this.api.ask('remove_saved_card', send, { purpose: 'save', handles_loss: true });
    if (is_refusal(reply)) {
      put_back();
      return;
    }
    // Not awaited: the member's data may name this card as the primary one, but the list needn't
    // wait for it.
    void this.session.get_logged_in_user_data();
    const is_loaded = await this.cards.refresh();
    if (reply.ok) return;
    // The reply was lost: the reloaded list shows whether the card is removed.
    if (!is_loaded) put_back();
    // If the list was loaded and still has the card, the removal didn't happen. If it wasn't
    // loaded, `put_back` has just restored the row, so the card is found and the message speaks of
    // the connection instead. If the loaded list lacks the card, the removal worked and nothing is
    // shown.
    if (this.cards.rows()?.some(({ id }) => id === card.id))
      this.ui.show_error(is_loaded ? not_removed : connection_lost);
  }
}
