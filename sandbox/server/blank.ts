import type { ModelClass, PayloadOf, RequestOf } from '#net/defineModel';
import type { Codec } from '#net/fields';
import { ByteReader } from '#platform/ByteReader';
import { Long } from '#platform/Long';

/** Reads nothing but zeros, empty texts and empty lists. */
class BlankReader extends ByteReader {
  override readVarInt = () => 0;
  override readLong = () => Long.Zero;
  override readString = () => '';
  override readShort = () => 0;
  override readByte = () => 0;
  override readBoolean = () => false;
}

/** A record of a message in which nothing is set: the start for one of which only some fields matter. */
export const blank = <T>(codec: Codec<T>): T => codec.read(new BlankReader(new Uint8Array()));

/** The same for what a reply carries, and for a request. */
export function blankReply<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N): PayloadOf<P[N]> {
  return blank(model.replyCodec(n) as Codec<PayloadOf<P[N]>>);
}

export function blankRequest<Q, P, N extends keyof Q & number>(model: ModelClass<Q, P>, n: N) {
  type Request = Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never;
  return blank(model.requestCodec(n) as Codec<Request>);
}
