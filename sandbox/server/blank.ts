import type { ModelClass, PayloadOf, RequestOf } from '#net/defineModel';
import type { Codec } from '#net/fields';
import { ByteReader } from '#platform/ByteReader';
import { Long } from '#platform/Long';

/** Reads nothing but zeros, empty texts and empty lists; the first list may have one entry. */
class BlankReader extends ByteReader {
  constructor(
    private entries = 0,
    private marks = entries,
  ) {
    super(new Uint8Array(1));
  }

  override readVarInt = () => 0;
  override readLong = () => Long.Zero;
  override readString = () => '';
  override readShort = () => Number(this.entries-- > 0);
  override readByte = () => Number(this.marks-- > 0);
  override readBoolean = () => false;
}

/** A record of a message in which nothing is set: the start for one of which only some fields matter. */
export const blank = <T>(codec: Codec<T>): T => codec.read(new BlankReader());

/** The same for what a reply carries. */
export function blankReply<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N): PayloadOf<P[N]> {
  return blank(model.replyCodec(n) as Codec<PayloadOf<P[N]>>);
}

/** The same with one blank entry in the first of its lists. */
export function blankListing<Q, P, N extends keyof P & number>(
  model: ModelClass<Q, P>,
  n: N,
): PayloadOf<P[N]> {
  return (model.replyCodec(n) as Codec<PayloadOf<P[N]>>).read(new BlankReader(1));
}

export function blankRequest<Q, P, N extends keyof Q & number>(model: ModelClass<Q, P>, n: N) {
  type Request = Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never;
  return blank(model.requestCodec(n) as Codec<Request>);
}
