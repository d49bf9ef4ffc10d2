import { challenge, follow } from '#logic/links';
import { bossAt } from '#logic/maps/bossAt';
import { numbers } from '#logic/text/joined';
import { cm, gd, ncm } from '#registry';

const SIEGE = 8;
const GUILDS = '1#506';
/** The kind of links that lead to a row of `deliver`. */
const TRAVEL = 2;

/** Goes where an event of the day takes place. Only guilds besiege the castle: who has none finds them first. */
export function goToEvent(id: number): void {
  const isOpen = id !== SIEGE || gd.union.haveUnion;
  if (!isOpen) ncm.err('先加入一个行会');
  const link = isOpen ? (cm.dailyActivityShow[id]?.links ?? '') : GUILDS;
  const [kind, deliverId = 0] = numbers(link);
  if (kind === TRAVEL && bossAt(deliverId)) challenge(deliverId);
  else follow(link);
}
