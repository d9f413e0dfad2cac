import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { CalendarService } from '../../device/calendar-entry';
import { CommonService } from '../../common';
import { ConstantService } from '../../shop/constant';
import { openLink } from '../../pages/open-link';
import { closes } from '../sheets';
import { UiService } from '../ui';
import { day_value, show_day } from '../../text/days';
import { AppSheet } from '../../views/app-sheet';
import { parseICSData } from './calendar-file';
import { frame_address } from './frame-address';

/** Booking pages go on rendering after they have loaded. */
const drawing_time = 1500;

/** The name by which the app and the page recognise each other's messages. */
const originIdentifier = 'quillmarkTeam';

/** A page of the shop's web site, or its booking page, inside the app. */
@Component({
  selector: 'app-view-external-url',
  imports: [AppSheet, IonSpinner],
  template: `
    <app-sheet full_height look="web-page" [name]="shop_name">
      @if (source(); as source) {
        <iframe
          #frame
          id="typeform-full"
          allow="camera; microphone; autoplay; encrypted-media;"
          [src]="source"
          [title]="shop_name"
          (load)="dismissLoading(frame)"
        ></iframe>
      }
      @if (is_show_fetch_loading_icon()) {
        <ion-spinner aria-label="Loading" />
      }
    </app-sheet>
  `,
  host: { '(window:message)': 'receive($event)' },
})
export class ViewExternalUrlPage implements OnInit {
  readonly url = input('');
  readonly close = closes();

  private readonly calendar = inject(CalendarService);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly ui = inject(UiService);

  protected readonly shop_name = this.constant.SHOP_NAME;
  protected readonly is_show_fetch_loading_icon = signal(true);
  private page?: Window | null;
  /** Compared as text: after a reload of the shop's details the frame would load again, and lose what was typed. */
  private readonly address = computed(
    () => frame_address(this.url(), this.common.shop_info, this.constant.DOMAIN_NAME),
    { equal: (one, other) => one?.href === other?.href },
  );
  protected readonly source = computed(() => {
    const address = this.address();
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address.href);
  });

  ngOnInit(): void {
    if (!this.address()) this.close();
  }

  protected dismissLoading({ contentDocument, contentWindow }: HTMLIFrameElement): void {
    // The frame first loads an empty page.
    if (contentDocument?.URL === 'about:blank') return;
    setTimeout(() => this.is_show_fetch_loading_icon.set(false), drawing_time);
    this.page = contentWindow;
    const request = { originIdentifier, functionName: 'addQuillmarkCustomClass', className: 'reservation-iframe' };
    // The page may have moved to another host, such as from or to "www.". The request has no secrets.
    contentWindow?.postMessage(request, '*');
    // The app can reach into a page of its own origin, and opens the links in it outside the app.
    contentDocument?.addEventListener('click', (event) => {
      const link = (event.target as Element).closest('a');
      if (!link?.getAttribute('href')) return;
      event.preventDefault();
      openLink(link.href);
    });
  }

  /** The page offers a calendar file. In a browser the customer downloads it from the page itself. */
  protected async receive({ source, data }: MessageEvent<Partial<Record<string, string>> | null>): Promise<void> {
    if (source !== this.page || data?.['originIdentifier'] !== originIdentifier) return;
    if (data['functionName'] !== 'downloadICSFile' || this.common.device_type === 'browser') return;
    const appointment = parseICSData(data['icsData'] ?? '');
    if (!appointment) {
      this.ui.show_error('Sorry! Event Not Created.');
      return;
    }
    if (!(await this.calendar.create_calendar_event(appointment))) return;
    const start = appointment.appt_start_date_time_for_js;
    const day = show_day(day_value(new Date(start)), 'full');
    if (!(await this.ui.confirm(`Would you like to open your calendar on ${day}?`))) return;
    if (!(await this.calendar.openCalendar(start))) await this.ui.show_alert('Could not open the calendar.');
  }
}
