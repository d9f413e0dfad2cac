import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('trash-messages', 'TrashMessagesPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: 'home',
    restore: true,
  }),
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
];
