import type { DataObjects } from '#data/dataTable';
import { backlog, withAll } from '#net/backlog';
import type { ModelClass, PayloadOf } from '#net/defineModel';
import type { ModelBase } from '#net/ModelBase';
import type { IObserver, Subject } from '#platform/Subject';
import { gd } from '#registry';

export type AnyModel = { group: number; replies: object; ins(): ModelBase };
export type Handlers<M> =
  M extends ModelClass<infer _Q, infer P> ? { [N in keyof P]?: (payload: PayloadOf<P[N]>) => void } : never;

type HandlersOfAll<M> =
  M extends ModelClass<infer _Q, infer P>
    ? { [N in keyof P]?: (payload: PayloadOf<P[N]>, all: DataObjects) => void }
    : never;

/** The operations of a data object that can take a message. */
type Taking<T, Payload> = {
  [K in keyof T]: T[K] extends (payload: Payload) => unknown ? K : never;
}[keyof T];
type Operations<M, D extends keyof DataObjects> =
  M extends ModelClass<infer _Q, infer P>
    ? { [N in keyof P]?: Taking<DataObjects[D], PayloadOf<P[N]>> }
    : never;

/** Does it now, or when the data object that it is for has come. */
function when(data: keyof DataObjects, act: () => void): void {
  if (gd[data]) act();
  else backlog.add(act);
}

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

  /** The same for handlers that need data which comes later, and are given it: until then their messages wait. */
  protected onceAll<M extends AnyModel>(model: M, handlers: HandlersOfAll<M>): void {
    const waiting = Object.entries(handlers).map(([n, handler]) => {
      const handle = handler as (payload: unknown, all: DataObjects) => void;
      return [n, (payload: unknown) => withAll((all) => handle(payload, all))];
    });
    this.on(model, Object.fromEntries(waiting) as Handlers<M>);
  }

  /** Hands messages as they are to operations of one data object, which is looked up at each message. */
  protected pass<M extends AnyModel, D extends keyof DataObjects>(
    model: M,
    data: D,
    operations: Operations<M, D>,
  ): void {
    const handlers = Object.entries(operations).map(([n, operation]) => {
      const hand = (payload: unknown) =>
        when(data, () => {
          const target = gd[data] as unknown as Record<string, (payload: unknown) => void>;
          target[operation as string]!(payload);
        });
      return [n, hand];
    });
    this.on(model, Object.fromEntries(handlers) as Handlers<M>);
  }

  /** Tells the observers of a data object what messages carry, each as the notification given. */
  protected tell<M extends AnyModel>(
    model: M,
    data: keyof DataObjects,
    notifications: { [N in keyof M['replies']]?: number },
  ): void {
    const handlers = Object.entries(notifications).map(([n, id]) => {
      const tell = (payload: unknown) =>
        when(data, () => (gd[data] as unknown as Subject).sendNotif(id as number, payload));
      return [n, tell];
    });
    this.on(model, Object.fromEntries(handlers) as Handlers<M>);
  }

  /** Does the same after each of some messages, once what was declared for them before has run and all data is there. */
  protected after<M extends AnyModel>(
    model: M,
    numbers: readonly (keyof M['replies'])[],
    run: (all: DataObjects) => void,
  ): void {
    const handle = (_: unknown, all: DataObjects) => run(all);
    this.onceAll(model, Object.fromEntries(numbers.map((n) => [n, handle])) as HandlersOfAll<M>);
  }

  update(id: number, payload?: unknown): void {
    for (const handler of this.handlers.get(id) ?? []) handler(payload as never);
  }
}
