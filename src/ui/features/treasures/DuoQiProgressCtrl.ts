import { Notif } from '#data/Notif';
import { globalNumber } from '#logic/globals';
import { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { Tween } from '#platform/services/Tween';
import type { ProgressBar } from '#platform/controls/ProgressBar';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

/** Milliseconds that a flag takes. */
const TAKES = 42801;
const DONE = 0;
/** Below the buttons at the top. */
const TOP = 146;

/** The hero takes a flag: while he stands there the bar fills, and at its end the flag is his guild's. */
export class DuoQiProgressCtrl extends skinned(UIBase, 'DuoQiProgressCtrlSkin') {
  protected override subjects = () => [gd.arpgInst];

  override refr(): void {
    const time = globalNumber(TAKES);
    this.img_progress.maximum = 1;
    this.img_progress.value = 0;
    this.img_progress.labelFunction = () => '';
    Tween.get<ProgressBar>(this.img_progress, { replace: true })
      .to({ value: 1 }, time)
      .call(() => {
        const { curNpcId } = gd.crossunionoccupy;
        CrossunionoccupyModel.ins().send3(String(curNpcId), gd.player.unionid, DONE);
        this.closeUI();
      });
  }

  override update(id: number): void {
    if (id === Notif.MAP) this.closeUI();
  }

  protected override closed(): void {
    Tween.removeTweens(this.img_progress);
  }

  override onResize(width: number): void {
    this.position.set(Math.floor((width - this.width) / 2), TOP);
  }
}
