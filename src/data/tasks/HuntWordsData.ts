import { checkCondition } from '#logic/conditions/check';
import { preyAt } from '#logic/maps/bosses';
import { rewardsLeft } from '#logic/maps/bossRewards';
import { isBossRow } from '#logic/maps/bossTypes';
import { isField } from '#logic/maps/fields';
import { numbers } from '#logic/text/joined';
import { clockText } from '#logic/time/countdownText';
import { secondsLeft } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm } from '#registry';
import { isBeneath, isOrdinary, isOutgrown } from '#scene/ai/huntingGrounds';
import { taskPrey } from '#scene/ai/taskPrey';
import { DataBase } from '../DataBase';
import { AutoFight } from '../world/ArpgInstanceData';
import { isAhead } from './taskTravel';

/** The kind of links that lead to a row of `deliver`. */
const TRAVEL = 2;
/** Whoever has been away from the screen reads it, too. */
const PAUSE = 300_000;
/** Who waits for a boss wants to know again. */
const WAITING_PAUSE = 60_000;

const isBoss = (monsterId: number): boolean => isBossRow(cm.monster[monsterId]);

type Word = 'hunt' | 'story' | 'wait';

/** Where those live who still teach the hero something. */
function worthwhile(): string | undefined {
  for (const { event, condition } of Object.values(cm.taskRecommend)) {
    const [kind, deliverId = 0] = numbers(event);
    if (kind !== TRAVEL || !checkCondition(condition)) continue;
    const { toMapId = 0, showName = '' } = cm.deliver[deliverId] ?? {};
    const teaches = preyAt(deliverId).some((monsterId) => !isOutgrown(cm.monster[monsterId]));
    if (teaches) return `${cm.map[toMapId]?.name}的${showName}`;
  }
  return undefined;
}

/** A boss still has something for the hero today. */
function leavesMore(mapId: number, monsterId: number): boolean {
  if (gd.generalHalls.isFullAt(mapId)) return false;
  if (cm.xianlingmijing[monsterId]) return gd.fairyRealms.realmTries(monsterId).left > 0;
  const welfare = cm.fuliboss[monsterId];
  if (welfare) return (gd.hostGifts.fulixiezhuInfo?.fuLiGuiShuCount ?? 0) < welfare.times;
  return (rewardsLeft(mapId, monsterId) ?? 1) > 0;
}

/** What is said to the player of a hero who hunts by himself. */
export class HuntWordsData extends DataBase {
  private readonly next: Record<Word, number> = { hunt: 0, story: 0, wait: 0 };

  /** Outside the fields the hero isn't after experience, and the way out is shown. */
  private mayTell(what: Word): boolean {
    return clock.now >= this.next[what] && isField(gd.map.curMapId);
  }

  private tell(what: Word, text: string, pause = PAUSE): void {
    this.next[what] = clock.now + pause;
    ncm.err(text);
  }

  /** He goes for a monster: of those far below him he learns little. With a boss he isn't after experience. */
  hunts(monsterId: number): void {
    if (!this.mayTell('hunt')) return;
    const row = cm.monster[monsterId];
    // Where others still teach him something he only strikes back.
    if (!row || !isOrdinary(row) || !isOutgrown(row) || isBeneath(row)) return;
    const prey = taskPrey();
    if (gd.task.wants(monsterId) || prey.includes(monsterId) || prey.some(isBoss)) return;
    const place = worthwhile();
    if (place) this.tell('hunt', `${row.name}给不了你多少经验了，去${place}打更划算`);
  }

  /**
   * The boss for whom he was sent has yet to return: whatever he does here meanwhile only passes the time. For whom the story
   * sends it returns as soon as he is there.
   */
  waits(): void {
    if (!this.mayTell('wait')) return;
    const returns = gd.xuanShang.mapReturns[gd.map.curMapId] ?? {};
    const rest = (monsterId: number): number => secondsLeft(returns[monsterId] ?? 0);
    const boss = taskPrey().find((monsterId) => isBoss(monsterId) && rest(monsterId) > 0);
    if (boss === undefined || gd.task.wants(boss, [gd.task.currentMainTask])) return;
    this.tell(
      'wait',
      `${cm.monster[boss]?.name}还没回来，再等${clockText(rest(boss), 'minutes')}`,
      WAITING_PAUSE,
    );
  }

  /** The boss for whom he came has fallen, and he fights on here: his story would go on, but waits for the player. */
  hasFelled(): void {
    const { currentMainTask: story } = gd.task;
    const isBusy = taskPrey().length > 0 || gd.autopatrol.guajiState;
    if (this.mayTell('story') && story && !isAhead(story) && !isBusy)
      this.tell('story', '首领已经倒下，点一下任务就继续主线');
  }

  /** All who live here have yet to return: he doesn't wait for bosses that leave him nothing more today. */
  findsNobody(): void {
    const { curMapId } = gd.map;
    const homes = cm.mongen[curMapId] ?? [];
    const isWaiting = homes.some(({ mid }) => !isBossRow(cm.monster[mid]) || leavesMore(curMapId, mid));
    if (homes.length === 0 || isWaiting || gd.arpgInst.soughtBoss) return;
    gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    ncm.err('这里的首领今天不会再给你留东西了');
  }
}
