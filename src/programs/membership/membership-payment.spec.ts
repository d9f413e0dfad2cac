/*
 * Checks what `MembershipPayment` charges and sends, using the real service with replaced server
 * calls, payments and popups. Joining with and without a charge both write to the same `sent`
 * list, so a test can read the last entry whichever way was taken. Most expectations are one
 * tuple: confirmations so far, amount, code, whether the code applied, and coupon id.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { SavedCard } from '../../core/server/records';
import { Payments } from '../../payments/shared/payments';
import { UiService } from '../../core/popups/ui';
import type { FreeJoining } from '../free-joining';
import { MembershipPayment } from './membership-payment';

const card = { id: 'card-1', card_brand_display: 'Visa', card_last4_digit: '4242' } as SavedCard;
const coupon = { id: '77', promo_code: 'WELCOME' };

/** A member who pays. `pay` returns how often they were asked to confirm, and the fields that the server got. */
function member(record: object, annual_fee = '89.00', { refuses = false, is_in_doubt = false } = {}) {
  const sent: Record<string, unknown>[] = [];
  const send = async ({ enroll_data }: { enroll_data: object }) => sent.push({ ...enroll_data });
  // A member who agrees each time. The number of calls is the first value that `pay` returns, and
  // it adds up over several payments in one test.
  const choose = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [
      MembershipPayment,
      {
        provide: ApiService,
        useValue: {
          // A refusal is a reply with status 'error', so the service remembers the code as
          // refused.
          ask: async () => ({ ok: !refuses, status: refuses ? 'error' : 'success' }),
          addDeviceIdOsType: (data: object) => data,
        },
      },
      {
        provide: Payments,
        useValue: {
          can_pay_outside: async () => !is_in_doubt,
          pay: (payment: { send: { enroll_data: object } }) => send(payment.send),
        },
      },
      {
        provide: UiService,
        useValue: { choose, confirm: async () => true, show_error: vi.fn(), show_success: vi.fn() },
      },
    ],
  });
  // `record` is spread last, so a test can add to the default member or replace parts of it.
  Object.assign(TestBed.inject(CommonService), {
    subscriber_data: { email: 'omar@example.com', primary_card_data: card, ...record },
    appData: { shop_info: { is_payment_integration_done: true, membership_module_data: { status: '1', annual_fee } } },
  });
  const payment = TestBed.inject(MembershipPayment);
  const free_joining = { send } as unknown as FreeJoining;
  return {
    payment,
    sent,
    // For a tap that may send nothing. `pay` below can't be used then, because it reads the last
    // entry of `sent`.
    tap: () => payment.pay({}, free_joining),
    pay: async () => {
      await payment.pay({}, free_joining);
      const { pay_amount, voucher_code, is_voucher_code_applied, member_signup_coupon_id } = sent.at(-1)!;
      return [choose.mock.calls.length, pay_amount, voucher_code, is_voucher_code_applied, member_signup_coupon_id];
    },
  };
}

describe('a membership', () => {
  const with_coupon = { is_active_member_signup_coupon_available: true, member_signup_coupon_data: coupon };

  it('charges the card after the member has agreed', async () => {
    expect(await member({}).pay()).toEqual([1, '89.00', '', false, '']);
  });

  it('charges nothing if a code pays, and asks for no confirmation', async () => {
    const { payment, pay } = member({});
    payment.entered_code.set('CARE100');
    await payment.apply_code();
    expect(await pay()).toEqual([0, '', 'CARE100', true, '']);
  });

  it('isn’t joined with a code before the app knows whether an earlier payment went through', async () => {
    const { payment, sent } = member(with_coupon, '89.00', { is_in_doubt: true });
    // The joining object has no `send`, so the test would also fail with an exception if the
    // payment got that far.
    const result = await payment.pay({}, {} as FreeJoining);
    expect([result?.status, sent]).toEqual(['changed', []]);
  });

  it.each([
    ['charges nothing if it is valid', false, [0, '', 'CARE100', true, '']],
    ['charges the fee if it is refused', true, [1, '89.00', 'CARE100', false, '']],
  ])('checks a typed code before the payment, and %s', async (_what, refuses, paid) => {
    const { payment, sent, tap, pay } = member({}, '89.00', { refuses });
    payment.entered_code.set('CARE100');
    // The first tap only checks the code, so nothing has been sent. The second goes on: a valid
    // code makes the fee not due, and a refused one isn't checked again. The refused code is still
    // sent, with the applied flag false.
    await tap();
    expect(sent).toEqual([]);
    expect(await pay()).toEqual(paid);
  });

  it('is paid with a sign-up coupon that has no code', async () => {
    // The coupon counts by being there, not by its code: the code is empty, yet the applied flag
    // is true.
    const gift = { ...with_coupon, member_signup_coupon_data: { id: '77', promo_code: '' } };
    expect(await member(gift).pay()).toEqual([0, '', '', true, '77']);
  });

  it('charges nothing when it is free', async () => {
    expect(await member({}, '0.00').pay()).toEqual([0, '', '', false, '']);
  });

  it('is paid with the sign-up coupon, until the member removes it', async () => {
    const { payment, pay } = member(with_coupon);
    expect(await pay()).toEqual([0, '', 'WELCOME', true, '77']);
    await payment.remove_code();
    // The 1 is the total for both payments, as the first one asked for no confirmation.
    expect(await pay()).toEqual([1, '89.00', '', false, '']);
  });
});
