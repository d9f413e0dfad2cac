import { Service } from '@angular/core';

export type RecallType = '0' | '1';
export type ScheduleType = 'upcoming' | 'previous';

/** The part of each list that was on screen last. Whoever comes back to the list finds it again. */
@Service()
export class ShownSegments {
  recalls: RecallType = '0';
  maintenance: ScheduleType = 'upcoming';
}
