import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { Picture, pictures } from '#platform/ui/Picture';
import { defineValues } from '#platform/ui/values';

const isDrawn = (name: string): boolean =>
  pictures.source.has?.(name) ?? pictures.source.textureOf(name) !== null;

/**
 * Text set from pictures, one a sign: "12b" in the font "exp_" shows the pictures exp_1, exp_2 and exp_b. `tint` colours
 * them. A font that nobody has drawn yet shows as plain letters.
 */
export class BitmapLabel extends Group {
  declare text: string;
  /** What the names of the pictures begin with, with the atlas before it or not: "home_json.exp_". */
  declare font: string;
  /** Pixels between the signs; below 0 they overlap. */
  declare letterSpacing: number;
  declare textAlign: 'start' | 'center' | 'end';
  private readonly signs: Picture[] = [];
  private letters: Label | undefined;

  constructor(font = '', text: string | number = '') {
    super(new RowLayout({ gap: 0, skipHidden: true }));
    Object.assign(this, { font, text: `${text}` });
  }

  /** Runs when a value has changed. */
  draw(): void {
    Object.assign(this.layout, { gap: this.letterSpacing, pack: this.textAlign });
    const names = Array.from(`${this.text}`, (sign) => this.font + sign);
    const drawn = this.font !== '' && names.every(isDrawn);
    for (let i = 0; i < Math.max(names.length, this.signs.length); i++) {
      let sign = this.signs[i];
      if (!sign && drawn) {
        sign = this.addChild(new Picture());
        this.signs.push(sign);
      }
      if (!sign) break;
      sign.visible = drawn && i < names.length;
      if (sign.visible) sign.source = names[i];
    }
    if (!drawn)
      this.letters ??= this.addChild(new Label('', { size: 18, bold: true, textColor: 0xffe9a8, stroke: 2 }));
    if (this.letters) this.letters.text = drawn ? '' : this.text;
    this.invalidate();
  }
}

defineValues(BitmapLabel, { text: '', font: '', letterSpacing: 0, textAlign: 'start' }, (label) =>
  label.draw(),
);
