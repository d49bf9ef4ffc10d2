import { Html } from '#logic/Html';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

/** Attribute names of three characters, which are spread to the width of four. */
const SPREAD = ['攻魔道', '生命值', '魔法值', '资质值'];
const GAP = '\u3000\u3000';
const LOOK = { textStyle: '4013', stroke: 1, strokeColor: 0x111111 };

interface AttrOptions {
  size?: number;
  maxWidth?: number;
  lineSpacing?: number;
  /** Overrides all colours of the block. */
  colour?: number;
}

/** A block of attributes, one a line, in which names of three and four characters line up. */
export class AttrComponent extends Group {
  /** The label with all lines. */
  readonly nameTxt = this.addChild(new Label());
  /** The middle characters of the spread names, which stand in the gaps. */
  readonly middles: Label[] = [];
  private readonly size: number;
  private readonly lineSpacing: number;
  private readonly colour: number | undefined;

  constructor({ size = 16, maxWidth = 220, lineSpacing = 8, colour }: AttrOptions = {}) {
    super();
    this.size = size;
    this.lineSpacing = lineSpacing;
    this.colour = colour;
    Object.assign(this.nameTxt, LOOK, { size, lineSpacing, maxWidth });
  }

  /** Shows attributes, split at "<br>" or line breaks. */
  setInfo(text: string): void {
    for (const middle of this.middles.splice(0)) middle.dispose();
    const separator = text.includes('<br>') ? '<br>' : '\n';
    const lines = text.split(separator).map((line, i) => this.spread(line, i));
    this.nameTxt.textFlow = Html.toEle(lines.join(separator)).map((run) =>
      this.colour === undefined ? run : { ...run, style: { ...run.style, textColor: this.colour } },
    );
  }

  private spread(line: string, i: number): string {
    const characters = (line.match(/[\u4e00-\u9fa5]/g) ?? []).join('');
    const name = SPREAD.find((word) => word === characters);
    if (!name) return line;
    const [first = '', character = '', last = ''] = name;
    const middle = this.addChild(new Label(character));
    Object.assign(middle, LOOK, { size: this.size });
    const colour = this.colour ?? colourOf(line, name);
    if (colour) middle.textColor = colour;
    middle.position.set((3 * this.size) / 2 + 1, i * (this.size + this.lineSpacing));
    this.middles.push(middle);
    return line.replace(name, first + GAP + last);
  }
}

/** The colour that markup gives a word; 0 for none. */
function colourOf(line: string, word: string): number {
  const text = line.replace(/\s/g, '');
  const [, before] = text.slice(0, text.indexOf(word)).split('color');
  return before ? Number.parseInt(before.slice(3, 9), 16) || 0 : 0;
}
