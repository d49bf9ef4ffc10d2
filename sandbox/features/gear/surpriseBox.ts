import { ItemColumn } from '#config/rows/item';
import { entries, numbers } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { onUse } from '../../world/useItem';

/** Boxes of this kind show all that they hold while one of it is drawn. */
const SURPRISE = 206;

/** The announcement of rare finds, and the quality that makes them so. */
const LUCK = 1003;
const RARE = 40;

interface Find {
  itemId: number;
  count: number;
}
/** What a hero has drawn and not yet taken out. */
const drawn = ofHero<{ find?: Find | undefined }>(() => ({}));

/** Whether this is what a hero has just drawn. */
export const hasDrawn = (hero: Hero, itemId: number): boolean => drawn(hero).find?.itemId === itemId;

function takeOut(hero: Hero): void {
  const { find } = drawn(hero);
  drawn(hero).find = undefined;
  if (find) hero.gain(find.itemId, find.count);
}
on(BagModel, 46, takeOut);
// Whoever left while the box was still turning gets it now.
when('entered', takeOut);

onUse(SURPRISE, (hero, row) => {
  takeOut(hero);
  const cfgId = row[ItemColumn.id];
  const finds = entries(content.tables.box[cfgId]?.items, '#').map((entry): Find => {
    const [itemId = 0, count = 0] = numbers(entry, '-');
    return { itemId, count };
  });
  if (finds.length === 0) return 0;
  const place = hero.world.whole(0, finds.length - 1);
  drawn(hero).find = finds[place];
  const isRare = (itemRow(finds[place]!.itemId)?.[ItemColumn.quality] ?? 0) >= RARE;
  hero.send(BagModel, 41, { beans: finds, index: place + 1, cfgId, announceId: isRare ? LUCK : 0 });
  return 1;
});
