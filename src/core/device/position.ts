import { on_phone } from './platform';

/** Makes the phone ask its owner for the permission to use the position. After a refusal it doesn't ask again. */
export async function ask_for_position(): Promise<void> {
  if (!on_phone) return;
  try {
    const { Geolocation } = await import('@capacitor/geolocation');
    if ((await Geolocation.checkPermissions()).location === 'denied') return;
    await Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout: 10_000, maximumAge: 0 });
  } catch (error) {
    console.warn('The phone keeps its position to itself', error);
  }
}
