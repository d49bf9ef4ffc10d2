import { cm } from '#registry';

/** The texts of the game by their id, and texts with places to fill. */
export const Lang = {
  /** The text of a language id with "{0}", "{1}" filled; empty without a row. */
  getId(id: number | string, ...values: unknown[]): string {
    return Lang.get(String(cm.lang[id] ?? ''), ...values);
  },

  /** A place without a value stays. */
  get(text: string, ...values: unknown[]): string {
    const given = values.length === 1 && Array.isArray(values[0]) ? (values[0] as unknown[]) : values;
    return text.replace(/\{(\d+)\}/g, (place, n: string) =>
      Number(n) < given.length ? String(given[Number(n)]) : place,
    );
  },
};
