/*
 * Merges the tables of action kinds from the core and the app's features into one.
 */
import { action_kinds as account } from '../account/actions';
import { action_kinds as appointments } from '../appointments/actions';
import { action_kinds as auth } from '../auth/actions';
import { action_kinds as codes_clubs } from '../codes_clubs/actions';
import { action_kinds as content } from '../content/actions';
import { ActionKinds, action_kinds as core } from '../core/actions';
import { action_kinds as dialogs } from '../dialogs/actions';
import { action_kinds as programs } from '../programs/actions';
import { action_kinds as rewards } from '../rewards/actions';
import { action_kinds as signup_steps } from '../signup_steps/actions';
import { action_kinds as vehicles } from '../vehicles/actions';
import { action_kinds as shell } from './actions';

/**
 * Where two tables have the same key, the later spread wins without an error, so the order matters
 * for duplicates. A new feature's kinds take effect here only once its table is imported and
 * spread too.
 */
export const action_kinds: ActionKinds = {
  ...core,
  ...account,
  ...appointments,
  ...auth,
  ...codes_clubs,
  ...content,
  ...dialogs,
  ...programs,
  ...rewards,
  ...signup_steps,
  ...vehicles,
  ...shell,
};
