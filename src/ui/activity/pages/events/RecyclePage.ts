/*
 * Lets the player hand in gear for rewards, a limited or unlimited number of times, and shows the
 * log of what was handed in. The first page picks the rows whose conditions hold, and a tap on a
 * row's button runs handIn, which finds a piece, asks if need be and sends the request. Times used
 * come from gd.drops, which both pages draw from again when it changes. The log page also asks the
 * server for its entries at each refresh.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { cloneItem } from '#logic/gear/equipment';
import { colouredName, nameOf } from '#logic/items';
import { isSpecial } from '#logic/items/traits';
import { usablePieces } from '#logic/items/usable';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { partWith } from '#ui/units/picks/partWith';
import { itemCells, rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { RecycleLogRow } from '#ui/activity/RecycleLogRow';

type Piece = RowOf<'huishouQuanFu'>;

const QUESTION = 77;
const LOG = 726;

/**
 * Goes by the id of the row, not of the gear. A row that the data don't mention has been used 0
 * times.
 */
const timesOf = ({ id }: Piece): number =>
  present(gd.drops.RecycleArr ?? []).find(({ recycleCfgId }) => recycleCfgId === id)?.times ?? 0;
/**
 * A row without a count has no limit, which Infinity stands for, so tests against 0 need no
 * special case. A count of 3 used twice leaves 1, and used four times leaves 0, not -1.
 */
const leftOf = (piece: Piece): number => (piece.count ? Math.max(0, piece.count - timesOf(piece)) : Infinity);

/**
 * Takes the first usable piece and sends its lid along with the row's id. Special pieces go
 * through partWith, others through a question that the player can switch off.
 */
function handIn(piece: Piece): void {
  const [held] = usablePieces(piece.equipId);
  const lid = held?.lid;
  if (!held || !lid) return ncm.err('没有可以回收的装备');
  const send = (): void => ActivityModel.ins().send63(piece.id, lid);
  // Stands before the test of recycleShowAlert, so a special piece goes through partWith even when
  // the plain question is switched off. It gets a clone, and the request goes out only if partWith
  // calls send.
  if (isSpecial(held)) return void partWith([cloneItem(held)], '回收', send);
  if (!gd.hubs.recycleShowAlert) return send();
  // Both kinds of consent send the request. AGREE_SELECT also clears the flag, so the next
  // ordinary piece goes without a question. Other answers leave everything as it was.
  const run = (answer: number): void => {
    const agrees = answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT;
    if (answer === AlertDialog.AGREE_SELECT) gd.hubs.recycleShowAlert = false;
    if (agrees) send();
  };
  const { itemId = 0, count = 0 } = itemCount(piece.reward) ?? {};
  AlertDialog.showAlertById(QUESTION, { run }, [`${count}${nameOf(itemId)}`], true, true, true);
}

/** A piece, what it brings, and the button that hands it in. */
class RecycleRow extends skinned(ItemRenderer<Piece>, 'RecycleRowSkin') {
  private readonly dots = new ViewHint();

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.own(() => this.dots.dispose());
    onTap(this.btn, () => this.data && handIn(this.data));
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const left = leftOf(data);
    const held = usablePieces(data.equipId).length;
    this.piece.data = itemCells(`${data.equipId}#1`)[0] ?? null;
    this.txt_title.textFlow = Html.toEle(colouredName(data.equipId));
    this.txt_held.text = `持有：${held}`;
    this.txt_held.textStyle = held > 0 ? 'good' : 'bad';
    this.rewards.show(rewardCells(data.reward));
    this.txt_left.text = left === Infinity ? '' : `本周剩余${left}次`;
    // The button hangs on two things: it is there while times are left, and works while a piece is
    // held. The done mark shows exactly when the button is gone.
    this.btn.visible = left > 0;
    this.btn.enabled = held > 0;
    this.btn.currentState = held > 0 ? 'up' : 'disabled';
    this.img_done.visible = left <= 0;
    this.dots.updateHint(this.btn, left > 0 && gd.recycling.canSpare(data.equipId, held));
  }
}

/** Gear that can be handed in for rewards. */
export class RecyclePage extends skinned(ActivityPage, 'RecyclePageSkin') {
  static readonly showTypes = [418, 420];
  protected override subjects = () => [gd.drops, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RecycleRow;
    onTap(this.txt_log, () => uim.showOrHide(LOG));
    // The log is a window of its own that the tap opens, so it must be hidden along with the
    // page's other cleanup.
    this.own(() => uim.hide(LOG));
  }

  protected override draw(): void {
    const pieces = rowsWith(cm.huishouQuanFu, 'activityId', this.row.id).filter(({ condition }) =>
      checkCondition(condition),
    );
    // Rows with nothing left go to the end. The sort is stable, so both halves keep their order:
    // rows with 0, 2 and Infinity left come out as 2, Infinity, 0.
    this.list.show(pieces.toSorted((a, b) => Number(leftOf(a) <= 0) - Number(leftOf(b) <= 0)));
  }
}

/** Who has handed in what. */
export class RecycleLogPage extends skinned(ActivityPage, 'RecycleLogPageSkin') {
  static readonly showTypes = [426];
  protected override subjects = () => [gd.drops];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RecycleLogRow;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send67();
  }

  protected override draw(): void {
    const handed = present(gd.drops.recycleLog);
    this.list.show(handed);
    this.txt_none.visible = handed.length === 0;
  }
}
