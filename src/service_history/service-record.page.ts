/*
 * Shows one visit and runs the actions on it. `record` loads the details for the key from
 * `VisitPage`; until then `head` falls back on the row that the history handed over. Tagging,
 * rating, reviewing and unlocking each open a dialog that is imported on demand, and reload the
 * record afterwards. An effect watches the record and offers to unlock a rebate. The back action
 * and a removal both return to the history through `back`.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import tag from '@phosphor-icons/core/regular/tag.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { CommonService, stars_of } from '../core/common';
import { use_icons } from '../core/look/icons';
import { SessionService } from '../core/member/session';
import { handed_over } from '../core/pages/pages';
import { Sheets } from '../core/popups/sheets';
import { amount } from '../core/text/format';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { SegmentBar } from '../core/views/segment-bar';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import type { ServiceRecordDetails } from './actions';
import { service_record } from './service-record';
import { ServiceRecords } from './service-records';
import { face_of } from './shared/visit-faces';
import { amounts_of } from './visit-amounts';
import { VisitPage } from './visit-page';
import { unlock_offer, VisitRebate } from './visit-rebate';
import { VisitThanks } from './visit-thanks';
import { day_of, is_manual_entry, odometer_of, tag_names, total_of } from './visits';

/** The details of a visit: a repair order on file, or a manual entry. */
@Component({
  selector: 'app-view-single-service-details',
  imports: [
    AppPage,
    IonButton,
    IonButtons,
    IonIcon,
    IonToolbar,
    RecordOf,
    Run,
    SegmentBar,
    StarBadge,
    VisitRebate,
    VisitThanks,
  ],
  templateUrl: './service-record.page.html',
})
export class ServiceRecordPage extends VisitPage {
  protected readonly common = inject(CommonService);
  private readonly records = inject(ServiceRecords);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  /**
   * Templates see only members of the class, so the imported functions are repeated as fields.
   */
  protected readonly day_of = day_of;
  protected readonly face_of = face_of;
  protected readonly is_manual_entry = is_manual_entry;
  protected readonly odometer_of = odometer_of;
  protected readonly stars_of = stars_of;
  protected readonly tag_names = tag_names;
  protected readonly total_of = total_of;

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter(), { leaves: true });
  protected readonly record = service_record(() => this.key());
  /** The amount, mileage, number and day, known from the history before the record has loaded. */
  private readonly tapped = handed_over().visit;
  /**
   * Without a handed-over visit this stays empty until the record has loaded.
   */
  protected readonly head = computed(() => this.record.value() ?? this.tapped);
  /** Keeps room for the button that unlocks it. */
  protected readonly has_locked_rebate = amount(this.tapped?.available_unlock_rebate_balance) > 0;
  /**
   * Read it only where a record is loaded, as the `!` assumes one. A computed runs on its first
   * read, so declaring it early does no harm.
   */
  protected readonly amounts = computed(() => amounts_of(this.record.value()!));
  private has_offered = false;

  constructor() {
    super();
    use_styles(cars);
    use_icons({ tag, wrench });
    this.pages.on_back(this.back);
    effect(() => {
      const visit = this.record.value();
      // `untracked` keeps signals that `offer_rebate` reads from becoming triggers of the effect,
      // so only a change of the record runs it again.
      if (visit) untracked(() => void this.offer_rebate(visit));
    });
  }

  /** Opens the segment of the history that shows the visit. */
  protected readonly back = (): Promise<boolean> => {
    const vehicle = this.vehicle.value();
    // False while the vehicle isn't loaded; the mode then stays as it is.
    const is_record_alone = !!vehicle?.vehicle_id && !vehicle.vehicle_profile_id;
    // The history has an All segment only for a vehicle with both a record and a profile. For a
    // record alone, 'all' becomes 'on_file', while 'manual' and 'on_file' pass unchanged.
    const mode = this.mode() === 'all' && is_record_alone ? 'on_file' : this.mode();
    return this.navigation.open_history(this.vehicle_filter(), mode);
  };

  protected reload(): Promise<unknown> {
    return Promise.all([this.vehicle.reload(), this.record.reload()]);
  }

  protected write_review(): Promise<boolean> {
    return this.pages.start_wizard('/review-form-step1', { ronumber: this.ronumber() });
  }

  protected async tag(): Promise<void> {
    await this.sheets.open(async () => (await import('./save-tag.dialog')).SaveTagDialog, { of: this.key() });
    // Runs after a cancelled sheet too. Saved tags are in the cache by then, because the dialog's
    // save calls `change_visit`.
    await this.record.reload();
  }

  protected async change_rating(visit: ServiceRecordDetails): Promise<void> {
    const { vehicle_checkout_id, vehicle_checkout_rating } = visit;
    const load = async () => (await import('./edit-checkout-rating.dialog')).EditCheckoutRatingDialog;
    const rating = await this.sheets.open(load, { vehicle_checkout_id, vehicle_checkout_rating });
    // Shows the new rating at once, ahead of the reload. A dialog that returns no rating leaves
    // the record alone.
    if (rating) this.record.change((visit) => ({ ...visit, vehicle_checkout_rating: rating }));
    await this.record.reload();
  }

  protected async change_review({ review_details: review }: ServiceRecordDetails): Promise<void> {
    // There is nothing to edit without a review, so no dialog opens.
    if (!review) return;
    const load = async () => (await import('./edit-review.dialog')).EditReviewDialog;
    await this.sheets.open(load, { review, ronumber: this.ronumber() });
    await this.record.reload();
  }

  protected async unlock({ available_unlock_rebate_balance }: ServiceRecordDetails): Promise<void> {
    const load = async () => (await import('./unlock-rebate.dialog')).UnlockRebateDialog;
    await this.sheets.open(load, { ronumber: this.ronumber(), unlock_balance: available_unlock_rebate_balance });
    // Not awaited, so that the page's own reload starts without waiting for the member's data.
    void this.session.get_logged_in_user_data();
    await this.reload();
  }

  protected async remove(visit: ServiceRecordDetails): Promise<void> {
    // `remove` returns false when the member declines, the request fails or the page has been
    // left, and then nothing navigates.
    if (await this.records.remove(visit)) await this.back();
  }

  /** Asks only once while the page is open. */
  private async offer_rebate(visit: ServiceRecordDetails): Promise<void> {
    // An empty text means no offer, which is how manual entries are kept out.
    const text = is_manual_entry(visit) ? '' : unlock_offer(visit);
    if (!text || this.has_offered) return;
    // Set before the question is awaited. A reload while the question is open runs the effect
    // again, and would otherwise ask a second time.
    this.has_offered = true;
    if (await this.ui.choose([{ text, value: true }])) await this.unlock(visit);
  }
}
