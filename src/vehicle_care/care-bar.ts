/*
 * Switches between the open and the done entries of a vehicle's recalls or maintenance schedule,
 * and leads to the matching reminder. One component serves both subjects: the `of` input picks a
 * row of the `lists` table, which supplies the labels, addresses and parameter names. Choosing a
 * segment doesn't change state here but navigates, and the chosen value comes back through the
 * `segment` input. On creation the bar also stores its segment in the shared `ShownSegments`.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import bell from '@phosphor-icons/core/regular/bell.svg';

import { use_icons } from '../core/look/icons';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { SegmentBar } from '../core/views/segment-bar';
import { ShownSegments } from './shown-segments';

interface List {
  segments: readonly (readonly [value: string, label: string])[];
  page: Address;
  /**
   * The name of the page parameter that carries the segment's value.
   */
  parameter: string;
  reminder: Address;
  /** Tells the reminder's page where its back button leads. */
  from_type: string;
}

/**
 * Typed by the keys of `ShownSegments`, so a subject added there won't compile until it has a row
 * here. The segment values are also what the server's list actions expect.
 */
const lists: Record<keyof ShownSegments, List> = {
  maintenance: {
    segments: [
      ['upcoming', 'Upcoming'],
      ['previous', 'Previous'],
    ],
    page: '/maintenance-schedule-data',
    parameter: 'maintenance_schedule_type',
    reminder: '/maintenance-schedule-reminder',
    from_type: 'maintenance_list_page',
  },
  recalls: {
    segments: [
      ['0', 'Unresolved'],
      ['1', 'Resolved'],
    ],
    page: '/recalls',
    parameter: 'recall_type',
    reminder: '/recall-alert-reminder',
    from_type: 'recalls_page',
  },
};

/** The bar above the recalls or the maintenance schedule: open or done ones, and the button to their reminder. */
@Component({
  selector: 'care-bar',
  imports: [IonButton, IonButtons, IonIcon, SegmentBar],
  template: `
    <segment-bar [segments]="list().segments" [value]="segment()" (valueChange)="open_segment($event)">
      <ion-buttons slot="end">
        <ion-button fill="clear" (click)="open_reminder()">
          <ion-icon name="bell" aria-hidden="true" slot="start" />Reminder
        </ion-button>
      </ion-buttons>
    </segment-bar>
  `,
})
export class CareBar<Of extends keyof ShownSegments> implements OnInit {
  /**
   * `Of` ties the inputs together: with 'recalls', `segment` accepts only the values that
   * `ShownSegments` allows for recalls.
   */
  readonly of = input.required<Of>();
  readonly segment = input.required<ShownSegments[Of]>();
  readonly vehicle_profile_id = input.required<string>();

  private readonly pages = inject(Pages);
  private readonly shown: ShownSegments = inject(ShownSegments);
  protected readonly list = computed(() => lists[this.of()]);

  constructor() {
    use_icons({ bell });
  }

  ngOnInit(): void {
    // Can't move to the constructor, because required inputs have no value yet there and reading
    // one throws. It runs once for each bar, so a later change of the input isn't stored.
    this.shown[this.of()] = this.segment();
  }

  protected open_segment(segment: string): Promise<boolean> {
    const { page, parameter } = this.list();
    // The computed key gives each subject its own parameter: 'Resolved' on recalls opens
    // `/recalls` with `recall_type` set to '1'.
    return this.pages.go(page, { vehicle_profile_id: this.vehicle_profile_id(), [parameter]: segment });
  }

  protected open_reminder(): Promise<boolean> {
    const { reminder, from_type } = this.list();
    return this.pages.go(reminder, { vehicle_profile_id: this.vehicle_profile_id(), from_type });
  }
}
