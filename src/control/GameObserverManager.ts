import type { Control } from './Control';
import { controlTable } from './controlTable';

/** Makes the message controls, once: each subscribes to its message groups by itself. */
export class GameObserverManager {
  static readonly Instance = new GameObserverManager();
  private controls: readonly Control[] = [];

  init(): void {
    if (this.controls.length === 0) this.controls = controlTable.map((Type) => new Type());
  }
}
