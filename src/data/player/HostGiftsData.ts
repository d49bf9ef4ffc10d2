import { checkOpenLevel } from '#logic/conditions/openLevel';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { RoleModel } from '#net/models/RoleModel';
import type { UserModel } from '#net/models/UserModel';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

const BOSS_WINDOW = 549;
const WELFARE_PAGE = 5;
const START_GIFT = 3426;

/** What the host of the game gives for sharing, for its desktop and the like, and the help against welfare bosses. */
export class HostGiftsData extends DataBase {
  /** Rewards of the platform: 1 taken. */
  wdState = 0;
  scState = 0;
  shareCount = 0;
  isAndiGet = false;
  /** The app download: 0 none, 1 to be claimed, 2 claimed. */
  sdState = 0;
  bindSJState = 0;
  /** The gift for beginners: above 0 when it was taken; unknown before the server has told. */
  startGift?: number;
  daoDaoYuanBaoNum = 0;
  killBossData: Reply<typeof RoleModel, 39> = [];
  /** Welfare bosses: claims taken today, and those to tell of when they live. */
  fulixiezhuInfo?: Reply<typeof RoleModel, 93>;
  showReviveBoss: Record<number, boolean | undefined> = {};

  updatePlatformRewards(rewards: Reply<typeof UserModel, 22>): void {
    Object.assign(this, rewards);
  }

  updateSdState(state: number): void {
    this.sdState = state;
    gd.angler.updateAnglerChange();
  }

  changeBindSJState(state: number): void {
    this.bindSJState = state;
    this.sendNotif(241, state);
  }

  /** Ingots were won in a fight; the server tells how many that makes today. */
  addDaoDaoYuanBaoNum(): void {
    this.sendNotif(Notif.COUNTS);
  }

  updateDaoDaoYuanBaoNum(count: number): void {
    this.daoDaoYuanBaoNum = count;
    this.sendNotif(Notif.COUNTS);
  }

  updateKillBossData(kills: Reply<typeof RoleModel, 39>): void {
    this.killBossData = kills;
  }

  updateFuLiXieZhu(info: Reply<typeof RoleModel, 93>): void {
    this.fulixiezhuInfo = info;
    this.sendNotif(813);
  }

  showFuLiBossReward(rewards: Reply<typeof RoleModel, 90>): void {
    this.sendNotif(814, rewards);
  }

  /** Some welfare boss can still be claimed. */
  checkFuLiBossHint(): boolean {
    if (!checkOpenLevel(BOSS_WINDOW, WELFARE_PAGE)) return false;
    const used = this.fulixiezhuInfo?.fuLiGuiShuCount ?? 0;
    return Object.values(cm.fuliboss).some(({ times }) => times > used);
  }

  /** The start gift brings automatic recycling; at later logins the player has decided himself. */
  updateStartGift(state: number): void {
    const isNew = this.startGift !== undefined && this.startGift <= 0;
    this.startGift = state;
    if (isNew && state > 0) withAll(({ recycling }) => recycling.beginAutoRecycle());
    // The window asks again for itself.
    if (state <= 0) this.showStartGift();
    this.sendNotif(836, state);
  }

  /** Nobody has asked for it: while its code is still on its way it waits in silence. */
  private showStartGift(): void {
    const show = (): void => {
      if (!uim.getUI(START_GIFT)) uim.show(START_GIFT);
    };
    if (uim.later && !uim.has(START_GIFT)) uim.later.after(show);
    else show();
  }
}
