import { settings } from '../../settings';
import { on_phone } from './platform';

/** What a phone can do with the whole app: end it, wake it, and open it by a link or a notification. */

export async function exit_app(): Promise<void> {
  if (on_phone) await (await plugin()).App.exitApp();
}

export async function on_opened_by_link(handler: (url: string) => void): Promise<void> {
  if (on_phone) await (await plugin()).App.addListener('appUrlOpen', ({ url }) => handler(url));
  else if (settings.stand_ins) {
    document.addEventListener('stand-in:link', (event) => handler((event as CustomEvent<string>).detail));
  }
}

/** Milliseconds after which what the screen shows may be out of date. */
const long_absence = 60_000;

/**
 * Calls `handler` when the customer returns to the app, and tells it whether they were away for a while. In a browser it
 * isn't called after a short look at another tab.
 */
export async function on_resume(handler: (was_long: boolean) => void): Promise<void> {
  // A tab may have been opened in the background.
  let left_at = document.hidden ? Date.now() : Infinity;
  const leave = () => (left_at = Date.now());
  const was_long = () => Date.now() - left_at >= long_absence;
  if (on_phone) {
    const { App } = await plugin();
    await App.addListener('pause', leave);
    await App.addListener('resume', () => handler(was_long()));
    return;
  }
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) leave();
    else if (was_long()) handler(true);
  });
}

interface NotificationEvent extends Event {
  notification?: { userdata?: unknown };
}

/** `handler` gets the server's data of a tapped notification, also of the one that opened the app. */
export function on_notification_tapped(handler: (userdata: unknown) => void): void {
  if (!on_phone && !settings.stand_ins) return;
  document.addEventListener('push-notification', (event: NotificationEvent) => handler(event.notification?.userdata));
}

export async function hide_splash_screen(): Promise<void> {
  if (on_phone) await (await import('@capacitor/splash-screen')).SplashScreen.hide();
}

/** Restarts the app from the beginning. */
export async function restart_app(): Promise<void> {
  if (on_phone) await (await import('@capacitor/splash-screen')).SplashScreen.show({ autoHide: false });
  location.reload();
}

export async function set_up_screen(bar_color: string): Promise<void> {
  if (on_phone) await (await import('./phone-screen')).set_up_screen(bar_color);
}

const plugin = () => import('@capacitor/app');
