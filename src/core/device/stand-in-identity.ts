import { type Identity, identity, type IdentityProvider } from './identity';

/** Asks the developer for the account that the provider returns. It may have no address, as people can hide theirs. */
export async function ask_identity(provider: IdentityProvider): Promise<Identity> {
  const email = window.prompt(`Whose ${provider} account?`, 'grace@example.com');
  if (email === null) throw new Error('Cancelled');
  const name = email.split('@')[0] ?? '';
  const first_name = name.charAt(0).toUpperCase() + name.slice(1);
  return identity(provider, [email, first_name, 'Sample'], { [`${provider}_res`]: { userId: `${provider}-${name}` } });
}
