/*
 * Renders the history entry for several kinds of row and compares the trimmed text of its
 * headings, paragraphs and buttons with the expected list. Each case overlays a few fields on an
 * otherwise empty row. Because the whole list must match, a case also proves what is absent, such
 * as the resend button after a failed mail.
 */
import { TestBed } from '@angular/core/testing';

import type { GiftCodeHistoryItem } from './actions';
import { GiftCodeEvent } from './gift-code-event';

/**
 * The template treats an empty string as a value that isn't there. The name is filled because the
 * "Shared with" line prints it.
 */
const nothing: GiftCodeHistoryItem = {
  friend_email: '',
  friend_phone: '',
  friend_name: 'June',
  sent_date: '',
  status: '',
  sms_status: '',
  activation_date: '',
  code_activated_by_name: '',
  reward_added_date: '',
  coupon_id: '',
};
const mailed = { friend_email: 'june@example.com', sent_date: '12/01', status: 'delivered' } as const;
const texted = { friend_phone: '973-555-0117', sent_date: '12/01', sms_status: 'pending' } as const;
const activated = { activation_date: '12/03', code_activated_by_name: 'June' };

// The failed mail and the double invitation pass true for `may_resend`, which shows that the
// component withholds the button on its own account.
test.each<[what: string, row: Partial<GiftCodeHistoryItem>, may_resend: boolean, texts: string[]]>([
  ['a mail', mailed, true, ['june@example.com', 'Shared with June on 12/01', 'Email Delivered', 'Resend']],
  ['a text message', texted, true, ['973-555-0117', 'Shared with June on 12/01', 'Text Pending', 'Resend']],
  [
    'a mail that failed',
    { ...mailed, status: 'failed' },
    true,
    ['june@example.com', 'Shared with June on 12/01', 'Email Failed'],
  ],
  [
    'an invitation by mail and text',
    { ...mailed, ...texted },
    true,
    ['june@example.com', 'Shared with June on 12/01', 'Email Delivered', 'Text Pending'],
  ],
  [
    'an activated invitation',
    { ...mailed, ...activated },
    false,
    ['Activated', 'June activated on 12/03', 'june@example.com', 'Shared with June on 12/01', 'Email Delivered'],
  ],
  [
    'only the reward, once there is one',
    { ...mailed, ...activated, reward_added_date: '12/09' },
    true,
    ["Thanks! Here's your reward!", 'June visited us on 12/09'],
  ],
])('the history of a gift code shows %s', async (_what, row, may_resend, texts) => {
  const entry = TestBed.createComponent(GiftCodeEvent);
  // Both inputs are required, so they are set before the first rendering reads them.
  entry.componentRef.setInput('event', { ...nothing, ...row });
  entry.componentRef.setInput('may_resend', may_resend);
  await entry.whenStable();
  const shown = (entry.nativeElement as HTMLElement).querySelectorAll('h2, p, ion-button');
  expect([...shown].map((element) => element.textContent.trim())).toEqual(texts);
});
