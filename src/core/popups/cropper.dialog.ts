/*
 * Puts an image cropper into a sheet and hands the cut back through the sheet's close call. The
 * opener supplies the picture and the shape; the cropper's own events then switch the view from
 * loading to ready, or to a message that replaces the cropper. The Crop button is disabled until
 * the ready event, and a tap on it makes the single cut that closes the sheet.
 */
import { Component, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import crop from '@phosphor-icons/core/regular/crop.svg';
import { ImageCropperComponent, OutputFormat } from 'ngx-image-cropper';

import { use_icons } from '../look/icons';
import { closes } from './sheets';
import { AppSheet } from '../views/app-sheet';
import { EmptyState } from '../views/empty-state';

/** Crops a picture, and returns a JPEG as a data address, in the picture's own resolution. */
@Component({
  selector: 'app-cropper-popup',
  imports: [AppSheet, EmptyState, ImageCropperComponent, IonButton, IonButtons, IonIcon],
  template: `
    <app-sheet name="Crop Photo">
      <ion-buttons title-end slot="end">
        <ion-button fill="solid" [disabled]="!is_ready()" (click)="finish()">
          <ion-icon name="crop" aria-hidden="true" slot="start" />Crop
        </ion-button>
      </ion-buttons>
      @if (failed()) {
        <empty-state title="This picture can’t be opened" text="Please choose another one." />
      } @else {
        @if (!is_ready()) {
          <p class="section quiet" role="status">Loading Image...</p>
        }
        <div class="cut-image">
          <image-cropper
            backgroundColor="white"
            [imageURL]="address()"
            [autoCrop]="false"
            [format]="format"
            [imageQuality]="80"
            [maintainAspectRatio]="shape() === 'square'"
            [aspectRatio]="1"
            [cropperMinWidth]="100"
            [cropperMinHeight]="100"
            (cropperReady)="is_ready.set(true)"
            (loadImageFailed)="failed.set(true)"
          />
        </div>
      }
    </app-sheet>
  `,
})
export class CropperPopupPage {
  readonly address = input.required<string>();
  /**
   * With 'square' the cropper holds the ratio of 1, so both sides stay equal. With 'free' that
   * ratio is still bound but not kept.
   */
  readonly shape = input<'square' | 'free'>('free');
  readonly close = closes<string>();

  /**
   * JPEG has no transparency, which is why the template also sets a white background.
   */
  protected readonly format: OutputFormat = 'jpeg';
  protected readonly is_ready = signal(false);
  protected readonly failed = signal(false);
  /**
   * Undefined once `failed` has taken the cropper out of the template.
   */
  private readonly cropper = viewChild(ImageCropperComponent);

  constructor() {
    use_icons({ crop });
  }

  /**
   * Automatic cropping is off, so nothing is cut before this call. Asking for 'base64' gives the
   * result at once, without a promise.
   */
  protected finish(): void {
    const picture = this.cropper()?.crop('base64')?.base64;
    // Without a result the sheet stays open, so the opener never receives an empty picture.
    if (picture) this.close(picture);
  }
}
