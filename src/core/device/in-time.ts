/**
 * Fails if an outside service doesn't answer within 15 seconds. `script` is the beginning of its script's address, if a
 * library loads one.
 */
export async function in_time<T>(answer: Promise<T>, script?: string): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const too_late = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      if (script) request_again(script);
      reject(new Error('An outside service doesn’t answer.'));
    }, 15_000);
  });
  return Promise.race([answer, too_late]).finally(() => clearTimeout(timer));
}

/**
 * Requests the script once more, for the customer's next try. This takes another address: the browser wouldn't send a
 * second request for the same one while the first is pending. The library waits for its own element to load.
 */
function request_again(beginning: string): void {
  const of_library = document.querySelector<HTMLScriptElement>(`script[src^="${beginning}"]`);
  if (!of_library) return;
  const address = new URL(of_library.src);
  address.searchParams.set('again', String(Date.now()));
  const script = document.createElement('script');
  script.src = address.href;
  script.onload = () => of_library.dispatchEvent(new Event('load'));
  document.body.append(script);
}
