import { present } from '#logic/lists';
import { GoalAim, TaskState } from '#logic/states';
import { lists, numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import type { Long } from '#platform/Long';
import { cm, gd, ncm } from '#registry';
import type { MonsterObject } from '#scene/record/MonsterObject';
import { AutoFight } from '../world/ArpgInstanceData';

/** What the player sees of a thing to gather, or of a corpse to search. */
export type Gatherable = Pick<MonsterObject, 'monsterid' | 'config' | 'isDead' | 'canSearchCorpse'>;

/** Whether something can be gathered, or why not. Elsewhere the server decides. */
const PickState = { YES: 1, ELSEWHERE: -2, NO_CORPSE: -3, NO_DROPS: -4 } as const;

const TREASURE_MAPS = [550, 551];
const GATHERING_MAP = 75;
const RUNNING = 1;

export function canPick(monster: Gatherable, hasBook: boolean): number {
  const { monsterid } = monster;
  if (hasBook && TREASURE_MAPS.includes(gd.map.curMapId)) return PickState.YES;
  if (monster.isDead) return monster.canSearchCorpse ? PickState.YES : PickState.NO_CORPSE;
  if (isTaskTarget(monsterid)) return PickState.YES;
  const taken = gd.bossDrops.getBossDropCount(monsterid);
  if (taken !== null && taken >= gd.bossDrops.getBossMaxCountById(monsterid)) return PickState.NO_DROPS;
  const isOpen = gd.running.dupstate === RUNNING || gd.map.config.cls === GATHERING_MAP;
  return isOpen ? PickState.YES : PickState.ELSEWHERE;
}

/** A task wants it gathered. */
function isTaskTarget(monsterId: number): boolean {
  const { currentMainTask, dailyTaskDic } = gd.task;
  return present([currentMainTask, ...Object.values(dailyTaskDic)]).some(
    ({ id, state }) =>
      state === TaskState.Accepted &&
      numbers(cm.task[id]?.goals, '&').some((goalId) => {
        const goal = cm.goals[goalId];
        return goal?.aim === GoalAim.GATHER && lists(goal.param, monsterId);
      }),
  );
}

/** Begins to gather, if the player can pay for it, carry it and is let. */
export function gather(uid: Long, monster: Gatherable, canPayChest: () => boolean, pick: number): void {
  const isUnpaid = TREASURE_MAPS.includes(gd.map.curMapId) && !canPayChest();
  const needsRoom = cm.jindutime[monster.monsterid]?.restrict1 === 1;
  const isUsedUp = !monster.isDead && gd.honghuang.gatheringLeft(monster.monsterid) <= 0;
  if (isUsedUp || isUnpaid || (needsRoom && gd.bag.emptyItemGridCount <= 0)) {
    // Else the hero would try one after the other.
    gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    return ncm.err(isUsedUp ? '今日采集次数已用完' : isUnpaid ? '道具不足' : '背包空间不足');
  }
  if (pick === PickState.NO_DROPS) return ncm.err('次数不足');
  if (pick === PickState.NO_CORPSE) return;
  MapModel.ins().send41(1, uid);
  gd.arpgInst.miningTargetUid = uid;
}
