import brand_names from '@fortawesome/fontawesome-free/css/brands.min.css';
import names from '@fortawesome/fontawesome-free/css/fontawesome.min.css';
import regular_names from '@fortawesome/fontawesome-free/css/regular.min.css';
import old_names from '@fortawesome/fontawesome-free/css/v4-shims.min.css';
import brands from '@fortawesome/fontawesome-free/webfonts/fa-brands-400.woff2';
import regular from '@fortawesome/fontawesome-free/webfonts/fa-regular-400.woff2';
import solid from '@fortawesome/fontawesome-free/webfonts/fa-solid-900.woff2';

import { escape_html } from '../text/text';

const faces = {
  regular: new FontFace('icons-regular', `url("${regular}")`),
  solid: new FontFace('icons-solid', `url("${solid}")`),
  brands: new FontFace('icons-brands', `url("${brands}")`),
};
/** If an icon isn't in its own face, the browser looks for it in the others. It loads a face only when it needs it. */
const others = Object.values(faces).map(({ family }) => family);
for (const face of Object.values(faces)) document.fonts.add(face);

/** The font's own style sheet is only read here. In the page it would change markup from the server, too. */
const sheet = new CSSStyleSheet();
sheet.replaceSync([names, brand_names, regular_names, old_names].join('\n'));
const rules = [...sheet.cssRules].filter((rule) => rule instanceof CSSStyleRule);

/** Returns the drawing for class names such as "fa fa-birthday-cake"; nothing if the font has no such icon. */
export async function draw(class_names: string): Promise<string | undefined> {
  const icon = document.createElement('i');
  icon.className = class_names;
  for (const { selectorText, style } of rules) if (icon.matches(selectorText)) icon.style.cssText += style.cssText;
  const sign = icon.style.getPropertyValue('--fa');
  if (!sign) return undefined;
  const { family } = await faces[face_of(icon.style)].load();
  const look = `text-anchor="middle" font-size="200" font-family="${[family, ...others].join()}"`;
  const text = `<text x="128" y="203" ${look}>${escape_html(unquoted(sign))}</text>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${text}</svg>`;
}

function face_of(style: CSSStyleDeclaration): keyof typeof faces {
  if (/brands/i.test(style.fontFamily + style.getPropertyValue('--fa-family'))) return 'brands';
  return [style.fontWeight, style.getPropertyValue('--fa-style')].includes('400') ? 'regular' : 'solid';
}

/** Reads a string of a style sheet, such as "\f1fd". */
function unquoted(text: string): string {
  return text
    .slice(1, -1)
    .replace(/\\(?:([\da-f]+) ?|(.))/gi, (_, code: string, sign: string) =>
      code ? String.fromCodePoint(parseInt(code, 16)) : sign,
    );
}
