/** Old vehicles have shorter VINs. */
const shortest_vin = 11;

export const wrong_vin_notice = 'Sorry, please update your VIN# entry as it does not appear to be accurate.';

/**
 * Looks at the length alone, without outer spaces: 10 characters fail and 11 pass, whatever they
 * are. The caller's string stays untrimmed.
 */
export function vin_may_be_right(vin: string): boolean {
  return vin.trim().length >= shortest_vin;
}
