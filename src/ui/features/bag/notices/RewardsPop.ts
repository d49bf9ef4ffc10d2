import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

/** Cells side by side. */
const WIDEST = 6;

interface Reward {
  itemId: number;
  itemCount?: number;
  count?: number;
}

/** What was gained: counts by item, or lists of rewards, of which some came on top. */
type Gains =
  | Readonly<Record<number, number>>
  | { reward: readonly Reward[]; extraReward?: readonly Reward[] }
  | { param: readonly Reward[] };

interface Gain {
  itemId: number;
  count: number;
  isExtra?: boolean;
}

function gainsOf(data: Gains): Gain[] {
  const list = (rewards: readonly Reward[] = [], isExtra = false): Gain[] =>
    rewards.map(({ itemId, itemCount, count }) => ({ itemId, count: itemCount ?? count ?? 1, isExtra }));
  if ('param' in data) return list(data.param as readonly Reward[]);
  if ('reward' in data) {
    const { reward, extraReward } = data as { reward: readonly Reward[]; extraReward?: readonly Reward[] };
    return [...list(reward), ...list(extraReward, true)];
  }
  return Object.entries(data).map(([itemId, count]) => ({ itemId: Number(itemId), count: Number(count) }));
}

/** What was gained; what came on top has a mark. */
class GainCell extends skinned(ItemRenderer<Gain>, 'GainCellSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count, isExtra = false } = this.data;
    // A tap closes the window, and must leave no tooltip behind.
    this.item.data = Object.assign(GridFactory.createItemGridVo(itemId, null, count), {
      isLongPressShowTip: true,
    });
    this.img_extra.visible = isExtra;
    this.txt_name.text = nameOf(itemId);
  }
}

/** What a recycling, a treasure or the like has brought. A tap anywhere closes it. */
export class RecoveryRewardDialog2 extends skinned(PopUpBase<Gains>, 'RewardsPopSkin') {
  override readonly showsGains = true;

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override myCreated(): void {
    this.list_reward.itemRenderer = GainCell;
    this.addAutoEventListener(() => this.closeUI(), this);
  }

  override refr(): void {
    const gains = this.opd.data ? gainsOf(this.opd.data) : [];
    if (gains.length === 0) return this.closeUI();
    const columns = Math.min(WIDEST, gains.length);
    this.list_reward.layout = new TileLayout({ columns, horizontalGap: 6, verticalGap: 8 });
    this.list_reward.show(gains);
    // A single row stands in the middle of the light.
    this.scroller.y = gains.length > columns ? 70 : 112;
    celebrate(this, 'celebrate/stars');
  }
}
