import { entries, type Joined, numbers } from './joined';

/** Attribute values by attribute id, in the order of their text. */
export type Attributes = Map<number, number>;

/** Reads attribute id and value joined by "#", entries joined by "|"; values of a repeated id add up. */
export function parseAttributes(text: Joined, separator = '|'): Attributes {
  const attributes: Attributes = new Map();
  for (const entry of entries(text, separator)) {
    const [id = 0, value = 0] = numbers(entry);
    attributes.set(id, (attributes.get(id) ?? 0) + value);
  }
  return attributes;
}

export function writeAttributes(attributes: Attributes, separator = '|'): string {
  return [...attributes].map(([id, value]) => `${id}#${value}`).join(separator);
}

/** The sum of several sets, as a new one. */
export function addAttributes(...sets: readonly Attributes[]): Attributes {
  const sum: Attributes = new Map();
  for (const set of sets) for (const [id, value] of set) sum.set(id, (sum.get(id) ?? 0) + value);
  return sum;
}

/** Each value at a rate in ten-thousandths, rounded down. */
export function attributesAtRate(attributes: Attributes, rate: number): Attributes {
  return new Map([...attributes].map(([id, value]) => [id, atRate(value, rate)]));
}

/** Whole numbers all the way, so that no fraction tips a value: 100 at 11500 is 115. */
export function atRate(value: number, rate: number): number {
  return Math.floor((value * rate) / 10000);
}
