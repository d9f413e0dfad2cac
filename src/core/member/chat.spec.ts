/*
 * Drives `ChatService` with a stubbed connector, so a test decides when the connection opens,
 * fails or reports an event. Each test gets its service, spies and storage from
 * `chat_of_a_member`, which saves a token first, as the service doesn't connect without one.
 * Events go in through `happens`, and the checks look at the connection state, the calls of the
 * spies and the published events.
 */
import { TestBed } from '@angular/core/testing';

import { ApplicationStorageService } from '../device/application-storage';
import { ChatConnector, ChatService } from './chat';
import { CommonService } from '../common';
import type { ChatEvent } from '../device/chat-client';
import { EventsService } from '../events';
import type { SubscriberData } from '../server/records';
import { RewardPopups } from './reward-popups';
import { SessionService } from './session';

function chat_of_a_member() {
  const shut_down = vi.fn();
  let tell: (event: ChatEvent) => void = () => undefined;
  const open = vi.fn(async (_token: string, to: typeof tell) => {
    // `connect` compares its own `client` with the stored one when an event arrives. Without this
    // pause `tell` would run before `client` has a value, and opening would fail.
    await Promise.resolve();
    tell = to;
    tell({ type: 'connection', state: 'connected' });
    return { conversation: vi.fn(), shut_down };
  });
  const reward = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ChatConnector, useValue: { open } },
      { provide: RewardPopups, useValue: { open_reward_earn_success_popup: reward } },
      { provide: SessionService, useValue: { get_logged_in_user_data: vi.fn() } },
    ],
  });
  const storage = TestBed.inject(ApplicationStorageService);
  storage.save('twilio_subscriber_token_key', 'first');
  return {
    chat: TestBed.inject(ChatService),
    events: TestBed.inject(EventsService),
    // Reads `tell` at the time of the call, because `open` replaces it. Passing `tell` itself
    // would hand out the first function, which does nothing.
    happens: (event: ChatEvent) => tell(event),
    open,
    reward,
    shut_down,
    storage,
  };
}

describe('the chat connection', () => {
  afterEach(() => localStorage.clear());

  test('is one for each member, and ends with the session', async () => {
    const { chat, events, happens, open, shut_down, storage } = chat_of_a_member();
    // The second call finds the promise that the first has stored and waits for the same client.
    await Promise.all([chat.initializeTwilioChat(), chat.initializeTwilioChat()]);
    expect(open).toHaveBeenCalledTimes(1);
    expect(chat.normal_chat_connection_state()).toBe('connected');

    // The token goes first, so the later attempt ends before it reaches `open`.
    storage.save('twilio_subscriber_token_key', null);
    events.publish('session_ended');
    // The service has let go of this client, so its late event must not bring back a state.
    happens({ type: 'connection', state: 'disconnecting' });
    expect(chat.normal_chat_connection_state()).toBe('');
    expect(await chat.initializeTwilioChat()).toBe(false);
    expect(shut_down).toHaveBeenCalledTimes(1);
    expect(open).toHaveBeenCalledTimes(1);
  });

  test('is dropped when the session ends while it is being made', async () => {
    const { chat, events, shut_down } = chat_of_a_member();
    const connected = chat.initializeTwilioChat();
    // One turn is enough for the service to read the token and start `open`, but the client isn't
    // there yet. The service shuts it down as soon as it arrives, and ignores its "connected".
    await Promise.resolve();
    events.publish('session_ended');
    await connected;
    expect(shut_down).toHaveBeenCalledTimes(1);
    expect(chat.normal_chat_connection_state()).toBe('');
  });

  test('is made at the next attempt after a failure', async () => {
    const { chat, open } = chat_of_a_member();
    vi.spyOn(console, 'warn').mockReturnValue();
    // Only the first call fails. The service then forgets the failed client, so the second call
    // opens a new one instead of waiting for the old result.
    open.mockRejectedValueOnce(new Error('no network'));
    expect(await chat.initializeTwilioChat()).toBe(false);
    expect(await chat.initializeTwilioChat()).toBe(true);
  });

  test('is made again with the newest token after a refusal', async () => {
    const { chat, happens, open, shut_down, storage } = chat_of_a_member();
    await chat.initializeTwilioChat();
    // A refusal only sets the state. The old client is shut down at the next attempt, which also
    // reads the token anew.
    happens({ type: 'connection', state: 'denied' });
    storage.save('twilio_subscriber_token_key', 'second');
    await chat.initializeTwilioChat();
    expect(open.mock.calls.map(([token]) => token)).toEqual(['first', 'second']);
    expect(shut_down).toHaveBeenCalledTimes(1);
  });

  test('requests the counters once for a burst of changes', async () => {
    const { chat, events, happens } = chat_of_a_member();
    await chat.initializeTwilioChat();
    vi.useFakeTimers();
    const counted = vi.fn();
    events.subscribe('get_subs_cust_all_unread_count_and_read_latest_msg', counted);
    // The first change starts the 500 ms wait, and the later ones neither restart nor extend it:
    // 100 + 100 + 299 = 499, so one more millisecond brings the request.
    for (const wait of [100, 100, 299]) {
      happens({ type: 'change' });
      vi.advanceTimersByTime(wait);
    }
    expect(counted).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(counted).toHaveBeenCalledTimes(1);
    // The wait is over, so this change starts a new one.
    happens({ type: 'change' });
    vi.advanceTimersByTime(500);
    expect(counted).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });

  test('welcomes only the member’s own joining of the text club', async () => {
    const { chat, happens, reward } = chat_of_a_member();
    await chat.initializeTwilioChat();
    TestBed.inject(CommonService).subscriber_data = { id: '501', cell_phone: '973-555-0100' } as SubscriberData;
    const attributes = { is_subscriber_join_club: true, subscriber_id: '501', phone: '973-555-0100' };
    // Each of these two events breaks one condition: the first has another phone number, the
    // second lacks the joining mark.
    happens({ type: 'message', attributes: { ...attributes, phone: '973-555-0199' } });
    happens({ type: 'message', attributes: { ...attributes, is_subscriber_join_club: false } });
    expect(reward).not.toHaveBeenCalled();
    happens({ type: 'message', attributes: { ...attributes, earned_star_count: 5 } });
    expect(reward).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ earned_star_count: 5, message: expect.stringContaining('joined') as string }),
    );
  });
});
