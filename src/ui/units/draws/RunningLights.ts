import { clock } from '#platform/services/Clock';
import { RingLayout } from '#platform/controls/uilayout';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';

const PACE = 140;
const FADE = 700;
const DIM = 0.25;
const SIZE = 18;

/** Small lamps on the border of an ellipse, along which lights run: `<RunningLights count="24" width="412" height="412"/>`. */
export class RunningLights extends Group {
  /** Every so-manieth lamp is lit at once. */
  private readonly spacing = 6;
  private at = 0;

  constructor() {
    super(new RingLayout());
    clock.every(PACE, () => this.step(), this);
  }

  get count(): number {
    return this.children.length;
  }

  set count(count: number) {
    while (this.count < count) {
      const lamp = this.addChild(new Picture('light_round'));
      lamp.setSize(SIZE, SIZE);
      lamp.tint = '#ffe6a0';
      lamp.blendMode = 'add';
      lamp.alpha = DIM;
    }
  }

  private step(): void {
    this.at = (this.at + 1) % this.spacing;
    this.children.forEach((lamp, i) => {
      if (i % this.spacing !== this.at) return;
      lamp.alpha = 1;
      Tween.get(lamp, { replace: true }).to({ alpha: DIM }, FADE);
    });
  }
}
