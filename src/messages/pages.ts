import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('profile', 'ProfilePage', unbuilt, { access: 'member', bar: 'profilemenu', back: 'home', restore: true }),
  page('trash-messages', 'TrashMessagesPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: 'home',
    restore: true,
  }),
  page('edit-profile', 'EditProfilePage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('inbox-messages', 'InboxMessagesPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: 'home',
    restore: true,
  }),
  page('message-details', 'MessageDetailsPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: '/inbox-messages',
    needs: { ids: ['msg_id'], else: '/inbox-messages' },
    restore: true,
  }),
  page('communication-preferences', 'CommunicationPreferencesPage', unbuilt, {
    access: 'member',
    back: '/profile',
    restore: true,
  }),
];
