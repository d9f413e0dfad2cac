import { Service } from '@angular/core';

import type { Choice } from './ui';

export interface PictureOptions<Extra> {
  crop?: 'square' | 'free';
  /** Entries beside the camera and the library, such as "Remove Photo". */
  extra?: Choice<Extra>[];
}

/** A JPEG as a data address. */
export interface Picture {
  picture: string;
}

/** From the tap on a photo button to the picture as it was cut. */
@Service()
export class Pictures {
  /** The picture, the extra entry that was taken, or nothing. */
  async choose_picture<Extra = never>(_options: PictureOptions<Extra> = {}): Promise<Picture | Extra | undefined> {
    return undefined;
  }
}
