import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { Pictures } from '../../core/popups/pictures';
import { UiService } from '../../core/popups/ui';

export const most_pictures = 4;
export const too_many = 'Sorry, you have reached the image limit of a message.';

/** For all pictures of a message together. */
const most_bytes = 4096 * 1024;
const too_large = 'All File size must be less than 4 MB!.';

/** The pictures of the message that the member is writing. */
@Service()
export class ChatPictures {
  private readonly common = inject(CommonService);
  private readonly pictures = inject(Pictures);
  private readonly ui = inject(UiService);

  async choose(): Promise<void> {
    if (!this.is_room_for(1)) return;
    const chosen = await this.pictures.choose_picture({ crop: 'free', fits: ({ size }) => this.is_room_for(size) });
    if (chosen) this.add(chosen.picture);
  }

  /** One after another: the member crops each first. */
  async paste(files: File[]): Promise<void> {
    for (const file of files) {
      if (!this.is_room_for(file.size)) return;
      const address = URL.createObjectURL(file);
      const cut = await this.pictures.crop(address, 'free');
      URL.revokeObjectURL(address);
      if (cut) this.add(cut.picture);
    }
  }

  remove(at: number): void {
    this.change((pictures) => pictures.filter((_picture, other) => other !== at));
  }

  private add(picture: string): void {
    if (this.is_room_for(bytes_of(picture))) this.change((pictures) => [...pictures, picture]);
  }

  /** Returns whether a picture of this size can be added, and shows a notice if it can't. */
  private is_room_for(bytes: number): boolean {
    const { pictures } = this.common.chat_draft;
    const used = pictures.reduce((sum, picture) => sum + bytes_of(picture), 0);
    const problem = pictures.length >= most_pictures ? too_many : used + bytes > most_bytes ? too_large : '';
    if (problem) this.ui.show_error(problem);
    return !problem;
  }

  private change(edit: (pictures: readonly string[]) => readonly string[]): void {
    const { chat_draft } = this.common;
    this.common.chat_draft = { ...chat_draft, pictures: edit(chat_draft.pictures) };
  }
}

/** Base64 writes three bytes as four characters. */
function bytes_of(data_address: string): number {
  const data = data_address.slice(data_address.indexOf(',') + 1).replace(/=+$/, '');
  return Math.floor((data.length * 3) / 4);
}
