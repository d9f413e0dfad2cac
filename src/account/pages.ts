/*
 * Lists the account's pages, each with a function that loads its component on demand.
 */
import { page } from '../core/pages/page-row';

/**
 * Shared by two rows: 'communication-preferences' has the profile's bar and leads back to the
 * profile, while 'signupk' shows the same component without a bar, a way back or `restore`.
 */
const preferences = async () => (await import('./communication-preferences.page')).CommunicationPreferencesPage;

export const pages = [
  page('profile', 'ProfilePage', async () => (await import('./profile.page')).ProfilePage, {
    access: 'member',
    bar: 'profilemenu',
    back: 'home',
    restore: true,
  }),
  page('edit-profile', 'EditProfilePage', async () => (await import('./edit-profile.page')).EditProfilePage, {
    access: 'member',
    bar: 'profilemenu',
    back: '/profile',
    form: true,
    restore: true,
  }),
  page('communication-preferences', 'CommunicationPreferencesPage', preferences, {
    access: 'member',
    bar: 'profilemenu',
    back: '/profile',
    form: true,
    restore: true,
  }),
  page('signupk', 'SignupkPage', preferences, { access: 'member', form: true }),
];
