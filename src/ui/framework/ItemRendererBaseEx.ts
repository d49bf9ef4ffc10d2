import type { Container } from 'pixi.js';
import { Bindings, type Observable } from './Bindings';
import { ItemRendererBase } from './ItemRendererBase';
import { ViewHint } from './ViewHint';

/** A list row that observes data objects and shows red dots. */
export class ItemRendererBaseEx<T = unknown> extends ItemRendererBase<T> {
  readonly #bindings = new Bindings(this);
  readonly #hints = new ViewHint();

  /** Observes data objects until the row ends. */
  bindSubject(...subjects: Observable[]): void {
    this.#bindings.add(...subjects);
  }

  /** A notification of a bound data object. */
  update(_id: number, _data?: unknown): void {}

  updateHint(
    control: Container | null | undefined,
    on: boolean,
    dx?: number,
    dy?: number,
    image?: string,
  ): void {
    this.#hints.updateHint(control, on, dx, dy, image);
  }

  override dispose(): void {
    this.#bindings.clear();
    this.#hints.dispose();
    super.dispose();
  }
}
