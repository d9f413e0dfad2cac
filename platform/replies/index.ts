/*
 * Joins the replies of all areas of the app into one table, keyed by the name of the request. Each
 * module contributes an object with its own part and is checked against Replies by itself, while
 * the complete table is checked here. A new area takes effect only when it is both imported and
 * spread into the table.
 */
import type { Replies } from '../contract.ts';
import { accounts } from './accounts.ts';
import { appointment_requests } from './appointment-requests.ts';
import { appointments } from './appointments.ts';
import { cards } from './cards.ts';
import { chat } from './chat.ts';
import { codes_clubs } from './codes-clubs.ts';
import { contact_requests } from './contact-requests.ts';
import { content } from './content.ts';
import { coupons } from './coupons.ts';
import { customer_records } from './customer-records.ts';
import { dialogs } from './dialogs.ts';
import { gift_codes } from './gift-codes.ts';
import { histories } from './histories.ts';
import { joining } from './joining.ts';
import { memberships } from './memberships.ts';
import { messages } from './messages.ts';
import { payments } from './payments.ts';
import { profile } from './profile.ts';
import { profile_tour } from './profile-tour.ts';
import { programs } from './programs.ts';
import { rewards } from './rewards.ts';
import { service_history } from './service-history.ts';
import { session } from './session.ts';
import { shell } from './shell.ts';
import { shop } from './shop.ts';
import { text_club } from './text-club.ts';
import { vehicle_adding } from './vehicle-adding.ts';
import { vehicle_care } from './vehicle-care.ts';
import { vehicle_photos } from './vehicle-photos.ts';
import { vehicle_tour } from './vehicle-tour.ts';
import { vehicles } from './vehicles.ts';

/**
 * Required turns a request without a reply into a type error. A name that occurs in two modules
 * isn't reported, though: the later spread silently wins, so names have to be unique across all of
 * them.
 */
export const replies: Required<Replies> = {
  ...accounts,
  ...appointment_requests,
  ...appointments,
  ...cards,
  ...chat,
  ...codes_clubs,
  ...contact_requests,
  ...content,
  ...coupons,
  ...customer_records,
  ...dialogs,
  ...gift_codes,
  ...histories,
  ...joining,
  ...memberships,
  ...messages,
  ...payments,
  ...profile,
  ...profile_tour,
  ...programs,
  ...rewards,
  ...service_history,
  ...session,
  ...shell,
  ...shop,
  ...text_club,
  ...vehicle_adding,
  ...vehicle_care,
  ...vehicle_photos,
  ...vehicle_tour,
  ...vehicles,
};
