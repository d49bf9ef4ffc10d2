/*
 * Keeps the latest welfare replies and raises one shared notification after each change, so a
 * listener has to look at the fields to learn which part is new. Sign-in days and missed rewards
 * arrive as full lists that replace what was there, while a single missed reward can also be
 * changed on its own.
 */
import { byKey } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { LoginGiftModel } from '#net/models/LoginGiftModel';
import type { RetrieveModel } from '#net/models/RetrieveModel';
import type { SigninModel } from '#net/models/SigninModel';
import type { UserModel } from '#net/models/UserModel';
import { DataBase } from '../DataBase';

const CHANGED = 127;

/** Welfare: sign-in, login gifts, online time, missed rewards and invitation codes. */
export class FuliData extends DataBase {
  /** The state of each day; 1 and 2 can be claimed. */
  qiandaoInfoDic: Record<number, number> = {};
  loginInfo?: Reply<typeof LoginGiftModel, 2>;
  onlineInfo?: Reply<typeof SigninModel, 6>;
  /** What can still be had of missed days, by kind. */
  findDic: Record<number, number> = {};
  inviteCode?: Reply<typeof UserModel, 25>;
  showInviteCodeBtn = false;
  needinviteCode = false;

  setAllQiandaoInfo(days: Reply<typeof SigninModel, 1>): void {
    this.qiandaoInfoDic = byKey(days);
    this.sendNotif(CHANGED);
  }

  setLoginInfo(info: Reply<typeof LoginGiftModel, 2>): void {
    this.loginInfo = info;
    this.sendNotif(CHANGED);
  }

  changeOnlineInf(info: Reply<typeof SigninModel, 6>): void {
    this.onlineInfo = info;
    this.sendNotif(CHANGED);
  }

  initFindData(list: Reply<typeof RetrieveModel, 1>): void {
    this.findDic = byKey(list);
    this.sendNotif(CHANGED);
  }

  /**
   * Overwrites one kind in the dictionary that initFindData assigned. The next full list swaps the
   * whole object, so read findDic afresh instead of holding on to it.
   */
  changeFindData({ key, value }: Reply<typeof RetrieveModel, 3>): void {
    this.findDic[key] = value;
    this.sendNotif(CHANGED);
  }

  changeInviteCode(code: Reply<typeof UserModel, 25>): void {
    this.inviteCode = code;
    this.sendNotif(CHANGED);
  }
}
