/*
 * Sells chances at lucky numbers from one shop until a fixed hour of the server's day. `refr` asks
 * the server for the shop's goods, and `draw` turns them into cells, remaining stock and two buy
 * buttons. A countdown started by `draw` keeps the time label and the greying of the second item
 * current through `showTime`. The look of the grand prize is drawn once, at creation, since it
 * depends on config and not on the shop.
 */
import { Notif } from '#data/Notif';
import { StoreData } from '#data/trade/StoreData';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { secondsLeft } from '#logic/time/server';
import { StoreModel } from '#net/models/StoreModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIData } from '#ui/framework/UIData';
import { LookPanel } from '#ui/framework/tips/LookPanel';
import { rewardCells } from '#ui/units/rewardCells';

const SHOP = StoreData.Store_TianXuanZhiRen;
const NUMBERS = 391;
const Page = { OWN: 0, PRIZES: 1 } as const;
/** Seconds of the server's day at which the sale ends. */
const EVENING = 1200 * 60;

/** Lucky numbers that the whole server buys until the evening. */
export class NumberSale extends skinned(ActivityPage, 'NumberSaleSkin') {
  static readonly showTypes = [100008];
  protected override subjects = () => [gd.draws, gd.store, gd.bag, gd.serv];
  private readonly look = LookPanel.within(this.grp_look);
  private readonly countdown = new Countdown(this, (left) => this.showTime(left));

  /**
   * The sale uses the first entry of the shop alone; it is undefined while no list is held.
   */
  private get goods() {
    return gd.store.storeListDic[SHOP]?.[0];
  }

  /**
   * Bought by the whole server today. Without goods the lookup falls back to id 0, and a missing
   * entry counts as 0.
   */
  private get sold(): number {
    return gd.store.storeInfoDic[this.goods?.id ?? 0]?.serverDayBuyNum ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    const open = (page: number) => uim.show(NUMBERS, new UIData(null, page));
    onTap(this.btn_yulan, () => open(Page.PRIZES));
    onTap(this.txt_mynum, () => open(Page.OWN));
    this.drawGrandPrize();
  }

  /**
   * The row is put in `gd.hubs` before the shop is requested, so other code can read which
   * activity is open.
   */
  override refr(): void {
    super.refr();
    gd.hubs.tianXuanActCfg = this.row;
    StoreModel.ins().send2(SHOP);
  }

  /**
   * The sold count belongs to one day, so the shop is requested again when a new day begins.
   */
  override update(id: number): void {
    if (id === Notif.NEW_DAY) StoreModel.ins().send2(SHOP);
  }

  /** The first prize brings a title: how that looks. */
  private drawGrandPrize(): void {
    const first = inOrder(cm.tianXuanZhiZi).find(
      ({ index, openConditions }) => index === 1 && checkCondition(openConditions),
    );
    // The title is the second item of the reward, hence position 1; if there is no such row or
    // item, the panel stays undrawn.
    const title = cm.item[itemCounts(first?.reward)[1]?.itemId ?? 0];
    if (title) this.look.draw(title, { ofTitle: true });
  }

  /**
   * A `left` of 0 already counts as ended: the text changes, its style turns bad and the second
   * item goes grey.
   */
  private showTime(left: number): void {
    this.txt_left.text = left > 0 ? clockText(left) : '已结束';
    this.txt_left.textStyle = left > 0 ? 'good' : 'bad';
    this.item2.filters = left > 0 ? [] : [FilterUtil.FILTER_GRAY()];
  }

  protected override draw(): void {
    const { goods, sold } = this;
    // `curZeroTime` is in milliseconds and the rest in seconds. 1200 × 60 is 72000 seconds, so the
    // sale ends 20 hours after the day's start.
    const end = gd.serv.curZeroTime / 1000 + EVENING;
    this.countdown.start(end);
    this.txt_mynum.label = `我的数字(${gd.draws.tianXuanInfo?.selfNums.length ?? 0}个)`;
    // The countdown and the own numbers are drawn before this exit, so they work even while the
    // shop is still loading.
    if (!goods) return;
    const [first, second] = rewardCells(goods.itemId);
    this.item1.data = first ?? null;
    this.item2.data = second ?? null;
    const stock = numberAt(goods.allLimit, 1);
    // Clamped so that a sold count above the stock shows 0 and not a negative number.
    this.txt_sysl.text = `全服剩余数量：${Math.max(0, stock - sold)}`;
    const price = gd.store.getPriceToday(goods);
    for (const button of [this.btn_buyone, this.btn_buyten]) {
      const { times } = button;
      // The whole batch must fit: with a stock of 100 and 95 sold, one can be bought, but ten
      // would make 105 and that button reads sold out.
      const isLeft = sold + times <= stock && secondsLeft(end) > 0;
      const caption = times === 1 ? '抢购一次' : `抢购${times}次`;
      // `run` is passed only while the batch can be bought. Otherwise the caption tells sold out
      // from ended, and the time is what decides between them.
      button.show({
        caption: isLeft ? caption : secondsLeft(end) > 0 ? '已售完' : '已结束',
        price: `${goods.moneyType}#${price * times}`,
        dot: false,
        ...(isLeft && { run: () => gd.store.commonBuy(goods, times) }),
      });
    }
  }
}
