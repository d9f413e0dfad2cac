import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ApplicationStorageService } from '../../core/device/application-storage';
import { ChatConnector } from '../../core/member/chat';
import type { OpenChatClient } from '../../core/device/chat-client';
import { RewardPopups } from '../../core/member/reward-popups';
import { SessionService } from '../../core/member/session';
import { LiveConversation } from './live-conversation';

const token_key = 'twilio_subscriber_token_key';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

test('an open chat gets a new token when its own has expired, and asks less and less often', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const begin = Date.now();
  const attempts: number[] = [];
  const open: OpenChatClient = async (token, tell) => {
    attempts.push((Date.now() - begin) / 1000);
    await Promise.resolve();
    if (token !== 'valid') throw new Error('The token has expired');
    tell({ type: 'connection', state: 'connected' });
    const conversation = { joined: true, type: () => undefined, follow: () => () => undefined };
    return { conversation: async () => conversation, shut_down: async () => undefined };
  };
  let new_token = 'expired';
  const get_logged_in_user_data = async () => storage.save(token_key, new_token);
  TestBed.configureTestingModule({
    providers: [
      { provide: ChatConnector, useValue: { open } },
      { provide: RewardPopups, useValue: {} },
      { provide: SessionService, useValue: { get_logged_in_user_data } },
    ],
  });
  const storage = TestBed.inject(ApplicationStorageService);
  storage.save(token_key, 'expired');
  const joined = vi.fn();
  TestBed.runInInjectionContext(
    () => new LiveConversation(signal('channel'), { joined, left: vi.fn(), message: vi.fn() }),
  );
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(200_000);
  expect(attempts).toEqual([0, 3.5, 10.5, 24.5, 52.5, 108.5, 168.5]);

  new_token = 'valid';
  await vi.advanceTimersByTimeAsync(60_000);
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(0);
  expect(joined).toHaveBeenCalledOnce();
});
