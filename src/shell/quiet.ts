/** The browser's word on the line; not every browser gives it. */
interface Connection {
  saveData?: boolean;
  effectiveType?: string;
}

/** Whether the line has something to spare: its user doesn't save data, and it isn't too slow. */
export function line_is_free(): boolean {
  const { saveData, effectiveType = '' } = (navigator as { connection?: Connection }).connection ?? {};
  return !saveData && !effectiveType.endsWith('2g');
}

/** Ends when nothing has been loaded for a while. */
export async function quiet(): Promise<void> {
  let loaded: number;
  do {
    loaded = performance.getEntriesByType('resource').length;
    await new Promise((resolve) => setTimeout(resolve, 2000));
  } while (performance.getEntriesByType('resource').length > loaded);
}
