import type { Answers } from '../contract.ts';
import { codes_clubs } from './codes_clubs.ts';
import { coupons } from './coupons.ts';
import { programs } from './programs.ts';
import { rewards } from './rewards.ts';
import { session } from './session.ts';
import { shop } from './shop.ts';

export const answers: Answers = {
  ...codes_clubs,
  ...coupons,
  ...programs,
  ...rewards,
  ...session,
  ...shop,
};
