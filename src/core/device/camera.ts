/** Returns the photo's address, "denied" when the phone doesn't allow it, or nothing when the member cancels. */
export async function take_photo(source: 'camera' | 'photos'): Promise<string | undefined> {
  const { Camera } = await import('@capacitor/camera');
  let allowed = (await Camera.checkPermissions())[source];
  if (allowed.startsWith('prompt')) allowed = (await Camera.requestPermissions({ permissions: [source] }))[source];
  if (allowed === 'denied') return 'denied';
  try {
    const options = { quality: 80, correctOrientation: true, editable: 'no' } as const;
    if (source === 'camera') return (await Camera.takePhoto(options)).webPath;
    return (await Camera.chooseFromGallery({ ...options, limit: 1 })).results[0]?.webPath;
  } catch {
    // The member cancelled.
    return undefined;
  }
}

/** Returns nothing when the user closed the browser's file chooser. */
export function choose_file(): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = '.jpg,.jpeg,.png';
  input.hidden = true;
  // Some browsers forget an input that isn't in the document.
  document.body.append(input);
  return new Promise<File | undefined>((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]));
    input.addEventListener('cancel', () => resolve(undefined));
    input.click();
  }).finally(() => input.remove());
}
