import type { Hero } from './Hero';
import { type BagItem, spirits } from './items';

/** What was set into a piece stays with the hero when the piece is used up. */
export function salvage(hero: Hero, item: BagItem): void {
  const { gemId, tiTanGemId, hunDunGemId, longHunMix } = item;
  const dragonGems = longHunMix.map((gem) => gem?.value);
  for (const itemId of [gemId, tiTanGemId, hunDunGemId, spirits.get(item), ...dragonGems]) {
    if (itemId) hero.gain(itemId, 1);
  }
}
