import { clock } from '#platform/services/Clock';
import { ncm } from '#registry';

/** So long an order may stay without an answer, and money may take after the player has left the host's page. */
const [ORDER, MONEY] = [15_000, 3000];

/** The payment that the player has begun. When neither money nor a refusal comes, he is told. */
export class PendingPayment {
  private isOpen = false;
  private stop?: () => void;

  begin(): void {
    this.isOpen = true;
    this.wait(ORDER);
  }

  /** The player pays on a page now, and takes his time. */
  showPage(): void {
    this.isOpen = true;
    this.stop?.();
  }

  leavePage(): void {
    if (this.isOpen) this.wait(MONEY);
  }

  /** The money has come, or the player has read why it can't. */
  end(): void {
    this.isOpen = false;
    this.stop?.();
  }

  private wait(ms: number): void {
    this.stop?.();
    this.stop = clock.after(ms, () => this.tell(), this);
  }

  private tell(): void {
    this.end();
    ncm.err('还没有收到付款。付过款的话，稍后会自动到账');
  }
}
