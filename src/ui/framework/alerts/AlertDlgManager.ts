/** An alert that is open. */
export interface OpenAlert {
  dispose(): void;
  /** Closes it like a tap beside it, where that is allowed. */
  leave(): void;
}

/** The alerts that are open. */
export class AlertDlgManager {
  static readonly Instance = new AlertDlgManager();
  private readonly alerts = new Set<OpenAlert>();

  get open(): boolean {
    return this.alerts.size > 0;
  }

  add(alert: OpenAlert): void {
    this.alerts.add(alert);
  }

  remove(alert: OpenAlert): void {
    this.alerts.delete(alert);
  }

  /** Leaves the one in front. Says whether there was one. */
  leaveTop(): boolean {
    const top = Array.from(this.alerts).pop();
    top?.leave();
    return !!top;
  }

  /** Closes them all, without answers. */
  destroy(): void {
    for (const alert of this.alerts) alert.dispose();
  }
}
