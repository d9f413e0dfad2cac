import type { PageRow } from '../core/pages/page-row';
import { pages as account } from '../account/pages';
import { pages as appointments } from '../appointments/pages';
import { pages as auth } from '../auth/pages';
import { pages as codes_clubs } from '../codes_clubs/pages';
import { pages as content } from '../content/pages';
import { pages as entry } from '../entry/pages';
import { pages as messages } from '../messages/pages';
import { pages as payments } from '../payments/pages';
import { pages as programs } from '../programs/pages';
import { pages as coupons } from '../coupons/pages';
import { pages as service_history } from '../service_history/pages';
import { pages as signup_steps } from '../signup_steps/pages';
import { pages as vehicle_care } from '../vehicle_care/pages';
import { pages as vehicle_tour } from '../vehicle_tour/pages';
import { pages as vehicles } from '../vehicles/pages';

const rows = [
  ...entry,
  ...auth,
  ...account,
  ...coupons,
  ...vehicles,
  ...service_history,
  ...payments,
  ...appointments,
  ...messages,
  ...programs,
  ...codes_clubs,
  ...vehicle_care,
  ...vehicle_tour,
  ...signup_steps,
  ...content,
];

declare module '../core/pages/page-row' {
  interface AllPages {
    rows: typeof rows;
  }
}

/** Every page of the app. The compiler compares here the pages to which the rows lead with the rows themselves. */
export const page_table: readonly PageRow[] = rows;
