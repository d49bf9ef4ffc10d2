import type { PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { Countdown } from '#logic/time/Countdown';
import { clockText } from '#logic/time/countdownText';
import { Button } from '#platform/ui/Button';
import { defineValues } from '#platform/ui/values';
import { normalTips } from '#ui/framework/tipOn';

const HOUR = 3600;

/** A picture to tap, with another one while it is `lit`. Below it stands a name, or the time that is left. */
export class IconButton extends Button {
  declare iconLit: string | null;
  declare lit: boolean;
  /** What the pointer is told on the desktop. */
  declare tip: string;
  private readonly countdown = new Countdown(this, (left) => this.write(left > 0 ? left : 0));

  constructor(skinName = 'IconButtonSkin') {
    super(skinName);
  }

  /** Shows the time until a server second; 0 takes it away. */
  countTo(endSeconds: number): void {
    this.countdown.stop();
    if (endSeconds > 0) this.countdown.start(endSeconds);
    else this.write(0);
  }

  /** What stands below its picture is pressed like that. */
  override containsPoint({ x, y }: PointData): boolean {
    const { height, labelDisplay: name } = this;
    const isOnName = !!name?.text && y >= height && y < name.y + name.height;
    return super.containsPoint({ x, y: isOnName ? height - 1 : y });
  }

  private write(left: number): void {
    const time = clockText(left, left < HOUR ? 'minutes' : 'hours');
    if (this.labelDisplay) this.labelDisplay.text = left ? time : this.label;
  }
}

defineValues(IconButton, { iconLit: null, lit: false }, ({ iconDisplay, icon, iconLit, lit }) => {
  if (iconDisplay) iconDisplay.source = (lit && iconLit) || icon;
});
defineValues(IconButton, { tip: '' }, (button) => {
  if (!Capability.mobileUI) normalTips(button, button.tip);
});
