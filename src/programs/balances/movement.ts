import type { HomeNavigation } from '../../entry/shared/home-navigation';

/** One change of a member's balance, as the history shows it. */
export interface Movement {
  /** "look": still locked. Without a mark, the balance hasn't changed. */
  mark?: 'plus' | 'minus' | 'look' | undefined;
  amount: string;
  /** `amount` is a number of stars. */
  stars?: true;
  /** The rebate as a percentage of the bill. */
  percentage?: string | undefined;
  title: string;
  /** The new balance. Missing if the amount is still `locked`. */
  balance?: string | undefined;
  locked?: string | undefined;
  lines: readonly string[];
  open?: (() => unknown) | undefined;
}

export type MovementNavigation = Pick<HomeNavigation, 'go' | 'open_service'>;
