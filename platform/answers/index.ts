import type { Answers } from '../contract.ts';
import { accounts } from './accounts.ts';
import { appointments } from './appointments.ts';
import { cards } from './cards.ts';
import { codes_clubs } from './codes_clubs.ts';
import { content } from './content.ts';
import { coupons } from './coupons.ts';
import { dialogs } from './dialogs.ts';
import { payments } from './payments.ts';
import { programs } from './programs.ts';
import { rewards } from './rewards.ts';
import { session } from './session.ts';
import { shell } from './shell.ts';
import { shop } from './shop.ts';

export const answers: Answers = {
  ...accounts,
  ...appointments,
  ...cards,
  ...codes_clubs,
  ...content,
  ...coupons,
  ...dialogs,
  ...payments,
  ...programs,
  ...rewards,
  ...session,
  ...shell,
  ...shop,
};
