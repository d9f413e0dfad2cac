import { on_phone } from './platform';

interface SharedText {
  text: string;
  /** The subject, where the other app has one. */
  title: string;
  /** The title above the list of apps. */
  dialog_title: string;
}

/**
 * Offers a text to the other apps of the device. Returns false when the device can't share; a customer who cancels
 * doesn't count as a failure.
 */
export async function share_text({ text, title, dialog_title }: SharedText): Promise<boolean> {
  if (!on_phone && !('share' in navigator)) return false;
  try {
    if (on_phone) await (await import('@capacitor/share')).Share.share({ text, title, dialogTitle: dialog_title });
    else await navigator.share({ text, title });
  } catch {
    // It also fails when the customer cancels.
  }
  return true;
}
