import { checkOpenLevel } from '#logic/conditions/openLevel';
import type { Reply } from '#net/defineModel';
import { GuajisystemModel } from '#net/models/GuajisystemModel';
import { RoleModel } from '#net/models/RoleModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

const WINDOW = 526;
const PAGE = 3;
const SWITCHED_ON = 3023;

/** What the hero gains while the player is away. */
export class GuajiData extends DataBase {
  liXianGuaJiInfo?: Reply<typeof GuajisystemModel, 2>;

  override sendLoginReq(): void {
    this.checkGuajiOpen();
  }

  /** The idle play opens with the player's tasks; the first time it is switched on for him. */
  checkGuajiOpen(): void {
    if (!checkOpenLevel(WINDOW, PAGE) || this.liXianGuaJiInfo?.activited) return;
    GuajisystemModel.ins().send1();
    this.askOnce('switch', () => {
      if (gd.setting.getSetState(SWITCHED_ON) === null)
        RoleModel.ins().send23(SWITCHED_ON, true, null, -1, -1);
    });
  }

  updateLiXianGuaJiInfo(info: Reply<typeof GuajisystemModel, 2>): void {
    this.liXianGuaJiInfo = info;
    this.sendNotif(714);
    this.checkHint();
  }

  /** The rewards were taken. */
  updateLiXianGuaJiGetRewardInfo(rewards: Reply<typeof GuajisystemModel, 4>): void {
    if (this.liXianGuaJiInfo) this.liXianGuaJiInfo.rewardList = [];
    this.sendNotif(715, rewards);
    this.checkHint();
  }

  private checkHint(): void {
    gd.rewardDots.checkGuajiHint();
    gd.angler.updateAnglerChange();
  }
}
