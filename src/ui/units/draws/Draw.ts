import { callsForPay } from '#logic/items/costs';
import { clock } from '#platform/services/Clock';
import type { UIBase } from '#ui/framework/UIBase';
import type { CostButton } from '../common/CostButton';
import type { Deal } from '../common/Act';

/** An answer that has not come by then was a refusal. */
const PATIENCE = 3000;
/** The second tap of a double one is none for another draw, however quick the first was. */
const DOUBLE_TAP = 350;

export interface DrawRules<R> {
  /** Whether so many draws can be made now; tells what is missing. */
  ready?(times: number): boolean;
  send(times: number): void;
  /** Shows what is won, and calls `done` once at the end; without it nothing is played. */
  play?(won: R, done: () => void): void;
  /** The player has seen it, or has left: goes out once for each answer. */
  told?(won: R): void;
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
  private stopWaiting: (() => void) | undefined;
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
    return this.won !== undefined || this.stopWaiting !== undefined;
  }

  ask(times = 1): void {
    const { rules } = this;
    if (this.busy || clock.now < this.ended + DOUBLE_TAP) return;
    if (rules.ready?.(times) === false) return;
    this.times = times;
    this.asked = true;
    this.stopWaiting = clock.after(PATIENCE, () => this.answered(), this.page);
    rules.send(times);
    rules.changed();
  }

  /** An answer: it counts only on the page that has asked. */
  take(won: R): void {
    if (this.asked && !this.won) this.show(won);
  }

  /** Something was won without a request of this page. */
  show(won: R): void {
    this.asked = false;
    this.stopWaiting?.();
    this.stopWaiting = undefined;
    this.won = { value: won };
    this.rules.changed();
    if (this.rules.play) this.rules.play(won, () => this.end());
    else this.end();
  }

  /** Puts a deal on the button that makes so many draws as its `times` say. */
  offer(button: CostButton, deal: Deal | undefined): void {
    if (!this.busy) button.answered();
    const run = (): void => {
      this.ask(button.times);
      // Nothing was asked for: the next tap counts.
      if (!this.busy) button.answered();
    };
    button.show(deal && { dot: callsForPay(deal.price), ...deal, run: this.busy ? undefined : run });
  }

  private answered(): void {
    this.stopWaiting = undefined;
    this.rules.changed();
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
