import { callsForPay } from '#logic/items/costs';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import type { CostButton } from '../common/CostButton';
import type { Deal } from '../common/Act';

/** The second tap of a double one is none for another draw, however quick the first was. */
const DOUBLE_TAP = 350;

export interface DrawRules<R> {
  /** Whether so many draws can be made now; tells what is missing. */
  ready?(times: number): boolean;
  send(times: number): void;
  /** Shows what is won, and calls `done` once at the end; without it nothing is played. */
  play?(won: R, done: () => void): void;
  /** The player has seen it, or has left: goes out once for each answer. Who left before it came never sees what he `won`. */
  told?(won: R | undefined): void;
  /** After the show, on a page that is still open. */
  over?(won: R): void;
  /** The buttons stand otherwise. */
  changed(): void;
}

/**
 * One draw at a time: nothing is asked for until the answer has come and was shown. While it is `busy` a page leaves its
 * prizes as they are, or the new state gives the result away.
 */
export class Draw<R> {
  /** How many were asked for last. */
  times = 1;
  /** Since the request; late answers count, too. */
  private asked = false;
  /** Until the server has taken the request: without an answer by then it has refused. */
  private waits = false;
  private won: { value: R } | undefined;
  private ended = -DOUBLE_TAP;

  /** It ends with its page. */
  constructor(
    private readonly page: UIBase,
    private readonly rules: DrawRules<R>,
  ) {
    page.onClosed(() => this.leave());
  }

  /** The answer is waited for or being shown. */
  get busy(): boolean {
    return this.won !== undefined || this.waits;
  }

  ask(times = 1): void {
    const { rules } = this;
    if (this.busy || clock.now < this.ended + DOUBLE_TAP) return;
    if (rules.ready?.(times) === false) return;
    this.times = times;
    this.asked = true;
    this.waits = true;
    rules.send(times);
    gd.serv.beat(() => this.heard());
    rules.changed();
  }

  /** An answer: it counts only on the page that has asked. */
  take(won: R): void {
    if (this.asked && !this.won) this.show(won);
  }

  /** Something was won without a request of this page. */
  show(won: R): void {
    this.asked = false;
    this.waits = false;
    this.won = { value: won };
    this.rules.changed();
    if (this.rules.play) this.rules.play(won, () => this.end());
    else this.end();
  }

  /** Puts a deal on the button that makes so many draws as its `times` say. */
  offer(button: CostButton, deal: Deal | undefined): void {
    const run = (): void => this.ask(button.times);
    button.show(deal && { dot: callsForPay(deal.price), ...deal, run: this.busy ? undefined : run });
  }

  private heard(): void {
    this.waits = false;
    if (this.page.inView) return this.rules.changed();
    if (this.asked) this.rules.told?.(undefined);
    this.asked = false;
  }

  private end(): void {
    const { won, rules } = this;
    if (!won) return;
    this.won = undefined;
    this.ended = clock.now;
    rules.told?.(won.value);
    rules.over?.(won.value);
    rules.changed();
  }

  private leave(): void {
    const { won } = this;
    this.won = undefined;
    if (won) this.rules.told?.(won.value);
  }
}
