import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { BoxUtil } from '#logic/items/BoxUtil';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';

/** What everybody gets who stands in an instance when its boss falls. */
export const victoryReward = (): string =>
  BoxUtil.getBoxList(toNumber(cm.duplicate[gd.arpgInst.cfgId]?.showRewards))
    .map(({ itemId, count }) => `${itemId}#${count}`)
    .join('&');

/** What the fight against the boss of an instance brings: the same to all who stand at its end. */
export class DamagePrizes extends PrizesPop {
  protected override sheets(): PrizeSheet[] {
    const reward = victoryReward();
    const rows = reward ? [{ name: '获胜时在场的每个人', reward }] : [];
    return [{ name: '', title: '伤害奖励', rows }];
  }
}
