import { booleanAttribute, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import x from '@phosphor-icons/core/regular/x.svg';

import { use_icons } from '../look/icons';
import { OpenSheet } from '../popups/sheets';
import { Frame } from './frame';
import { Refresh } from './refresh.directive';

/**
 * The frame of a dialog: a close button, the title and the content. Elements with the attribute `header` go below the
 * title, `title-end` beside it, and `footer` below the content.
 */
@Component({
  selector: 'app-sheet',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    Refresh,
  ],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button class="close-button" fill="clear" aria-label="Close" (click)="close()">
            <ion-icon name="x" aria-hidden="true" slot="icon-only" />
          </ion-button>
        </ion-buttons>
        <ion-title
          size="small"
          aria-level="1"
          [attr.role]="title() || name() ? 'heading' : null"
          [attr.aria-label]="name() || null"
          >{{ title() }}</ion-title
        >
        <ng-content select="[title-end]" />
      </ion-toolbar>
      <ng-content select="[header]" />
    </ion-header>
    <ion-content [class]="look()">
      @if (refresh(); as refresh) {
        <ion-refresher slot="fixed" [refresh]="refresh">
          <ion-refresher-content pullingIcon="lines" [pullingText]="refresh_text()" />
        </ion-refresher>
      }
      <ng-content />
    </ion-content>
    <ion-footer class="ion-no-border"><ng-content select="[footer]" /></ion-footer>
  `,
  host: { class: 'ion-page', '[class.full-height]': 'full_height() || refresh()' },
  providers: [{ provide: Frame, useExisting: AppSheet }],
})
export class AppSheet implements Frame {
  readonly title = input('');
  /** What screen readers call a dialog that shows neither a title nor a heading. */
  readonly name = input('');
  /** Style classes of the content, such as "on-cover". */
  readonly look = input('');
  /** Reloads the dialog's data when the user pulls it down. Without a function they can't pull. */
  readonly refresh = input<() => Promise<unknown>>();
  /** What the user reads while they pull. */
  readonly refresh_text = input<string>();
  /**
   * Without it, a dialog is as high as its text. One with fields, tabs or steps needs it, and so does one whose content
   * changes: it would grow under the finger. A dialog that can `refresh` has it anyway.
   */
  readonly full_height = input(false, { transform: booleanAttribute });

  private readonly sheet = inject(OpenSheet);

  constructor() {
    use_icons({ x });
  }

  protected close(): void {
    void this.sheet.element?.dismiss();
  }
}
