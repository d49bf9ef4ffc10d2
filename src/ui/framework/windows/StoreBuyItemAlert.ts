import type { RowOf } from '#config/tables';
import { CommonUtils } from '#logic/CommonUtils';
import { GridFactory } from '#logic/GridFactory';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '../PopUpBase';
import { marquee } from '../widgets/ScrollerLabel';

export interface Purchase {
  /** A row of `store`. */
  storeId: number;
  initNum?: number;
  limitNum?: number;
  /** The limit is the activity's. */
  isActivity?: boolean;
  /** The count is fixed. */
  noadd?: boolean;
}

const WITHOUT_LIMIT = 999;
/** Its price changes with every purchase: one at a time. */
const BY_PURCHASE = 5;
const NAME_WIDTH = 220;
const ENOUGH = '4007';
const SHORT = '4012';
const LEFT = 0x01f801;
const SOLD_OUT = 0xe70909;
const periods: Readonly<Record<number, string>> = { 1: '今日', 5: '今日', 4: '每周', 6: '每月' };

/** Buys goods of a shop: `new UIData({ storeId, initNum })`. */
export class StoreBuyItemAlert extends skinned(PopUpBase<Purchase>, 'StoreBuyItemSkin') {
  private most = 0;

  protected override myCreated(): void {
    this.picker.onPick = () => this.drawTotal();
    this.addAutoEventListener(() => this.buy(), this.btn_buy);
  }

  private get row(): RowOf<'store'> | undefined {
    return cm.store[this.opd.data?.storeId ?? 0];
  }

  override refr(): void {
    const { row } = this;
    const { initNum = 1, noadd = false } = this.opd.data ?? {};
    if (!row) return;
    const { itemId = 0, count = 1 } = itemCount(row.itemId) ?? {};
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    this.txt_name.x = 0;
    this.txt_name.text = row.showText || nameOf(itemId);
    marquee(this.txt_name, NAME_WIDTH);
    this.img_coin.source = this.img_coin2.source = CommonUtils.getMoneyIcon(row.moneyType);
    this.txt_price.text = gd.store.getPriceToday(row);
    this.drawLimit(row);
    const fixed = noadd || numberAt(row.singleLimit, 0) === BY_PURCHASE;
    const least = Math.min(1, this.most);
    const only = Math.min(noadd ? initNum : 1, this.most);
    if (fixed) this.picker.setRange(only, only);
    else this.picker.setRange(least, this.most, initNum);
  }

  private drawLimit(row: RowOf<'store'>): void {
    const own = gd.store.getLimitCount(row);
    const all = gd.store.getAllLimitCount(row);
    this.most = own < 0 ? WITHOUT_LIMIT : own;
    const [left, limit, period] =
      own >= 0 ? [own, gd.store.getLimit(row), this.periodOf(row)] : [all, numberAt(row.allLimit, 1), ''];
    this.txt_limit.visible = left >= 0;
    this.txt_limit.text = `${period}限购 : ${left}/${limit}`;
    this.txt_limit.textColor = left > 0 ? LEFT : SOLD_OUT;
  }

  private periodOf(row: RowOf<'store'>): string {
    if (this.opd.data?.isActivity) return '活动';
    return periods[numberAt(row.singleLimit, 0)] ?? '永久';
  }

  private get total(): number {
    return this.row ? this.picker.value * gd.store.getPriceToday(this.row) : 0;
  }

  private drawTotal(): void {
    const isShort = this.total > gd.bag.getCount(this.row?.moneyType ?? 0, true);
    this.txt_total.textStyle = isShort ? SHORT : ENOUGH;
    this.txt_total.text = this.total;
  }

  private buy(): void {
    const { row } = this;
    if (!row) return;
    if (this.txt_total.textStyle === SHORT) ncm.err(`${nameOf(row.moneyType)}不足`);
    else if (this.most === 0) ncm.err('购买次数不足！');
    else {
      gd.store.commonBuy(row, this.picker.value);
      this.closeUI();
    }
  }
}
