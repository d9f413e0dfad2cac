import { page } from '../core/pages/page-row';

/** Inbox and trash are one component. */
const messages = async () => (await import('./messages.page')).MessagesPage;
const about_messages = { access: 'member', bar: 'msgmenu', restore: true } as const;

export const pages = [
  page('inbox-messages', 'InboxMessagesPage', messages, {
    ...about_messages,
    back: 'home',
    inputs: { folder: 'inbox' },
  }),
  page('trash-messages', 'TrashMessagesPage', messages, {
    ...about_messages,
    back: 'home',
    inputs: { folder: 'trash' },
  }),
  page(
    'message-details',
    'MessageDetailsPage',
    async () => (await import('./message-details.page')).MessageDetailsPage,
    { ...about_messages, needs: { ids: ['msg_id'], else: '/inbox-messages' }, takes: ['mode'] },
  ),
];
