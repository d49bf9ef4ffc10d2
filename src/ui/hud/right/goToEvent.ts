import { follow } from '#logic/links';
import { isTooEarly } from '#logic/maps/eventBosses';
import { onAgree } from '#logic/onAgree';
import { AlertDialog, cm, gd, ncm } from '#registry';

const SIEGE = 8;
const GUILDS = '1#506';

/** Goes where an event of the day takes place. Only guilds besiege the castle: who has none finds them first. */
export function goToEvent(id: number): void {
  const isOpen = id !== SIEGE || gd.union.haveUnion;
  if (!isOpen) ncm.err('先加入一个行会');
  const go = () => follow(isOpen ? (cm.dailyActivityShow[id]?.links ?? '') : GUILDS);
  if (!isTooEarly(id)) return void go();
  const question = '活动还没开始，现在打首领会用掉今天的奖励次数，还要去吗？';
  AlertDialog.showAlert(question, '提示', ['取消', '前往'], onAgree(go));
}
