/** The browser's word on the line; not every browser gives it. */
interface Connection {
  saveData?: boolean;
  effectiveType?: string;
}

function connection(): Connection {
  return (navigator as { connection?: Connection }).connection ?? {};
}

export function saves_data(): boolean {
  return !!connection().saveData;
}

/** Whether the line has something to spare: its user doesn't save data, and it isn't too slow. */
export function line_is_free(): boolean {
  return !saves_data() && !connection().effectiveType?.endsWith('2g');
}

/** Ends when nothing has been loaded for a while, or after ten seconds, as some pages never stop asking. */
export async function quiet(): Promise<void> {
  const loaded = () => performance.getEntriesByType('resource').length;
  for (let before = -1, rounds = 0; loaded() > before && rounds < 5; rounds++) {
    before = loaded();
    await new Promise((resolve) => setTimeout(resolve, 2000));
  }
}
