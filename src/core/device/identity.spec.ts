/*
 * Tests signing in with a mocked plugin: a failed set-up affects only its own provider, and no
 * login starts once the customer has left.
 */
import { settings } from '../../settings';

const plugin = vi.hoisted(() => ({ getPluginVersion: async () => 'web', initialize: vi.fn(), login: vi.fn() }));
vi.mock('@capgo/capacitor-social-login', () => ({
  // A real plugin has every method, even "then", so awaiting the plugin itself never ends.
  SocialLogin: { ...plugin, then: () => undefined },
}));

// Other tests share the settings.
const before = { ...settings };
beforeEach(() => void Object.assign(settings, { stand_ins: null, facebook_app_id: 'shop', apple_client_id: 'shop' }));
afterEach(() => void Object.assign(settings, before));

it('a blocked script of one provider doesn’t stop a sign-in through another', async () => {
  const { ask_identity, prepare_identity } = await import('./identity');
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Each provider is initialized by a call of its own, so this blocks Facebook's and lets Apple's
  // through.
  plugin.initialize.mockImplementation(async (options: object) => {
    if ('facebook' in options) throw new Error('blocked');
  });
  plugin.login.mockResolvedValue({ result: { profile: { email: 'zoe@example.com' }, idToken: 'proof' } });

  prepare_identity(['facebook', 'apple']);
  expect(await ask_identity('apple', () => true)).toMatchObject({ email: 'zoe@example.com' });
  // The earlier failure was only logged by prepare_identity; here it must reach the caller.
  await expect(ask_identity('facebook', () => true)).rejects.toThrow('blocked');
});

it('no provider’s window opens for a customer who has left the page while its script was loading', async () => {
  const { ask_identity } = await import('./identity');
  // The mock is shared with the test above, which has already called it.
  plugin.login.mockClear();
  await expect(ask_identity('apple', () => false)).rejects.toThrow();
  expect(plugin.login).not.toHaveBeenCalled();
});
