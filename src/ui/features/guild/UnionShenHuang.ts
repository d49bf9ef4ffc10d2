/*
 * Shows the level of the guild's altar, its progress and its bonuses, and lets members donate
 * items to raise it. The gift's item and amount come from the global table, the stock from the
 * bag, and the progress from altar(). Both donate buttons end in donate(), which either sends the
 * donation or points the player to where the item can be had; draw() then shows whatever the guild
 * and the bag report.
 */
import { Html } from '#logic/Html';
import { GridFactory } from '#logic/items/GridFactory';
import { quickGetItem } from '#logic/items/quickGet';
import { itemCount } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { UnionModel } from '#net/models/UnionModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { celebrate } from '#ui/units/common/celebrate';
import { StockRow } from '#ui/units/common/StockRow';
import { altar } from './altar';

const [EXPLAINED, GIFT] = [42863, 42864];
const MOST_AT_ONCE = 10;
const RAISED = 587;

/** The altar of the guild: gifts of its members raise its level, which makes them all stronger. */
export class UnionShenHuang extends skinned(UIBase, 'UnionShenHuangSkin') {
  protected override myCreated(): void {
    this.cost.itemRenderer = StockRow;
    this.bar.labelFunction = () => altar().text;
    // Gives as many as are held, ten at most: 23 held makes 10, 3 makes 3. With 0 the fallback is
    // 1, so donate() still runs and can tell the player what is missing. The label in draw()
    // repeats this formula and has to change with it.
    this.addAutoEventListener(() => this.donate(Math.min(this.held, MOST_AT_ONCE) || 1), this.btn_donate);
    this.addAutoEventListener(() => this.donate(1), this.btn_submit);
    this.addAutoEventListener(() => quickGetItem(this.gift.itemId), this.btn_add);
    tipOn(this.txt_desc, (place) => {
      const itemId = numberAt(cm.global[EXPLAINED]?.value, 0);
      openCellTip(GridFactory.createItemGridVo(itemId, null, 1), place);
    });
  }

  private get gift(): { itemId: number; count: number } {
    // Without a readable row the gift becomes item 0, count 1, so the callers need no check for a
    // missing one.
    return itemCount(cm.global[GIFT]?.value) ?? { itemId: 0, count: 1 };
  }

  private get held(): number {
    return gd.bag.getCount(this.gift.itemId, true);
  }

  private donate(count: number): void {
    // With too few for a single gift nothing is sent, and the player is led to the item instead.
    if (this.held < this.gift.count) quickGetItem(this.gift.itemId);
    else UnionModel.ins().send130(count);
  }

  protected override subjects = () => [gd.union, gd.bag];

  override update(id: number): void {
    if (id === RAISED) celebrate(this.img_altar, 'juyi/juyi2');
  }

  protected override draw(): void {
    const { row, next, level, share } = altar();
    this.txt_level.text = `${level}级`;
    this.bar.value = share;
    this.bar.placeParts();
    this.step.show({
      now: row?.buff ? { attribute: row.buff } : undefined,
      next: next && { attribute: next.buff },
      about: 'altar',
    });
    // Behind the last level nothing more is taken.
    this.grp_gift.visible = !!next;
    this.txt_top.visible = !next;
    this.cost.show([this.gift]);
    this.btn_donate.label = `捐献×${Math.min(this.held, MOST_AT_ONCE) || 1}`;
    this.updateHint(this.btn_submit, gd.union.CanUpShenhuang());
    this.txt_desc.textFlow = Html.toEle('<u>献上祭品，全会一起变强</u>');
  }
}
