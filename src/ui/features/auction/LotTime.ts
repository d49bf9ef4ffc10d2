import { countdownText } from '#logic/time/countdownText';
import { DAY_SECONDS, secondsLeft } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { Label } from '#platform/ui/Label';
import { type Product, rulesOf } from './product';

/** How long a product can still be had: first it is only shown, then it takes bids, the last of them in a hurry. */
export class LotTime extends Label {
  /** Runs when the time is over, at every look at it. */
  ended: (product: Product) => void = () => {};
  private product: Product | undefined;

  constructor() {
    super();
    clock.every(1000, () => this.write(), this);
  }

  show(product: Product): void {
    this.product = product;
    this.write();
  }

  private write(): void {
    if (!this.product) return;
    const { opens, ends, protection } = rulesOf(this.product);
    const preview = secondsLeft(opens);
    const left = preview > 0 ? preview : secondsLeft(ends);
    const units = left > DAY_SECONDS ? 3 : 4;
    const isOver = left < 0;
    this.textStyle = isOver ? 'hint' : preview <= 0 && left <= protection ? 'bad' : 'good';
    this.text = isOver ? '已过期' : (preview > 0 ? '预展中: ' : '竞拍中: ') + countdownText(left, { units });
    if (!isOver) return;
    const { product } = this;
    this.product = undefined;
    this.ended(product);
  }
}
