/** An account that isn't active: its address was never verified, or its owner has unsubscribed. */
export interface WaitingAccount {
  id: string;
  email: string;
  fname: string;
  lname: string;
  password: string;
  status: 'pending' | 'unsubscribe';
}

export function waiting_accounts(): WaitingAccount[] {
  return [
    { id: '601', email: 'pete@example.com', fname: 'Pete', lname: 'Marsh', password: 'garage', status: 'pending' },
    { id: '602', email: 'uma@example.com', fname: 'Uma', lname: 'Stone', password: 'garage', status: 'unsubscribe' },
  ];
}

/** The code in every mail and text message of the sample shop. */
export const secret_code = '123456';

/** New members with such an address get a text message to verify it. */
export const by_text_message = /^text/;
/** With such an address the first check fails, as if the customer hadn't followed the mailed link yet. */
export const in_a_hurry = /^late/;
/** Numbers that can't get text messages. */
export const landline = /0100$/;
