import { inject, Service } from '@angular/core';

import { CommonService } from '../common';
import { choose_file, take_photo } from '../device/camera';
import { DeviceSettings } from '../device/device-settings';
import { on_phone } from '../device/platform';
import { Sheets } from './sheets';
import { Choice, UiService } from './ui';

const denied = {
  camera: 'To take a new photo please ensure you have allowed the camera in your device settings then try again.',
  photos:
    'To choose an existing photo from your gallery please ensure you have allowed photos in your device settings then try again.',
};
type Source = keyof typeof denied | 'file';

export interface PictureOptions<Extra> {
  crop?: 'square' | 'free';
  /** Entries beside the camera and the library, such as "Remove Photo". */
  extra?: Choice<Extra>[];
  /** Returns whether the file is small enough, and tells the customer when it isn't. */
  fits?: (file: File) => boolean;
}

/** A JPEG as a data address. */
export interface Picture {
  picture: string;
}

/** Lets the customer take or choose a picture and crop it. The page decides what to do with it. */
@Service()
export class Pictures {
  private readonly common = inject(CommonService);
  private readonly settings = inject(DeviceSettings);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  /** Returns the picture, the value of the extra entry that the customer chose, or nothing. */
  async choose_picture<Extra = never>({
    crop = 'square',
    extra = [],
    fits = () => true,
  }: PictureOptions<Extra> = {}): Promise<Picture | Extra | undefined> {
    const from = (source: Source) => ({ source });
    const choice = await this.ui.choose<{ source: Source } | { extra: Extra }>([
      on_phone && { text: 'Take New Photo', value: from('camera') },
      on_phone && { text: 'Choose Existing', value: from('photos') },
      !on_phone && { text: 'Upload Photo', value: from('file') },
      ...extra.map(({ value, ...words }) => ({ ...words, value: { extra: value } })),
    ]);
    if (!choice) return undefined;
    if ('extra' in choice) return choice.extra;
    const address = await this.address_from(choice.source, fits);
    if (!address) return undefined;
    const picture = await this.crop(address, crop);
    URL.revokeObjectURL(address);
    return picture;
  }

  /** Returns nothing when the user closed the cropper. */
  async crop(address: string, shape: 'square' | 'free'): Promise<Picture | undefined> {
    const load = async () => (await import('./cropper.dialog')).CropperPopupPage;
    const picture = await this.sheets.open(load, { address, shape }, 'full');
    return picture ? { picture } : undefined;
  }

  /** Uploads a picture, and retries if the member wants to. They don't have to choose and crop it again. */
  async send<A extends { ok: boolean; here: boolean }>(upload: () => Promise<A>): Promise<A> {
    const reply = await upload();
    if (reply.ok || !reply.here) return reply;
    return (await this.ui.confirm('Your photo isn’t saved yet.', 'Try Again')) ? this.send(upload) : reply;
  }

  /** Shows a picture on the whole screen, where it can be enlarged. */
  async view(image_url: string): Promise<void> {
    await this.sheets.open(async () => (await import('./view-image.dialog')).ViewImagePage, { image_url }, 'zoom');
  }

  private async address_from(source: Source, fits: (file: File) => boolean): Promise<string | undefined> {
    if (source === 'file') return this.address_of_file(fits);
    this.common.image_capture_success = true;
    const address = await take_photo(source);
    if (address !== 'denied') return address;
    if (await this.ui.confirm(denied[source], 'Update Device Settings', 'Not Now')) {
      await this.settings.openDeviceSetting();
    }
    return undefined;
  }

  private async address_of_file(fits: (file: File) => boolean): Promise<string | undefined> {
    const file = await choose_file();
    if (!file) return undefined;
    if (/\.(jpe?g|png)$/i.test(file.name)) return fits(file) ? URL.createObjectURL(file) : undefined;
    this.ui.show_error('Only jpg/jpeg and png files are allowed!');
    return undefined;
  }
}
