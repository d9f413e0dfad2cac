import type { HomeNavigation } from '../../entry/shared/home-navigation';

/** What moved a member's balance, as its history shows it. */
export interface Movement {
  /** "look" asks for a tap; without a mark the balance stayed as it was. */
  mark?: 'plus' | 'minus' | 'look' | undefined;
  amount: string;
  /** The amount counts stars. */
  stars?: true;
  /** The part of the bill that came back. */
  percentage?: string | undefined;
  title: string;
  /** What the balance was after it, or else what is still locked of it. */
  balance?: string | undefined;
  locked?: string | undefined;
  lines: readonly string[];
  open?: (() => unknown) | undefined;
}

/** Where the entries of a history lead. */
export type MovementNavigation = Pick<HomeNavigation, 'go' | 'open_service'>;
