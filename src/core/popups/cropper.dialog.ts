import { Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import crop from '@phosphor-icons/core/regular/crop.svg';
import { ImageCropperComponent, OutputFormat } from 'ngx-image-cropper';

import { use_icons } from '../icons';
import { closes } from '../sheets';
import { AppSheet } from '../views/app-sheet';
import { EmptyState } from '../views/empty-state';

/** Cuts a picture to a rectangle. It answers with a JPEG as a data address, in the picture's own resolution. */
@Component({
  selector: 'app-cropper-popup',
  imports: [AppSheet, EmptyState, ImageCropperComponent, IonButton, IonButtons, IonIcon],
  template: `
    <app-sheet>
      <ion-buttons title-end slot="end">
        <ion-button fill="clear" [disabled]="!picture()" (click)="close(picture())">
          <ion-icon name="crop" aria-hidden="true" slot="start" />Crop
        </ion-button>
      </ion-buttons>
      @if (failed()) {
        <empty-state title="This picture can’t be opened" text="Please choose another one." />
      } @else {
        @if (!picture()) {
          <p class="section quiet" role="status">Loading Image...</p>
        }
        <image-cropper
          output="base64"
          [imageURL]="address()"
          [format]="format"
          [imageQuality]="80"
          [maintainAspectRatio]="shape() === 'square'"
          [aspectRatio]="1"
          [cropperMinWidth]="100"
          [cropperMinHeight]="100"
          (imageCropped)="picture.set($event.base64 ?? '')"
          (loadImageFailed)="failed.set(true)"
        />
      }
    </app-sheet>
  `,
})
export class CropperPopupPage {
  readonly address = input.required<string>();
  readonly shape = input<'square' | 'free'>('free');
  readonly close = closes<string>();

  protected readonly format: OutputFormat = 'jpeg';
  protected readonly picture = signal('');
  protected readonly failed = signal(false);

  constructor() {
    use_icons({ crop });
  }
}
