import type { Control } from './Control';
import { controlTable } from './controlTable';

/** Makes the message controls, once: each subscribes to its message groups by itself. */
export class GameObserverManager {
  static readonly Instance = new GameObserverManager();
  private controls: readonly Control[] = [];

  init(): void {
    if (this.controls.length === 0) this.add(controlTable);
  }

  /** Takes controls that come later, too. */
  add(types: readonly (new () => Control)[]): void {
    this.controls = [...this.controls, ...types.map((Type) => new Type())];
  }
}
