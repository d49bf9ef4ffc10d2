import { Capability } from '#logic/Capability';
import { attributeLines } from '#logic/text/attributeText';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { gd, ncm, uim } from '#registry';
import { newsLayer } from '#ui/framework/notices/newsLayer';
import { AttributeCell, type AttributeGain } from './AttributeCell';

const NOTICES = 995;
/** A new piece brings many changes at once. */
const GATHER = 100;
const NEXT = 160;
const MOST = 8;
/** Pixels a millisecond: a line has left its place when the next one comes. */
const SPEED = 0.15;
const SEEN = 900;
const FADES = 400;
/** Phones offer new gear right below. */
const BELOW_MIDDLE = 8;
/** How far from the middle of the screen: phones have buttons there. */
const ASIDE = { desktop: 110, phone: 60 };

/** Lines that rise beside the hero when he has grown stronger. */
export class AttributeRune {
  private static only: AttributeRune | undefined;
  private readonly waiting: AttributeGain[] = [];
  private known: Record<number, number> | undefined;
  private gathering = false;
  private showing = false;

  static ins(): AttributeRune {
    return (AttributeRune.only ??= new AttributeRune());
  }

  /** From here on it tells of gains. */
  start(): void {
    const { attribute } = gd.player;
    this.known = Object.keys(attribute).length ? { ...attribute } : undefined;
  }

  /** The attributes have changed: tells what has grown since the last time. */
  attributesChanged(): void {
    if (this.gathering) return;
    this.gathering = true;
    clock.after(GATHER, () => this.tell());
  }

  /** What grows while lines still wait adds up: whoever raises something many times sees one sum, not a long queue. */
  private tell(): void {
    if (this.waiting.length > 0) return void clock.after(GATHER, () => this.tell());
    this.gathering = false;
    const { known } = this;
    this.known = { ...gd.player.attribute };
    if (known) this.checkShowAttribute(gains(known, this.known));
  }

  checkShowAttribute(lines: readonly AttributeGain[]): void {
    this.waiting.push(...lines.slice(0, MOST));
    if (!this.showing) this.showNext();
  }

  private showNext(): void {
    const gain = this.waiting.shift();
    this.showing = !!gain;
    if (!gain) return;
    const { rising } = ncm;
    if (rising.children.length === 0) newsLayer(NOTICES).addChild(rising);
    const cell = rising.addChild(new AttributeCell(gain));
    const start = uim.stageHeight / 2 + BELOW_MIDDLE;
    const aside = Capability.mobileUI ? ASIDE.phone : ASIDE.desktop;
    cell.position.set(uim.stageWidth / 2 + aside, start);
    Tween.get<AttributeCell>(cell)
      .to({ y: start - SPEED * SEEN }, SEEN)
      .to({ alpha: 0, y: start - SPEED * (SEEN + FADES) }, FADES)
      .call(() => cell.dispose());
    clock.after(NEXT, () => this.showNext());
  }
}

function gains(before: Record<number, number>, now: Record<number, number>): AttributeGain[] {
  const grown = new Map<number, number>();
  for (const [id, value] of Object.entries(now)) {
    const gain = value - (before[Number(id)] ?? 0);
    if (gain > 0) grown.set(Number(id), gain);
  }
  const lines = attributeLines(grown, (row) => row.display2);
  // A range that has grown by the same at both ends reads as one number.
  return lines.map(({ name, value }) => ({ type: name, value: `：+ ${value.replace(/^(\d+)-\1$/, '$1')}` }));
}
