import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { BoxUtil } from '#logic/BoxUtil';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';

/** What the fight against the boss of an instance brings: the same to all who stand at its end. */
export class DamagePrizes extends PrizesPop {
  protected override sheets(): PrizeSheet[] {
    const box = toNumber(cm.duplicate[gd.arpgInst.cfgId]?.showRewards);
    const reward = BoxUtil.getBoxList(box).map(({ itemId, count }) => `${itemId}#${count}`);
    const rows = reward.length > 0 ? [{ name: '获胜时在场的每个人', reward: reward.join('&') }] : [];
    return [{ name: '', title: '伤害奖励', rows }];
  }
}
