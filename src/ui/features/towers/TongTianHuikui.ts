/*
 * Fills a window of two tabs with the milestones of one system, which the number passed on opening
 * picks: 1 for the tower, 2 for the realm. The rows come from the shared `gd.milestones`, are
 * split by `type` into gifts and packs, and turn into claims or offers that both end in `claim`.
 * Looking at a tab sets a flag in that shared store, and `closed` clears the flags again once the
 * store has been updated.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { getShowArr2 } from '#data/towers/milestonePages';
import { present } from '#logic/lists';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { gd } from '#registry';
import { canPay } from '#ui/units/common/Act';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { money, type Offer } from '#ui/units/offers/Offer';
import { Gifts, GiftTabs } from './GiftTabs';

type Milestone = RowOf<'linglonghuikui'>;

const REALM = 2;
const [GIVEN, PACK] = [1, 2];
const MONEY = 2;
const [READY, AHEAD, CLAIMED] = [0, 1, 2];
const REALM_NEWS = 752;
/** In the order of the systems: the tower and the realm. */
const NAMES = [
  { title: '玲珑塔', given: '玲珑回馈', sold: '超值礼包' },
  { title: '灵境', given: '灵境回馈', sold: '灵境豪礼' },
];

/** Milestones on the way up the first tower, or through the formation realm: `UIData(2)`. */
export class TongTianHuikui extends GiftTabs {
  protected override subjects = () => [gd.kept, gd.zhenfamijing, gd.tongtianroad, gd.player, gd.bag];

  /**
   * Counts from 1, as `NAMES` and the flag arrays are read at `system - 1`. Opened without data,
   * the window shows the first tower.
   */
  private get system(): number {
    return this.opd.data ?? 1;
  }

  /**
   * `isCache` stays on from here until `closed` turns it off.
   */
  override refr(): void {
    this.tabs.chosen = Gifts.GIVEN;
    this.looked(Gifts.GIVEN);
    gd.milestones.isCache = true;
  }

  /**
   * Each kind of tab has its own array with one place per system, so looking at the packs of the
   * realm sets `islb[1]`.
   */
  protected override looked(tab: number): void {
    const { ishk, islb } = gd.milestones;
    (tab === Gifts.GIVEN ? ishk : islb)[this.system - 1] = 1;
  }

  protected override choices(): Choice[] {
    const names = NAMES[this.system - 1];
    const hasNews = (kind: number) => gd.milestones.checkShiLianHint(this.system, kind);
    this.txt_title.text = names?.title ?? '';
    return [
      { key: Gifts.GIVEN, name: names?.given ?? '', dot: hasNews(GIVEN) },
      { key: Gifts.SOLD, name: names?.sold ?? '', dot: hasNews(PACK) },
    ];
  }

  private rows(kind: number): Milestone[] {
    const rows = gd.milestones.fmtHuiKuiConfig[this.system] ?? [];
    return present(getShowArr2(rows.filter(({ type }) => type === kind)));
  }

  /**
   * Capped at the goal: 37 floors against a goal of 30 give 30, while 12 give 12.
   */
  private progress({ num }: Milestone): number {
    const reached =
      this.system === REALM ? gd.zhenfamijing.getChallengeLevel() : gd.tongtianroad.getLayernum();
    return Math.min(reached, num);
  }

  /**
   * The realm claims through the net model, the tower through its own store. Gifts and packs share
   * this path, since the id alone tells them apart.
   */
  private claim({ id }: Milestone): void {
    if (this.system === REALM) TongtianroadModel.ins().send12(id);
    else gd.tongtianroad.sendReward(id);
  }

  protected override claims(): Claim[] {
    return this.rows(GIVEN).map((row) => ({
      key: `milestone ${row.id}`,
      title: row.desc,
      reward: row.reward,
      now: this.progress(row),
      target: row.num,
      state: ({ [READY]: 'ready', [AHEAD]: 'ahead', [CLAIMED]: 'claimed' } as const)[
        gd.milestones.getRewardState(row)
      ]!,
      dot: gd.milestones.checkShiLianCacheHint(row),
      claim: () => this.claim(row),
    }));
  }

  /**
   * A pack can be taken once, so `bought` and `left` are 1 and 0 when it is claimed, and 0 and 1
   * before. One that is still ahead carries a refusal with the progress, such as 12/30.
   */
  protected override offers(): Offer[] {
    return this.rows(PACK).map((row) => {
      const state = gd.milestones.getRewardState(row);
      const isMoney = row.payType === MONEY;
      const price = `2#${row.cost}`;
      return {
        key: row.id,
        title: row.desc,
        reward: row.reward,
        price: isMoney ? money(row.recharge) : price,
        was: row.costShow && `${row.costShow}元`,
        bought: Number(state === CLAIMED),
        left: Number(state !== CLAIMED),
        dot: state === READY && gd.milestones.checkShiLianCacheHint(row),
        refusal: state === AHEAD ? `条件未达成（${this.progress(row)}/${row.num}）` : undefined,
        // The price is checked at the tap, not at the drawing, because the bag may have changed in
        // between.
        take: () => {
          if (canPay(price)) this.claim(row);
        },
      };
    });
  }

  /**
   * The update has to come before the reset, as it runs while `isCache` and the flags of the
   * looked-at tabs still stand.
   */
  protected override closed(): void {
    super.closed();
    gd.milestones.updateShiLian();
    Object.assign(gd.milestones, { isCache: false, ishk: [0, 0], islb: [0, 0] });
    gd.zhenfamijing.sendNotif(REALM_NEWS);
  }
}
