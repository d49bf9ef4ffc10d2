import { ItemColumn } from '#config/rows/item';
import { Notif } from '#data/Notif';
import { type BagItem, ItemKind } from '#data/bag/BagData';
import { itemConditon } from '#logic/gear/equipment';
import { powerGain } from '#logic/gear/gain';
import type { ItemRow } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { slotOf } from '#logic/items';
import { isOfUseNow } from '#logic/items/isOwned';
import { checkSubType } from '#logic/gear/power';
import { checkLinkOpen2 } from '#logic/links';
import { fields, lists } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { OfferPop } from './OfferPop';

/** Marks an item for quick use and no more. */
const PLAIN_MARK = '1';
/** An item that waits for nobody. */
const AT_ONCE = 20690001;
/** Kinds of items of which one is used at a time; nobody can have a look twice. */
const ONE_BY_ONE = [4, 216];

/** Offers to wear better gear, or to use an item that is marked for it. They come one after the other. */
export class NoticeWearEquipView extends OfferPop {
  /** Null when the offer was over at once. */
  static showNotice(item: BagItem, row: ItemRow, gain?: number, owner?: Long): NoticeWearEquipView | null {
    const view = new NoticeWearEquipView();
    view._openData = { data: item, args: [row, gain, owner] };
    return view.open();
  }

  private get row(): ItemRow {
    return this.opd.args[0] as ItemRow;
  }

  private get piece(): BagItem {
    return this.opd.data as BagItem;
  }

  private get isGear(): boolean {
    return this.row[ItemColumn.kind] === ItemKind.EQUIPMENT;
  }

  /** The mark of an item for quick use: a link and its text, or only that it is marked. */
  private get link(): string[] {
    const parts = fields(this.row[ItemColumn.quickUse], '&');
    return parts.length === 2 ? parts : [];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => checkLinkOpen2(this.link[0]), this.txt_link);
  }

  override refr(): void {
    this.bindSubject(gd.bag, gd.player, gd.worn);
    const [, text] = this.link;
    this.txt_link.visible = !!text;
    this.txt_link.label = text ?? '';
    if (this.isGear) {
      this.txt_title.text = '更好的装备';
      this.btn_sure.label = '穿戴';
    }
    const quality = this.row[ItemColumn.nameQuality] || this.row[ItemColumn.quality];
    const colour = this.isGear ? Html.ITEM_COLORS_ARR[quality] : undefined;
    this.itemName.textFlow = Html.getHTML(this.row[ItemColumn.name], colour ?? 0xf4ead6);
    this.drawPiece();
    if (this.piece.itemId === AT_ONCE) this.accept();
  }

  /** On a slow line the offer before it may have given the same look. */
  protected override get holds(): boolean {
    return super.holds && (this.isGear || isOfUseNow(this.row));
  }

  /** How many a press uses. */
  private get usable(): number {
    const isSingle = ONE_BY_ONE.includes(this.row[ItemColumn.useKind]);
    return Math.min(gd.bag.getCount(this.piece.itemId, true), isSingle ? 1 : Infinity);
  }

  private drawPiece(count = this.usable): void {
    const { itemId, lid } = this.piece;
    this.item.data = this.isGear
      ? GridFactory.getEquipGrid(this.piece, 0)
      : GridFactory.createItemGridVo(itemId, lid, count);
  }

  override update(id: number): void {
    if (id === Notif.BAG && !this.isGear) {
      if (this.usable > 0) this.drawPiece();
      this.checkLinked();
    } else if (id === Notif.WORN && this.isGear && !powerGain(this.piece)) this.preDis();
  }

  /** Items with a mark of their own stay while they can be used. */
  private checkLinked(): void {
    const { itemId } = this.piece;
    const mark = this.row[ItemColumn.quickUse];
    if (!mark || mark === PLAIN_MARK || lists(gd.privilege.use, itemId)) return;
    if (this.usable === 0 || !itemConditon(this.row)) this.preDis();
  }

  protected override accept(): void {
    const { itemId, lid } = this.piece;
    if (this.isGear) gd.player.wearEquip(1, this.opd.args[2] as Long, checkSubType(slotOf(itemId)), lid);
    else this.use(itemId);
    gd.using.followLink(this.row);
    this.preDis();
  }

  /** Uses all of them: the offer told how many there are. The server takes a stack at a time. */
  private use(itemId: number): void {
    const { usable } = this;
    const most = this.row[ItemColumn.stack] || usable;
    for (let left = usable; left > 0; left -= most) gd.using.sendReqUseItem(Math.min(left, most), itemId);
  }

  /** However an offer ends, the next one that still holds comes. */
  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    gd.wearOffers.removeCurWearEquipTips(this);
    gd.wearOffers.updateWearEquipTipsInfo();
  }
}
