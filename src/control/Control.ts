import type { ModelClass, PayloadOf } from '#net/defineModel';
import type { ModelBase } from '#net/ModelBase';
import type { IObserver } from '#platform/Subject';

export type AnyModel = { group: number; replies: object; ins(): ModelBase };
export type Handlers<M> =
  M extends ModelClass<infer _Q, infer P> ? { [N in keyof P]?: (payload: PayloadOf<P[N]>) => void } : never;

/** Turns the decoded messages of one or more groups into changes of the game data. */
export abstract class Control implements IObserver {
  private readonly handlers = new Map<number, (payload: never) => void>();

  /** Takes messages of a group, named by their numbers within it; all others are ignored. */
  protected on<M extends AnyModel>(model: M, handlers: Handlers<M>): void {
    for (const [n, handler] of Object.entries(handlers)) {
      this.handlers.set(model.group * 1000 + Number(n), handler as (payload: never) => void);
    }
    model.ins().addObserver(this);
  }

  update(id: number, payload?: unknown): void {
    this.handlers.get(id)?.(payload as never);
  }
}
