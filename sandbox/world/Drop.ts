import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { DropTime } from './balance';
import type { Hero } from './Hero';
import type { BagItem } from './items';
import { Thing } from './Thing';

/** An item on the ground. For a while it is only for who earned it. */
export class Drop extends Thing {
  readonly kind = 'drops';
  private age = 0;

  constructor(
    readonly itemId: number,
    readonly count: number,
    private readonly owner: Hero | undefined,
    private readonly from: { x: number; y: number; kind?: Thing['kind'] },
    /** A piece of gear stays the one that it is. */
    readonly piece?: BagItem,
  ) {
    super();
  }

  /** He has thrown it down himself. */
  isFrom(hero: Hero): boolean {
    return this.from === hero;
  }

  /** Somebody had it before him. */
  get isUsed(): boolean {
    return this.from.kind === 'players';
  }

  /** It fell for him, also once anybody may have it. */
  isEarnedBy(hero: Hero): boolean {
    return this.owner === hero;
  }

  isFor(hero: Hero): boolean {
    return !this.owner || this.owner === hero || this.isOpen;
  }

  override update(elapsed: number): void {
    const wasOpen = this.isOpen;
    this.age += elapsed;
    // From now on it is anybody's.
    if (this.owner && this.isOpen && !wasOpen) this.place?.tell(this, MapModel, 15, this.bean());
    if (this.age > DropTime.GONE * 1000) this.place?.remove(this);
  }

  bean() {
    const { lid, x, y, itemId, count, owner } = this;
    const isOwned = owner && !this.isOpen;
    // Who comes later doesn't see it fall.
    const from = this.age < 500 ? this.from : this;
    return {
      lid,
      x,
      y,
      itemId,
      count,
      ownerId: isOwned ? owner.lid : Long.Zero,
      fromX: from.x,
      fromY: from.y,
    };
  }

  private get isOpen(): boolean {
    return this.age > DropTime.OWNED * 1000;
  }
}
