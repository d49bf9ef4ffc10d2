import { conditions, int, record, text } from '../shapes';

/** What the two great weapons give together. `desc` has one text a career, joined by "|". */
export const wxsbSuit = record({ id: int, level: int, name: text, condition: conditions, desc: text });
