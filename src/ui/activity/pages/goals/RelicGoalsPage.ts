/*
 * Shows every relic, grey or lit, and one goal at a time for how many are activated. Draw rebuilds
 * both from gd.shengqi and the goals of the activity. The arrows merely change the place and draw
 * again, and the place outlives later draws, so fresh data does not throw the player back to
 * another goal.
 */
import { RelicTrack } from '#config/rows/shengqi';
import { goalClaim, shownGoals } from '#data/activity/goalClaims';
import { isReady } from '#data/shapes/claims';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { entries, numbers } from '#logic/text/joined';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { BagEquipRender60 } from '#ui/framework/cells/variants';
import { EffectView } from '#ui/units/common/EffectView';
import { ActivityPage } from '#ui/activity/ActivityPage';

const STARS = RelicTrack.STARS;
/** Pages of the window of relics: where they are activated, and where they are won. */
const [RELICS, TRIAL] = ['245#0', '245#1'];
const [SOME, NONE] = [4013, 4012];

/** The light round each relic: its effect, and how large it is in percent. */
const LIGHTS = 43232;

/** A relic in its light, grey until it is activated. */
class RelicCell extends BagEquipRender60 {
  private readonly light = this.addChild(new EffectView());

  protected override dataChanged(): void {
    super.dataChanged();
    // The setting holds one entry for each relic, split by bars, so its order must match
    // ARTIFACTS. A missing entry leaves effect 0 at 100 percent.
    const [effect = 0, percent = 100] = numbers(entries(cm.global[LIGHTS]?.value, '|')[this.itemIndex]);
    this.light.setSize(this.width, this.height);
    this.light.effect = effect;
    // With the origin in the middle, the light grows evenly around the cell; 150 percent scales it
    // by 1.5.
    this.light.origin.set(this.width / 2, this.height / 2);
    this.light.scale.set(percent / 100);
    // The cells are made by mapping ARTIFACTS, which is why the index of a cell also finds its
    // relic.
    const isActive = gd.shengqi.checkIsActivate(STARS, ARTIFACTS[this.itemIndex] ?? 0);
    this.filters = isActive ? [] : [FilterUtil.FILTER_GRAY()];
  }
}

/** Rewards for the number of relics that are activated: one is shown, arrows lead to the others. */
export class RelicGoalsPage extends skinned(ActivityPage, 'RelicGoalsPageSkin') {
  static readonly showTypes = [40_401];
  protected override subjects = () => [gd.activity, gd.shengqi];
  /**
   * Unset until the first draw that chooses a goal.
   */
  private place: number | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.relics.itemRenderer = RelicCell;
    onTap(this.btn_prev, () => this.step(-1));
    onTap(this.btn_next, () => this.step(1));
    onTap(this.btn_go, () => follow(TRIAL));
  }

  private step(way: number): void {
    this.place = (this.place ?? 0) + way;
    this.draw();
  }

  protected override draw(): void {
    const cells = ARTIFACTS.map((group): GridData => {
      const itemId = gd.shengqi.rowOf(STARS, group)?.items ?? 0;
      return GridFactory.createItemGridVo(itemId, null, 1);
    });
    this.relics.show(cells);
    const active = gd.shengqi.getActiveNum();
    this.txt_active.textFlow = Html.toEle(`已激活圣器：${Html.str1(active, active > 0 ? SOME : NONE)}`);

    const goals = shownGoals(this.row.id);
    const claims = goals.map(goalClaim);
    const open = claims.findIndex(({ state }) => state !== 'claimed');
    // The first draw opens the first goal not yet claimed: claimed, claimed, ready gives 2. If all
    // are claimed findIndex gives -1, raised here to 0.
    this.place ??= Math.max(0, open);
    const { place } = this;
    const claim = claims[place];
    this.goal.visible = !!claim;
    if (!claim) return;
    const title = `累计圣器收集达到${claim.target}件<br>即可领取以下好礼`;
    // The copy replaces the title and the way out, leaving state, reward and claiming as goalClaim
    // made them.
    this.goal.data = { ...claim, title, go: () => follow(RELICS) };
    this.box.light = goals[place]?.name ?? '';
    // Hiding the arrows at both ends is what keeps the place within the claims, as step itself
    // checks no bounds.
    this.btn_prev.visible = place > 0;
    this.btn_next.visible = place < claims.length - 1;
    // An arrow is marked when a reward is ready anywhere on its side, not just on the neighbouring
    // goal.
    this.updateHint(this.btn_prev, claims.slice(0, place).some(isReady));
    this.updateHint(this.btn_next, claims.slice(place + 1).some(isReady));
  }
}
