import { BitmapLabel } from '#platform/controls/BitmapLabel';
import { SweepClip } from '#platform/controls/SweepClip';
import { clock } from '#platform/services/Clock';
import { Group } from '#platform/ui/Group';

const TENTH = 100;
/** Shorter ones, as after every blow, pass without numbers. */
const COUNTED = 1500;

export interface SweepLook {
  /** Pixels of the cell that it covers. */
  size: number;
  round?: boolean;
  /** Decimals of the seconds on it; none shows the shade alone. */
  decimals?: number;
}

/**
 * The shade over a cell that cools down, and the seconds that are left. Both follow the end on the engine clock, so a
 * cell that was away shows where its cooldown is by now.
 */
export class CooldownSweep extends Group {
  /** When it ends, in engine milliseconds; 0 while nothing cools down. */
  endTime = 0;
  private readonly shade: SweepClip;
  private readonly digits: BitmapLabel | undefined;
  private readonly decimals: number;
  private stopDigits: (() => void) | undefined;

  /** `ended` runs when the time is over, not when it is stopped. */
  constructor(
    { size, round, decimals }: SweepLook,
    private readonly ended?: () => void,
  ) {
    super();
    this.setSize(size, size);
    this.includeInLayout = false;
    this.eventMode = 'none';
    this.visible = false;
    this.shade = this.addChild(new SweepClip(size, round));
    this.decimals = decimals ?? 0;
    if (decimals === undefined) return;
    this.digits = this.addChild(new BitmapLabel('home_down_json.y_h_bitl_'));
    this.digits.horizontalCenter = this.digits.verticalCenter = 0;
  }

  get running(): boolean {
    return this.endTime > 0;
  }

  /** `from` is when the cooldown began: later than that, a part of the shade is gone already. */
  start(endTime: number, from = clock.now): void {
    this.stop();
    if (endTime <= clock.now) return;
    this.endTime = endTime;
    this.visible = true;
    const length = endTime - from;
    this.shade.duration = length;
    this.shade.gotoAndPlay(((clock.now - from) / length) * this.shade.totalFrames, 1);
    if (this.digits) this.digits.visible = length > COUNTED;
    this.stopDigits = clock.every(TENTH, () => this.count(), this);
    this.count();
  }

  stop(): void {
    this.stopDigits?.();
    this.stopDigits = undefined;
    this.endTime = 0;
    this.visible = false;
    this.shade.stop();
  }

  private count(): void {
    const left = this.endTime - clock.now;
    if (left > 0) {
      if (this.digits) this.digits.text = secondsText(left, this.decimals);
      return;
    }
    this.stop();
    this.ended?.();
  }
}

/** Whole seconds are those begun, as a countdown tells them. */
const secondsText = (left: number, decimals: number): string =>
  decimals > 0 ? (left / 1000).toFixed(decimals) : String(Math.ceil(left / 1000));
