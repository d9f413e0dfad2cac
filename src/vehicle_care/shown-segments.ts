import { Service } from '@angular/core';

export type RecallType = '0' | '1';
export type ScheduleType = 'upcoming' | 'previous';

/** The segment of each list that was on screen last. The list opens with it again. */
@Service()
export class ShownSegments {
  recalls: RecallType = '0';
  maintenance: ScheduleType = 'upcoming';
}
