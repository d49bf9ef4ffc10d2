import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Label } from '#platform/ui/Label';

const NUMBER = /\d+(?:\.\d+)?/g;
const TIME = 450;

/** A text whose numbers run up to their new values while it tells of the same thing. */
export class GrowingLabel extends Label {
  private about: string | number | undefined;
  private from = '';
  private to = '';
  private way = 1;

  /** `about` names the thing: of another one the numbers stand at once. Says whether something grew. */
  tell(text: string, about: string | number = 0): boolean {
    const grew = about === this.about && hasGrown(this.to, text);
    const isSame = about === this.about && text === this.to;
    this.about = about;
    if (isSame) return false;
    this.from = grew ? this.to : text;
    this.to = text;
    this.part = 0;
    if (grew) Tween.get<GrowingLabel>(this, { replace: true }).to({ part: 1 }, TIME, Ease.cubicOut);
    return grew;
  }

  /** How far the numbers have come, from 0 to 1. */
  get part(): number {
    return this.way;
  }

  set part(part: number) {
    this.way = part;
    const starts = numbersIn(this.from);
    let place = 0;
    this.text = this.to.replace(NUMBER, (end) => {
      const start = starts[place++] ?? Number(end);
      const decimals = end.split('.')[1]?.length ?? 0;
      return (start + (Number(end) - start) * part).toFixed(decimals);
    });
  }
}

const numbersIn = (text: string): number[] => (text.match(NUMBER) ?? []).map(Number);

/** The words are the same, and no number is smaller. */
function hasGrown(before: string, after: string): boolean {
  if (before === after || before.replace(NUMBER, '') !== after.replace(NUMBER, '')) return false;
  const starts = numbersIn(before);
  return numbersIn(after).every((end, i) => end >= (starts[i] ?? 0));
}
