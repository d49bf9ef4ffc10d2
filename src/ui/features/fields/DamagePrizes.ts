import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { BoxUtil } from '#logic/items/BoxUtil';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';
import type { Rank } from '#ui/units/panels/Rank';

/** What everybody gets who stands in an instance when its boss falls. */
export const victoryReward = (): string =>
  BoxUtil.getBoxList(toNumber(cm.duplicate[gd.running.cfgId]?.showRewards))
    .map(({ itemId, count }) => `${itemId}#${count}`)
    .join('&');

/** The kind of instance where everybody strikes for himself. */
const PIT = 9;

/** What each place of the pit brings; the last row is for all who follow. */
function places(): Rank[] {
  const rows = Object.values(cm.sjboss);
  const steps = rows.filter(({ reward }, i) => reward !== rows[i - 1]?.reward);
  return steps.map(({ id, reward }, i) => {
    const next = steps[i + 1]?.id;
    if (!next) return { name: `第${id}名以后`, reward };
    return next - id > 1
      ? { name: `第${id}-${next - 1}名`, reward }
      : { rank: id, name: `第${id}名`, reward };
  });
}

/** What the fight against the boss of an instance brings: to all who stand at its end, or by their places. */
export class DamagePrizes extends PrizesPop {
  protected override subjects = () => [gd.running];

  protected override sheets(): PrizeSheet[] {
    const title = '伤害奖励';
    if (cm.duplicate[gd.running.cfgId]?.duplicateType === PIT) return [{ name: '', title, rows: places() }];
    const reward = victoryReward();
    const rows = reward ? [{ name: '获胜时在场的每个人', reward }] : [];
    return [{ name: '', title, rows }];
  }
}
