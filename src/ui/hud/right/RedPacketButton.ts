/*
 * Shows a button while the activity runs and packets are left, and drives its label with one
 * countdown. `refr` sets everything back and starts the countdown; `ready` then either sends the
 * request at once or makes the button claimable. A tap sends the same request only when claimable,
 * and otherwise toggles the window of red packets.
 */
import { checkCondition } from '#logic/conditions/check';
import { getCol } from '#logic/text/colour';
import { Countdown } from '#logic/time/Countdown';
import { clockText, countdownText } from '#logic/time/countdownText';
import { DAY_SECONDS } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import type { Picture } from '#platform/ui/Picture';
import { onTap } from '#platform/ui/touch';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

const ACTIVITY = 492001;
const RED_PACKETS = 771;
const CHANGES = [840, 838, 228];
/** Level, new day, activities with a condition. */
const MAY_OPEN = [20, 457, 800];
const WAITING = 4012;
const READY = 4013;

/** Counts down to the next red packet, and takes it. Some players have theirs taken by itself. */
export class RedPacketButton extends IconButton implements HudUnit {
  declare readonly img_actbtn_hint: Picture;
  private readonly wait = new Countdown(
    this,
    (left) => this.showTime(left),
    () => this.ready(),
  );
  private claimable = false;

  constructor(skinName = 'EventButtonSkin') {
    super(skinName);
    onTap(this, () => {
      if (this.claimable) ActivityModel.ins().send351();
      else uim.showOrHide(RED_PACKETS);
    });
  }

  refr(): void {
    // The old countdown has to stop even when the button is about to hide, since the early return
    // below starts no new one.
    this.wait.stop();
    this.claimable = this.img_actbtn_hint.visible = false;
    this.visible = this.isRunning();
    if (!this.visible) return;
    this.wait.start(gd.ring.nextHongBao);
  }

  update(id: number): void {
    // The events in `MAY_OPEN` matter only when they would show or hide the button, so a new level
    // doesn't throw away a packet that waits for its tap.
    if (CHANGES.includes(id) || (MAY_OPEN.includes(id) && this.isRunning() !== this.visible)) this.refr();
  }

  private isRunning(): boolean {
    const row = cm.activitys[ACTIVITY];
    return (
      !!row &&
      !gd.map.checkShowOrHideMainAttr() &&
      (gd.ring.hongBaoLeftCount ?? 0) > 0 &&
      ActivityTimeUtil.checkActivityState(row) &&
      checkCondition(row.openConditions)
    );
  }

  private showTime(left: number): void {
    // At 0 the label is left to `ready`.
    if (!this.labelDisplay || left === 0) return;
    this.labelDisplay.textColor = getCol(WAITING);
    this.labelDisplay.text = left > DAY_SECONDS ? countdownText(left) : clockText(left);
  }

  private ready(): void {
    // Taken by itself, the packet never becomes claimable here, so no hint lights up.
    if (gd.ring.checkEnableAutoGetHongBao()) return ActivityModel.ins().send351();
    this.claimable = this.img_actbtn_hint.visible = true;
    if (!this.labelDisplay) return;
    this.labelDisplay.textColor = getCol(READY);
    this.labelDisplay.text = '可领取';
  }
}
