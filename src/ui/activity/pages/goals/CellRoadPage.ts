/*
 * Shows a winding road of thirty cells and a marker that follows the step kept in gd.trials. The
 * cell views are built once, in creation, and each draw fills them from the crossReward rows in
 * order of needPoints. A tap on the go button only sends a request. The marker moves when a later
 * draw finds a step other than the one it last stood on, so the stored step is what tells a real
 * advance from a mere redraw.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { flyToBag } from '#ui/units/common/flyToBag';
import { itemCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

type Cell = RowOf<'crossReward'>;

const TASKS = 560;
const CELLS = 30;
/** The road winds: so many cells stand in a line. */
const LINE = 10;
const [CELL, PITCH, RISE] = [60, 66, 96];
const START = { x: 30, y: 66 };
/** Each fifth cell is a large one. */
const LARGE = 5;
const isLarge = (cell?: Cell): boolean => !!cell && cell.needPoints % LARGE === 0;
const WALK = 700;
const [NO_POINTS, AT_THE_END] = ['点数不足，先去获取点数', '已走到终点，明天再来'];
const PULSE = { from: 1.5, time: 500, rest: 1000 } as const;

/** Where the middle of a cell stands; 0 is the start. */
function placeOf(step: number): { x: number; y: number } {
  // Step 0 has no cell, and START lies one PITCH left of the first one.
  if (step < 1) return START;
  const line = Math.floor((step - 1) / LINE);
  const along = (step - 1) % LINE;
  const column = line % 2 ? LINE - 1 - along : along;
  return { x: START.x + PITCH * (column + 1), y: START.y + RISE * line };
}

/** A cell of the road, dim behind the marker. */
class RoadCell extends skinned(Component, 'RoadCellSkin') {
  show(cell: Cell, step: number): void {
    const [reward] = itemCounts(cell.reward);
    // The count is set to 1 here because the real amount is written in txt_count, and only when it
    // is above 1.
    this.item.data = itemCells(reward ? `${reward.itemId}#1` : '')[0] ?? null;
    this.txt_count.text = reward && reward.count > 1 ? String(reward.count) : '';
    this.txt_step.text = String(cell.needPoints);
    this.img_taken.visible = cell.id <= step;
    this.img_end.source = cell.picture && `road_${cell.picture}`;
    this.img_large.visible = isLarge(cell);
    this.item.alpha = cell.id <= step ? 0.5 : 1;
  }
}

/** A road of thirty cells: points lead the marker on, and every cell gives what lies there. */
export class CellRoadPage extends skinned(ActivityPage, 'CellRoadPageSkin') {
  static readonly showTypes = [1601];
  protected override subjects = () => [gd.trials];
  private readonly cells: RoadCell[] = [];
  /** Where the marker stands; none before it was placed. */
  private step: number | undefined;

  protected override myCreated(): void {
    super.myCreated();
    for (let step = 1; step <= CELLS; step++) {
      const cell = this.grp_cells.addChild(new RoadCell());
      const { x, y } = placeOf(step);
      // placeOf gives the middle, while a cell is placed by its corner, hence half of CELL is
      // taken off.
      cell.x = x - CELL / 2;
      cell.y = y - CELL / 2;
      this.cells.push(cell);
    }
    onTap(this.btn_go, () => this.walk());
    onTap(this.btn_task, () => uim.show(TASKS, new UIData(this.row.id)));
    this.own(() => uim.hide(TASKS));
    const { img_pulse } = this;
    img_pulse.origin.set(img_pulse.width / 2, img_pulse.height / 2);
    Object.assign(img_pulse, { alpha: 0, scaleX: PULSE.from, scaleY: PULSE.from });
    // One round lasts 1500 ms: 500 shrinking from 1.5 to full size while fading in, then 1000 at
    // rest.
    Tween.get(img_pulse, { loop: true })
      .to({ alpha: 1, scaleX: 1, scaleY: 1 }, PULSE.time, Ease.cubicIn)
      .wait(PULSE.rest);
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send184();
  }

  private walk(): void {
    if (!gd.trials.crossTaskCanMove())
      return ncm.err(gd.trials.getCrossCurStep() < CELLS ? NO_POINTS : AT_THE_END);
    // Asks for the next step by number. Nothing moves here; the marker waits for the new step to
    // come through draw.
    ActivityModel.ins().send185(gd.trials.getCrossCurStep() + 1);
  }

  protected override draw(): void {
    this.img_pulse.visible = gd.trials.crossTaskCanMove();
    const step = gd.trials.getCrossCurStep();
    const cells = inOrder(cm.crossReward).toSorted((a, b) => a.needPoints - b.needPoints);
    for (const [place, view] of this.cells.entries()) {
      const cell = cells[place];
      // With fewer rows than views, the views left over are hidden.
      view.visible = !!cell;
      if (cell) view.show(cell, step);
    }
    this.txt_points.text = `剩余点数：${gd.trials.GetMingJiangZhiLuCostTotalPoint()}`;
    this.updateHint(this.btn_go, gd.trials.crossTaskCanMove());
    if (step !== this.step) this.moveTo(step, cells[step - 1]);
  }

  /** The first time it stands there at once; afterwards it walks from wherever it is. */
  private moveTo(step: number, reached: Cell | undefined): void {
    const { marker } = this;
    const { x, y } = placeOf(Math.min(step, CELLS));
    const isPlaced = this.step !== undefined;
    // Must be read before the step is overwritten below, or the walk would start where it ends.
    const before = placeOf(this.step ?? 0);
    this.step = step;
    // Stops a walk still under way, which would otherwise pull the marker against the new one.
    Tween.removeTweens(marker);
    const to = { x: x - CELL / 2, y: y - CELL / 2 };
    // Runs on arrival, so the light keeps the size of the old cell during the walk.
    const shine = (): void => {
      this.img_big.visible = isLarge(reached);
      this.img_small.visible = !this.img_big.visible;
    };
    if (!isPlaced) {
      Object.assign(marker, to);
      return shine();
    }
    marker.x = before.x - CELL / 2;
    marker.y = before.y - CELL / 2;
    Tween.get(marker).to(to, WALK).call(shine);
    // Reached only after a first placing, so opening the page sends no reward flying. At step 0
    // there is no reached cell and nothing flies.
    if (reached) flyToBag(reached.reward, this.cells[step - 1] ?? marker);
  }
}
