/*
 * Builds the siege's side panel out of what gd holds. Both tabs share the time, the castle's
 * owner, the help and the prizes; the tab then adds either the ranking or the hero's claim. The
 * claim is worked out on both tabs, since its state also sets the dot on the second.
 */
import { Html } from '#logic/Html';
import { secondsLeft } from '#logic/time/server';
import { ShobakModel } from '#net/models/ShobakModel';
import { cm, gd, uim } from '#registry';
import { isInstanceOver } from '#logic/maps/instances';
import { instanceTime } from '#ui/units/panels/ends';
import { nextClaim } from '#ui/units/panels/nextClaim';
import { bad, type Line } from '#ui/units/panels/PanelLine';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { placeOf } from './ranks';

const PRIZES = 713;
const RANKING = 0;

/** The siege of the own castle: who has the most points, and what the hero's bring. */
export class H5HomeSbkCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.siege, gd.inst];

  protected override content(): PanelContent {
    // Until a score has come, the hero counts as having 0 points and nothing taken.
    const { personScore = 0, hasReward = [] } = gd.inst.sbkScore ?? {};
    const steps = Object.values(cm.sbkRewardpoint).map(({ id, point, reward }) => ({
      id,
      target: point,
      reward,
    }));
    const claim = nextClaim(steps, {
      title: '个人积分',
      now: personScore,
      taken: hasReward,
      claim: (id) => ShobakModel.ins().send8(id),
    });
    const common = {
      tabs: ['排行', { name: '个人', dot: claim?.state === 'ready' }],
      help: 151,
      prizes: () => uim.showOrHide(PRIZES),
      lines: [this.time(), { text: '王城归属', value: Html.escape(gd.siege.skbUnionName) || '无' }],
    };
    if (this.tab !== RANKING) return { ...common, claim };
    const ranks = gd.siege.sbkAllPersonList.map(placeOf);
    return { ...common, ranks, own: ownRank(ranks, { name: gd.player.roleName, score: 0 }) };
  }

  /** Until the siege begins, then until it is over, then until the hero is taken out. */
  private time(): Line {
    // Must come first: the planned times below know nothing of a siege that is already over.
    if (isInstanceOver()) return instanceTime('');
    const { sbkStartTime: start, sbkLastTime } = gd.siege;
    // sbkLastTime is a length, not a moment: with a start of 1000 and a length of 600, the first
    // line runs to 1000 and the second to 1600. The redraw swaps them, as the choice is made only
    // here.
    return secondsLeft(start) > 0
      ? { text: '距离攻城：', until: start, done: () => this.redraw() }
      : { text: '攻城倒计时：', until: start + sbkLastTime, over: bad('已结束') };
  }
}
