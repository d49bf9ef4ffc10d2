/*
 * Runs a wheel page whose draws come from two server counts, the draws earned and the draws used;
 * the difference decides whether a draw may start and whether a button shows its dot. A draw goes
 * out through `hunt`, and the result comes back to `update`, which hands the finds to the
 * inherited page. Prizes, claims and the rules text are read from config tables by the activity
 * row's id. Until the roulette data has arrived, both counts read as 0, so no draw can start.
 */
import { huntClaim } from '#data/hunts/huntClaims';
import type { Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import type { ItemCount } from '#logic/text/items';
import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import type { Prize } from '#ui/units/draws/Prize';
import { RingPage } from '../RingPage';

/**
 * Notification id that carries the won items; `update` ignores the others.
 */
const WON = 701;
/** Rows of `global`: the yuan that earn a draw, and the most draws. */
const [YUAN, MOST] = [43165, 43166];

/** Draws that the day's recharge earns; a number of them brings rewards for certain. */
export class LuckyRoulette extends skinned(RingPage, 'RouletteSkin') {
  static readonly showTypes = [20005];
  protected override subjects = () => [gd.xunbao, gd.huntStorage, gd.activity, gd.luckyRoulerre, gd.recharge];
  protected override readonly reports = { played: false, skipped: false };

  private get used(): number {
    return gd.luckyRoulerre.luckyRouletteData?.usedCount ?? 0;
  }

  private get earned(): number {
    return gd.luckyRoulerre.luckyRouletteData?.totalCount ?? 0;
  }

  protected prizes(): Prize[] {
    return Object.entries(cm.fuliwheel[this.row.id] ?? {}).map(([key, { item }]) => ({
      key: Number(key),
      item,
    }));
  }

  /**
   * With 12 earned and 5 used, 7 are left: one draw passes, ten are refused with a message.
   */
  protected ready(times: number): boolean {
    const isEarned = this.earned - this.used >= times;
    if (!isEarned) ncm.err('抽奖次数不足');
    return isEarned;
  }

  protected hunt(times: number): void {
    MingyunzhilunModel.ins().send2(this.row.id, times);
  }

  /**
   * Number-like keys list in ascending order, so the reversed prizes run from the highest key
   * down.
   */
  override update(id: number, won?: unknown): void {
    if (id === WON) this.takeFinds(won as (ItemCount | null)[], this.prizes().toReversed());
  }

  protected override hasNewFinds(): boolean {
    return gd.huntStorage.checkXunbaoRecycleHint();
  }

  protected drawButtons(): void {
    const left = this.earned - this.used;
    for (const button of [this.btn_one, this.btn_ten]) {
      const { times } = button;
      this.luck.offer(button, { caption: `抽 ${times} 次`, dot: left >= times });
    }
  }

  /**
   * The recharge total is kept in hundredths of a yuan: 6800 is shown as 68元.
   */
  protected drawState(): void {
    const yuan = Html.str(`${gd.recharge.dayTotalRechargeNew / 100}元`, Html.New161);
    this.txt_cz.textFlow = Html.toEle(`今日已充值：${yuan}`);
    this.txt_cs.text = `累计抽奖次数：${this.earned}`;
    this.txt_count.text = `可用抽奖次数：${this.earned - this.used}`;
    this.txt_info.text = `活动规则：1.每充值${cm.global[YUAN]?.value}元可获得1次抽奖次数`;
    this.txt_info1.text = `2.最多可抽奖次数${cm.global[MOST]?.value}次`;
    this.track.show(this.claims());
  }

  /**
   * Progress counts draws used, not draws earned, so saving up draws doesn't bring a reward
   * closer.
   */
  private claims(): Claim[] {
    const claimed = gd.luckyRoulerre.luckyRouletteData?.rewardList ?? [];
    return inOrder(cm.zhuanpanbaodi[this.row.id]).map(({ id, times, item }) =>
      huntClaim({
        key: `roulette ${id}`,
        reward: item,
        now: this.used,
        target: times,
        isClaimed: claimed.includes(id),
        claim: () => MingyunzhilunModel.ins().send4(id),
      }),
    );
  }
}
