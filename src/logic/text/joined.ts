/** Reads the joined texts of tables and messages: "#" between fields, "&" between entries, "|" between groups. */
export type Joined = string | number | null | undefined;

/** The parts in their places, empty ones included; none for no text. */
export function fields(text: Joined, separator = '#'): string[] {
  return text === null || text === undefined || text === '' ? [] : String(text).split(separator);
}

/** The parts as numbers, in their places; what is no number counts as 0. */
export function numbers(text: Joined, separator = '#'): number[] {
  return fields(text, separator).map(toNumber);
}

/** The number at one place, 0 when there is none. */
export function numberAt(text: Joined, place: number, separator = '#'): number {
  return toNumber(fields(text, separator)[place]);
}

/** The entries of a list without the empty ones. */
export function entries(text: Joined, separator = '&'): string[] {
  return fields(text, separator).filter((part) => part !== '');
}

/** Whether a "#"-list names the value. */
export function lists(text: Joined, value: string | number, separator = '#'): boolean {
  return fields(text, separator).includes(String(value));
}

export function toNumber(text: Joined): number {
  return Number(text ?? 0) || 0;
}
