import { clock } from './Clock';
import { Ease, type Easing } from './ease';
import { own } from './owned';

/** The properties of `T` that hold a number, or may hold one. */
export type NumbersOf<T> = { [K in keyof T as number extends T[K] ? K : never]?: number };

type Values = Record<string, number>;

interface Step {
  time: number;
  /** Where the properties go; their start is read when the step first begins. */
  to?: Values;
  from?: Values;
  ease: Easing;
  call?: () => void;
}

export interface TweenOptions {
  /** Passes: a number, or true for ever. 1 by default. */
  loop?: boolean | number;
  /** Every second pass runs backwards; it makes no calls. */
  yoyo?: boolean;
  /** Ends the movement with it, besides the target itself. */
  owner?: object;
  /** Ends the target's other movements first. */
  replace?: boolean;
}

const running = new WeakMap<object, Set<Tween<object>>>();

/**
 * Moves an object's numbers through a chain of steps:
 * `Tween.get(view).wait(500).to({ x: 100 }, 300, Ease.cubicOut).call(done)`; in a class `Tween.get<Bar>(this)`.
 * Every pass of a loop starts from the values of the first one.
 */
export class Tween<T extends object> {
  paused = false;
  private readonly steps: Step[] = [];
  private readonly ends: (() => void)[];
  private index = 0;
  private spent = 0;
  private last = clock.now;
  private backwards = false;
  private passesLeft: number;

  private constructor(
    private readonly target: T,
    private readonly options: TweenOptions,
  ) {
    const { loop = 1, owner } = options;
    this.passesLeft = loop === true ? Infinity : Number(loop) || 1;
    const stop = (): void => this.stop();
    this.ends = [clock.onFrame((_, now) => this.frame(now)), own(target, stop)];
    if (owner) this.ends.push(own(owner, stop));
  }

  static get<T extends object>(target: T, options: TweenOptions = {}): Tween<T> {
    if (options.replace) Tween.removeTweens(target);
    const tween = new Tween(target, options);
    let all = running.get(target);
    if (!all) {
      all = new Set();
      running.set(target, all);
    }
    all.add(tween as unknown as Tween<object>);
    return tween;
  }

  static removeTweens(...targets: (object | null | undefined)[]): void {
    for (const target of targets) {
      if (target) for (const tween of running.get(target) ?? []) tween.stop();
    }
  }

  static pauseTweens(target: object, paused = true): void {
    for (const tween of running.get(target) ?? []) tween.paused = paused;
  }

  static isMoving(target: object): boolean {
    return (running.get(target)?.size ?? 0) > 0;
  }

  to(values: NumbersOf<T>, time = 0, ease: Easing = Ease.linear): this {
    return this.add({ time, to: values as Values, ease });
  }

  wait(time: number): this {
    return this.add({ time, ease: Ease.linear });
  }

  /** Takes the values at once when the chain gets here. */
  set(values: Partial<T>): this {
    return this.call(() => void Object.assign(this.target, values));
  }

  call(run: () => void): this {
    return this.add({ time: 0, ease: Ease.linear, call: run });
  }

  stop(): void {
    for (const end of this.ends.splice(0)) end();
    running.get(this.target)?.delete(this as unknown as Tween<object>);
  }

  private add(step: Step): this {
    this.steps.push(step);
    return this;
  }

  private get stopped(): boolean {
    return this.ends.length === 0;
  }

  private frame(now: number): void {
    let rest = now - this.last;
    this.last = now;
    if (this.paused) return;
    if ('destroyed' in this.target && this.target.destroyed) return this.stop();
    // A pass that takes no time may loop for ever: one a frame.
    for (let passes = 0; !this.stopped; passes++) {
      const before = rest;
      rest = this.pass(rest);
      if (rest < 0 || this.stopped) return;
      if (--this.passesLeft < 1) return this.stop();
      this.index = 0;
      this.backwards = !!this.options.yoyo && !this.backwards;
      if (rest === before && passes > 0) return;
    }
  }

  /** Spends time on the steps; returns what is left at the end of the pass, or -1 when it isn't reached. */
  private pass(rest: number): number {
    while (this.index < this.steps.length) {
      const { steps, backwards } = this;
      const step = steps[backwards ? steps.length - 1 - this.index : this.index];
      if (!step || this.stopped) return -1;
      this.spent += rest;
      const part = step.time > 0 ? Math.min(this.spent / step.time, 1) : 1;
      if (step.to) this.apply(step, step.to, backwards ? 1 - part : part);
      if (this.spent < step.time) return -1;
      rest = this.spent - step.time;
      this.spent = 0;
      this.index++;
      if (!backwards) step.call?.();
    }
    return rest;
  }

  private apply(step: Step, to: Values, part: number): void {
    const target = this.target as Values;
    step.from ??= Object.fromEntries(Object.keys(to).map((key) => [key, target[key] ?? NaN]));
    const eased = step.ease(part);
    for (const [key, end] of Object.entries(to)) {
      const start = step.from[key] ?? NaN;
      // A value that isn't set yet has no way to go.
      target[key] = part === 1 || Number.isNaN(start) ? end : start + (end - start) * eased;
    }
  }
}
