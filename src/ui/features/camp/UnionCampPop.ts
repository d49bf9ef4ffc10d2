import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { LingEquip } from './LingEquip';
import { UnionCampPanel } from './UnionCampPanel';
import { WeiWangPanel } from './WeiWangPanel';

/** The pages of the camp's window. */
const UnionCampRaido = { camp: 0, weiWang: 1, lingEquip: 2 } as const;

/** The camp of the guild: the choice, the player's prestige in it, and its gear. */
export class UnionCampPop extends PopCommon {
  override radioName = ['阵营', '境界', '血装'];
  override pages = [UnionCampPanel, WeiWangPanel, LingEquip];
  override tabDots = {
    [UnionCampRaido.camp]: () => gd.rewardDots.union_zhenying === 1,
    [UnionCampRaido.weiWang]: () => {
      const { weiwang } = gd;
      return weiwang.getLevelUpHint() || weiwang.getLingQuHint() || weiwang.getTaskHint();
    },
  };
  protected override subjects = () => [gd.weiwang, gd.task, gd.zhenying, gd.xiuluoxunzhang, gd.angler];

  /** The tab of prestige comes and goes with the camp. */
  override checkAddItem(page: number): boolean {
    return page !== UnionCampRaido.weiWang || gd.zhenying.chooseZhenYing > 0;
  }

  /** The fourth argument names a page before the first one does. */
  protected override askedPage(): unknown {
    const [page, , , asked] = this.opd.args;
    return this.radioName[Number(asked)] && Number(asked) > 0 ? asked : page;
  }
}
