/*
 * Sets gems into the six sockets of each secret book and leads on to upgrading them. The chosen
 * book gives the slot, the chosen socket decides which gems fit, and `gemId` says whether the
 * button means the gem in the socket, one from the bag, or none. `draw` fills the books, then the
 * ring, then the gems of the bag, since each depends on the choice before it. Before gems are put
 * in, `readyBook` sees to it that the book is worn, and the orders then go out through
 * `XinfaModel`.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { getAttrByDisplay3 } from '#logic/text/attributeText';
import { itemConditon } from '#logic/gear/equipment';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf, worn } from '#logic/items';
import { present } from '#logic/lists';
import { XinfaModel } from '#net/models/XinfaModel';
import { DoubleTap } from '#platform/ui/DoubleTap';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { DragManager } from '#ui/framework/DragManager';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';

type Gem = RowOf<'xinfacfg'>;

/**
 * Both the key of the gem table in `cm.xinfa` and the type sent along with each order of this
 * panel.
 */
const GEMS = 0;
const SOCKETS = [0, 1, 2, 3, 4, 5];
const [UPGRADE, PREVIEW] = [348, 292];
const PUT_ALL = '一键镶嵌';
/**
 * Neither is above 0, which sets them apart from item ids: the check for a used-up gem in
 * `drawSocket` relies on that.
 */
const [OWN, NONE] = [0, -1];
const SOCKETS_CHANGED = 575;

/**
 * The gems that fit a socket, or an empty list when the table has no such row. The first one also
 * lends its name to an empty socket.
 */
const gemsFor = (socket: number): readonly Gem[] => cm.xinfa[GEMS]?.[socket] ?? [];

interface Book extends Choice {
  picture: string;
}

/** A secret book; those that aren't worn are grey. */
class BookRow extends skinned(ChoiceTab, 'BookRowSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.data) return;
    this.img_book.source = (this.data as Book).picture;
    this.img_book.alpha = this.data.closed ? 0.4 : 1;
  }
}

interface HeldGem {
  gem: Gem;
  count: number;
  put(): void;
}

/** A gem of the bag: a double tap or the right button sets it in. */
class GemRow extends skinned(ItemRendererBase<HeldGem>, 'GemRowSkin') {
  /**
   * A single tap does nothing here, because the list handles it as choosing the gem.
   */
  private readonly taps = new DoubleTap<number>(
    () => {},
    () => this.data?.put(),
    this,
  );

  protected override toInitUIInfo(): void {
    onTap(this, () => this.data && this.taps.tap(this.data.gem.itemid));
    onTouch(this, Touch.RightTap, () => {
      DragManager.instance.stopEvent();
      this.data?.put();
    });
  }

  protected override toInitDataBase({ gem, count }: HeldGem): void {
    const item = GridFactory.createItemGridVo(gem.itemid, null, count);
    this.item.data = Object.assign(item, { isLongPressShowTip: true, showeff: false });
    this.txt_level.text = `${gem.xinfaLevel}阶`;
  }
}

/** Gems in the sockets of the secret books that the hero wears. */
export class BaoshiPanel extends skinned(UIBase, 'BaoshiPanelSkin') {
  /** The chosen gem of the bag. `OWN`: the one in the socket is meant; `NONE`: the choice was taken back. */
  private gemId: number = OWN;

  protected override subjects = () => [gd.bag, gd.xinfa, gd.player, gd.worn];

  protected override myCreated(): void {
    this.books.itemRenderer = BookRow;
    this.gems.itemRenderer = GemRow;
    // Another book or socket takes other gems, so a gem chosen before must not stay the target of
    // the button.
    const chosen = (): void => {
      this.gemId = OWN;
      this.draw();
    };
    this.books.onChoose(chosen);
    this.ring.onChoose(chosen);
    this.ring.onAct((socket) => XinfaModel.ins().send5(this.slot, socket, GEMS));
    this.gems.onItemTap(({ item }) => {
      const { itemid } = (item as HeldGem).gem;
      // A second tap on the same gem gives `NONE` and not `OWN`: the button then offers to fill
      // all sockets, even if the current one holds a gem.
      this.gemId = this.gemId === itemid ? NONE : itemid;
      this.draw();
    });
    onTap(this.btn_xiangqian, () => this.improve());
    onTap(this.btn_xiexia, () => XinfaModel.ins().send8(GEMS));
    onTap(this.txt_yulan, () => uim.show(PREVIEW));
  }

  private get slot(): number {
    return this.books.chosen ?? 0;
  }

  /**
   * The id of the gem in a socket of the chosen book; 0 when the socket is empty or nothing is
   * known of the book.
   */
  private gemIn(socket: number): number {
    return gd.xinfa.baoshiInfo[this.slot]?.[socket]?.lingShiId ?? 0;
  }

  /** Those that are worn first. */
  private booksOf(): Book[] {
    const worn = new Set(present(Object.values(gd.worn.equipInfo)).map(({ itemId }) => itemId));
    // `mijiEquipIndex_12` and `itemIdList` run in parallel: the same index gives the slot and the
    // book that belongs in it.
    const books = gd.worn.mijiEquipIndex_12.map((slot, i) => {
      const itemId = gd.xinfa.itemIdList[i] ?? 0;
      const isWorn = worn.has(itemId);
      return {
        key: slot,
        name: cm.item[itemId]?.[ItemColumn.name2] ?? '',
        picture: `icon_secret_${i + 1}`,
        dot: isWorn && gd.xinfa.checkBaoshiSubHint(slot),
        ...(!isWorn && { closed: `解锁条件：需穿戴${nameOf(itemId)}秘籍` }),
      };
    });
    // The test is for the key, not its value, so `closed` must be left out altogether for worn
    // books, as the spread above does. The sort is stable, and within both halves the books keep
    // their order.
    return books.toSorted((a, b) => Number('closed' in a) - Number('closed' in b));
  }

  protected override draw(): void {
    const books = this.booksOf();
    this.books.show(books);
    // Looked up after `show`, as `slot` follows the choice in the list. If nothing is chosen, slot
    // 0 is looked for, and a miss leaves the title empty.
    const book = books.find(({ key }) => key === this.slot);
    this.txt_miji.text = book?.name ?? '';
    this.img_miji.source = book?.picture;
    this.ring.show(
      SOCKETS.map((socket) => {
        const itemId = this.gemIn(socket);
        const name = itemId ? nameOf(itemId) : (gemsFor(socket)[0]?.itemName ?? '');
        return { itemId, name, dot: gd.xinfa.checkBaoshiIndexHint(this.slot, socket) };
      }),
    );
    this.drawSocket(this.ring.chosen);
  }

  private drawSocket(socket: number): void {
    const gemId = this.gemIn(socket);
    // Only gems that the bag holds make a row, and each row carries its own `put`, bound to this
    // socket.
    const held = gemsFor(socket).flatMap((gem): HeldGem[] => {
      const count = gd.bag.getCount(gem.itemid);
      const put = () => this.put(socket, gem.itemid);
      return count > 0 ? [{ gem, count, put }] : [];
    });
    // The last copy of the chosen gem may have gone into a socket or an upgrade. The choice then
    // falls back to the socket, so the button doesn't point at a gem that is gone.
    if (this.gemId > 0 && !held.some(({ gem }) => gem.itemid === this.gemId)) this.gemId = OWN;
    this.gems.show(held);
    // For `OWN` and `NONE` this is -1, which leaves no row marked.
    this.gems.selectedIndex = held.findIndex(({ gem }) => gem.itemid === this.gemId);
    this.txt_none.visible = held.length === 0;
    this.txt_baoshi.text = gemId ? nameOf(gemId) : (gemsFor(socket)[0]?.itemName ?? '');
    const level = `[基础属性]${gemId ? `lv.${cm.xinfacfg[gemId]?.xinfaLevel ?? 0}` : '未镶嵌'}`;
    const gains = gemId
      ? getAttrByDisplay3(cm.item[gemId]?.[ItemColumn.attributes], { colour: 4013, nameColour: 4007 })
      : '';
    this.txt_cur_attr.textFlow = Html.toEle([level, gains].filter(Boolean).join('\n'));
    this.btn_xiangqian.label = this.meant ? '升 级' : PUT_ALL;
  }

  /** The gem that the button upgrades. */
  private get meant(): Gem | undefined {
    // `NONE` and an empty socket have no row in the table, so both give undefined and turn the
    // button to filling all sockets.
    return cm.xinfacfg[this.gemId === OWN ? this.gemIn(this.ring.chosen) : this.gemId];
  }

  /** Upgrades the chosen gem, or fills all sockets when there is none. */
  private improve(): void {
    const { meant: gem } = this;
    if (!gem) this.putAll();
    else if (!gem.product) ncm.err('当前宝石已达最高等级');
    else {
      // The index tells the upgrade window that the gem sits in a socket; for a gem of the bag it
      // is left out.
      const where = this.gemId === OWN ? { index: this.ring.chosen } : {};
      uim.show(UPGRADE, new UIData({ sub: this.slot, cfg: gem, type: GEMS, ...where }));
    }
  }

  /**
   * Without a book no gem has a place: one that lies in the bag is put on first. Gives the book that is missing, 0 when there
   * is one, and nothing when the hero can't wear it yet.
   */
  private readyBook(): number | undefined {
    const book = gd.xinfa.itemIdList[gd.worn.mijiEquipIndex_12.indexOf(this.slot)] ?? 0;
    if (worn(this.slot)) return 0;
    const held = gd.bag.getSubtype(this.slot).find(({ itemId }) => itemId === book);
    if (!held) return book;
    // Undefined is kept apart from 0 on purpose: callers stop on it without naming a missing book.
    if (!itemConditon(cm.item[book], true)) return undefined;
    // The order to wear the book goes out here, ahead of the gem order that the caller sends after
    // this returns.
    gd.using.wearEquip(cm.item[book], held.lid);
    return 0;
  }

  private put(socket: number, gemId: number): void {
    const book = this.readyBook();
    // Compared with 0 strictly, because undefined is falsy too and must send nothing.
    if (book === 0) XinfaModel.ins().send4(this.slot, socket, gemId, GEMS);
    else if (book) this.tellBook(book);
  }

  private tellBook(book: number): void {
    ncm.err(`需穿戴${nameOf(book)}秘籍`);
    this.tellLack(book);
  }

  private putAll(): void {
    const book = this.readyBook();
    if (book === undefined) return;
    // This order names no slot, so it is sent even when the chosen book is missing; the hint below
    // then tells of that book.
    XinfaModel.ins().send7(GEMS);
    // A missing book comes first. With the book in place, the first fitting gem is named, but only
    // if `drawSocket` found none in the bag.
    this.tellLack(book || (this.txt_none.visible ? gemsFor(this.ring.chosen)[0]?.itemid : 0));
  }

  /** Who lacks something reads where to get it. */
  private tellLack(itemId = 0): void {
    if (itemId && gd.using.hasSource(itemId)) gd.using.showLack(itemId);
  }

  /** A gem has found its place: the button speaks of the socket again. */
  override update(id: number): void {
    if (id === SOCKETS_CHANGED) this.gemId = OWN;
  }

  protected override closed(): void {
    // The preview is opened from this panel and goes with it.
    uim.hide(PREVIEW);
  }
}
