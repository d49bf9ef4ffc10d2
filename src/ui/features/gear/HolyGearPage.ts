/*
 * Shows one of four sets with its worn pieces, and below it the holy gear of the bag. Choosing a
 * set or tapping a cell changes the state and redraws; `set` and `chosen` are worked out from it
 * each time. The chosen piece is the tapped one or, failing that, a suggestion, and it drives the
 * selected cell, the hint on the button and what `wear` sends. Cells carry the set with them, so
 * that their renderer can compare with the right worn piece.
 */
import { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { betterHolyPiece, checkShengZhuangRed, judge9 } from '#logic/gear/holyGear';
import { gradeOf, slotOf } from '#logic/items';
import { keyOf } from '#logic/keys';
import { HOLY, holySlot, holySlots } from '#logic/gear/slots';
import { EquipModel } from '#net/models/EquipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIBase } from '#ui/framework/UIBase';

const SETS = ['日曜', '月华', '星辉', '云霞'];
const [PREVIEW, RECYCLE] = [564, 568];
const CELLS = 52;
const OWN = 1;
const BAG = 48;

/** Holy gear is worn in four sets of six pieces. */
export class HolyGearPage extends skinned(UIBase, 'HolyGearPageSkin') {
  protected override subjects = () => [gd.bag, gd.player, gd.worn];
  private piece: string | undefined;

  protected override myCreated(): void {
    this.bag.itemRenderer = BagShengZhuangEquipRender;
    this.bag.onItemTap(({ item }) => {
      // Cells that only fill up the grid have no id, and tapping them does nothing.
      const { lid } = item as GridData;
      if (!lid) return;
      // A second tap on the same cell lets it go, and the suggestion takes its place.
      this.piece = keyOf(lid) === this.piece ? undefined : keyOf(lid);
      this.draw();
    });
    this.sets.onChoose(() => this.draw());
    onTap(this.btn_wear, () => this.wear());
    onTap(this.btn_preview, () => uim.showOrHide(PREVIEW));
    onTap(this.btn_recycle, () => uim.showOrHide(RECYCLE));
  }

  /**
   * Sets count from 1, so names are read at `set - 1`.
   */
  private get set(): number {
    return this.sets.chosen ?? 1;
  }

  /** What the player has chosen, else what would be better. */
  private get chosen() {
    // Looked up in the bag, so a piece that has been worn or recycled drops out without `piece`
    // being reset.
    const picked = gd.bag.shengZhuangEquipList.find(({ lid }) => keyOf(lid) === this.piece);
    return picked ?? betterHolyPiece(this.set);
  }

  protected override draw(): void {
    this.sets.show(SETS.map((name, i) => ({ key: i + 1, name, dot: checkShengZhuangRed(i + 1) })));
    const { set, chosen } = this;
    this.worn.slots = holySlots(set);
    this.img_set.source = `holy_set_${set}`;
    const count = holySlots(set).filter((slot) => gd.worn.equipInfo[slot]).length;
    this.txt_name.text = `${SETS[set - 1]}圣装`;
    this.txt_count.text = `已穿戴 ${count}/${HOLY.pieces}`;
    this.bag.show(this.cells(set));
    // The hint needs a real gain. A piece picked by hand that is no better gets no hint, but can
    // still be worn.
    this.updateHint(this.btn_wear, !!chosen && judge9(chosen.itemId, set));
  }

  private cells(set: number): GridData[] {
    const cells: GridData[] = gd.bag.shengZhuangEquipList
      .map(({ itemId, lid }) =>
        Object.assign(GridFactory.createItemGridVo(itemId, lid, 1), {
          from: BAG,
          isLongPressShowTip: true,
          selected: keyOf(lid) === keyOf(this.chosen?.lid),
          shenjiangIndex: set,
        }),
      )
      .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));
    // Blank cells make up the number: 10 pieces get 42 of them. More than 52 pieces are all shown,
    // without blanks.
    while (cells.length < CELLS) cells.push(Object.assign(new GridData(), { isNull: true }));
    return cells;
  }

  /**
   * Wears the suggestion when nothing was tapped; the error comes only when there is neither. The
   * place follows from the slot of the item and the set on show, so the same piece can go into
   * different sets.
   */
  private wear(): void {
    const { chosen: piece, set } = this;
    if (!piece) return ncm.err('没有选取装备');
    EquipModel.ins().send17(OWN, gd.player.uid, holySlot(slotOf(piece.itemId), set), piece.lid);
  }
}

/** A bag cell of holy gear: an arrow marks what is better than the worn piece of the record's set. */
class BagShengZhuangEquipRender extends BagEquipRender {
  /**
   * A cell without an item loses its mark, and a record without a set is compared as set 1.
   */
  protected override dataChanged(): void {
    super.dataChanged();
    const item = this.item as (GridData & { shenjiangIndex?: number }) | null;
    this.markBetter(!!item && judge9(item.itemId, item.shenjiangIndex ?? 1));
  }
}
