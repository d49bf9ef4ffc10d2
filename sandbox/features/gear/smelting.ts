import { ItemColumn } from '#config/rows/item';
import { itemCounts, sumCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { itemRow } from '../../world/items';
import { useUp } from './pieces';
import { isInsured } from './insurance';

/** The row of `huishou` that lets a piece into the furnace, and that of `global` with what may come out. */
const FURNACE = 2;
const FINDS = 33701;
/** The chance that a piece leaves something behind. */
const FIND = 0.3;

on(BagModel, 63, (hero, { lids }) => {
  const pieces = lids
    .flatMap((lid) => hero.bag.find(lid) ?? [])
    .filter(({ itemId, lid }) => content.tables.huishou[itemId]?.[FURNACE] && !isInsured(hero, lid));
  const costs = pieces.flatMap(({ itemId }) => itemCounts(itemRow(itemId)?.[ItemColumn.smeltingCost]));
  const price = [...sumCounts(costs)].map((cost) => cost.join('#')).join('&');
  if (pieces.length === 0 || !hero.pays(price)) return;
  const finds = numbers(setting(FINDS));
  for (const item of pieces) {
    useUp(hero, { item });
    hero.gainAll(itemRow(item.itemId)?.[ItemColumn.recycle] ?? '');
    if (hero.world.chance(FIND)) hero.gain(hero.world.pick(finds), 1);
  }
});
