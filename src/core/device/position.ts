import { on_phone } from './platform';

/** The phone asks its owner once whether the app may know where it is. Who has refused isn't asked again. */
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
