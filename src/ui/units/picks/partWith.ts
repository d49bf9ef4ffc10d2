import type { GridData } from '#logic/items/GridData';
import { isWorkedOn, plainestFirst, traitWords } from '#logic/items/traits';
import { nameOf } from '#logic/items';
import { ask } from '../common/ask';

/**
 * Does something that uses pieces up. What the player would miss of them goes only after a question that names it, with what
 * was worked on first. False: he is asked.
 */
export function partWith(missed: readonly GridData[], verb: string, send: () => void): boolean {
  const [first] = missed.toSorted((a, b) => plainestFirst(b, a));
  if (!first) return (send(), true);
  const traits = traitWords(first);
  const which = `${nameOf(first.itemId)}${traits && `（${traits}）`}`;
  const isWorked = isWorkedOn(first);
  const alike = missed.filter((piece) => isWorkedOn(piece) === isWorked);
  const count = alike.reduce((sum, piece) => sum + Math.max(1, piece.count || 1), 0);
  const why = isWorked ? '花过心血' : '很珍贵，或者你还用得上';
  ask(`选中的${which}${count > 1 ? `等${count}件` : ''}${why}，确定一起${verb}吗？`, send);
  return false;
}
