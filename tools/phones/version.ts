import packages from '../../package.json' with { type: 'json' };

export const { version } = packages;

/** The stores want a higher number with each upload. */
export function next_build(last: string): string {
  const minutes_since_1970 = Math.floor(Date.now() / 60_000);
  return String(Math.max(minutes_since_1970, Number(last) + 1));
}
