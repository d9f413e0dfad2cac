import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import { Pictures, type PictureOptions } from '../../core/popups/pictures';
import { UiService } from '../../core/popups/ui';
import { ChatPictures } from './chat-pictures';

const picture_of = (kilobytes: number) => `data:image/jpeg;base64,${btoa('x'.repeat(kilobytes * 1024))}`;
const file_of = (kilobytes: number) => ({ size: kilobytes * 1024 }) as File;

const too_large = 'All File size must be less than 4 MB!.';
const too_many = 'Sorry, you have reached the image limit of a message.';

test.each([
  ['fills the message to the last byte', [4000], 96, 96, [4000, 96], ''],
  ['is a kilobyte too large when it is cut', [4000], 90, 97, [4000], too_large],
  ['is too large as a file, before it is cut', [4000], 97, 1, [4000], too_large],
  ['finds no byte left', [4096], 0, 0, [4096], too_large],
  ['is the fifth', [1, 1, 1, 1], 1, 1, [1, 1, 1, 1], too_many],
])('a picture that %s', async (_what, chosen, file, cut, expected, notice) => {
  const show_error = vi.fn();
  const choose_picture = ({ fits }: PictureOptions<never>) =>
    Promise.resolve(fits!(file_of(file)) ? { picture: picture_of(cut) } : undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: Pictures, useValue: { choose_picture } },
      { provide: UiService, useValue: { show_error } },
    ],
  });
  const common = TestBed.inject(CommonService);
  common.chat_draft = { text: '', pictures: chosen.map(picture_of) };
  await TestBed.inject(ChatPictures).choose();
  expect(common.chat_draft.pictures.map(({ length }) => length)).toEqual(
    expected.map((size) => picture_of(size).length),
  );
  expect(show_error.mock.calls).toEqual(notice ? [[notice]] : []);
});
