import type { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';
import type { View } from '#platform/ui/View';

const STARS = 5;
/** Colours of stars by tier: none, then one for every five ranks. */
const TIERS = [0x5a4c3c, 0xd8e0e8, 0x6fe07a, 0xc65cff, 0xffc83c];

/** Five stars for a rank up to 20: each tier fills them with its colour from the left. Beyond, the row is empty. */
export function drawStars(row: Group, rank: number): void {
  for (const star of row.children.slice()) (star as View).dispose();
  const tier = Math.max(1, Math.ceil(rank / STARS));
  if (tier >= TIERS.length) return;
  const reached = rank - (tier - 1) * STARS;
  for (let i = 0; i < STARS; i++) {
    const star = row.addChild(new Picture('tip_star'));
    star.tint = TIERS[i < reached ? tier : tier - 1] ?? 0xffffff;
  }
}
