import type { CouponItem } from '../../src/coupons/actions.ts';
import { sample_coupons } from '../samples/coupons.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';

/** A member's coupons, used and unused. New members have none. */
export const coupons_of = state_of<Member, CouponItem[]>((member) => (member.customer ? sample_coupons() : []));
