/*
 * Adds a line of text to the round button of the map's skill: the seconds left while it cools
 * down, or that it can be used. The shade comes from the parent class.
 */
import { Countdown } from '#logic/time/Countdown';
import { gd } from '#registry';
import { RandomSkillBtn } from './RandomSkillBtn';

/** Text styles: waiting, and ready. */
const WAITS = '49';
const READY = '50';

/** The skill that the map lends: ready, or the seconds until then. */
export class H5ExclusiveSkillBtn extends RandomSkillBtn {
  private readonly countdown = new Countdown(this, (left) => this.write(left));

  constructor() {
    super(() => gd.arpgInst.mapskillid);
  }

  override setState(): void {
    super.setState();
    this.txt_cd.visible = !!this.row;
    this.write(0);
  }

  override setCD(): void {
    if (!this.row) return;
    // Must run before the countdown starts: the parent's setCD calls clearMaskCd, which is
    // overridden here and would stop a countdown that is already running.
    super.setCD();
    this.countdown.start((this.readyAt + gd.serv.servertime) / 1000);
  }

  private write(left: number): void {
    this.txt_cd.textStyle = left > 0 ? WAITS : READY;
    this.txt_cd.text = left > 0 ? `CD：${left}` : '可使用';
  }

  override clearMaskCd(): void {
    super.clearMaskCd();
    this.countdown.stop();
  }
}
