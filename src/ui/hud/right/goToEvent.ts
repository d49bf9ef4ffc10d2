import { follow } from '#logic/links';
import { cm, gd, ncm } from '#registry';

const SIEGE = 8;
const GUILDS = '1#506';

/** Goes where an event of the day takes place. Only guilds besiege the castle: who has none finds them first. */
export function goToEvent(id: number): void {
  const isOpen = id !== SIEGE || gd.union.haveUnion;
  if (!isOpen) ncm.err('先加入一个行会');
  follow(isOpen ? (cm.dailyActivityShow[id]?.links ?? '') : GUILDS);
}
