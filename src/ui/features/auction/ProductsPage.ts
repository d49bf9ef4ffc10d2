import { isItemShowArrow } from '#logic/gear/equipment';
import { checkCondition } from '#logic/conditions/check';
import { moneyIcon } from '#ui/framework/pictures';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName, gradeOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { entries, numbers } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { AuctionKind, AuctionList, BourseModel } from '#net/models/BourseModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { comesUnasked, onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { openMenu } from '#ui/units/common/openMenu';
import { Places } from '#ui/units/common/Places';
import { leads, priceText, type Product, rulesOf } from './product';

const BID = 3550;
/** The notification of something new in the guild's auction. */
const GUILD_NEWS = 40;
/** What must hold for a category: "category#condition". */
const CATEGORIES = 33902;
/** Categories in their order; the first has everything. */
const [ALL, GEAR, OTHER] = [0, 9, 8];
/** A category and its part in one key. */
const PARTS = 100;
/** Bound money stands apart: what players sell takes none. */
const COINS = [2, 6, 20, 41, 1];

/** Something on sale. */
class ProductRow extends skinned(ItemRenderer<Product>, 'ProductRowSkin') {
  constructor() {
    super();
    onTap(this.btn_up, () => this.open(gd.paimai.BUY_TYPE_1));
    onTap(this.btn_once, () => this.open(gd.paimai.BUY_TYPE_2));
  }

  private open(kind: number): void {
    if (!this.data) return;
    const isAhead = secondsLeft(rulesOf(this.data).opens) > 0;
    if (isAhead && kind === gd.paimai.BUY_TYPE_1) ncm.err('预展结束后才能出价');
    else uim.show(BID, new UIData(this.data, kind));
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data?.itemBean) return;
    const { itemBean } = data;
    const { currency, first, outright } = rulesOf(data);
    const hasBid = data.bidderList.length > 0;
    this.item.data = GridFactory.getEquipGrid(itemBean, 0);
    this.img_arrow.visible = isItemShowArrow(itemBean);
    this.txt_name.textFlow = Html.toEle(colouredName(itemBean.itemId));
    this.txt_time.show(data);
    const icon = moneyIcon(currency);
    this.img_now.source = this.img_once.source = icon;
    this.txt_now.text = priceText(data.curBiddingPrice || first);
    this.txt_once.text = outright ? priceText(outright) : '无';
    // What he has won stays here only while his bag is full.
    const isKept = leads(data) && secondsLeft(rulesOf(data).ends) <= 0;
    const state = hasBid ? `${data.bidderList.length}人出价` : '无人出价';
    this.txt_state.text = isKept ? '背包已满，先替你留着' : leads(data) ? '你领先' : state;
    this.txt_state.textStyle = leads(data) ? 'good' : 'hint';
    this.btn_up.visible = !isKept;
    this.btn_once.visible = outright > 0 && !isKept;
  }
}

/** The categories that there are, and below the unfolded one its parts. */
function tree(unfolded: number, isWhole: boolean): Choice[] {
  const closed = new Set(
    entries(cm.global[CATEGORIES]?.value).flatMap((entry) => {
      const [category = 0, condition = 0] = numbers(entry);
      return checkCondition(condition) ? [] : [category];
    }),
  );
  const shown = isWhole ? [ALL] : [ALL, GEAR, OTHER].filter((category) => !closed.has(category));
  return shown.flatMap((category) => {
    const parts = inOrder(cm.paimai[category]).filter(({ conditions }) => checkCondition(conditions));
    const head = { key: category * PARTS, name: parts[0]?.show ?? '' };
    if (category === ALL || category !== unfolded) return head;
    return [head, ...parts.map((part) => ({ key: category * PARTS + part.subType, name: `· ${part.name}` }))];
  });
}

/** What is on sale, by category, grade and price. It is shown with the kind of its list. */
export class ProductsPage extends skinned(UIBase<number>, 'ProductsPageSkin') {
  protected override subjects = () => [gd.paimai, gd.bag];
  private isRising = false;
  /** The category whose parts show. */
  private unfolded = ALL;
  private readonly places = new Places<Product>(({ productId }) => productId.toString());

  protected override myCreated(): void {
    super.myCreated();
    gd.paimai.curRank = undefined;
    this.list.itemRenderer = ProductRow;
    this.categories.onChoose((key) => this.turn(key));
    this.categories.onItemTap(({ item }) => this.fold(item.key));
    onTap(this.btn_rank, () => this.chooseRank());
    onTap(this.btn_sort, () => {
      this.isRising = !this.isRising;
      this.toTop();
    });
  }

  override refr(): void {
    super.refr();
    this.held.show(...COINS);
    this.categories.chosen = this.unfolded = gd.paimai.selectTab1 = ALL;
    this.turnOver();
  }

  private get kind(): number {
    return this.opd.data ?? AuctionList.WORLD;
  }

  /** A single product doesn't say which guild it is for: the open list is asked for anew. */
  override update(id: number): void {
    if (id === GUILD_NEWS && this.kind === AuctionList.GUILD && gd.paimai.paimaiUnionHit) this.ask();
  }

  /** A category unfolds at a tap, and folds again at the next. */
  private fold(key: number): void {
    if (key % PARTS !== 0) return;
    const category = key / PARTS;
    this.unfolded = this.unfolded === category ? ALL : category;
    this.redraw();
  }

  /** A category begins with its whole. */
  private turn(key: number): void {
    gd.paimai.selectTab1 = Math.floor(key / PARTS);
    this.turnOver();
    this.toTop();
  }

  /** What was listed before is no part of this list. */
  private turnOver(): void {
    gd.paimai.paimaiListData = undefined;
    this.places.clear();
    this.ask();
  }

  private ask(): void {
    const chosen = this.categories.chosen ?? ALL;
    // What the house sells is a part of the world's list.
    const kind = this.kind === AuctionList.PRECIOUS ? AuctionList.WORLD : this.kind;
    BourseModel.ins().send1(kind, Math.floor(chosen / PARTS), chosen % PARTS);
  }

  private get offered(): readonly Product[] {
    const { paimaiListData = [] } = gd.paimai;
    const isPrecious = this.kind === AuctionList.PRECIOUS;
    return isPrecious
      ? paimaiListData.filter(({ joinType }) => joinType === AuctionKind.HOUSE)
      : paimaiListData;
  }

  private chooseRank(): void {
    const grades = new Set(this.offered.map(({ itemBean }) => gradeOf(itemBean?.itemId ?? 0)));
    const choose = (grade?: number) => (): void => {
      gd.paimai.curRank = grade;
      this.toTop();
    };
    const sorted = [...grades].filter(Boolean).sort((a, b) => a - b);
    const acts = sorted.map((grade) => ({ caption: `${grade}阶`, run: choose(grade) }));
    openMenu([{ caption: '全部', run: choose() }, ...acts], this.btn_rank);
  }

  private toTop(): void {
    this.places.clear();
    this.scroller.scrollTo({ v: 0 }, 0);
    this.redraw();
  }

  protected override draw(): void {
    const { curRank } = gd.paimai;
    this.categories.show(tree(this.unfolded, gd.paimai.isWorldPaimai));
    this.btn_rank.label = curRank === undefined ? '全部品阶' : `${curRank}阶`;
    this.img_sort.source = this.isRising ? 'arrow_up' : 'arrow_down';
    const products = this.offered.filter(
      ({ itemBean }) => curRank === undefined || gradeOf(itemBean?.itemId ?? 0) === curRank,
    );
    const sign = this.isRising ? 1 : -1;
    this.list.show(this.places.sorted(products, (a, b) => sign * (a.curBiddingPrice - b.curBiddingPrice)));
    if (this.places.hasGaps) comesUnasked(this.list);
    this.txt_empty.visible = !!gd.paimai.paimaiListData && products.length === 0;
  }
}

/** What the hero has bid on. */
export class BidsPage extends skinned(UIBase, 'BidsPageSkin') {
  protected override subjects = () => [gd.paimai, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ProductRow;
  }

  override refr(): void {
    super.refr();
    this.held.show(...COINS);
    BourseModel.ins().send1(AuctionList.BIDS, 0, 0);
  }

  protected override draw(): void {
    const products = gd.paimai.paimaiListData ?? [];
    this.list.show(products);
    this.txt_empty.visible = products.length === 0;
  }
}
