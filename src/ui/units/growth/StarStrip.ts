import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';

/** Unlit, and the colours of each round. */
const STARS = ['star_0', 'star_6', 'star_4', 'star_3', 'star_2'];

const GAP = 2;

/** Stars in a row. More than there is room for are the next colour over the last: 7 of 5 are two over three. */
export class StarStrip extends Group {
  /** Pixels of a star. */
  size = 26;
  private lit = -1;

  show(lit: number, of = 5): void {
    while (this.children.length > of) this.children.at(-1)?.destroy();
    while (this.children.length < of) this.addChild(new Picture());
    const isNew = this.lit >= 0 && lit === this.lit + 1;
    this.lit = lit;
    const round = Math.max(1, Math.ceil(lit / of));
    const full = lit - (round - 1) * of;
    // Fixed places: a star that pops would push the others apart in a row.
    const step = this.size + GAP;
    this.setSize(of * step - GAP, this.size);
    (this.children as Picture[]).forEach((star, i) => {
      star.setSize(this.size, this.size);
      star.x = i * step;
      star.source = STARS[Math.min(i < full ? round : round - 1, STARS.length - 1)];
      if (isNew && i === full - 1) pop(star, this.size);
    });
  }
}

function pop(star: Picture, size: number): void {
  star.origin.set(size / 2, size / 2);
  star.scale.set(2.2);
  Tween.get(star.scale, { owner: star, replace: true }).to({ x: 1, y: 1 }, 350, Ease.cubicOut);
}
