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

/** The server names some icons by class names of a font: "icon icon-wifi". One without a drawing isn't shown. */
export function font_icon(class_names: string): string {
  use_icons(drawings);
  return class_names.split(/[ -]/).find((word) => Object.hasOwn(drawings, word)) ?? '';
}
