import { Html } from '#logic/Html';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';

/** Attribute names of three characters, which are spread to the width of four. */
const SPREAD = ['攻魔道', '生命值', '魔法值', '资质值'];
const GAP = '\u3000\u3000';
const STYLE = '4013';
const STROKE = { stroke: 1, strokeColor: 0x111111 };

export interface AttrOptions {
  size?: number | undefined;
  lineSpacing?: number | undefined;
  maxWidth?: number | undefined;
  color?: number | undefined;
}

/** A line whose name was spread: what belongs into the gap. */
interface SpreadName {
  line: number;
  character: string;
  colour: number;
}

/** A block of attributes, one a line, in which names of three and four characters line up. */
export class AttrComponent extends Group {
  _size: number;
  _lineSpacing = 8;
  _maxWidth: number;
  /** Overrides all colours of the block. */
  _color: number | undefined;
  /** The label with all lines. */
  nameTxt: Label = this.addChild(new Label());
  readonly specialArr: SpreadName[] = [];
  readonly txtArr: Label[] = [];
  readonly imgArr: Picture[] = [];

  constructor(size = 16, maxWidth = 220, colour?: number) {
    super();
    this._size = size;
    this._maxWidth = maxWidth;
    this._color = colour;
    this.dress(this.nameTxt);
    this.format();
  }

  protected dress(label: Label): void {
    label.textStyle = STYLE;
    Object.assign(label, STROKE);
  }

  protected format(): void {
    Object.assign(this.nameTxt, {
      size: this._size,
      lineSpacing: this._lineSpacing,
      maxWidth: this._maxWidth,
    });
  }

  setAttr({ size, lineSpacing }: AttrOptions): void {
    if (size) this._size = size;
    if (lineSpacing) this._lineSpacing = lineSpacing;
    this.format();
  }

  /** Shows attributes, split at "<br>" or line breaks. `marker` puts a picture behind each line: 0 none, 1 or 2. */
  setInfo(text: string, marker = 0): void {
    this.clearTxt();
    const separator = text.includes('<br>') ? '<br>' : '\n';
    const lines = text.split(separator).map((line, i) => this.spread(line, i));
    if (marker !== 0) lines.forEach((line, i) => this.addMarker(line, i, marker));
    this.nameTxt.textFlow = Html.toEle(lines.join(separator)).map((run) =>
      this._color === undefined ? run : { ...run, style: { ...run.style, textColor: this._color } },
    );
    for (const name of this.specialArr) this.addMiddle(name);
  }

  private spread(line: string, i: number): string {
    const name = SPREAD.find((word) => this.checkSpecial(line, word));
    if (!name) return line;
    const [first = '', character = '', last = ''] = name;
    this.specialArr.push({ line: i, character, colour: this.getColor(line, name) });
    return line.replace(name, first + GAP + last);
  }

  private addMarker(line: string, i: number, marker: number): void {
    const last = this.GetChinese(line).at(-1);
    const wide = last ? line.indexOf(last) + 1 : 0;
    const picture = new Picture(marker === 1 ? 'btn_szjm_01_3' : 'btn_szjm_01_4');
    picture.position.set(
      wide * this._size + ((line.length - wide) * this._size) / 2 + 20,
      i * (this._size + this._lineSpacing) - 7,
    );
    this.imgArr.push(this.addChildAt(picture, 0));
  }

  private addMiddle({ line, character, colour }: SpreadName): void {
    const label = new Label(character);
    this.dress(label);
    label.size = this._size;
    const own = this._color ?? colour;
    if (own) label.textColor = own;
    label.position.set((3 * this._size) / 2 + 1, line * (this._size + this._lineSpacing));
    this.txtArr.push(this.addChild(label));
  }

  /** The Chinese characters of a text. */
  GetChinese(text: string): string {
    return (text.match(/[\u4e00-\u9fa5]/g) ?? []).join('');
  }

  /** The text without them. */
  getNum(text: string): string {
    return text.replace(/[\u4e00-\u9fa5]/g, '').trim();
  }

  checkSpecial(line: string, word: string): boolean {
    return this.GetChinese(line) === word;
  }

  /** The colour that markup gives a word; 0 for none. */
  getColor(line: string, word: string): number {
    const text = this.searched(line);
    const at = text.indexOf(word);
    const [, before] = at > 0 ? text.slice(0, at).split('color') : [];
    return before ? Number.parseInt(before.slice(3, 9), 16) || 0 : 0;
  }

  protected searched(line: string): string {
    return line.replace(/\s/g, '');
  }

  clearTxt(): void {
    for (const view of [...this.txtArr, ...this.imgArr]) view.dispose();
    this.txtArr.length = this.imgArr.length = this.specialArr.length = 0;
  }
}

/** The same without a text style; its options can be given later. */
export class AttrComponent2 extends AttrComponent {
  constructor() {
    super(16, 208);
  }

  set param({ size, lineSpacing, maxWidth, color }: AttrOptions) {
    if (maxWidth) this._maxWidth = maxWidth;
    if (color) this._color = color;
    this.setAttr({ size, lineSpacing });
  }

  protected override dress(): void {}

  protected override searched(line: string): string {
    return line;
  }
}
