/*
 * Offers small-priced gifts that open up after enough recharging, one tab per gift. draw() picks
 * the chosen gift, shows its rewards and recharge progress, and lets dealOf turn its state into a
 * button. It also remembers which gift was ready, so that the next draw can tell a fresh purchase
 * from an old one. The subclass reuses all this with other settings.
 */
import { canHave, type OneGift, oneGifts } from '#data/activity/oneGifts';
import { isRunning } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import type { Deal } from '#ui/units/common/Act';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const [ENOUGH, SHORT] = [4013, 4012];

function dealOf(gift: OneGift, taken: string): Deal {
  const { activityId, coin, price, state } = gift;
  // The order of these checks matters: a claimed gift shows just its caption even after the
  // activity ends, and an ended activity gives its hint before the state is looked at. A gift that
  // isn't ready keeps its price but has no action.
  if (state === 'claimed') return { caption: taken };
  const caption = '购 买';
  const cost = { caption, price: `${coin}#${price}` };
  if (!isRunning(activityId)) return { ...cost, hint: '活动已结束' };
  if (state !== 'ready') return cost;
  const run = (): void => ActivityModel.ins().send105(activityId);
  return { ...cost, lack: `${nameOf(coin)}不足`, dot: canHave(gift), run };
}

/** A gift for a small price, once enough was recharged. */
export class OneGiftPage extends skinned(ActivityPage, 'OneGiftPageSkin') {
  static readonly showTypes: readonly number[] = [998];
  protected override readonly rulesId: number = 2672;
  protected readonly taken: string = '已领取';
  protected override subjects = () => [gd.offers, gd.bag];
  /** The gift that was to be had at the last draw. */
  private offered = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  protected tell({ asked, coin, price }: OneGift): string {
    const what = Html.str1(`${price}${nameOf(coin)}`, ENOUGH);
    return `累计充值${Html.str1(asked, ENOUGH)}元，即可${what}带走礼包`;
  }

  protected override draw(): void {
    const gifts = oneGifts(this.row.id);
    // Set just while nothing is chosen, so redraws keep the player's tab. If the chosen gift is no
    // longer listed, its group is hidden and the draw stops.
    this.tabs.chosen ??= this.row.id;
    this.tabs.show(gifts.map((gift) => ({ key: gift.activityId, name: gift.name, dot: canHave(gift) })));
    this.tabs.visible = gifts.length > 1;
    const gift = gifts.find(({ activityId }) => activityId === this.tabs.chosen);
    this.grp_gift.visible = !!gift;
    if (!gift) return;
    const { paid, asked, state, reward, activityId } = gift;
    this.rewards.show(rewardCells(reward));
    this.txt_tell.textFlow = Html.toEle(this.tell(gift));
    const isKnown = paid !== undefined;
    // With 30 paid of 68 asked this reads "30/68" in the SHORT style; from 68 on it takes ENOUGH.
    // While the sum is unknown, the text stays empty.
    const sum = Html.str1(`${paid}/${asked}`, isKnown && paid >= asked ? ENOUGH : SHORT);
    this.txt_paid.textFlow = Html.toEle(isKnown ? `已充值：${sum}` : '');
    this.btn_buy.show(dealOf(gift, this.taken));
    // The rewards fly when this same gift was ready at the last draw and is claimed now. Opening
    // the page on a claimed gift, or switching to one, sets nothing flying.
    if (state === 'claimed' && this.offered === activityId) flyToBag(reward, this.rewards);
    // Must come after the comparison above, which needs the value of the previous draw.
    this.offered = state === 'ready' ? activityId : 0;
  }
}

/** Several such gifts, a tab each. */
export class OneGiftsPage extends OneGiftPage {
  static override readonly showTypes = [5566];
  protected override subjects = () => [gd.offers, gd.bag];
  protected override readonly rulesId = 2776;
  /**
   * Reaches the button through dealOf, as the caption of a claimed gift.
   */
  protected override readonly taken = '已购买';
}
