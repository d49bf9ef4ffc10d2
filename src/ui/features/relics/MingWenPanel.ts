/*
 * Shows the worn pieces, the three sockets of the chosen piece and the inscriptions in the bag,
 * and offers one deal for the chosen socket: unlock, set or replace. The state is the slot, the
 * socket held by the ring and the key of the inscription the player tapped. Taps change that state
 * and call draw, which first repairs a slot that is no longer worn, then settles the inscription
 * and passes it on to drawPiece and dealOf. Requests go out through MingwenModel, and the watched
 * subjects bring the results back.
 */
import type { SpecialItem } from '#data/bag/BagData';
import { getAttr } from '#logic/text/attributeText';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf, worn } from '#logic/items';
import { keyOf } from '#logic/keys';
import { withLevel } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { MingwenModel } from '#net/models/MingwenModel';
import { clock } from '#platform/services/Clock';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import { type GearLine, GearRow } from '#ui/units/gear/GearRow';

const RULES = 3354;
const [OVERVIEW, RECYCLE] = [666, 667];
const SOCKETS = [0, 1, 2];
/**
 * Slots above this number are left out of the list, even if the awakening table has them.
 */
const PLACES = 10;
/** So many attributes of an inscription show, the last ones. */
const LINES = 3;
const NAMES = 4013;
/** Pixels from one piece of the list to the next. */
const ROW = 68;

/**
 * An item without an inscription row counts as level 0 and so sorts last.
 */
const levelOf = (itemId: number): number => cm.mingwenByItemId[itemId]?.level ?? 0;

/**
 * The slot travels with the line, so that a tap and the row's socket pictures know which piece is
 * meant.
 */
interface Place extends GearLine {
  slot: number;
}

/** A worn piece with what is in its sockets. */
class RunedRow extends skinned(GearRow, 'RunedRowSkin') {
  protected override toInitDataBase(line: GearLine): void {
    super.toInitDataBase(line);
    const sockets = gd.mingwenData.getMingWenDatas((line as Place).slot);
    [this.rune_0, this.rune_1, this.rune_2].forEach((picture, i) => {
      const socket = sockets?.[i];
      // A filled socket shows its inscription, an open one a plus, and a closed or unknown one a
      // lock.
      picture.source = socket?.id ? itemPicture(socket.id) : socket?.unlock ? 'btn_plus' : 'lock';
    });
  }
}

/** An inscription of the bag. */
class RuneCell extends skinned(ItemRendererBase<SpecialItem>, 'GemRowSkin') {
  protected override toInitDataBase({ configId, count }: SpecialItem): void {
    const item = GridFactory.createItemGridVo(configId, null, count);
    this.item.data = Object.assign(item, { isLongPressShowTip: true, showeff: false });
    this.txt_level.text = `${levelOf(configId)}级`;
  }
}

/** Inscriptions in the sockets of what the hero wears. */
export class MingWenPanel extends skinned(UIBase, 'MingWenPanelSkin') {
  private slot = 0;
  /**
   * The key of the inscription the player tapped. It is empty before a tap, and draw empties it
   * again once that inscription is gone from the held list.
   */
  private chosen = '';

  protected override subjects = () => [gd.worn, gd.mingwenData, gd.bag, gd.player, gd.equipJuexing];

  protected override myCreated(): void {
    this.list.itemRenderer = RunedRow;
    this.runes.itemRenderer = RuneCell;
    rules(this.btn_lang, RULES);
    onTap(this.btn_show_mingwen, () => uim.showOrHide(OVERVIEW));
    onTap(this.btn_show_huishou, () => uim.showOrHide(RECYCLE));
    this.list.onItemTap(({ item }) => {
      const { slot } = item as Place;
      // Tapping the piece that is already chosen keeps the socket, since choose would move the
      // ring.
      if (slot !== this.slot) this.choose(slot);
      this.draw();
    });
    this.ring.onChoose(() => this.draw());
    this.runes.onItemTap(({ item }) => {
      this.chosen = keyOf((item as SpecialItem).uniqueId);
      this.draw();
    });
    onTap(this.btn_xiexia, () => MingwenModel.ins().send5(this.slot, this.ring.chosen));
  }

  override refr(): void {
    if (!gd.mingwenData.isInitData) gd.mingwenData.sendLoginReq();
  }

  /** Turns to a piece, and to what can be done with it. */
  private choose(slot: number): void {
    this.slot = slot;
    // The first socket with a dot is chosen: if only sockets 1 and 2 have one, it is 1. Without a
    // dot findIndex gives -1, which is raised to 0.
    this.ring.chosen = Math.max(
      0,
      SOCKETS.findIndex((socket) => gd.mingwenData.getIsShowRed(slot, socket)),
    );
  }

  /** Worn pieces in the order in which they awaken. */
  private places(): Place[] {
    const orderOf = (slot: number): number => {
      // A piece not yet awakened is ordered by the row of level 1.
      const level = Math.max(1, gd.equipJuexing.getLv(slot));
      return withLevel(cm.juexing[slot], level)?.sort ?? 0;
    };
    const slots = Object.keys(cm.juexing).map(Number);
    return slots
      .filter((slot) => slot <= PLACES)
      .toSorted((a, b) => orderOf(a) - orderOf(b))
      .flatMap((slot): Place[] => {
        const item = worn(slot);
        const dot = SOCKETS.some((socket) => gd.mingwenData.getIsShowRed(slot, socket));
        // Slots with nothing worn drop out here, so the list can be empty.
        return item ? [{ slot, item, dot, note: ' ' }] : [];
      });
  }

  /**
   * Highest level first; draw relies on this order, because it offers the first one that fits. The
   * sorting makes a new array and leaves the bag's own list as it was.
   */
  private held(): SpecialItem[] {
    return gd.bag.mingwenList
      .filter(({ configId }) => cm.mingwenByItemId[configId]?.bag)
      .toSorted((a, b) => levelOf(b.configId) - levelOf(a.configId));
  }

  protected override draw(): void {
    const places = this.places();
    // True when the slot is not among the worn pieces, as after the piece was taken off. Then the
    // first piece with a dot is chosen, or else the first piece. This comes before the socket is
    // read below, because choose also moves the ring.
    const isLeftOpen = !places.some(({ slot }) => slot === this.slot);
    if (isLeftOpen) this.choose((places.find(({ dot }) => dot) ?? places[0])?.slot ?? 0);
    this.list.show(places);
    const row = places.findIndex(({ slot }) => slot === this.slot);
    this.list.selectedIndex = row;
    // Scrolls only when the panel picked the piece itself, so a tap does not move the list. Row 3
    // goes to 204 pixels.
    if (isLeftOpen) clock.after(0, () => this.scroller.scrollTo({ v: ROW * row }), this);
    this.txt_none.visible = places.length === 0;
    this.grp_piece.visible = this.grp_rune.visible = places.length > 0;

    const held = this.held();
    const fitting = gd.mingwenData.fitting(this.slot, this.ring.chosen);
    const picked = held.find(({ uniqueId }) => keyOf(uniqueId) === this.chosen);
    if (!picked) this.chosen = '';
    // Until the player chooses, the best that fits is offered.
    const chosen = picked ?? held.find(({ configId }) => fitting.includes(configId));
    // The offered inscription is not stored in `chosen`, so it is worked out anew for the socket
    // in view at each draw.
    this.runes.show(held);
    this.runes.selectedIndex = chosen ? held.indexOf(chosen) : -1;
    this.txt_empty.visible = held.length === 0;
    if (places.length > 0) this.drawPiece(chosen);
  }

  private drawPiece(chosen: SpecialItem | undefined): void {
    const { slot } = this;
    const sockets = gd.mingwenData.getMingWenDatas(slot);
    this.item.data = { item: worn(slot) };
    this.ring.show(
      SOCKETS.map((index) => {
        const { id = 0, unlock = 0 } = sockets?.[index] ?? {};
        const name = id ? nameOf(id) : unlock ? '未镶嵌' : '未解锁';
        return { itemId: id, name, locked: !unlock, dot: gd.mingwenData.getIsShowRed(slot, index) };
      }),
    );
    const { id = 0, unlock = 0 } = sockets?.[this.ring.chosen] ?? {};
    // A set inscription is described before the chosen one; the chosen one is a preview for an
    // open, empty socket. A locked socket gives 0 and shows no inscription.
    const told = id || (unlock ? (chosen?.configId ?? 0) : 0);
    const attributes = careerPart(cm.mingwenByItemId[told]?.attribute, '&');
    const lines = getAttr(attributes, { colour: NAMES }).split('\n').slice(-LINES);
    this.txt_title.text = told ? nameOf(told) : unlock ? '未镶嵌' : '未解锁';
    this.txt_attr.textFlow = Html.toEle(lines.join('\n'));
    this.btn_xiexia.visible = id > 0;
    this.deal.show(this.dealOf(id, unlock > 0, chosen));
  }

  /**
   * Here `held` is the id in the socket, with 0 for empty, not the list of the bag. The run of a
   * set or replace returns whether the request was sent.
   */
  private dealOf(held: number, open: boolean, chosen: SpecialItem | undefined): Deal {
    const { slot } = this;
    const socket = this.ring.chosen;
    if (!open) {
      return {
        caption: '解 锁',
        price: gd.mingwenData.getJieSuoCost(socket),
        dot: gd.mingwenData.getIsCanJieSuo(slot, socket),
        run: () => MingwenModel.ins().send3(slot, socket),
      };
    }
    const dot = held
      ? gd.mingwenData.getIsCanTiHuan(slot, socket)
      : gd.mingwenData.getIsXiangQian(slot, socket);
    return { caption: held ? '替 换' : '镶 嵌', dot, run: () => this.put(chosen) };
  }

  private put(chosen: SpecialItem | undefined): boolean {
    const refusal = !chosen
      ? '请选择铭文'
      : gd.mingwenData.checkIsCanXiangQian(chosen.configId)
        ? undefined
        : '同前缀铭文最多镶嵌3个';
    if (refusal) ncm.err(refusal);
    // A second hint follows the refusal when placesFor still counts places for this inscription: a
    // lower one has to come out first.
    if (refusal && chosen && gd.mingwenData.placesFor(chosen.configId) > 0)
      ncm.err('先卸下一个低等的，就能换上它');
    else if (!refusal && chosen) MingwenModel.ins().send4(this.slot, this.ring.chosen, chosen.configId);
    return !refusal;
  }
}
