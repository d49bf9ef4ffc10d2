import { clock } from '#platform/services/Clock';

/** So soon after a tap another one is its second half. */
const SPAN = 350;

/** For buttons that mean something else once they have worked: what was put in by a double tap isn't taken out again. */
export class DoubleTap {
  private at = -SPAN;
  private meant = '';

  /** Notes a tap on what the button reads now. False: it was meant for what the button read before. */
  counts(caption: string): boolean {
    if (clock.now < this.at + SPAN && caption !== this.meant) return false;
    this.at = clock.now;
    this.meant = caption;
    return true;
  }
}
