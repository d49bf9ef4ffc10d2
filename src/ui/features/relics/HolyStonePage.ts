/*
 * Lets the player fill the six sockets around a relic with stones from the bag, take them out
 * again, and open the window that upgrades them. The base page supplies the chosen relic and this
 * page adds the chosen socket; the two together index gd.xinfa.xinfaInfo, which tells what is set
 * and whether the socket is open. A draw refreshes the sockets, offers a fitting stone, lists the
 * bag and then labels the buttons from that choice. The buttons send requests through XinfaModel
 * and leave the stone data alone, so the page changes when its subjects do.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { entries } from '#logic/text/joined';
import { XinfaModel } from '#net/models/XinfaModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { BagEquipRender52 } from '#ui/framework/cells/variants';
import type { Observable } from '#ui/framework/Bindings';
import { UIData } from '#ui/framework/UIData';
import { ViewHint } from '#ui/framework/ViewHint';
import { quietCell } from '#ui/units/common/explains';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthRow } from '#ui/units/growth/GrowthPage';
import { RelicPage } from './RelicPage';

type Stone = RowOf<'xinfacfg'>;

const [UPGRADE, SUIT, RULES] = [246, 247, 2663];
/**
 * The stone type: it selects the table within cm.xinfa and goes along with the requests and to the
 * upgrade window.
 */
const STONES = 1;
const SOCKETS = [0, 1, 2, 3, 4, 5];
/** The row of `global` that says what opens each socket. */
const CONDITIONS = 43407;

const gainsOf = (itemId: number | undefined) =>
  itemId ? { attribute: cm.item[itemId]?.[ItemColumn.attributes] } : undefined;

/** What opens a socket that is still locked. */
function lockText(group: number, socket: number): string {
  // An entry reads relic#place#condition, so `7#2#901` explains socket 2 of relic 7 by the text of
  // condition 901. Without a matching entry the lookup uses id 0, and a missing row gives an empty
  // text.
  const rule = entries(cm.global[CONDITIONS]?.value, '|')
    .map((text) => text.split('#'))
    .find(([relic, place]) => Number(relic) === group && Number(place) === socket);
  return cm.conditions[Number(rule?.[2] ?? 0)]?.txt ?? '';
}

/** A socket of the relic, with its stone. */
class StoneSocket extends skinned(Component, 'StoneSocketSkin') {
  private readonly cell = quietCell(this.grp_item, new BagEquipRender52());
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
  }

  show(group: number, socket: number, isChosen: boolean): void {
    const record = gd.xinfa.xinfaInfo[group]?.[socket];
    const stone = record?.lingShiId ?? 0;
    this.currentState = isChosen ? 'selected' : 'up';
    this.cell.data = stone ? GridFactory.createItemGridVo(stone, null, 1) : null;
    this.img_lock.visible = !record?.state;
    // The condition is told just for a socket without any record; an empty socket with a record
    // has no text, which hides the name group below.
    this.txt_name.text = stone
      ? (cm.item[stone]?.[ItemColumn.name] ?? '')
      : record
        ? ''
        : lockText(group, socket);
    this.txt_name.textColor = stone ? 0x01f801 : 0xff3b30;
    this.grp_name.visible = this.txt_name.text !== '';
    this.dots.updateHint(this, gd.xinfa.checkHunshiIndexHint(group, socket), 4, -4);
  }
}

/** Stones are set into the six sockets of each relic, taken out, and made into better ones. */
export class HolyStonePage extends skinned(RelicPage, 'HolyStonePageSkin') {
  /**
   * Index from 0 to 5, kept when another relic is chosen.
   */
  protected socket = 0;
  /** The relic, socket and stone for which the best of the bag was offered. */
  private offered = '';
  /** What its stones are called, and the window that makes better ones. */
  protected readonly word: string = '圣石';
  protected readonly upgrade: number = UPGRADE;
  /**
   * The wide type lets a subclass watch other subjects than these four.
   */
  protected override subjects: () => readonly Observable[] = () => [gd.shengqi, gd.xinfa, gd.bag, gd.worn];
  protected override suit = { open: () => void uim.show(SUIT) };
  private readonly sockets = SOCKETS.map((socket) => {
    const view = this.grp_sockets.addChild(new StoneSocket());
    // Sockets lie 60 degrees apart, clockwise from the upper left, on an ellipse 122 wide and 144
    // high from its centre. Socket 0 is at -30 degrees, which gives x -61 and y about -125; half
    // the view's size is taken off to centre it there.
    const angle = ((socket * 60 - 30) / 180) * Math.PI;
    view.x = this.grp_sockets.width / 2 + 122 * Math.sin(angle) - view.width / 2;
    view.y = this.grp_sockets.height / 2 - 144 * Math.cos(angle) - view.height / 2;
    onTap(view, () => {
      this.socket = socket;
      this.draw();
    });
    return view;
  });

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
    this.held.itemRenderer = GrowthRow;
    this.kinds.onChoose(() => this.draw());
    onTap(this.btn_act, () => this.act());
    onTap(this.btn_all, () => XinfaModel.ins().send7(STONES));
    // The set stone is raised with its socket; the one chosen in the bag, below, goes without an
    // index.
    onTap(this.btn_up, () => this.raise(cm.xinfacfg[this.setStone ?? 0], this.socket));
    onTap(this.btn_up_held, () => {
      const stone = cm.xinfacfg[this.held.chosen ?? 0];
      if (stone) this.raise(stone);
      else ncm.err(`请选择要升级的${this.word}`);
    });
  }

  protected get setStone(): number | undefined {
    return gd.xinfa.xinfaInfo[this.chosen ?? 0]?.[this.socket]?.lingShiId;
  }

  /** Whether stones can be set into the chosen socket. */
  protected get isOpen(): boolean {
    return !!gd.xinfa.xinfaInfo[this.chosen ?? 0]?.[this.socket]?.state;
  }

  protected override lineOf(group: number): GrowthLine {
    return { ...super.lineOf(group), dot: gd.xinfa.checkHunshiSubHint(group) };
  }

  /**
   * A locked socket gives the relic's own refusal first, and the socket's condition only if the
   * relic has none.
   */
  protected override stepOf(group: number): Step {
    const stone = this.setStone;
    const about = `${group}:${this.socket}`;
    if (!this.isOpen) {
      const why = this.refusal(group) ?? lockText(group, this.socket);
      return { about, now: { title: '未解锁' }, end: '', note: why };
    }
    if (!stone) return { about, now: { title: '空位' }, next: { title: `选择${this.word}镶嵌` } };
    return { about, now: gainsOf(stone), next: gainsOf(cm.xinfacfg[stone]?.product), end: '已达最高等级' };
  }

  /** A stone is set with its own answer. */
  protected override grown(): void {}

  protected override drawKey(group: number): void {
    super.drawKey(group);
    this.sockets.forEach((view, socket) => view.show(group, socket, socket === this.socket));
    // This must come before drawHeld, which lists the category chosen here, and before isFitting
    // below, which tests the stone chosen here.
    this.offer(group);
    this.drawHeld();
    const { isOpen } = this;
    const isBetter = this.isFitting(this.held.chosen);
    this.btn_act.visible = isOpen;
    // The label follows the same tests as act, so both must change together: an empty socket sets,
    // a fitting choice replaces, any other choice takes out.
    this.btn_act.label = !this.setStone ? '镶 嵌' : isBetter ? '替 换' : '卸 下';
    this.updateHint(this.btn_act, isOpen && isBetter);
    this.btn_up.visible = isOpen && !!this.setStone;
  }

  private fitting = () => gd.xinfa.fittingStones(this.chosen ?? 0, this.socket);
  private isFitting = (stone: number | undefined): boolean =>
    this.fitting().some(({ itemid }) => itemid === stone);

  /** Chooses the best stone for a socket that is looked at anew. */
  private offer(group: number): void {
    // The first fitting stone counts as the best. The key holds relic, socket, set stone and best
    // stone, so a redraw with the same four keeps what the player chose by hand, while setting a
    // stone changes the key and brings a new offer.
    const [best] = this.fitting();
    const offered = `${group}#${this.socket}#${this.setStone}#${best?.itemid}`;
    if (offered === this.offered) return;
    this.offered = offered;
    const kind = Object.entries(cm.xinfa[STONES] ?? {}).find(([, stones]) =>
      stones?.some(({ itemid }) => itemid === best?.itemid),
    );
    // With nothing to offer, the category and stone chosen before stay as they are.
    if (!best || !kind) return;
    this.kinds.chosen = Number(kind[0]);
    this.held.chosen = best.itemid;
  }

  /** The stones of a category that lie in the bag. The one chosen stays while it is held. */
  private drawHeld(): void {
    const kinds = Object.keys(cm.xinfa[STONES] ?? {}).map(Number);
    // A category is named after its first stone.
    this.kinds.show(kinds.map((key) => ({ key, name: cm.xinfa[STONES]?.[key]?.[0]?.itemName ?? '' })));
    const stones = cm.xinfa[STONES]?.[this.kinds.chosen ?? 0] ?? [];
    const lines = stones.flatMap(({ itemid, xinfaLevel }) => {
      const count = gd.bag.getCount(itemid);
      if (count === 0) return [];
      const name = cm.item[itemid]?.[ItemColumn.name] ?? '';
      return [{ key: itemid, name, level: `${xinfaLevel}级 ×${count}`, item: itemid }];
    });
    this.held.show(lines);
    this.txt_none.visible = lines.length === 0;
  }

  /** Why nothing can be set into what is chosen. */
  protected refusal(group: number): string | undefined {
    return gd.shengqi.checkIsActivateBySubType(group) ? undefined : '需激活圣器';
  }

  /**
   * Taking out needs no chosen stone: with a stone set, an undefined choice does not fit and so
   * leads to send5. An empty socket sends whatever stone is chosen, even one that is not in the
   * fitting list.
   */
  private act(): void {
    const group = this.chosen ?? 0;
    const stone = this.held.chosen;
    const refusal = this.refusal(group);
    if (refusal) ncm.err(refusal);
    else if (this.setStone && !this.isFitting(stone)) XinfaModel.ins().send5(group, this.socket, STONES);
    else if (stone) XinfaModel.ins().send4(group, this.socket, stone, STONES);
    else ncm.err(`请选择要镶嵌的${this.word}`);
  }

  private raise(cfg: Stone | undefined, index?: number): void {
    // Compared with undefined because socket 0 is a real index. A stone without a product has no
    // higher level and opens no window.
    const place = index === undefined ? {} : { index };
    if (cfg?.product)
      uim.show(this.upgrade, new UIData({ sub: this.chosen ?? 0, cfg, type: STONES, ...place }));
    else ncm.err(`当前${this.word}已达最高等级`);
  }
}
