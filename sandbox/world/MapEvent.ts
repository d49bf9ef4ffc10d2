import { Thing } from './Thing';

/** Something to look at on a map: a gate, a warning of what is about to happen there. */
export class MapEvent extends Thing {
  readonly kind = 'events';

  constructor(
    private readonly effectId: number,
    private readonly text = '',
    private left = Infinity,
  ) {
    super();
  }

  override update(elapsed: number): void {
    this.left -= elapsed;
    if (this.left <= 0) this.place?.remove(this);
  }

  bean() {
    return { lid: this.lid, x: this.x, y: this.y, effectId: this.effectId, text: this.text };
  }
}
