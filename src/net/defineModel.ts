import { gd } from '#registry';
import { type Codec, type RecordOf, record } from './fields';
import { ModelBase } from './ModelBase';
import { journeys } from './Presses';

/** A request's field: its name serves the reader of the declaration and the receiving side. */
export interface Field<N extends string, T> {
  readonly name: N;
  readonly codec: Codec<T>;
}

export const f = <const N extends string, T>(name: N, codec: Codec<T>): Field<N, T> => ({ name, codec });

type AnyField = Field<string, never> | Field<string, unknown>;
type ValuesOf<R> = { -readonly [K in keyof R]: R[K] extends Field<string, infer T> ? T : never };
/** A request's fields as arguments; those at the end that may be undefined may be left out. */
type ArgsOf<R extends readonly unknown[]> = R extends readonly [...infer Rest, Field<string, infer T>]
  ? undefined extends T
    ? [...ArgsOf<Rest>, T?]
    : ValuesOf<R>
  : [];
/** What a request carries, by name: the form in which the receiving side sees it. */
export type RequestOf<R extends readonly unknown[]> = {
  [E in R[number] as E extends Field<infer N, unknown> ? N : never]: E extends Field<string, infer T>
    ? T
    : never;
};
/** A reply is a record (its fields) or any other codec: a list, a value, `nothing`, an optional record. */
export type PayloadOf<D> = D extends Codec<infer T> ? T : RecordOf<D>;
/** What one reply of a group carries: `Reply<typeof BagModel, 3>`. */
export type Reply<M extends { readonly replies: object }, N extends keyof M['replies']> = PayloadOf<
  M['replies'][N]
>;

type Sends<Q> = {
  [N in keyof Q & number as `send${N}`]: Q[N] extends readonly unknown[]
    ? (...args: [...ArgsOf<Q[N]>, extra?: unknown]) => void
    : never;
};

export interface ModelClass<Q, P> {
  readonly group: number;
  readonly requests: Q;
  readonly replies: P;
  ins(): ModelBase & Sends<Q>;
  /** The codec of a reply's whole body, by its number within the group. */
  replyCodec(n: number): Codec<unknown> | undefined;
  /** The codec of a request's whole body as a record of its named fields. */
  requestCodec(n: number): Codec<unknown> | undefined;
}

const isCodec = (declared: object): declared is Codec<unknown> =>
  typeof (declared as Codec<unknown>).read === 'function' &&
  typeof (declared as Codec<unknown>).write === 'function';

/**
 * Declares a message group. One declaration gives the `sendN` operations, the decoders, the types and,
 * read the other way round, what a server or a test needs. `journeys` are the requests that take the hero to another map:
 * where he would lose something by leaving, they go out when the player has agreed.
 */
export function defineModel<
  const Q extends Readonly<Record<number, readonly AnyField[]>>,
  const P extends Readonly<Record<number, object>>,
>(
  name: string,
  group: number,
  messages: { requests: Q; replies: P; journeys?: readonly (keyof Q & number)[] },
): ModelClass<Q, P> {
  const replies = new Map<number, Codec<unknown>>();
  for (const [n, declared] of Object.entries(messages.replies)) {
    replies.set(Number(n), isCodec(declared) ? declared : (record(declared) as Codec<unknown>));
  }
  const requests = new Map<number, Codec<unknown>>();

  class Model extends ModelBase {
    constructor() {
      super(name, group, replies);
    }
  }
  for (const [n, fields] of Object.entries(messages.requests) as [
    string,
    readonly Field<string, unknown>[],
  ][]) {
    const id = group * 1000 + Number(n);
    if (messages.journeys?.includes(Number(n))) journeys.add(id);
    requests.set(
      Number(n),
      record(Object.fromEntries(fields.map((field) => [field.name, field.codec]))) as Codec<unknown>,
    );
    Object.defineProperty(Model.prototype, `send${n}`, {
      value(this: ModelBase, ...args: unknown[]) {
        const go = (): void => {
          const output = this.getO();
          fields.forEach((field, i) => field.codec.write(output, args[i]));
          this.send(id, output);
        };
        if (journeys.has(id)) gd.map.leaveFor(go);
        else go();
      },
    });
  }

  let instance: Model | undefined;
  return {
    group,
    requests: messages.requests,
    replies: messages.replies,
    ins: () => (instance ??= new Model()) as unknown as ModelBase & Sends<Q>,
    replyCodec: (n) => replies.get(n),
    requestCodec: (n) => requests.get(n),
  };
}
