import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { GridFactory } from '#logic/items/GridFactory';
import { isOwned } from '#logic/items/isOwned';
import { lackFor } from '#logic/items/lack';
import { followOut } from '#logic/links';
import { itemCount, itemCounts } from '#logic/text/items';
import { entries, fields } from '#logic/text/joined';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ItemRendererBase } from '../ItemRendererBase';
import { PopUpBase } from '../PopUpBase';
import { ZWayGetOfBuyItemRender } from './ZWayGetOfBuyItemRender';

/** So many offers show at once. */
const MOST_OFFERS = 4;
const OFFER_HEIGHT = 68;

interface Way {
  name: string;
  link: string;
}

/** Where an item can be got: `new UIData(null, item id)`. What shops sell is bought here. */
export class ZWayGetDialog extends skinned(PopUpBase<null>, 'ZWayGetDialogSkin') {
  override readonly showsGains = true;
  private readonly buyData = new ArrayCollection<{ storeId: number }>();
  private readonly wayData = new ArrayCollection<Way>();
  private shown = 0;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list_buy.itemRenderer = ZWayGetOfBuyItemRender;
    this.list_buy.dataProvider = this.buyData;
    this.list_way.itemRenderer = ZWayGetOfWayItemRender;
    this.list_way.dataProvider = this.wayData;
    this.own(this.list_way.onItemTap(({ item }) => this.follow(item as Way)));
  }

  override refr(): void {
    this.bindSubject(gd.store, gd.bag);
    const itemId = Number(this.opd.args[0]);
    const row = cm.item[itemId];
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    this.txt_name.text = row?.[ItemColumn.name] ?? '';
    this.txt_name.textColor = Html.ITEM_COLORS_ARR[row?.[ItemColumn.quality] ?? 0] ?? 0xffffff;
    const ways = cm.wayGeter[row?.[ItemColumn.wayGet] ?? 0];
    if (itemId !== this.shown) this.buyData.source = ways ? offersOf(ways, itemId) : [];
    this.wayData.source = ways ? waysOf(ways) : [];
    this.scr_buy.height = OFFER_HEIGHT * Math.min(MOST_OFFERS, this.buyData.length);
    this.grp_buyInfo.visible = this.buyData.length > 0;
    this.grp_wayInfo.visible = this.wayData.length > 0;
    this.shown = itemId;
    this.drawHeld();
  }

  /** Offers stay while the window is open, even if a purchase ends their condition. */
  override update(id: number): void {
    if (id === Notif.BAG) this.drawHeld();
    if (id === Notif.BAG || id === Notif.GOODS || id === Notif.BOUGHT) this.buyData.refresh();
  }

  private drawHeld(): void {
    const held = `拥有：${gd.bag.getCount(this.shown, true)}`;
    // Nobody buys what he can't use without knowing it.
    const lack = lackFor(this.shown);
    this.txt_desc.textFlow = Html.toEle(lack ? `${held}<br>${Html.str(lack, Html.New106)}` : held);
  }

  private follow({ link }: Way): void {
    followOut(link, () => this.closeUI(), this.shown);
  }
}

const goodsOf = (id: number): number | undefined => itemCount(cm.store[id]?.itemId)?.itemId;

/** Boxes of which the player chooses one thing: "id#count;id#count". */
const CHOICES = [222, 327, 422];

/** How well goods fit what is looked for: the thing itself, a box with it, anything else. */
function fit(goods: number | undefined, itemId: number): number {
  if (goods === itemId) return 2;
  const row = cm.item[goods ?? 0];
  if (!row || !CHOICES.includes(row[ItemColumn.useKind])) return 0;
  return Number(itemCounts(row[ItemColumn.useParam], ';').some((held) => held.itemId === itemId));
}

/** The shop's offers with what is looked for; all of them if it comes out of something that it sells, by luck or work. */
function offersOf({ storeId, condition }: RowOf<'wayGeter'>, itemId: number): { storeId: number }[] {
  const conditions = fields(condition);
  const all = fields(storeId).map((id, i) => {
    const goods = goodsOf(Number(id));
    return { storeId: Number(id), goods, fit: fit(goods, itemId), condition: conditions[i] };
  });
  const fitting = all.filter((offer) => offer.fit > 0);
  return (fitting.length > 0 ? fitting : all)
    .filter((offer) => !condition || checkCondition(offer.condition))
    .filter(({ goods }) => !goods || !cm.item[goods] || !isOwned(cm.item[goods]))
    .toSorted((one, other) => other.fit - one.fit);
}

/** A link is followed by its text, or else goes by the row's name. */
function waysOf({ iconLink, name }: RowOf<'wayGeter'>): Way[] {
  return entries(iconLink).map((entry) => {
    const [link = '', text = name] = fields(entry, '|');
    return { name: text, link };
  });
}

class ZWayGetOfWayItemRender extends skinned(ItemRendererBase<Way>, 'ZWayGetOfWayItemRenderSkin') {
  protected override toInitDataBase(): void {
    this.txt_name.text = this.data?.name ?? '';
  }
}
