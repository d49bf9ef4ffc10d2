/*
 * Turns an NPC row's `wayGet` text into dialog options, one for each entry, captioned with the
 * way's name.
 */
import { quickGetItem } from '#logic/items/quickGet';
import { entries, numbers } from '#logic/text/joined';
import { cm, ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import type { NpcOption } from './OptionRow';

/** The items to which an NPC shows the way: "way#item&way#item". */
export function wayGets({ wayGet }: NpcRow): NpcOption[] {
  return entries(wayGet).map((entry) => {
    const [way = 0, itemId = 0] = numbers(entry);
    return {
      caption: cm.wayGeter[way]?.name ?? '',
      // An entry without an item, such as "5", reads as item 0, so its option reports the way's
      // number instead.
      run: () => (itemId ? quickGetItem(itemId) : ncm.err(`npc表里wayget${way}后面没有配itemid`)),
    };
  });
}
