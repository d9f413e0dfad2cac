/*
 * Collects a phone number and sends it to the shop as one of three kinds of request. The type
 * input selects the texts, the server action, and whether a location can be chosen. The number
 * starts as the one on the member's record and is replaced as soon as the customer types. Sending
 * strips it to digits, and the dialog closes only after the server accepts.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import paperPlaneTilt from '@phosphor-icons/core/regular/paper-plane-tilt.svg';

import { CommonService } from '../core/common';
import { delivery } from '../core/server/delivery';
import { known_phone, onlyDigits, phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { closes } from '../core/popups/sheets';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';
import type { CallTextRequestType } from './actions';
import { DropOffSelect } from './shared/drop-off-select';

const quote = ['Need an instant quote', 'OR have an urgent question?'];
/**
 * The keys are the request types, so a new type needs an entry here before the dialog can show it.
 */
const kinds = {
  call_me_back: { title: 'Call Me Back', send: 'Call Me', heading: quote, text: "We'll call back ASAP!" },
  text_me_back: { title: 'Text Me Back', send: 'Text Me', heading: quote, text: "We'll text back ASAP!" },
  text_me_address: {
    title: 'Text Me Address',
    send: 'Text Me',
    heading: ['Need our shop address?'],
    text: "Click Text Me and you'll instantly receive a text with our location.",
  },
};

/** Sends a phone number to the shop, which calls back, texts back, or texts its address. */
@Component({
  selector: 'app-call-text-request',
  imports: [AppSheet, DropOffSelect, Field, IonButton, IonIcon, IonInput, Run],
  template: `
    @let about = kind();
    <app-sheet full_height [title]="about.title">
      <div class="section form">
        <div>
          @for (line of about.heading; track line) {
            <h2 class="card-title">{{ line }}</h2>
          }
          <p class="quiet">{{ about.text }}</p>
        </div>
        <ion-input
          field="phone"
          label="Cell phone"
          labelPlacement="stacked"
          [text]="phone()"
          (textChange)="typed.set($event)"
        />
        @if (type() === 'text_me_address') {
          <drop-off-select [(value)]="location" />
        }
      </div>
      <div footer class="sheet-foot">
        <ion-button expand="block" [disabled]="!valid()" [run]="() => send()">
          {{ about.send }}<ion-icon name="paper-plane-tilt" aria-hidden="true" slot="end" />
        </ion-button>
      </div>
    </app-sheet>
  `,
})
export class CallTextRequestPage {
  readonly type = input.required<CallTextRequestType>();
  readonly drop_off_location_id = input('');

  readonly close = closes();
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /**
   * Only the address has its own action; both kinds of call-back share the other and are told
   * apart by the option type in the request.
   */
  private readonly delivery = delivery(() => ({
    action: this.type() === 'text_me_address' ? 'send_shop_address' : 'send_call_text_request',
  }));
  protected readonly kind = computed(() => kinds[this.type()]);
  /**
   * Starts from the input and can be changed by the select. A new input value replaces the
   * customer's choice.
   */
  protected readonly location = linkedSignal(this.drop_off_location_id);
  /** null until the customer types: the field shows the number on the member's record. */
  protected readonly typed = signal<string | null>(null);
  /**
   * Only null falls back to the record. An emptied field is "" and stays empty, instead of filling
   * up again while the customer corrects the number.
   */
  protected readonly phone = computed(() => this.typed() ?? known_phone(this.own_phone()));
  protected readonly valid = computed(() => phone_ok(this.phone()));

  /**
   * The cell phone counts only when its status is "VERIFIED". Otherwise the number in
   * verify_cell_phone is used, or "" if there is neither, as when no subscriber data is loaded.
   */
  private readonly own_phone = computed(() => {
    const { cell_phone = '', cell_phone_status, verify_cell_phone = '' } = this.common.subscriber_data ?? {};
    return cell_phone && cell_phone_status === 'VERIFIED' ? cell_phone : verify_cell_phone;
  });

  constructor() {
    use_icons({ 'paper-plane-tilt': paperPlaneTilt });
  }

  protected async send(): Promise<void> {
    // The location is sent for every type, even where the select is not shown; then it is the
    // input's value. The select's "own" becomes "", which the server takes as the shop itself.
    const request = {
      call_text_request_phone: onlyDigits(this.phone()),
      call_text_request_option_type: this.type(),
      drop_off_location_id: this.location() === 'own' ? '' : this.location(),
    };
    const reply = await this.delivery.send(request);
    // After a failure the dialog stays open and keeps the typed number.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    this.close();
  }
}
