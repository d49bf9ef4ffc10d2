/** An alert that is open. */
export interface OpenAlert {
  dispose(): void;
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

  /** Closes them all, without answers. */
  destroy(): void {
    for (const alert of this.alerts) alert.dispose();
  }
}
