/*
 * Draws nine rune slots in a ring and the details of the chosen one in the middle. The field
 * `slot` is what ties it together: `refr` picks a starting slot, a tap on the ring replaces it,
 * and `draw` derives the selection, texts, picture and hint from it. Changing a rune is left to a
 * separate window, which is given the slot and hidden again when this page closes.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttr } from '#logic/text/attributeText';
import { emptySlotPicture } from '#logic/gear/slots';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { gradeOf, nameOf } from '#logic/items';
import { EquipRingLayout } from '#platform/controls/uilayout';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { itemPicture } from '#ui/framework/pictures';
import { placeBeside } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ViewHint } from '#ui/framework/ViewHint';
import { rules } from '#ui/units/common/rules';
import { wornCell } from '#ui/units/wornCells';
import { FIRST_RUNE, runeSuitText } from './runeSuit';

const SLOTS = Array.from({ length: 9 }, (_, i) => FIRST_RUNE + i);
/**
 * The places lie on an ellipse, 40 degrees apart. The quarter turn taken off puts the first at the
 * top: for `i` = 0 the angle is -90 degrees, which gives 228 + 0 and 184 - 172, so (228, 12). As y
 * grows downwards, the rest follow clockwise.
 */
const RING = SLOTS.map((_, i) => {
  const angle = (2 * Math.PI * i) / SLOTS.length - Math.PI / 2;
  return [228 + 186 * Math.cos(angle), 184 + 172 * Math.sin(angle)] as const;
});
const [HOST, REPLACEMENT, COMPOUNDING] = [589, 456, 518];
const ABOUT = 2752;
const [REACHED, NONE] = [4013, 4007];

/** A place of a rune: the rune with its level, or what is missing. */
class RuneCell extends skinned(ItemRenderer<number>, 'RuneCellSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.cursor = 'pointer';
    this.item.interactiveChildren = false;
    this.own(() => this.dots.dispose());
  }

  /**
   * The data is only a slot number. The rune is looked up here, so the list has to be shown again
   * when the worn gear changes.
   */
  protected override dataChanged(): void {
    const { data: slot } = this;
    if (!slot) return;
    const worn = gd.worn.equipInfo[slot];
    this.item.data = wornCell(slot);
    this.txt_lv.text = worn ? `${gradeOf(worn.itemId)}级` : '未镶嵌';
    this.txt_lv.textStyle = worn ? 'count' : 'hint';
    this.dots.updateHint(this, gd.using.checkRuneHintBySubType(slot), 12, 4);
  }
}

/** The hero's nine runes round the chosen one, with their suit. */
export class RuneEquipPanel extends skinned(UIBase, 'RuneEquipPanelSkin') {
  protected override subjects = () => [gd.using, gd.bag, gd.player, gd.worn];
  private slot = 0;

  protected override myCreated(): void {
    this.list.itemRenderer = RuneCell;
    this.list.layout = new EquipRingLayout(RING);
    // `slot` is set before the redraw, since `draw` sets the list's selection from it.
    this.list.onItemTap(({ item }) => {
      this.slot = item as number;
      this.draw();
    });
    onTap(this.btn_xq, () => uim.showOrHide(REPLACEMENT, new UIData(this.slot)));
    rules(this.btn_tips, ABOUT);
    onTap(this.txt_go, () => {
      uim.hide(HOST);
      uim.show(COMPOUNDING, new UIData(null, 5, 403));
    });
    // Without a `config` there is no item to explain, and the tap does nothing.
    onTap(this.img_icon, () => {
      const cell: GridData = wornCell(this.slot);
      if (cell.config) openCellTip(cell, placeBeside(this.img_icon));
    });
  }

  /**
   * This discards a slot chosen by hand, whereas a redraw after a change of data keeps it.
   */
  override refr(): void {
    this.slot = firstChoice();
  }

  protected override draw(): void {
    this.list.show(SLOTS);
    this.list.selectedIndex = SLOTS.indexOf(this.slot);
    const worn = gd.worn.equipInfo[this.slot];
    // An empty slot looks up item 0. The optional access lets a missing row pass, and the text
    // below then says that nothing is gained yet.
    const attributes = cm.item[worn?.itemId ?? 0]?.[ItemColumn.attributes];
    this.img_icon.source = worn ? itemPicture(worn.itemId) : emptySlotPicture(this.slot);
    this.txt_name.text = worn ? nameOf(worn.itemId) : '未镶嵌';
    this.txt_lv.text = worn ? `LV.${gradeOf(worn.itemId)}` : '';
    this.txt_attr.textFlow = Html.toEle(
      attributes ? getAttr(attributes, { colour: REACHED }) : Html.str1('暂未获得', NONE),
    );
    this.txt_suit.textFlow = Html.toEle(runeSuitText());
    this.btn_xq.label = worn ? '更换' : '镶嵌';
    this.updateHint(this.btn_xq, gd.using.checkRuneHintBySubType(this.slot));
  }

  /**
   * The replacement window was opened for this page's slot and should not outlast it.
   */
  protected override closed(): void {
    uim.hide(REPLACEMENT);
  }
}

/** What can be improved comes first, then what is worn. The ninth is only chosen by hand. */
function firstChoice(): number {
  // This leaves slots 171 to 178. If none can be improved and none is worn, the choice falls on
  // 171.
  const slots = SLOTS.slice(0, -1);
  return (
    slots.find((slot) => gd.using.checkRuneHintBySubType(slot)) ??
    slots.find((slot) => gd.worn.equipInfo[slot]) ??
    FIRST_RUNE
  );
}
