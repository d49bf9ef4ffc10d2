/*
 * Shows targets made of parts, where a part may bring a reward of its own and the whole target
 * another. The page lists the rows of its activity, a row asks gd.targets for the points and
 * passes them to its cells, and the cells send their claims themselves. Progress lives in
 * gd.targets, which is asked for anew at each refresh. Claims change nothing here: the cells and
 * the button wait for the data to come back.
 */
import type { RowOf } from '#config/tables';
import type { TargetPoint } from '#data/activity/TargetsData';
import type { Claim } from '#data/shapes/claims';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import { ViewHint } from '#ui/framework/ViewHint';
import { Asking } from '#ui/units/common/Asking';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '../../ActivityPage';

type Target = RowOf<'activitylandopen'>;

/**
 * Joins a point's progress with what a cell needs to claim it, so that a cell can send its request
 * without knowing its row.
 */
interface Point extends TargetPoint {
  /** The target and its place in it, by which the server knows it. */
  target: number;
  /**
   * Counts from 1: the row adds 1 to the index, so the first part is place 1.
   */
  place: number;
  /** What it brings by itself. */
  reward: string;
}

/** A part of a target, with how much of it is done. Some bring a reward of their own. */
class PointCell extends skinned(ItemRenderer<Point>, 'RisePointSkin') {
  /**
   * Remembers that this cell has asked, which sets a reward just taken apart from one that was
   * claimed before the page opened.
   */
  private readonly asking = new Asking();
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
    onTap(this.btn_take, () => {
      const { data } = this;
      if (data) this.asking.ask(data.place, () => ActivityModel.ins().send148(data.target, data.place));
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, text, held, need, isClaimed, reward, hint } = this.data;
    const isReached = held >= need;
    this.item.data = Object.assign(GridFactory.createItemGridVo(itemId, null, 1), { showeff: false });
    // With a hint the children take no touches, so that these reach the item itself, to which the
    // hint is tied.
    this.item.interactiveChildren = !hint;
    normalTips(this.item, hint);
    this.txt_name.text = text;
    // The held amount is capped for show only: 5 of 3 reads 3/3. Whether the part is reached was
    // settled above from the uncapped number.
    this.txt_count.text = `${Html.numToWan(Math.min(held, need))}/${Html.numToWan(need)}`;
    this.txt_count.textStyle = isReached ? 'good' : 'bad';
    // An empty reward hides both marks and the button, and the part then shows progress alone.
    // Otherwise exactly one mark is seen, and the button joins the first once the part is reached.
    this.img_first.visible = reward !== '' && !isClaimed;
    this.img_taken.visible = reward !== '' && isClaimed;
    this.btn_take.visible = reward !== '' && isReached && !isClaimed;
    this.dots.updateHint(this.item, this.btn_take.visible);
    // The claimed state is tested first, so a redraw that comes before the reward is taken doesn't
    // use up the answer.
    if (isClaimed && this.asking.answered()) flyToBag(reward, this.item);
  }
}

/** A target with its parts, and what all of them together bring. */
export class TargetRow extends skinned(ItemRenderer<Target>, 'RiseTargetSkin') {
  constructor() {
    super();
    this.points.itemRenderer = PointCell;
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const points = gd.targets.pointsOf(data);
    // Each point is copied before the fields are added, which leaves the objects from gd.targets
    // as they were. The parts of one target share the same pointReward.
    this.points.show(
      points.map((point, i) => ({ ...point, target: data.id, place: i + 1, reward: data.pointReward })),
    );
    this.txt_title.text = data.name;
    this.rewards.show(rewardCells(data.reward));
    this.btn.show(claimOf(data));
  }
}

/**
 * Builds the claim for the whole target. Claimed wins over ready, so a finished target can't be
 * offered again even if its check still passes. The id must have a row in the table, as it does
 * when the target comes from there.
 */
function claimOf({ id, reward, name }: Target): Claim {
  const isReady = gd.targets.checkFengyunIsCanRecvByID(cm.activitylandopen[id]!);
  const isClaimed = gd.targets.getFengyunDataByID(id)?.complete;
  return {
    key: `rise ${id}`,
    reward,
    title: name,
    state: isClaimed ? 'claimed' : isReady ? 'ready' : 'ahead',
    claim: () => ActivityModel.ins().send132(id),
  };
}

/** The rise through the clouds: targets for which many must stand together. */
export class RisePage extends skinned(ActivityPage, 'RisePageSkin') {
  static readonly showTypes = [601];
  protected override subjects = () => [gd.targets, gd.player];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = TargetRow;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send130();
  }

  protected override draw(): void {
    this.list.show(rowsWith(cm.activitylandopen, 'activityId', this.row.id));
  }
}
