import { cm, gd, ncm } from '#registry';
import { follow } from '../links';

const SIEGE = 8;
const GUILDS = '1#506';

/** Goes where an event of the day takes place. Only guilds besiege the castle: who has none finds them first. */
export function goToEvent(id: number): void {
  const isAlone = id === SIEGE && !gd.union.haveUnion;
  if (isAlone) ncm.err('先加入一个行会');
  follow(isAlone ? GUILDS : (cm.dailyActivityShow[id]?.links ?? ''));
}
