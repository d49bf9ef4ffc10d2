import { follow } from '#logic/links';
import { cm, gd, ncm } from '#registry';
import { askBeforeLeaving } from './exits';

const SIEGE = 8;
const GUILDS = '1#506';

/**
 * Goes where an event of the day takes place; `begin` runs when he really sets out. Only guilds besiege the castle: who has
 * none finds them first.
 */
export function goToEvent(id: number, begin = () => {}): void {
  const go = (link = ''): void => {
    begin();
    follow(link);
  };
  if (id !== SIEGE || gd.union.haveUnion) return askBeforeLeaving(() => go(cm.dailyActivityShow[id]?.links));
  ncm.err('先加入一个行会');
  go(GUILDS);
}
