/*
 * Lets twenty packets fall over the screen and closes itself when the last has landed. refr()
 * creates the pictures and their tweens, each tween reports to land(), and closed() disposes of
 * the pictures.
 */
import { Tween } from '#platform/services/Tween';
import { Ease } from '#platform/services/ease';
import { Picture } from '#platform/ui/Picture';
import { uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

const PACKETS = 20;
const FALL = 5000;
const LATEST = 1000;

/** Red packets rain over the screen, and nobody has to wait for it. */
export class UnionRedSend extends UIBase {
  private landed = 0;

  protected override myCreated(): void {
    // Taps pass through to whatever lies below.
    this.eventMode = 'none';
  }

  override refr(): void {
    this.landed = 0;
    const { stageWidth: width, stageHeight: height } = uim;
    for (let i = 0; i < PACKETS; i++) {
      const packet = this.addChild(new Picture('bg_red_bag5'));
      packet.includeInLayout = false;
      packet.origin.set(packet.width / 2, packet.height / 2);
      packet.position.set(Math.random() * width, -packet.height);
      packet.angle = Math.random() * 360;
      // A packet waits up to 1000 ms and falls for 5000 ms, so the whole rain is over after about
      // six seconds.
      Tween.get<Picture>(packet)
        .wait(Math.random() * LATEST)
        .to({ y: height + packet.height, angle: packet.angle + 360 }, FALL, Ease.quadIn)
        .call(() => this.land());
    }
  }

  private land(): void {
    this.landed += 1;
    if (this.landed === PACKETS) this.closeUI();
  }

  protected override closed(): void {
    // The cast holds because refr() adds nothing but pictures.
    for (const packet of this.removeChildren()) (packet as Picture).dispose();
  }
}
