import { days_since } from '../dates.ts';
import type { CarProfile } from '../samples/cars.ts';

/** Today's mileage, estimated from the last reading and the daily miles; 0 if one of them is missing. */
export function miles_today({ mileage, mileage_day, daily_miles }: CarProfile): number {
  if (!mileage || !daily_miles) return 0;
  return mileage + days_since(mileage_day) * daily_miles;
}

export function miles(count: number): string {
  return count ? count.toLocaleString('en-US') : '';
}

export function read_miles(text: string): number {
  return Number(text.replaceAll(',', '')) || 0;
}
