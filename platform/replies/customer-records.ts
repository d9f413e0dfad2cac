/*
 * Finds a member's record in the shop's customer list, connects the account to it and disconnects
 * it again. Both ways of connecting end in connect; they differ in whether the member has proven
 * who they are. A connection consists of the customer id, the customer data and the cars on file,
 * and disconnecting has to clear all of them together.
 */
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import { garage_of } from '../garage/garage.ts';
import { landline } from '../samples/accounts.ts';
import { sample_cars_on_file } from '../samples/cars.ts';
import { sample_customers } from '../samples/customers.ts';
import { earn, recent_visit } from './rewards.ts';

/**
 * An unproven request works only for records marked as certain; the phone check passes is_proven
 * and opens the others too. Refusals come before the first change, so a refused request leaves the
 * member as before.
 */
function connect(customer_id: string, { member }: RequestContext, is_proven: boolean) {
  const record = sample_customers(member).find(({ id }) => id === customer_id);
  if (!record || !(is_proven || record.is_certain)) return refuse('Sorry! We don’t know this customer.');
  // A record without an address can be connected by anyone who gets this far; one with an address
  // only by the account with the same address.
  if (record.email && record.email !== member.email) {
    return refuse('This record is connected to another account.', 'connected_another_account');
  }
  member.subscriber.customer_id = customer_id;
  // The name is turned around for the record: "Dana Reed" becomes "REED, DANA".
  member.customer = {
    strCandidateFullName: record.name.split(' ').reverse().join(', ').toUpperCase(),
    lCandidateExtID: customer_id,
    added_date: slashed(in_days(-400)),
    updated_date: '',
    dtTransactionDate: record.last_visited,
  };
  garage_of(member).on_file = sample_cars_on_file();
  const reply = { customer_id, ...earn(member, 5), ...recent_visit(member) };
  return success(reply, 'Your account is connected to your record on file.');
}

export const customer_records = {
  get_customer_list({ search_data: { last_name, is_customer_connect_auto_search } }, { member }) {
    const { email, subscriber } = member;
    // A typed name comes first. Without one, the automatic search falls back on the member's own
    // last name; otherwise the text is empty, and every name contains the empty text, so all
    // records are listed.
    const text = (last_name || (is_customer_connect_auto_search ? subscriber.last_name : '')).toLowerCase();
    const records = sample_customers(member).filter((record) =>
      // An address or a number finds only the member's own record.
      /[@\d]/.test(text) ? record.email === email : record.name.toLowerCase().includes(text),
    );
    return success({
      customer_list: records.map(({ id, name, last_visited, is_certain = false }) => ({
        cust_id: id,
        cust_name: name,
        last_visited,
        is_this_cust_can_direct_connect: is_certain,
      })),
    });
  },

  quick_connect_ostres_account_to_subscriber: ({ connect_data: { customer_id } }, context) =>
    connect(customer_id, context, false),

  // A number that matches landline is refused as not on file; any other one counts as proof.
  verify_conncet_account_phone: ({ connect_data: { customer_id, conncet_account_phone } }, context) =>
    landline.test(conncet_account_phone)
      ? refuse('This isn’t the phone number that we have on file.')
      : connect(customer_id, context, true),

  disconnect_connected_customer(_send, { member }) {
    member.customer = null;
    member.subscriber.customer_id = '';
    const garage = garage_of(member);
    garage.on_file = [];
    // The vehicles stay in the garage and lose only their link to the cars on file, which were
    // removed just above.
    for (const profile of garage.profiles) profile.vehicle_id = '';
    return success({}, 'Your account is no longer connected to a record on file.');
  },
} satisfies Replies;
