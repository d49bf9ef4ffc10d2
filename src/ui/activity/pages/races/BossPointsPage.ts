/*
 * Shows a boss race on two tabs, one for the ranking and one for rewards by points. Opening asks
 * for the ranking, choosing the second tab asks for the points, and the answers reach draw through
 * gd.races. The button under the points stands for a single claim, but its request covers whatever
 * has been reached.
 */
import type { RowOf } from '#config/tables';
import { type Claim, isReady } from '#data/shapes/claims';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { eachPlace, ranking } from '#ui/units/races/ranking';
import { ActivityPage } from '#ui/activity/ActivityPage';

const WHOLE_RANKING = 736;
const [PLACES, POINTS] = [0, 1];

function pointClaim({ id, activityID, integrate, reward }: RowOf<'bossjifen'>): Claim {
  const { jiFen = 0, alreadyRewardList = [] } = gd.races.BossJiFen[activityID] ?? {};
  // Taken is asked first, because points that were enough for a reward still are after it was
  // claimed.
  const state = alreadyRewardList.includes(id) ? 'claimed' : jiFen >= integrate ? 'ready' : 'ahead';
  return {
    key: `boss points ${id}`,
    reward,
    title: `${integrate}积分`,
    state,
    now: jiFen,
    target: integrate,
    // One request claims all that is reached.
    claim: () => ActivityModel.ins().send212(activityID),
  };
}

/** A race for the points that bosses bring: rewards for places, and for points. */
export class BossPointsPage extends skinned(ActivityPage, 'BossPointsPageSkin') {
  static readonly showTypes = [19825];
  protected override subjects = () => [gd.races, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_rank, () => uim.show(WHOLE_RANKING, new UIData(this.row)));
    this.own(() => uim.hide(WHOLE_RANKING));
    this.tabs.onChoose((tab) => {
      if (tab === POINTS) ActivityModel.ins().send216(this.row.id);
      // A change of tab is no notice from the subjects, so the page has to draw itself.
      this.draw();
    });
  }

  override refr(): void {
    super.refr();
    this.tabs.chosen = PLACES;
    ActivityModel.ins().send27(this.row.id);
  }

  protected override draw(): void {
    const { row } = this;
    const { told, own, at } = ranking(row);
    const points = gd.races.BossJiFen[row.id];
    // Until the points are told there are no claims, rather than claims at 0 points.
    const claims = points ? rowsWith(cm.bossjifen, 'activityID', row.id).map(pointClaim) : [];
    const open = claims.filter(({ state }) => state !== 'claimed');
    const first = open.find(isReady);
    this.tabs.show([
      { key: PLACES, name: '排行榜' },
      { key: POINTS, name: '积分奖励', dot: !!first },
    ]);
    const ofPlaces = this.tabs.chosen === PLACES;
    this.grp_places.visible = ofPlaces;
    this.grp_points.visible = !ofPlaces;
    this.places.show(eachPlace(row));
    this.claims.show([...open, ...claims.filter(({ state }) => state === 'claimed')]);
    // The button takes the first reward that is ready, else the next one ahead, else the last
    // claimed, and hides when there is none.
    const next = first ?? open[0] ?? claims.at(-1);
    this.btn_get.visible = !ofPlaces && !!next;
    if (next) this.btn_get.show(next);
    this.first.show({ rank: 1, name: at(1)?.roleName, dress: told?.firstRoleBean });
    // The value from the ranking goes before the separately told points. A score of 0 counts as
    // unranked even with a place.
    const score = own?.param ?? points?.jiFen ?? 0;
    this.txt_num.text = own && score > 0 ? own.rank : '未上榜';
    this.txt_jifen.text = score;
  }
}
