interface Request {
  readonly id: number;
  readonly body: Uint8Array;
}

/** Using an item counts as often as it is tapped, and so do steps and blows. */
const isQuick = (id: number): boolean => id === 10_004 || [68, 69].includes(Math.floor(id / 1000));

/** What takes the hero to another map, and out of where he is. */
export const journeys = new Set<number>();
const EXITS = [71_003, 73_024];

const isSame = (one: Request | undefined, { id, body }: Request): boolean =>
  one?.id === id && one.body.length === body.length && one.body.every((byte, i) => byte === body[i]);

/**
 * A press costs once, however slow the line. What it asks for is left out as long as it is, one for one, what an earlier press
 * has asked for last and the server has not taken yet. The first thing that differs goes out, and so does all after it.
 */
export class Presses {
  /** What each press has asked for that the server has not answered. */
  private waiting: Request[][] = [];
  private running: Request[] | undefined;
  private isNew = false;

  /** `whenTaken` tells when the server has taken all that has gone out so far. */
  constructor(private readonly whenTaken: (done: () => void) => void) {}

  /** Says whether a request is on its way already. */
  repeats(id: number, body: Uint8Array): boolean {
    if (isQuick(id)) return false;
    // Who has set out arrives first: he may have paid for it.
    const leads = journeys.has(id) || EXITS.includes(id);
    if (leads && this.waiting.some((press) => press.some((one) => journeys.has(one.id)))) return true;
    const request = { id, body };
    const press = (this.running ??= this.begin());
    const ofIts = (one: Request): boolean => one.id === id;
    const place = press.filter(ofIts).length;
    press.push(request);
    // Who switches something on, off and on again means each of it.
    const last = this.waiting.findLast((other) => other.some(ofIts));
    this.isNew ||= !isSame(last?.filter(ofIts)[place], request);
    return !this.isNew;
  }

  private begin(): Request[] {
    const press: Request[] = [];
    this.isNew = false;
    // It ends with the event that the browser has handed on.
    queueMicrotask(() => {
      this.running = undefined;
      if (!this.isNew) return;
      this.waiting.push(press);
      this.whenTaken(() => void (this.waiting = this.waiting.filter((other) => other !== press)));
    });
    return press;
  }
}
