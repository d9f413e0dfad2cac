import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonList } from '@ionic/angular/ion-list';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { ApiService } from '../core/server/api';
import { Changes } from '../core/server/changes';
import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { use_icons } from '../core/look/icons';
import { invalidate_all, cached_rows, cached_value } from '../core/cache/cache';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import money from '../theme/money.css';
import { CardRow } from './shared/card-row';
import { PoweredBy } from './shared/powered-by';
import { saved_cards } from './shared/saved-cards';

const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUNE', 'JULY', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC'];

const card_name = (id: string) => `card/${id}`;

/** Edits a card on file: everything but its number. */
@Component({
  selector: 'app-edit-card',
  imports: [
    CardRow,
    Field,
    IonButton,
    IonCheckbox,
    IonIcon,
    IonInput,
    IonList,
    IonSelect,
    IonSelectOption,
    PoweredBy,
    RecordOf,
    Run,
    StepPage,
  ],
  templateUrl: './edit-card.page.html',
})
export class EditCardPage {
  readonly card_id = input('');

  protected readonly common = inject(CommonService);
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  protected readonly months = months.map((name, at) => [String(at + 1).padStart(2, '0'), name] as const);
  protected readonly card = cached_record(() => ({
    cache: card_name(this.card_id()),
    action: 'get_subscriber_card_details',
    send: { card_id: this.card_id() },
    read: ({ single_card_data }) => single_card_data,
    refused: () => this.leave(),
    has_fields: true,
  }));
  protected readonly form = entries(
    { name_on_card: '', card_exp_month: '', card_exp_year: '', zip: '' },
    () => {
      const card = this.card.value();
      // An expired card needs a new expiry date.
      return card?.is_card_expired ? { name_on_card: card.name_on_card, zip: card.zip } : card;
    },
    () => this.card_id(),
  );
  protected readonly set_as_primary = signal(false);
  protected readonly ready = computed(
    () => !!this.card.value() && Object.values(this.form).every((entry) => /\S/.test(entry)),
  );
  /** The years that the shop offers, and the card's own if it isn't one of them. */
  protected readonly years = computed(() => {
    const years = this.common.shop_info.year_list_for_card_entry || [];
    const current = this.form.card_exp_year;
    return current && !years.includes(current) ? [current, ...years] : years;
  });

  constructor() {
    use_styles(money);
    use_icons({ 'floppy-disk': floppyDisk, 'warning-circle': warningCircle });
  }

  protected async save(): Promise<void> {
    const { card_exp_month, card_exp_year } = this.form;
    // Shops may write the years with two digits.
    const year = 2000 + (Number(card_exp_year) % 100);
    // The card is valid until the next month begins.
    if (new Date(year, Number(card_exp_month)) <= new Date()) {
      this.ui.show_error('This expiry date has passed. Please check it.');
      return;
    }
    const send = { card_id: this.card_id(), ...this.form, set_as_primary: this.set_as_primary() };
    const reply = await this.api.ask('edit_subscriber_card', send, { overlay: true });
    if (reply.ok) await this.finish(reply);
  }

  protected async remove(id: string): Promise<void> {
    const question = { lines: ['Are you sure you want to remove this card?'], destructive: true };
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return;
    // After a lost reply, the reload shows whether the card is removed. If it is, the app navigates to the list.
    const changed = [cached_rows(saved_cards), cached_value(card_name(id))];
    const reply = await this.changes.save('remove_saved_card', { card_saved_row_id: id }, (without_reply) =>
      invalidate_all(changed, without_reply),
    );
    if (!reply.ok) return;
    cached_rows(saved_cards).change((cards) => cards.filter((card) => card.id !== id));
    await this.finish(reply);
  }

  private async finish({ message, here }: { message: string; here: boolean }): Promise<void> {
    this.ui.show_success(message);
    void this.session.get_logged_in_user_data();
    if (here) await this.leave();
  }

  private leave(): Promise<boolean> {
    return this.pages.go('/payment-method');
  }
}
