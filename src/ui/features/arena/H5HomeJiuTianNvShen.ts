import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Seconds that the goddess stays. */
const STAY = 60;
/** Above the hero. */
const HIGHER = 200;

/** The goddess of the nine heavens shows herself, for a minute. */
export class H5HomeJiuTianNvShen extends skinned(PopUpBase, 'H5HomeJiuTianNvShenSkin') {
  protected override subjects = () => [gd.jiutian];

  protected override myCreated(): void {
    this.place = (width, height) => ({
      x: Math.floor((width - this.width) / 2),
      y: Math.floor((height - this.height) / 2) - HIGHER,
    });
    this.txt_info.over = () => this.closeUI();
  }

  protected override draw(): void {
    if (gd.jiutian.nvshenTime) this.txt_info.until(gd.jiutian.nvshenTime + STAY);
  }
}
