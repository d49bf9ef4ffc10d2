import type { ByteReader } from '#platform/ByteReader';
import type { ByteWriter } from '#platform/ByteWriter';
import { Long } from '#platform/Long';

/** How one value travels: the same declaration reads it, writes it and gives its type. */
export interface Codec<T> {
  read(input: ByteReader): T;
  write(output: ByteWriter, value: T): void;
}

export type ValueOf<C> = C extends Codec<infer T> ? T : never;
export type Fields = Readonly<Record<string, Codec<never> | Codec<unknown>>>;
export type RecordOf<F> = { -readonly [K in keyof F]: ValueOf<F[K]> };

export const varInt: Codec<number> = {
  read: (input) => input.readVarInt(),
  write: (output, value) => output.writeVarInt(value),
};
export const long: Codec<Long> = {
  read: (input) => input.readLong(),
  write: (output, value) => output.writeLong(value),
};
export const string: Codec<string> = {
  read: (input) => input.readString(),
  write: (output, value) => output.writeString(value),
};
export const short: Codec<number> = {
  read: (input) => input.readShort(),
  write: (output, value) => output.writeShort(value),
};
export const byte: Codec<number> = {
  read: (input) => input.readByte(),
  write: (output, value) => output.writeByte(value),
};
export const boolean: Codec<boolean> = {
  read: (input) => input.readBoolean(),
  write: (output, value) => output.writeBoolean(value),
};
/** Request fields that a caller may leave out: they go out as 0. */
export const optionalInt = varInt as Codec<number | undefined>;
export const optionalLong: Codec<Long | null | undefined> = {
  read: long.read,
  write: (output, value) => output.writeLong(value ?? Long.Zero),
};
/** A switch in a setting that is written: `null` leaves it as it is. */
export const change: Codec<boolean | null> = {
  read(input) {
    const value = input.readByte();
    return value < 0 ? null : value !== 0;
  },
  write: (output, value) => output.writeByte(value === null ? -1 : Number(value)),
};
export const nothing: Codec<void> = { read: () => undefined, write: () => {} };

const skipped: Codec<void> = { ...nothing, read: (input) => void (input.position += input.bytesAvailable) };

/** Replies, by their numbers, that nobody reads: known to the model and otherwise passed over. */
export const ignored = <const N extends number>(...numbers: N[]): Record<N, Codec<void>> =>
  Object.fromEntries(numbers.map((n) => [n, skipped])) as Record<N, Codec<void>>;

function readCount(input: ByteReader): number {
  const count = input.readShort();
  // Every element takes at least a byte, so a larger count can only be a broken frame.
  if (count < 0 || count > input.bytesAvailable) throw new RangeError(`a list of ${count} elements`);
  return count;
}

/** A list of values: a count, then the values. */
export function list<T>(of: Codec<T>): Codec<T[]> {
  return {
    read(input) {
      const count = readCount(input);
      const values: T[] = [];
      for (let i = 0; i < count; i++) values.push(of.read(input));
      return values;
    },
    write(output, values: T[] | null | undefined) {
      output.writeShort(values?.length ?? 0);
      for (const value of values ?? []) of.write(output, value);
    },
  };
}

/** A record whose fields travel in the order of their declaration. */
export function record<const F extends object>(fields: F): Codec<RecordOf<F>> {
  const entries = Object.entries(fields) as [string, Codec<unknown>][];
  const names = entries.map(([name]) => name);
  const codecs = entries.map(([, codec]) => codec);
  // Its copies have room for all fields at once: an object that grows field by field leaves memory behind at each.
  const blank = Object.fromEntries(names.map((name) => [name, undefined])) as Record<string, unknown>;
  return {
    read(input) {
      const value = { ...blank };
      let i = 0;
      try {
        for (; i < names.length; i++) value[names[i]!] = codecs[i]!.read(input);
      } catch (error) {
        throw atField(names[i]!, error);
      }
      return value as RecordOf<F>;
    },
    write(output, value) {
      for (const [name, codec] of entries) codec.write(output, (value as Record<string, unknown>)[name]);
    },
  };
}

/** A record behind a presence mark; absent, it has no value. */
export function optional<const F extends object>(fields: F): Codec<RecordOf<F> | undefined> {
  const whole = record(fields);
  return {
    read: (input) => (input.readByte() === 0 ? undefined : whole.read(input)),
    write(output, value) {
      output.writeByte(value ? 1 : 0);
      if (value) whole.write(output, value);
    },
  };
}

/** A list of records, each behind a presence mark: an absent one stays as a null entry. */
export function records<const F extends object>(fields: F): Codec<(RecordOf<F> | null)[]> {
  const one = optional(fields);
  return list({
    read: (input) => one.read(input) ?? null,
    write: (output, value) => one.write(output, value ?? undefined),
  });
}

/** Where in a message a value could not be read. */
export class FieldError extends Error {
  constructor(
    readonly field: string,
    readonly reason: string,
  ) {
    super(`${field}: ${reason}`);
  }
}

function atField(name: string, error: unknown): FieldError {
  if (error instanceof FieldError) return new FieldError(`${name}.${error.field}`, error.reason);
  return new FieldError(name, error instanceof Error ? error.message : String(error));
}
