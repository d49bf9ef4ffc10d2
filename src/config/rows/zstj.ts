import { id, link, list, record, text } from '../shapes';

/** Where to get the item that helps to meet what an NPC's ways take. Its key is the NPC. */
export const zstj = list(
  record({
    itemid: id('item'),
    name: text,
    /** A typed link, or "d" and two windows with their pages, of which the first open one opens. */
    link: link,
  }),
);
