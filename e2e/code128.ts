import type { Locator } from '@playwright/test';

/** The widths of each symbol's three bars and three gaps. The stop symbol has a fourth bar. */
const widths =
  '212222222122222221121223121322131222122213122312132212221213221312231212112232122132122231113222123122123221' +
  '223211221132221231213212223112312131311222321122321221312212322112322211212123212321232121111323131123131321' +
  '112313132113132311211313231113231311112133112331132131113123113321133121313121211331231131213113213311213131' +
  '311123311321331121312113312311332111314111221411431111111224111422121124121421141122141221112214112412122114' +
  '122411142112142211241211221114413111241112134111111242121142121241114212124112124211411212421112421211212141' +
  '214121412121111143111341131141114113114311411113411311113141114131311141411131211412211214211232233111';
const symbols = widths.match(/.{6}/g)!;
const [shift_to_c, shift_to_b, start_b, start_c, stop] = [99, 100, 104, 105, 106];

/** Reads a barcode from the screen as a scanner does: along one line, and with its check digit. */
export async function read_barcode(barcode: Locator): Promise<string> {
  const picture = (await barcode.screenshot()).toString('base64');
  const runs = await barcode.page().evaluate(async (picture) => {
    const image = new Image();
    image.src = `data:image/png;base64,${picture}`;
    await image.decode();
    const canvas = new OffscreenCanvas(image.width, image.height);
    const context = canvas.getContext('2d')!;
    context.drawImage(image, 0, 0);
    // The outermost pixels show what is around the picture.
    const line = context.getImageData(3, Math.floor(image.height / 2), image.width - 6, 1).data;
    const runs = [0];
    for (let at = 0, dark = false; at < line.length; at += 4) {
      if (line[at]! < 128 !== dark) {
        runs.push(0);
        dark = !dark;
      }
      runs[runs.length - 1]!++;
    }
    return runs;
  }, picture);

  const bars = runs.slice(1, -1);
  const module = bars.reduce((sum, run) => sum + run) / (11 * Math.floor(bars.length / 6) + 2);
  if (Math.min(runs[0]!, runs.at(-1)!) < 9 * module) throw new Error('The white edges are too narrow.');
  const codes: number[] = [];
  for (let at = 0; at + 6 < bars.length + 1; at += 6) codes.push(symbol_of(bars.slice(at, at + 6)));
  return text_of(codes);
}

function symbol_of(bars: number[]): number {
  const module = bars.reduce((sum, run) => sum + run) / 11;
  return symbols.indexOf(bars.map((run) => Math.round(run / module)).join(''));
}

function text_of(codes: number[]): string {
  const [start, ...data] = codes.slice(0, -2);
  const sum = data.reduce((sum, code, at) => sum + code * (at + 1), start!);
  if (codes.at(-1) !== stop || codes.at(-2) !== sum % 103) throw new Error(`No barcode: ${codes.join()}`);
  let pairs = start === start_c;
  if (!pairs && start !== start_b) throw new Error('The codes of this shop begin with a letter or two digits.');
  let text = '';
  for (const code of data) {
    if (code === (pairs ? shift_to_b : shift_to_c)) pairs = !pairs;
    else text += pairs ? String(code).padStart(2, '0') : String.fromCharCode(code + 32);
  }
  return text;
}
