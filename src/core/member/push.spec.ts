/*
 * Tests the push switch of `PushService` against a faked phone, server, session and popups, while
 * common state, events and on-device storage stay real. `push_on` wires the fakes, puts the tokens
 * into the common state and returns what a test inspects. A test then calls `set`, `follow_device`
 * or `follow_or_register`, or publishes an event, and checks what was sent to the server, where
 * the switch ended up, or what was opened or cleared.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../server/api';
import { CommonService } from '../common';
import { DeviceSettings } from '../device/device-settings';
import { PushDevice } from '../device/push';
import { EventsService } from '../events';
import { PushService } from './push';
import { SessionService } from './session';
import { UiService } from '../popups/ui';

interface Device {
  /** null: there is no push service, as in a browser. */
  allowed: boolean | null;
  token?: string;
  registers?: Promise<string | null>;
  /** The phone asks for the permission when it registers. */
  asks?: true;
}

function push_on({ allowed, token = '', registers = Promise.resolve(null), asks }: Device, confirms = false) {
  // The reply echoes the sent `push_value`, because `save` sets the switch from the reply and not
  // from its argument.
  const sent = vi.fn((_action: string, { push_data }: { push_data: { push_value: string } }) =>
    Promise.resolve({
      ok: true,
      here: true,
      status: 'success',
      push_value: push_data.push_value,
      token: 't',
      subscriber_id: '7',
    }),
  );
  const ui = {
    confirm: vi.fn(() => Promise.resolve(confirms)),
    show_error: vi.fn(),
    showLoading: vi.fn(),
    hideLoading: vi.fn(),
  };
  const clear = vi.fn();
  // Shares the `allowed` parameter with the fake's `allowed()`: an iPhone starts at false, turns
  // true here, and the second check in `set` sees that. If `set` relied on its first check, it
  // would save '0'.
  const register = () => {
    allowed ||= !!asks;
    return registers;
  };
  const openDeviceSetting = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      {
        provide: PushDevice,
        useValue: { allowed: async () => allowed, clear, register, tags: async () => null },
      },
      { provide: ApiService, useValue: { ask: sent, addDeviceIdOsType: (record: object) => record } },
      { provide: SessionService, useValue: { adopt_token: vi.fn(), get_logged_in_user_data: vi.fn() } },
      { provide: DeviceSettings, useValue: { openDeviceSetting } },
      { provide: UiService, useValue: ui },
    ],
  });
  const common = TestBed.inject(CommonService);
  Object.assign(common, { token: 't', push_token: token });
  const values = () => sent.mock.calls.map(([, { push_data }]) => push_data.push_value);
  return { clear, common, openDeviceSetting, push: TestBed.inject(PushService), sent, ui, values };
}

describe('the switch for push messages', () => {
  afterEach(() => {
    localStorage.clear();
    vi.useRealTimers();
  });

  test.each<[what: string, device: Device]>([
    ['a browser', { allowed: null }],
    ['a registered phone', { allowed: true, token: 'device' }],
    ['a phone that registers now', { allowed: true, registers: Promise.resolve('device') }],
    ['an iPhone that is asked now', { allowed: false, asks: true, registers: Promise.resolve('device') }],
  ])('stays on in %s', async (_what, device) => {
    const { common, push, values } = push_on(device);
    expect(await push.set(true)).toBe(true);
    expect(values()).toEqual(['1']);
    expect(common.isPushEnabled).toBe(true);
  });

  // The token is present, so no registration runs. Both answers save '0', since `may_decide_later`
  // is false; going to the settings returns false, while staying returns the reply's `here`, which
  // is true.
  test.each([true, false])('turns off where the phone forbids messages (to the settings: %s)', async (to_settings) => {
    const { common, openDeviceSetting, push, values } = push_on({ allowed: false, token: 'device' }, to_settings);
    expect(await push.set(true)).toBe(!to_settings);
    expect(values()).toEqual(['0']);
    expect(common.isPushEnabled).toBe(false);
    expect(openDeviceSetting).toHaveBeenCalledTimes(to_settings ? 1 : 0);
  });

  test('turns off when the phone doesn’t register in time, and keeps a token that comes later', async () => {
    // Must come before `late` is made, or its 40 seconds would run on the real clock.
    vi.useFakeTimers();
    const late = new Promise<string>((resolve) => setTimeout(() => resolve('device'), 40_000));
    const { common, push, ui, values } = push_on({ allowed: true, registers: late });
    // Not awaited yet, since `set` can't finish until the fake clock reaches the 30-second limit.
    const set = push.set(true);
    await vi.advanceTimersByTimeAsync(30_000);
    await set;
    expect(ui.show_error).toHaveBeenCalledWith(expect.stringContaining('failed to register'));
    expect([values(), common.isPushEnabled, common.push_token]).toEqual([['0'], false, '']);
    // The timeout wins the race but doesn't cancel `register`, so at 30 + 10 = 40 seconds the
    // token still arrives and is stored.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(common.push_token).toBe('device');
  });

  test('goes back when the server doesn’t save it', async () => {
    const { common, push, sent } = push_on({ allowed: null });
    sent.mockResolvedValue({ ok: false, status: 'lost' } as never);
    expect(await push.set(true)).toBe(false);
    expect(common.isPushEnabled).toBe(false);
  });

  test('leaves no notifications on the phone when the session ends', () => {
    const { clear } = push_on({ allowed: true, token: 'device' });
    TestBed.inject(EventsService).publish('session_ended');
    expect(clear).toHaveBeenCalled();
  });

  // The token decides, not the permission: 'device' differs from the switch, which is off, so '1'
  // is saved. A null token matches it, so nothing is sent, although the fake phone allows messages
  // by then.
  test.each([
    ['turns on when the member allows messages on the profile', 'device', ['1'], true],
    ['stays off when the member refuses them there', null, [], false],
  ])('%s', async (_what, token, saved, on) => {
    const { common, push, values } = push_on({ allowed: false, asks: true, registers: Promise.resolve(token) });
    await push.follow_or_register();
    expect([values(), common.isPushEnabled]).toEqual([saved, on]);
  });

  test('follows the phone’s settings when the user returns to the app', async () => {
    const { common, push, values } = push_on({ allowed: false, token: 'device' });
    common.isPushEnabled = true;
    await push.follow_device();
    expect([values(), common.isPushEnabled]).toEqual([['0'], false]);
    // The switch is already off, so a second return to the app sends nothing and the list keeps
    // its single '0'.
    await push.follow_device();
    expect(values()).toEqual(['0']);
  });
});
