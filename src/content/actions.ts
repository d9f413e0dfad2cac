import type { ActionKinds } from '../core/actions';

export interface FaqItem {
  id: string;
  question: string;
  /** The answer, in the shop's own markup. */
  html: string;
}

declare module '../core/actions' {
  interface Actions {
    get_autofaq: { send: null; reply: { faq_list_data: FaqItem[] } };
  }
}

export const action_kinds: ActionKinds = {
  get_autofaq: 'read',
};
