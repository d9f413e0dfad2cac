/** Not every browser describes its connection. */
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

/** Returns whether to load code ahead of its use: not if the customer saves data, or the connection is slow. */
export function can_load_ahead(): boolean {
  return !saves_data() && !connection().effectiveType?.endsWith('2g');
}

/** Resolves when nothing has loaded for two seconds, or after ten seconds, as some pages never stop loading. */
export async function quiet(): Promise<void> {
  const loaded = () => performance.getEntriesByType('resource').length;
  for (let before = -1, rounds = 0; loaded() > before && rounds < 5; rounds++) {
    before = loaded();
    await new Promise((resolve) => setTimeout(resolve, 2000));
  }
}
