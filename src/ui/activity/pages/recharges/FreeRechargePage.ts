/*
 * Shows the steps of a recharge sum as tabs, each with its rewards and a figure, and one button
 * that claims. A refresh asks the server for the state; `draw` picks a tab if none is chosen, and
 * choosing another one draws again. The page also remembers which rewards were taken at the last
 * draw, so that new ones can fly to the bag.
 */
import type { RowOf } from '#config/tables';
import { getModleBySex } from '#logic/gear/looks';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const TOLD = 796;
/** A step of the strip with its gap. */
const PITCH = 110;

type Tier = RowOf<'mianfeileichong'>;

class TierTab extends skinned(ChoiceTab, 'FreeRechargeTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { tier, taken } = this.data as Choice & { tier: Tier; taken: boolean };
    this.item.data = rewardCells(tier.reward)[0] ?? null;
    this.img_taken.visible = taken;
  }
}

/** What the sum of all recharges brings, with a look to each step. */
export class FreeRechargePage extends skinned(ActivityPage, 'FreeRechargePageSkin') {
  static readonly showTypes = [491002];
  protected override subjects = () => [gd.recharged, gd.recharge];
  private readonly figure = new UIPlayerAnimation(this.stand);
  private shownModel = '';
  /**
   * Undefined until the first draw after a refresh, which keeps rewards taken earlier from flying.
   */
  private taken: readonly number[] | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.itemRenderer = TierTab;
    this.tabs.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    // Must be forgotten here, or rewards taken while the page was not looking would be celebrated
    // as new.
    this.taken = undefined;
    ActivityModel.ins().send344(this.row.id);
  }

  override update(id: number): void {
    // The highest step that is reached may be another one now.
    if (id === TOLD) this.tabs.chosen = undefined;
  }

  protected override draw(): void {
    const { id: activity } = this.row;
    const state = gd.recharged.getFreeRechargeServerData(activity);
    const tiers = inOrder(gd.recharged.getFreeRechargeConfig(activity));
    this.grp_state.visible = !!state;
    // Without a state only the group is hidden, and no tab is chosen yet.
    if (!state) return;
    const dots = tiers.filter(({ id }) => gd.recharged.cheeckFreeRechargeHintById(activity, id));
    if (this.tabs.chosen === undefined) {
      // With steps at 10, 50 and 100, a sum of 60 chooses the second. Below the first step the
      // search gives -1, which becomes 0.
      const place = Math.max(
        0,
        tiers.findLastIndex(({ num }) => state.recharge >= num),
      );
      this.tabs.chosen = tiers[place]?.id;
      // Scrolls to one step before the chosen one, so place 3 goes to 220.
      clock.after(100, () => this.strip.scroller.scrollTo({ h: PITCH * (place - 1) }), this);
    }
    this.tabs.show(
      tiers.map((tier) => ({
        key: tier.id,
        name: `${tier.num}元`,
        dot: dots.includes(tier),
        tier,
        taken: state.reward.includes(tier.id),
      })),
    );
    // Looked up after the choice above, so it is the player's tab or the one just picked.
    const tier = tiers.find(({ id }) => id === this.tabs.chosen);
    this.rewards.show(rewardCells(tier?.reward));
    this.drawModel(tier?.model ?? '');
    this.txt_rechargenum.text = `${state.recharge}元`;
    this.celebrate(state.reward);
    const isOver = tiers.every(({ id }) => state.reward.includes(id));
    this.txt_max.visible = isOver;
    // The message names the activity and no step, so it does not depend on the chosen tab.
    const run = (): void => ActivityModel.ins().send346(activity);
    const act = dots.length > 0 ? { run, dot: true } : { hint: '当前没有可领取的奖励！' };
    this.get.show(isOver ? undefined : { caption: '领取奖励', ...act });
  }

  private celebrate(taken: readonly number[]): void {
    // If [1] was seen and [1, 2] comes, only 2 flies.
    const fresh = this.taken && taken.filter((id) => !this.taken?.includes(id));
    this.taken = taken;
    if (fresh?.length)
      flyToBag(fresh.flatMap((id) => cm.mianfeileichong[id]?.reward ?? []).join('&'), this.rewards);
  }

  private drawModel(shown: string): void {
    // Draws happen often; the same string leaves the running figure alone.
    if (shown === this.shownModel) return;
    this.shownModel = shown;
    // Missing parts fall back to no model, no offset and full size. A percent of 80 becomes a
    // scale of 0.8, and model 0 leaves the stand empty.
    const [model = 0, x = 0, y = 0, percent = 100] = numbers(shown);
    this.figure.dispose();
    const body = getModleBySex(gd.player.sex, String(model));
    if (model) this.figure.showModels({ body }, percent / 100);
    Object.assign(this.figure, { x, y });
  }
}
