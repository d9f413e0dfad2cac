import type { Answers } from '../contract.ts';
import { coupons } from './coupons.ts';
import { session } from './session.ts';
import { shop } from './shop.ts';

export const answers: Answers = { ...coupons, ...session, ...shop };
