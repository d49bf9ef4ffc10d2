import { type Claim, isReady } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import type { ProgressBar } from '#platform/controls/ProgressBar';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { ViewHint } from '#ui/framework/ViewHint';
import type { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { flyToBag } from '../common/flyToBag';
import type { ItemStrip } from '../ItemStrip';
import { itemCells, rewardCells } from '../rewardCells';
import type { ClaimButton } from './ClaimButton';
import { justTaken, take } from './taking';

const LAND = 260;

/** "3/5": green once it is reached. */
export function writeCount(label: Label, now = 0, target?: number): void {
  label.text = target === undefined ? '' : `${Html.numToWan(now)}/${Html.numToWan(target)}`;
  label.visible = target !== undefined;
  label.textStyle = target !== undefined && now >= target ? 'good' : 'bad';
}

/**
 * A claim as a row, a card, a cell or a part of a page. It fills what its skin has of the parts below; without a button
 * it is tapped itself. A class is needed only for a look of its own: `class DayCard extends skinned(ClaimView, 'DaySkin')`.
 */
export class ClaimView extends ItemRenderer<Claim> {
  declare readonly txt_title?: Label;
  declare readonly img_icon?: Picture;
  /** "now/target", green once it is reached. */
  declare readonly txt_count?: Label;
  /** The mark, or the target alone. */
  declare readonly txt_target?: Label;
  declare readonly bar?: ProgressBar;
  /** All rewards, or the first one; with both the first one is large, and the others stand in the strip. */
  declare readonly rewards?: ItemStrip;
  declare readonly item?: BagEquipRender;
  declare readonly btn?: ClaimButton;
  /** Lies over what was taken, when there is no button. */
  declare readonly img_taken?: View;
  /** Shines behind what can be taken. */
  declare readonly img_light?: View;
  private shownItems = '';
  private readonly dots = new ViewHint();

  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => this.data && !this.btn && take(this.data, this));
    this.own(() => this.dots.dispose());
  }

  override get hearsTaps(): boolean {
    return !this.btn;
  }

  protected override dataChanged(): void {
    const { data: claim } = this;
    if (!claim) return;
    const { title, icon, now = 0, target, mark } = claim;
    if (this.img_icon) this.img_icon.source = icon ?? '';
    if (this.txt_title) this.txt_title.textFlow = Html.toEle(title);
    if (this.txt_target) this.txt_target.text = mark ?? target ?? '';
    this.drawCount(now, target);
    this.drawReward(claim);
    if (this.img_light) this.img_light.visible = isReady(claim);
    this.btn?.show(claim);
    if (!this.btn) this.drawState(claim);
    if (justTaken(claim)) this.celebrate(claim);
  }

  private drawCount(now: number, target: number | undefined): void {
    const { txt_count, bar } = this;
    const isKnown = target !== undefined;
    if (txt_count) writeCount(txt_count, now, target);
    if (!bar) return;
    bar.visible = isKnown;
    bar.maximum = target ?? 1;
    bar.value = Math.min(now, bar.maximum);
  }

  private drawReward({ reward, state }: Claim): void {
    const { rewards, item } = this;
    for (const view of [rewards, item]) if (view) view.alpha = state === 'claimed' ? 0.55 : 1;
    // One cell shows a box itself, not the first thing in it. What boxes hold grows with the hero's level.
    const cells = rewards ? rewardCells(reward) : itemCells(reward);
    const items = cells.map(({ itemId, count }) => `${itemId}#${count}`).join('&');
    // Cells that are drawn anew begin their lights anew.
    if (items === this.shownItems) return;
    this.shownItems = items;
    rewards?.show(item ? cells.slice(1) : cells);
    if (item) item.data = cells[0] ?? null;
  }

  /** The view is its own button. */
  private drawState(claim: Claim): void {
    const { item, img_taken } = this;
    const ready = isReady(claim);
    if (img_taken) img_taken.visible = claim.state === 'claimed';
    if (item) item.interactiveChildren = !ready;
    this.cursor = ready ? 'pointer' : 'default';
    this.dots.updateHint(item, ready && claim.dot !== false, 4, -4);
  }

  private celebrate({ reward }: Claim): void {
    const stamp = this.btn?.img_taken ?? this.img_taken;
    flyToBag(reward, this.item ?? this.btn ?? this);
    if (!stamp) return;
    stamp.origin.set(stamp.width / 2, stamp.height / 2);
    stamp.scale.set(1.9);
    stamp.alpha = 0;
    Tween.get(stamp, { replace: true }).to({ alpha: 1 }, LAND);
    Tween.get(stamp.scale, { owner: stamp, replace: true }).to({ x: 1, y: 1 }, LAND, Ease.cubicIn);
  }
}
