/*
 * Presents soul rewards as claims of two kinds: tasks for the soul of the chosen tab, and
 * milestones for a total of stages. Two functions turn config rows into the common Claim shape,
 * each with a state and the request that collects it. The panel rebuilds tabs, list and track
 * together in draw, which also runs when a tab is chosen.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { readyFirst } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

function taskClaim(row: RowOf<'zhenhunReward'>): Claim {
  // The condition alone can't tell ready from claimed: a row whose condition holds but which
  // checkZhenHunReward turns down is taken as claimed.
  const isReached = checkCondition(row.condition);
  return {
    key: `soul:${row.id}`,
    reward: row.reward,
    title: row.taskdesc,
    state: gd.zhenfa.checkZhenHunReward(row) ? 'ready' : isReached ? 'claimed' : 'ahead',
    claim: () => MagiccircleModel.ins().send4(row.id),
  };
}

function milestone(row: RowOf<'zhenhunReward2'>): Claim {
  // The check comes before the count. If it turns the row down, a total of 20 is ahead at 15 and
  // claimed from 20 on.
  const now = gd.zhenfa.getZhenHunTotalNum(row);
  return {
    key: `souls:${row.id}`,
    reward: row.reward,
    title: `${row.total}阶`,
    now,
    target: row.total,
    state: gd.zhenfa.checkZhenHunReward2(row) ? 'ready' : now >= row.total ? 'claimed' : 'ahead',
    claim: () => MagiccircleModel.ins().send5(row.id),
  };
}

/** What formation souls bring: each for itself, and all together. */
export class ZhenHunRewardPanel extends skinned(PopUpBase, 'ZhenHunRewardPanelSkin') {
  protected override subjects = () => [gd.zhenfa];

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  protected override draw(): void {
    const rows = inOrder(cm.zhenhunReward);
    // A Map keeps insertion order, so the tabs follow the rows, and the first visible row of a
    // type gives the tab its name.
    const listed = new Map<number, string>();
    for (const { type, name, showContition } of rows) {
      if (!listed.has(type) && checkCondition(showContition)) listed.set(type, name);
    }
    this.tabs.show(
      [...listed].map(([key, name]) => ({
        key,
        name,
        dot: gd.zhenfa.checkZhenHunTypeReward({ type: key }),
      })),
    );
    // The heading comes from the last row that has a title, whichever tab is chosen.
    const head = rows.findLast(({ title }) => title)?.title;
    this.txt_head.textFlow = Html.toEle(head ?? '');
    const own = rows.filter(({ type }) => type === this.tabs.chosen).toSorted((a, b) => a.id - b.id);
    this.list.show(readyFirst(own.map(taskClaim)));
    // Adds up listed souls only; one without a tab contributes nothing to this total.
    const total = [...listed.keys()].reduce((sum, type) => sum + gd.zhenfa.getTotalNumByType(type), 0);
    this.txt_total.text = `阵魂总阶数：${total}`;
    this.track.show(inOrder(cm.zhenhunReward2).map(milestone));
  }
}
