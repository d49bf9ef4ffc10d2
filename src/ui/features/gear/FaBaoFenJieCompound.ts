/*
 * Lets the player fill the magic places of one worn piece and confirm them together. With no piece
 * chosen the list offers worn gear, and a tap chooses one; with a piece chosen it offers what fits
 * from the bag, and a tap lays the thing into a place. Such choices stay in `filled`, on the
 * client alone, until the button sends them. Handlers change `pieceKey`, `filled` or the ring and
 * then call `draw`, which prunes stale entries and rebuilds the page from the models. The server's
 * answer comes to `update`.
 */
import type { BagItem } from '#data/bag/BagData';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { cloneItem } from '#logic/gear/equipment';
import { nameOf, slotOf } from '#logic/items';
import { keyOf } from '#logic/keys';
import { itemCounts, sumCounts } from '#logic/text/items';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import { type GearLine, GearRow } from '#ui/units/gear/GearRow';
import type { Piece } from '#ui/units/gear/pieces';
import { cellIn, insideOf } from './beastSoul';
import { commonPieces, fitting, kindOf, type MagicSlot, slotsAt } from './magicSlots';
import { canPay } from '#ui/units/common/Act';

const RULES = 2749;
/**
 * The one message id that `update` reacts to.
 */
const SLOTS = 643;

/**
 * The same test puts the dot on a row of the list and, through `canInlay`, on the tab.
 */
const asksFor = ({ index, itemId }: Piece): boolean => gd.magicweapon.checkRedByPos(index, slotOf(itemId));
/** The bag holds a magic weapon for some worn piece. */
export const canInlay = (): boolean => commonPieces().some(asksFor);

/** Magic weapons are set into the places of worn gear: the player fills several, then confirms them at once. */
export class FaBaoFenJieCompound extends skinned(UIBase, 'FaBaoFenJieCompoundSkin') {
  /**
   * Key of the chosen worn piece, '' for none. The piece itself is looked up anew on each use, so
   * a piece that was taken off is no longer found and `draw` resets the key.
   */
  private pieceKey = '';
  /** What lies in empty places and isn't confirmed, by the id of the place: unique ids of the bag. */
  private readonly filled = new Map<number, string>();
  /** How many places held something when the server was asked. */
  private before: number | undefined;

  protected override subjects = () => [gd.bag, gd.player, gd.magicweapon];

  protected override myCreated(): void {
    rules(this.btn_help, RULES);
    this.list.itemRenderer = GearRow;
    this.list.onItemTap(({ item }) => this.choose((item as GearLine).item.lid));
    this.ring.onChoose((place) => this.tapped(place));
    onTap(this.item, () => this.choose(null));
  }

  override refr(): void {
    MagicweaponModel.ins().send4();
    this.choose(null);
  }

  private get piece(): Piece | undefined {
    return commonPieces().find(({ lid }) => keyOf(lid) === this.pieceKey);
  }

  /**
   * Without a piece there are no places, so the loops over them in `draw` and `dealOf` simply do
   * nothing.
   */
  private slots(): MagicSlot[] {
    const { piece } = this;
    return piece ? slotsAt(piece.index) : [];
  }

  /** The item of the bag that lies in a place. */
  private lying({ row }: MagicSlot): BagItem | undefined {
    const key = this.filled.get(row.id);
    return key === undefined ? undefined : gd.bag.equipList.find(({ lid }) => keyOf(lid) === key);
  }

  /**
   * Serves taps on the list and on the piece itself. A key fills a place when a piece is already
   * chosen, and otherwise becomes the piece. Null lets the piece go. Both of the latter drop what
   * was pending, because it belonged to the places of the former piece.
   */
  private choose(lid: BagItem['lid'] | null | undefined): void {
    const key = lid ? keyOf(lid) : '';
    if (key && this.piece) this.fill(key);
    else {
      this.pieceKey = key;
      this.filled.clear();
      this.ring.chosen = 0;
    }
    this.draw();
  }

  /** Into the first empty place; when there is none, in place of what lies in the chosen one. */
  private fill(key: string): void {
    const slots = this.slots();
    // Free means open with nothing set in by the server. A place with a pending thing still counts
    // as free, which lets the fallback below replace it.
    const isFree = (slot: MagicSlot | undefined) => !!slot?.open && !slot.itemId;
    // With one place set, one pending and one empty, this finds index 2. With no empty place it
    // gives -1 and the chosen place is used; if that one is locked or set, the tap does nothing.
    const empty = slots.findIndex((slot) => isFree(slot) && !this.lying(slot));
    const place = empty >= 0 ? empty : this.ring.chosen;
    const slot = slots[place];
    if (!slot || !isFree(slot)) return;
    this.ring.chosen = place;
    this.filled.set(slot.row.id, key);
  }

  /**
   * A locked place leads to the question about unlocking. An empty one gives its pending thing
   * back.
   */
  private tapped(place: number): void {
    const slot = this.slots()[place];
    if (!slot) return;
    if (!slot.open) return this.askUnlock(slot);
    // What is set in can be taken out, and nothing else then.
    if (slot.itemId) this.filled.clear();
    else this.filled.delete(slot.row.id);
    this.draw();
  }

  private askUnlock({ row }: MagicSlot): void {
    if (!row.cost) return;
    if (!checkCondition(row.condition)) return ncm.err(getDiscontentCondition(row.condition));
    const price = itemCounts(row.cost).map(({ itemId, count }) => `${count}${nameOf(itemId)}`);
    const run = (answer: number): void => {
      // Read when the dialog is answered, not when it opens: by then the place may have been
      // opened or the cost spent elsewhere.
      const isClosed = !gd.magicweapon.kongData?.[row.id];
      if (answer !== AlertDialog.AGREE || !isClosed || !canPay(row.cost)) return;
      MagicweaponModel.ins().send3(row.id);
    };
    AlertDialog.showAlert(`消耗${price.join('、')}可以解锁这个神兵槽位`, '提示', ['取消', '确定'], { run });
  }

  protected override draw(): void {
    const { piece } = this;
    if (!piece) this.pieceKey = '';
    const slots = this.slots();
    // Must run before the rest is built: a thing that left the bag, or whose place is now set,
    // would otherwise still be shown and sent.
    for (const slot of slots) if (slot.itemId || !this.lying(slot)) this.filled.delete(slot.row.id);
    // What is set in comes first, then what is pending, then 0. Pending things thus count among
    // the kinds that `fitting` is given.
    const inside = slots.map((slot) => slot.itemId || (this.lying(slot)?.itemId ?? 0));
    const kinds = new Set(inside.filter(Boolean).map(kindOf));
    const things = piece && fitting(piece, kinds);
    // The rate is in hundredths of a percent: 8550 reads as 85.5%.
    const lines: GearLine[] = things
      ? things.map((item) => ({ item: cloneItem(item), note: `成色${item.magicWeaponAttributeRate / 100}%` }))
      : commonPieces().map((one) => {
          const held = insideOf(one.index);
          return { item: one.item, dot: asksFor(one), ...(held && { note: nameOf(held.itemId) }) };
        });
    this.txt_list.text = things ? '可以镶嵌的' : '身上装备';
    // Asks again as if no kind were in place. This tells apart an empty list caused by kinds
    // already there from one where the bag has nothing for this piece.
    const hasKind = !!piece && fitting(piece, new Set()).length > 0;
    const noThings = hasKind ? '同类的已经镶着，先卸下才能换' : '没有合适的法宝';
    this.txt_none.text = lines.length > 0 ? '' : things ? noThings : '没有装备';
    this.list.show(lines);
    // What is chosen has left the list.
    this.list.selectedIndex = -1;
    this.item.data = { item: piece?.item, hint: '选择装备' };
    this.ring.show(
      slots.map((slot, i) => {
        const itemId = inside[i] ?? 0;
        const name = itemId ? nameOf(itemId) : slot.open ? '空' : '未解锁';
        const lying = this.lying(slot);
        const item = lying ? cloneItem(lying) : cellIn(slot.row.id);
        return { itemId, item, name, locked: !slot.open };
      }),
    );
    const deal = this.dealOf(slots);
    this.txt_hint.text = deal.hint ?? '';
    this.deal.show(deal);
  }

  /**
   * Pending things take precedence: while one lies in a place, the button sets them in. Else a
   * chosen place that is set offers removal, and in the remaining cases there is a hint and
   * nothing to run.
   */
  private dealOf(slots: readonly MagicSlot[]): Deal {
    const pending = slots.flatMap((slot) => {
      const item = this.lying(slot);
      return item ? [{ slot, item }] : [];
    });
    if (pending.length > 0) {
      const fees = sumCounts(pending.flatMap(({ slot }) => itemCounts(slot.row.incost)));
      const inlays = pending.map(({ slot, item }) => ({ weaponId: item.lid, slotConfigId: slot.row.id }));
      // Entries are pairs of item and count: [1, 200] and [7, 3] become 1#200&7#3.
      const price = [...fees].map((entry) => entry.join('#')).join('&');
      return { caption: '镶 嵌', price, run: () => this.send(() => MagicweaponModel.ins().send5(inlays)) };
    }
    const chosen = slots[this.ring.chosen];
    if (!chosen?.itemId) return { caption: '镶 嵌', hint: this.piece ? '请放入法宝' : '请选择装备' };
    const { id, outcost } = chosen.row;
    return {
      caption: '卸 下',
      price: outcost,
      dot: false,
      run: () => this.send(() => MagicweaponModel.ins().send6([id])),
    };
  }

  /**
   * Counts what the server has set in; pending things are left out.
   */
  private get held(): number {
    return this.slots().filter(({ itemId }) => itemId > 0).length;
  }

  /**
   * The count has to be taken before the request, since `update` compares it with the count
   * afterwards.
   */
  private send(request: () => void): void {
    this.before = this.held;
    request();
  }

  /**
   * Celebrates only when a request from this page changed the number of places held. Clearing
   * `before` keeps a later message, not asked for here, from celebrating again.
   */
  override update(id: number): void {
    if (id !== SLOTS) return;
    this.filled.clear();
    if (this.before !== undefined && this.before !== this.held) celebrate(this.grp_work, 'gameui/succEff');
    this.before = undefined;
  }
}
