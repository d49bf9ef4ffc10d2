/*
 * Opens the wheel of the towers as the single page of a popup. DigWheel does the turning; this
 * code supplies the texts, the skip choice and the request for the activity's state, while the
 * popup hands the page its activity row from cm.activitys.
 */
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { DigWheel } from './pages/DigWheel';

const ACTIVITY = 100004;
/** The activity says in cents what a draw takes. */
const CENTS = 100;

/** The wheel of the towers: the day's recharges turn it. */
class TowerWheel extends DigWheel {
  protected override subjects = () => [gd.draws];
  protected override readonly tooFew = '次数不足';

  /**
   * The choice lives in gd.tongtianroad, so it outlasts this window.
   */
  protected override get skips(): boolean {
    return gd.tongtianroad.ZhuanPanTick;
  }

  protected override set skips(on: boolean) {
    gd.tongtianroad.ZhuanPanTick = on;
  }

  protected override message(): string {
    // A param of 600 reads as 6 yuan and is put in brackets; at 0 the amount is left out of the
    // sentence.
    const yuan = numberAt(this.row.param, 0) / CENTS;
    const amount = yuan > 0 ? `（${yuan}元）` : '';
    return `每日充值指定金额${amount}可获得一次抽奖机会，<br>每日最多可获得8次抽奖机会`;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send3(this.row.group);
  }
}

export class TowerWheelPop extends skinned(PopCommon, 'TowerWheelPopSkin') {
  override radioName = ['通天转盘'];
  override pages = [TowerWheel];

  override pageData(): WindowArgs | null {
    return new UIData(cm.activitys[ACTIVITY]);
  }

  override refr(): void {
    super.refr();
    // With one page there is nothing to switch between.
    if (this.radioList) this.radioList.visible = false;
  }
}
