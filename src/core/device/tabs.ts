/**
 * Runs `work` while no other browser tab runs anything under this name. If one does, waits for it, or runs `busy`
 * instead. Phones have no tabs, and may not know locks.
 */
export async function in_one_tab<T>(name: string, work: () => Promise<T>, busy?: () => T): Promise<T> {
  if (!('locks' in navigator)) return work();
  return navigator.locks.request(name, { ifAvailable: !!busy }, (lock) => (lock || !busy ? work() : busy()));
}
