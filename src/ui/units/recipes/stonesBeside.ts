import type { ItemCount } from '#logic/text/items';
import { nameOf } from '#logic/items';
import { gd } from '#registry';
import { ask } from '../common/ask';

/**
 * A stone in a socket grows of the loose ones, and of those in the sockets beside it when they are too few:
 * those go only when the player agrees. `beside` counts all that sit there, with the one that grows.
 */
export function askForStonesBeside({ itemId, count }: ItemCount, beside: number, go: () => void): void {
  const loose = gd.bag.getCount(itemId);
  const taken = count - loose - 1;
  if (taken <= 0 || loose + beside < count) return go();
  ask(`手里的不够，会用掉旁边孔里镶着的${taken}颗${nameOf(itemId)}，确定继续吗？`, go);
}
