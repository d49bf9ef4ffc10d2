import type { Long } from '#platform/Long';

/** A 64-bit id as the key of a record; "0" for none. */
export function keyOf(id: Long | string | number | null | undefined): string {
  return id === null || id === undefined ? '0' : id.toString();
}
