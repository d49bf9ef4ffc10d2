import { ShobakModel } from '#net/models/ShobakModel';
import { cm, gd, uim } from '#registry';
import { nextClaim } from '#ui/units/panels/nextClaim';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { placeOf } from './ranks';

const PRIZES = 713;
const RANKING = 0;

/** The siege of the own castle: who has the most points, and what the hero's bring. */
export class H5HomeSbkCtrl extends SidePanel {
  protected override subjects = () => [gd.arpgInst, gd.union, gd.inst];

  protected override content(): PanelContent {
    const common = { tabs: ['排行', '个人'], help: 151, prizes: () => uim.showOrHide(PRIZES) };
    if (this.tab === RANKING) {
      const ranks = gd.union.sbkAllPersonList.map(placeOf);
      return { ...common, ranks, own: ownRank(ranks, { name: gd.player.roleName, score: 0 }) };
    }
    const { personScore = 0, hasReward = [] } = gd.inst.sbkScore ?? {};
    const steps = Object.values(cm.sbkRewardpoint).map(({ id, point, reward }) => ({
      id,
      target: point,
      reward,
    }));
    return {
      ...common,
      lines: [{ text: '王城归属', value: gd.union.skbUnionName || '无' }],
      claim: nextClaim(steps, {
        title: '个人积分',
        now: personScore,
        taken: hasReward,
        claim: (id) => ShobakModel.ins().send8(id),
      }),
    };
  }
}
