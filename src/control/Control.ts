import type { dataTable } from '#data/dataTable';
import type { ModelClass, PayloadOf } from '#net/defineModel';
import type { ModelBase } from '#net/ModelBase';
import type { IObserver, Subject } from '#platform/Subject';
import { gd } from '#registry';

export type AnyModel = { group: number; replies: object; ins(): ModelBase };
export type Handlers<M> =
  M extends ModelClass<infer _Q, infer P> ? { [N in keyof P]?: (payload: PayloadOf<P[N]>) => void } : never;

type Table = typeof dataTable;
/** The operations of a data object that can take a message. */
type Taking<T, Payload> = {
  [K in keyof T]: T[K] extends (payload: Payload) => unknown ? K : never;
}[keyof T];
type Operations<M, D extends keyof Table> =
  M extends ModelClass<infer _Q, infer P>
    ? { [N in keyof P]?: Taking<InstanceType<Table[D]>, PayloadOf<P[N]>> }
    : never;

/** Turns the decoded messages of one or more groups into changes of the game data. */
export abstract class Control implements IObserver {
  private readonly handlers = new Map<number, ((payload: never) => void)[]>();

  /** Takes messages of a group, named by their numbers within it; all others are ignored. */
  protected on<M extends AnyModel>(model: M, handlers: Handlers<M>): void {
    for (const [n, handler] of Object.entries(handlers)) {
      const id = model.group * 1000 + Number(n);
      this.handlers.set(id, [...(this.handlers.get(id) ?? []), handler as (payload: never) => void]);
    }
    model.ins().addObserver(this);
  }

  /** Hands messages as they are to operations of one data object, which is looked up at each message. */
  protected pass<M extends AnyModel, D extends keyof Table>(
    model: M,
    data: D,
    operations: Operations<M, D>,
  ): void {
    const handlers = Object.entries(operations).map(([n, operation]) => {
      const hand = (payload: unknown) => {
        const target = gd[data] as unknown as Record<string, (payload: unknown) => void>;
        target[operation as string]!(payload);
      };
      return [n, hand];
    });
    this.on(model, Object.fromEntries(handlers) as Handlers<M>);
  }

  /** Tells the observers of a data object what messages carry, each as the notification given. */
  protected tell<M extends AnyModel>(
    model: M,
    data: keyof typeof gd,
    notifications: { [N in keyof M['replies']]?: number },
  ): void {
    const handlers = Object.entries(notifications).map(([n, id]) => {
      return [n, (payload: unknown) => (gd[data] as unknown as Subject).sendNotif(id as number, payload)];
    });
    this.on(model, Object.fromEntries(handlers) as Handlers<M>);
  }

  /** Does the same after each of some messages, once what was declared for them before has run. */
  protected after<M extends AnyModel>(
    model: M,
    numbers: readonly (keyof M['replies'])[],
    run: () => void,
  ): void {
    this.on(model, Object.fromEntries(numbers.map((n) => [n, run])) as Handlers<M>);
  }

  update(id: number, payload?: unknown): void {
    for (const handler of this.handlers.get(id) ?? []) handler(payload as never);
  }
}
