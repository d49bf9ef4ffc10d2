/*
 * Draws one shop offer with an amount to choose, and buys it. The chosen amount is the state that
 * the rest follows: whenever it is set, the cost, its colour and the limit are drawn anew. A
 * different shop row resets the amount, while fresh data for the same row keeps it.
 */
import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { moneyIcon } from '../pictures';
import { nameOf } from '#logic/items';
import { toNumber } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { costState } from '../costState';
import { ItemRendererBase } from '../ItemRendererBase';
import { marquee } from '../widgets/ScrollerLabel';

const NAME_WIDTH = 150;

/** An offer of a shop, bought on the spot. */
export class ZWayGetOfBuyItemRender extends skinned(
  ItemRendererBase<{ storeId: number }>,
  'ZWayGetOfBuyItemRenderSkin',
) {
  private storeCfg: RowOf<'store'> | undefined;
  private buyNum = 1;

  protected override toInitUIInfo(): void {
    onTap(this.btn_buy, () => this.buy());
    // While the player types, the field isn't rewritten, or it would change under his hands. A
    // typed 0 counts as 1 at once, but the field shows the 1 when it is left.
    this.input_buy.onChange((text) => this.choose(Math.max(1, toNumber(text))));
    this.input_buy.onBlur(() => this.choose(this.buyNum, true));
  }

  /** Runs again after every purchase: then only the price may differ. */
  protected override toInitDataBase(): void {
    const row = cm.store[this.data?.storeId ?? 0];
    if (!row) return;
    // Drawing the goods also sends a message and resets the amount, so it is done for a new row
    // and not at each refresh.
    if (row !== this.storeCfg) this.drawGoods(row);
    this.choose(this.buyNum);
  }

  private drawGoods(row: RowOf<'store'>): void {
    this.storeCfg = row;
    StoreModel.ins().send5(row.id);
    const [goods] = BoxUtil.getItemOrBox(row.itemId);
    this.item.data = goods ?? null;
    this.txt_name.x = 0;
    this.txt_name.text = nameOf(goods?.itemId ?? 0);
    marquee(this.txt_name, NAME_WIDTH);
    this.img_costIcon.source = moneyIcon(row.moneyType);
    // The row's own count is the first amount, or 1 if it has none. A count of 5 at a price of 20
    // starts with a cost of 100.
    this.choose(row.count || 1, true);
  }

  private get cost(): { itemId: number; count: number } {
    const { storeCfg: row } = this;
    // Before a row is known the cost is 0 of item 0, so drawing needs no check of its own.
    return { itemId: row?.moneyType ?? 0, count: row ? this.buyNum * gd.store.getPriceToday(row) : 0 };
  }

  private choose(count: number, write = false): void {
    this.buyNum = count;
    if (write) this.input_buy.text = count;
    this.txt_cost.text = this.cost.count;
    const limit = this.storeCfg && gd.store.limitOf(this.storeCfg);
    this.txt_limit.text = limit ? `${limit.period}限购${limit.left}/${limit.total}` : '';
    this.txt_cost.textColor = costState(this.cost).colour;
  }

  private buy(): void {
    const { storeCfg: row, buyNum } = this;
    // A row without a limit goes straight to the shop. With 3 left, an amount of 5 is refused here
    // and no purchase is tried.
    const limit = row && gd.store.limitOf(row);
    if (limit && buyNum > limit.left) ncm.err(`${limit.period}限购${limit.total}个，还能买${limit.left}个`);
    // The shop knows coupons, and where money comes from.
    else gd.store.commonBuy(row, buyNum);
  }
}
