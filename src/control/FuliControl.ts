/*
 * Collects the replies about invitations, login gifts, sign-in and missed days in the welfare
 * data, with one going to the host gifts. Red dots are checked after the replies that can change
 * them.
 */
import { LoginGiftModel } from '#net/models/LoginGiftModel';
import { RetrieveModel } from '#net/models/RetrieveModel';
import { SigninModel } from '#net/models/SigninModel';
import { UserModel } from '#net/models/UserModel';
import { Control } from './Control';

/** Welfare: gifts for coming back, and what can still be had of missed days. */
export class FuliControl extends Control {
  constructor() {
    super();
    this.pass(UserModel, 'fuli', { 25: 'changeInviteCode' });
    this.pass(LoginGiftModel, 'fuli', { 2: 'setLoginInfo' });
    this.pass(SigninModel, 'fuli', { 1: 'setAllQiandaoInfo', 6: 'changeOnlineInf' });
    this.pass(SigninModel, 'hostGifts', { 9: 'changeBindSJState' });
    this.pass(RetrieveModel, 'fuli', { 1: 'initFindData', 3: 'changeFindData' });
    // These replies set plain fields instead of calling an operation, so pass does not fit;
    // onceAll still lets them wait for the data.
    this.onceAll(UserModel, {
      27: (shown, { fuli }) => void (fuli.showInviteCodeBtn = shown),
      33: (needed, { fuli }) => void (fuli.needinviteCode = needed),
    });
    this.tell(SigninModel, 'fuli', { 4: 128 });
    this.after(LoginGiftModel, [2], ({ rewardDots }) => rewardDots.checkFuliDLAngler());
    this.after(SigninModel, [1], ({ rewardDots }) => rewardDots.checkFuliQDAngler());
    // Runs after both the first filling and each later change, once the data has taken them in.
    this.after(RetrieveModel, [1, 3], ({ rewardDots }) => rewardDots.checkFuliRetrieve());
  }
}
