import { BitmapLabel } from '#platform/controls/BitmapLabel';

/** A number set from pictures: those of a sheet whose names begin with a prefix. */
export class BitmapComponent extends BitmapLabel {
  constructor(prefix: string, sheet: string, spacing = 0, _flag = false) {
    super(sheet ? `${sheet}.${prefix}` : prefix);
    this.letterSpacing = spacing;
  }
}
