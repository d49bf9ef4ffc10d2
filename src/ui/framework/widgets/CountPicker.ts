import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onStep, onTap } from '#platform/ui/touch';

/** What the slider reaches at most; larger numbers are stepped or typed. */
const SLIDER_END = 100;

/** Chooses a number: by slider, steps, the most there is, or typing. */
export class CountPicker extends skinned(Component, 'CountPickerSkin') {
  private count = 0;
  private least = 0;
  private most = 0;
  /** As many as the money suffices for: `btn_max` picks no more. */
  enough = Infinity;
  /** Digits that were typed in a row. */
  private typed = '';
  /** Runs when the number has changed. */
  onPick: (count: number) => void = () => {};

  constructor() {
    super();
    onStep(this.btn_reduce, (size) => this.pick(this.count - size));
    onStep(this.btn_add, (size) => this.pick(this.count + size));
    onTap(this.btn_max, () => this.pick(this.enough));
    this.slider.onChange((value) => this.pick(value));
    this.input.restrict = '0-9';
    this.input.onChange(() => this.onPick(this.value));
    this.input.onBlur(() => this.pick(Number(this.input.text)));
    this.input.onEnter(() => this.input.blur());
  }

  /** Also while the player is still typing. */
  get value(): number {
    return this.within(Number(this.input.text));
  }

  /** With one number or none there is nothing to choose. */
  setRange(least: number, most: number, start = least): void {
    this.least = least;
    this.most = Math.max(least, most);
    const free = this.most > this.least;
    Object.assign(this.slider, { minimum: least, maximum: Math.min(this.most, SLIDER_END), snapInterval: 1 });
    this.slider.enabled = this.input.enabled = free;
    this.slider.alpha = free ? 1 : 0.5;
    this.pick(start);
  }

  typeDigit(digit: string): void {
    if (!this.input.enabled) return;
    const typed = this.typed + digit;
    this.pick(Number(typed));
    this.typed = typed;
  }

  private within(count: number): number {
    return Math.max(this.least, Math.min(Math.floor(count) || 0, this.most));
  }

  private pick(count: number): void {
    this.typed = '';
    this.count = this.within(count);
    this.slider.value = this.count;
    this.input.text = this.count;
    this.btn_reduce.enabled = this.count > this.least;
    this.btn_add.enabled = this.count < this.most;
    this.btn_max.enabled = this.count !== this.within(this.enough);
    this.onPick(this.count);
  }
}
