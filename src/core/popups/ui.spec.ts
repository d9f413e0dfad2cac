import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';

import { UiService } from './ui';

vi.mock('@ionic/angular/toast-controller', () => {
  throw new Error('Its code is gone');
});

it('a plain notice is shown for its full time, also when the one before it ends', async () => {
  vi.useFakeTimers();
  const ui = TestBed.inject(UiService);
  const tap = () => ui.show_toast_success_error_msg({ message: 'Lost', status: 'error' });
  await tap();
  vi.advanceTimersByTime(1500);
  await tap();
  vi.advanceTimersByTime(1500);
  expect(ui.plain_notice()).toBe('Lost');
  vi.advanceTimersByTime(500);
  expect(ui.plain_notice()).toBe('');
  vi.useRealTimers();
});

it('no loading overlay covers the page after a reply that was faster', async () => {
  const overlay = { present: vi.fn(), remove: vi.fn() };
  let finish!: (created: object) => void;
  const create = vi.fn(() => new Promise((resolve) => (finish = resolve)));
  TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
  const ui = TestBed.inject(UiService);
  void ui.showLoading();
  await vi.waitFor(() => expect(create).toHaveBeenCalled());
  const hidden = ui.hideLoading();
  finish(overlay);
  await hidden;
  expect(overlay.present).not.toHaveBeenCalled();
});
