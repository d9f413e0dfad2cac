/**
 * Fails if an outside service doesn't answer within 15 seconds. `script` is the beginning of its script's address, if a
 * library loads one.
 */
export function in_time<T>(answer: Promise<T>, script?: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      if (script) request_again(script);
      reject(new Error('An outside service doesn’t answer.'));
    }, 15_000);
    void answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/**
 * Requests the script once more, for the customer's next try. This takes another address: the browser wouldn't send a
 * second request for the same one while the first is pending. The library waits for its own element to load.
 */
function request_again(beginning: string): void {
  const [of_library, again] = document.querySelectorAll<HTMLScriptElement>(`script[src^="${beginning}"]`);
  // On a weak line, a third request would only slow down the others.
  if (!of_library || again) return;
  const address = new URL(of_library.src);
  address.searchParams.set('again', '1');
  const script = document.createElement('script');
  script.src = address.href;
  script.onload = () => of_library.dispatchEvent(new Event('load'));
  script.onerror = () => script.remove();
  document.body.append(script);
}
