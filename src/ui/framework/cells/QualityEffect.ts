import { clock } from '#platform/services/Clock';
import { Picture } from '#platform/ui/Picture';

const PERIOD = 1800;
/** The shine reaches beyond the cell. */
const OVER = 8;

/** The light round a good item: all breathe in step. */
export class QualityEffect extends Picture {
  constructor(colour: number, size = 60) {
    super('slot_shine');
    this.tint = colour;
    this.blendMode = 'add';
    this.eventMode = 'none';
    this.setSize(size + 2 * OVER, size + 2 * OVER);
    this.position.set(-OVER, -OVER);
    const breathe = (now: number): void => {
      this.alpha = 0.55 + 0.35 * Math.sin((now / PERIOD) * 2 * Math.PI);
    };
    breathe(clock.now);
    clock.onFrame((_, now) => breathe(now), this);
  }
}
