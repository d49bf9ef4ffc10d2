import { clock } from '#platform/services/Clock';
import type { ItemRow } from '#logic/items/GridData';
import { Picture } from '#platform/ui/Picture';
import { qualityColour, qualityStep } from './quality';

const PERIOD = 1800;
/** The step at which it shines most. */
const BEST = 7;
/** The shine reaches beyond the cell. */
const OVER = 8;

/** The light round a good item: all breathe in step. */
export class QualityEffect extends Picture {
  constructor(row: ItemRow, size = 60) {
    super('slot_shine');
    this.tint = qualityColour(row);
    const strength = Math.min(1, qualityStep(row) / BEST);
    this.blendMode = 'add';
    this.eventMode = 'none';
    this.setSize(size + 2 * OVER, size + 2 * OVER);
    this.position.set(-OVER, -OVER);
    const breathe = (now: number): void => {
      this.alpha = strength * (0.55 + 0.3 * Math.sin((now / PERIOD) * 2 * Math.PI));
    };
    breathe(clock.now);
    clock.onFrame((_, now) => breathe(now), this);
  }
}
