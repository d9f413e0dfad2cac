import type { Answers } from '../contract.ts';
import { session } from './session.ts';
import { shop } from './shop.ts';

export const answers: Answers = { ...session, ...shop };
