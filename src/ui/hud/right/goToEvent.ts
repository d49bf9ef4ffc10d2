import { follow } from '#logic/links';
import { bossAt } from '#logic/maps/bosses';
import { rewardsLeft } from '#logic/maps/bossRewards';
import { onAgree } from '#logic/onAgree';
import { numbers } from '#logic/text/joined';
import { isRunning } from '#logic/time/dailyEvents';
import { AlertDialog, cm, gd, ncm } from '#registry';

const SIEGE = 8;
const GUILDS = '1#506';

/** The event's boss counts his rewards by the day: who comes too early has none left for the event. */
function isTooEarly(id: number): boolean {
  const [, door = 0] = numbers(cm.dailyActivityShow[id]?.links);
  const boss = bossAt(door);
  return boss > 0 && !isRunning(id) && (rewardsLeft(cm.deliver[door]?.toMapId ?? 0, boss) ?? 0) > 0;
}

/** Goes where an event of the day takes place. Only guilds besiege the castle: who has none finds them first. */
export function goToEvent(id: number): void {
  const isOpen = id !== SIEGE || gd.union.haveUnion;
  if (!isOpen) ncm.err('先加入一个行会');
  const go = () => follow(isOpen ? (cm.dailyActivityShow[id]?.links ?? '') : GUILDS);
  if (!isTooEarly(id)) return void go();
  const question = '活动还没开始，现在打首领会用掉今天的奖励次数，还要去吗？';
  AlertDialog.showAlert(question, '提示', ['取消', '前往'], onAgree(go));
}
