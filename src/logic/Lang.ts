import { cm } from '#registry';
import { StringUtil } from './text/StringUtil';

/** The texts of the game by their id, and texts with places to fill. */
export const Lang = {
  /** The text of a language id with "{0}", "{1}" filled; empty without a row. */
  getId(id: number | string, ...values: unknown[]): string {
    return Lang.get(String(cm.lang[id] ?? ''), ...values);
  },

  get(text: string, ...values: unknown[]): string {
    return StringUtil.substitute(text, ...values);
  },
};
