import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';

/** What a player has so many times, until the next day or until more comes back. */
export interface Allowance {
  /** "剩余奖励次数" */
  name: string;
  left: number;
  most?: number | undefined;
  /** Stands behind the number: "次". */
  unit?: string | undefined;
  /** Whether the number is a good one: while there is something left, unless told. */
  isFine?: boolean;
  /** The server second at which one more comes back; 0 for none. */
  next?: number | undefined;
  /** What comes then: "后恢复1次" unless told. */
  gain?: string | undefined;
  /** How many more can be bought today. */
  more?: number | undefined;
  /** Words behind the number, in place of those on `more`. */
  note?: string | undefined;
  /** Buys one, or asks about it. */
  buy?(): void;
}

/** Says how often something can still be done today, and sells more of it. */
export class AllowanceBar extends skinned(Component, 'AllowanceBarSkin') {
  private buy: (() => void) | undefined;
  private gain = '';
  private readonly countdown = new Countdown(this, (left) => {
    this.txt_next.text = left > 0 ? `${clockText(left)}${this.gain}` : '';
    this.txt_next.visible = left > 0;
  });

  constructor() {
    super();
    onTap(this.btn_buy, () => this.buy?.());
  }

  /** Without an allowance it hides. */
  show(allowance: Allowance | undefined): void {
    this.visible = !!allowance;
    if (!allowance) return this.countdown.stop();
    const {
      name,
      left,
      most,
      isFine = left > 0,
      next = 0,
      more,
      note,
      unit = '',
      gain = '后恢复1次',
    } = allowance;
    this.gain = gain;
    this.buy = allowance.buy && (() => allowance.buy?.());
    this.txt_name.text = `${name}：`;
    this.txt_left.text = (most === undefined ? left : `${left}/${most}`) + unit;
    this.txt_left.textStyle = isFine ? 'good' : 'bad';
    this.txt_more.text = note ?? (more === undefined ? '' : `（可购买${more}次）`);
    this.txt_more.visible = this.txt_more.text !== '';
    this.txt_more.textStyle = more === 0 ? 'hint' : 'small';
    this.btn_buy.visible = !!this.buy;
    this.countdown.start(next);
  }
}
