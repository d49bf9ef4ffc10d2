import { TimeLeft } from '../common/TimeLeft';

/** When a boss returns, in red, or that it lives, in green: `<ReturnTime name="txt_return"/>`. */
export class ReturnTime extends TimeLeft {
  override before = '复活：';
  override ended = '已刷新';
  override over = (): void => void (this.textStyle = 'good');

  /** A server second; 0 for a boss that lives, none where nobody tells. */
  show(returns: number | undefined): void {
    this.visible = returns !== undefined;
    this.textStyle = 'bad';
    this.until(returns ?? 0);
    if (this.text === this.ended) this.textStyle = 'good';
  }
}
