/*
 * Turns the member's record, their customer record and the shop's settings into the rows of the
 * profile. Each row carries its own `open`, which calls one of the actions passed in, so the
 * function needs no services and changes nothing itself. The shop's settings decide whether a row
 * appears, the member's data which variant of it.
 */
import type { CommonService } from '../core/common';
import type { Address } from '../core/pages/page-row';
import type { StarAction } from '../core/server/records';
import type { Clubs } from './clubs';

/** A row of the profile, with the stars that its tap may earn. */
export interface ProfileRow {
  icon: string;
  title: string;
  /** Shown before the text. */
  amount?: string | undefined;
  text?: string | undefined;
  earns?: StarAction;
  /** Names what a tap does when the title doesn't. */
  action?: string;
  open: () => unknown;
}

interface ProfileActions {
  go: (path: Address) => unknown;
  find_record: () => unknown;
  /**
   * Takes its type from `Clubs`, so that a row can't name a club that `leave` doesn't know.
   */
  leave: (club: Parameters<Clubs['leave']>[0]) => unknown;
  /** `phone` prefills the form. Without it the form shows the pending number. */
  join_text_club: (phone: string) => unknown;
}

/** The rows for the member's record at the shop, their preferences and the clubs. */
export function profile_rows(
  { customer_data, shop_info, subscriber_data }: Pick<CommonService, 'customer_data' | 'shop_info' | 'subscriber_data'>,
  { go, find_record, leave, join_text_club }: ProfileActions,
): ProfileRow[] {
  // Without a record all of these are undefined, and the member gets the rows of a newcomer. The
  // default gives `join_text_club` a string even then.
  const {
    birthday,
    birth_date_display,
    cell_phone,
    cell_phone_status,
    opt_in_date,
    verify_cell_phone = '',
  } = subscriber_data ?? {};
  const { birthday_coupon_data: birthday_offer, smstext_coupon_data: text_offer } = shop_info;

  const record: ProfileRow = customer_data
    ? {
        icon: 'download-simple',
        title: customer_data.strCandidateFullName,
        text: 'Customer Record On File',
        open: () => go('/connected-customer'),
      }
    : {
        icon: 'download-simple',
        title: 'Customer Not Connected',
        text: 'Connect To Customer Record On File',
        earns: 'connect_to_customer',
        open: find_record,
      };

  // A birthday on record means membership. With '04-12' and 'April 12th' the title reads 'Birthday
  // Club: April 12th'; '04-12' is shown only if there is no display form.
  const birthday_club: ProfileRow = birthday
    ? {
        icon: 'gift',
        title: `Birthday Club: ${birth_date_display ?? birthday}`,
        amount: birthday_offer?.coupon_amt,
        text: birthday_offer?.title,
        action: 'Opt-out',
        // `Clubs.leave` uses this name to find its question and passes it on as the action to
        // save, so it has to match letter for letter.
        open: () => leave('bithday_club_opt_out'),
      }
    : {
        icon: 'gift',
        title: 'Join Birthday Club',
        earns: 'signup_for_birthday_club',
        open: () => go('/join-birthday-club'),
      };

  // A function that returns a list, because this club takes one row or two.
  const text_club = (): ProfileRow[] => {
    if (!cell_phone) {
      // There is no number in the club yet, so the form starts with `verify_cell_phone`, if there
      // is one.
      const open = () => join_text_club(verify_cell_phone);
      return [{ icon: 'chat', title: 'Join Text Club', earns: 'join_text_club', open }];
    }
    if (cell_phone_status === 'VERIFIED') {
      const open = () => leave('text_club_opt_out');
      return [{ icon: 'chat', title: `Text Club: ${cell_phone}`, action: 'Opt-out', open }];
    }
    // Reached with a number in any status other than 'VERIFIED', not just 'PENDING'.
    const verify = {
      icon: 'chat',
      title: `Your cell ${cell_phone} is pending verification`,
      text: 'Verify your cell to start receiving texts',
      open: () => join_text_club(''),
    };
    const invitation = {
      icon: 'envelope-simple',
      title: opt_in_date ? `Opt-in Invite Sent On ${opt_in_date}` : 'Opt-in Invite Sent',
      action: 'Cancel Invite',
      open: () => leave('cancel_text_opt_in_invite'),
    };
    // The invitation can be cancelled only if its date is known; otherwise the pending number
    // stands alone.
    return opt_in_date ? [verify, invitation] : [verify];
  };

  // This is the order on the page. A hidden row is an empty list, which `flat` removes, and the
  // text club's one or two rows are merged in the same way.
  return [
    shop_info.billing_package_datasync_status === '1' ? record : [],
    { icon: 'sliders-horizontal', title: 'Communication Preferences', open: () => go('/communication-preferences') },
    birthday_offer?.status === '1' ? birthday_club : [],
    text_offer?.status === '1' ? text_club() : [],
  ].flat();
}
