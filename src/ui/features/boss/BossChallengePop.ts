/*
 * Gathers the boss pages in one window and passes the opener's request on to the first page that
 * asks for it. Names, pages and dots are matched through the numbers in BossPages. The flag
 * isAnswered carries the hand-over: refr clears it, and the first pageData call sets it.
 */
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { ActivityFuLiBossPanel } from './ActivityFuLiBossPanel';
import { DailyActivity } from '../calendar/DailyActivity';
import { ChallengePage } from './ChallengePage';
import { InscriptionBossPage } from './InscriptionBossPage';
import { MountBossPage } from './MountBossPage';
import { SupremePage } from './SupremePage';
import { XiongShouTiaoZhanPage } from './XiongShouTiaoZhanPage';

/** The pages of the boss window. */
export const BossPages = {
  SUPREME: 0,
  CHALLENGE: 1,
  MOUNT: 2,
  BEASTS: 3,
  INSCRIPTIONS: 4,
  WELFARE: 5,
  EVENTS: 6,
} as const;

/** The boss window: a page for each family, opened with a page and what it shall show. */
export class BossChallengePop extends PopCommon {
  /**
   * The order must follow the numbers in BossPages, since names are found by position.
   */
  override radioName = ['至尊', '挑战', '坐骑', '凶兽', '铭文', '福利', '活动'];
  override pages = {
    [BossPages.SUPREME]: SupremePage,
    [BossPages.CHALLENGE]: ChallengePage,
    [BossPages.MOUNT]: MountBossPage,
    [BossPages.BEASTS]: XiongShouTiaoZhanPage,
    [BossPages.INSCRIPTIONS]: InscriptionBossPage,
    [BossPages.WELFARE]: ActivityFuLiBossPanel,
    [BossPages.EVENTS]: DailyActivity,
  };
  override tabDots = {
    [BossPages.CHALLENGE]: () => gd.xuanShang.checkTiaoZhanHint(),
    // The hint is a number here: 0 counts as one, and only a negative value means none.
    [BossPages.MOUNT]: () => gd.bossChallengeData.checkZuoQiBossHint() >= 0,
    [BossPages.BEASTS]: () => gd.xiongshou.redHints(),
    [BossPages.WELFARE]: () => gd.hostGifts.checkFuLiBossHint(),
  };
  protected override subjects = () => [
    gd.hostGifts,
    gd.angler,
    gd.bossMaps,
    gd.bossChallengeData,
    gd.xiongshou,
    gd.xuanShang,
  ];
  private isAnswered = false;

  override refr(): void {
    // Cleared before the base runs, so that a page it sets up can still receive the request.
    this.isAnswered = false;
    super.refr();
  }

  override checkAddItem(page: number): boolean {
    // Just the beasts page can be held back; the others are let in without a check.
    return page !== BossPages.BEASTS || gd.xiongshou.checkListAll();
  }

  /** What the opener asked for is meant for the first page. */
  override pageData(page: number): WindowArgs | null {
    // Later pages get their own number and no target, so the welfare page, for one, falls back to
    // its own choice of boss.
    if (this.isAnswered) return { data: null, args: [page] };
    this.isAnswered = true;
    return super.pageData(page);
  }

  protected override closed(): void {
    super.closed();
    // This selection lives outside the window and would otherwise outlast it.
    gd.boss.bossSel = 1;
  }
}
