import type { ModelClass, PayloadOf, RequestOf } from '#net/defineModel';
import type { Codec } from '#net/fields';
import { frame } from '#net/frames';
import { ByteWriter } from '#platform/ByteWriter';
import type { Hero } from '../world/Hero';
import type { Client } from './Client';

type Answer<Who, R> = (who: Who, request: R) => void;

/** Requests of the login page come before there is a hero. */
export type Handler = { codec: Codec<unknown> } & (
  | { ofClient: Answer<Client, never> }
  | { ofHero: Answer<Hero, never> }
);

export const handlers = new Map<number, Handler>();

function codecOf(model: ModelClass<unknown, unknown>, n: number): Codec<unknown> {
  const codec = model.requestCodec(n);
  if (!codec) throw new Error(`request ${model.group * 1000 + n} is not declared`);
  return codec;
}

function register(model: { group: number }, n: number, handler: Handler): void {
  const id = model.group * 1000 + n;
  if (handlers.has(id)) throw new Error(`request ${id} is answered twice`);
  handlers.set(id, handler);
}

/** Answers a request of a hero. */
export function on<Q, P, N extends keyof Q & number>(
  model: ModelClass<Q, P>,
  n: N,
  answer: Answer<Hero, Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never>,
): void {
  register(model, n, { codec: codecOf(model, n), ofHero: answer });
}

/** Answers a request that may come before a hero is chosen. */
export function onClient<Q, P, N extends keyof Q & number>(
  model: ModelClass<Q, P>,
  n: N,
  answer: Answer<Client, Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never>,
): void {
  register(model, n, { codec: codecOf(model, n), ofClient: answer });
}

/** A reply as it goes over the line. */
export function reply<Q, P, N extends keyof P & number>(
  model: ModelClass<Q, P>,
  n: N,
  payload: PayloadOf<P[N]>,
): Uint8Array {
  const body = new ByteWriter();
  model.replyCodec(n)?.write(body, payload);
  return frame(model.group * 1000 + n, body.bytes);
}
