import { on_phone } from './platform';

interface SharedText {
  text: string;
  /** The subject, where the other app has one. */
  title: string;
  /** What stands above the apps to choose from. */
  dialog_title: string;
}

/**
 * Offers a text to the other apps of the device; whether the customer chooses one is their own matter. False where the
 * device has no way to.
 */
export async function share_text({ text, title, dialog_title }: SharedText): Promise<boolean> {
  if (!on_phone && !('share' in navigator)) return false;
  try {
    if (on_phone) await (await import('@capacitor/share')).Share.share({ text, title, dialogTitle: dialog_title });
    else await navigator.share({ text, title });
  } catch {
    // It fails too when the customer closes it.
  }
  return true;
}
