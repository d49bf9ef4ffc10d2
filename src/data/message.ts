import type { PayloadOf } from '#net/defineModel';

/** What a reply of a message group carries: `Reply<typeof BagModel, 3>`. */
export type Reply<M extends { replies: object }, N extends keyof M['replies']> = PayloadOf<M['replies'][N]>;

/** An element of a list in a message; the list itself may hold empty ones. */
export type Entry<L extends readonly unknown[]> = NonNullable<L[number]>;
