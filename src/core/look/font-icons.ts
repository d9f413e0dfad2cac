import { signal, WritableSignal } from '@angular/core';
import car from '@phosphor-icons/core/regular/car.svg';
import coffee from '@phosphor-icons/core/regular/coffee.svg';
import drop from '@phosphor-icons/core/regular/drop.svg';
import gift from '@phosphor-icons/core/regular/gift.svg';
import key from '@phosphor-icons/core/regular/key.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import shieldCheck from '@phosphor-icons/core/regular/shield-check.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import tire from '@phosphor-icons/core/regular/tire.svg';
import truck from '@phosphor-icons/core/regular/truck.svg';
import wifiHigh from '@phosphor-icons/core/regular/wifi-high.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { use_icons } from './icons';

const drawings: Record<string, string> = {
  car,
  coffee,
  drop,
  gift,
  key,
  percent,
  shield: shieldCheck,
  star,
  tag,
  tags: tag,
  tint: drop,
  tire,
  truck,
  wifi: wifiHigh,
  wrench,
};

/** Keeps the place of an icon while its font loads, and also if the font doesn't have it: the text beside it stays. */
const blank = '<svg xmlns="http://www.w3.org/2000/svg"></svg>';

/** The names of the font's icons by their class names. */
const font_icons = new Map<string, WritableSignal<string>>();

/**
 * The server names some icons by class names of a font: "icon icon-wifi", "fa fa-birthday-cake". Returns the name for
 * `ion-icon`; empty for an unknown icon that isn't the font's. The font loads only for an icon without a drawing here.
 */
export function font_icon(class_names = ''): string {
  use_icons({ ...drawings, blank });
  const is_drawn = (name: string) => Object.hasOwn(drawings, name);
  const names = class_names.split(' ').map((name) => name.replace(/^(fa|icon)-/, ''));
  return names.find(is_drawn) ?? from_font(class_names, class_names.split(/[ -]/).find(is_drawn) ?? '');
}

function from_font(class_names: string, similar: string): string {
  if (!/\bfa-/.test(class_names)) return similar;
  const known = font_icons.get(class_names);
  if (known) return known();
  const icon = signal('blank');
  font_icons.set(class_names, icon);
  void load(class_names, `from-font-${font_icons.size}`).then((name) => icon.set(name || similar || 'blank'));
  return icon();
}

/** Registers an icon of the font. Returns its name, or nothing if the font doesn't have it or can't load. */
async function load(class_names: string, name: string): Promise<string> {
  try {
    const { draw } = await import('./icon-font');
    const drawing = await draw(class_names);
    if (!drawing) return '';
    use_icons({ [name]: drawing });
    return name;
  } catch {
    return '';
  }
}
