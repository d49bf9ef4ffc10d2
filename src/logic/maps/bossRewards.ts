/** What bosses still leave the hero today: whoever leads him to one asks before a fight for nothing. */
import { EdictState } from '#net/models/ImperialedictchallengeModel';
import { AlertDialog, cm, gd } from '#registry';
import { Global } from '../globals';
import { onAgree } from '../onAgree';
import { lists } from '../text/joined';
import { dropLimitOf } from './dropLimits';

/** How often a boss of a map still leaves him something; none where nobody counts. */
export function rewardsLeft(mapId: number, monsterId: number): number | undefined {
  if (lists(cm.global[Global.OWNED_BOSSES]?.value, mapId)) return gd.bossDrops.bossAffiliation;
  const limit = dropLimitOf(cm, mapId, monsterId);
  const { dropdatas } = gd.bossChallengeData;
  return dropdatas[limit] && gd.bossChallengeData.getDropsLeft(limit);
}

/** A task, a bounty or an order pays for the fall of a boss. */
function isWanted(monsterId: number): boolean {
  const { state, monsterConfigId } = gd.huangbangling.data ?? {};
  const isOrdered = state === EdictState.RUNNING && monsterConfigId === monsterId;
  return isOrdered || gd.task.wants(monsterId) || gd.xuanShang.wants(monsterId);
}

/** Runs at once when the boss leaves something or somebody pays for his fall, else when the player wants that all the same. */
export function fightForReward(mapId: number, monsterId: number, fight: () => boolean): boolean {
  const left = rewardsLeft(mapId, monsterId) ?? 1;
  if (left > 0 || isWanted(monsterId)) return fight();
  const name = cm.monster[monsterId]?.name ?? '首领';
  const question = `今日奖励次数已用完，${name}不会给你留东西，还要打吗？`;
  AlertDialog.showAlert(question, '提示', ['取消', '挑战'], onAgree(fight));
  return false;
}
