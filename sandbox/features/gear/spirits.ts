/*
 * Lets a hero bind a spirit stone to a worn slot of gear and take it out again for a fee. Both
 * requests change the same map from slot to item id and end in told, which refreshes the hero
 * after a success, then sends the whole list and the result. The boon turns the stored ids into
 * the attributes of those items.
 */
import { ItemColumn } from '#config/rows/item';
import { QilingModel } from '#net/models/QilingModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { reveal } from '../../world/views';

/** How the page knows what was done. */
const Play = { FUSED: 1, SEPARATED: 0 } as const;

/** Vessel spirits, by the slot of gear in which they live. They stay when the piece is changed. */
const spirits = ofHero(() => new Map<number, number>());
const rowOf = (itemId: number) => content.tables.qilingstoneCfg[itemId]?.[0];

const list = (hero: Hero) => [...spirits(hero)].map(([key, value]) => ({ key, value }));
reveal((hero) => ({ qiLingBeanList: list(hero) }));

const tell = (hero: Hero): void => hero.send(QilingModel, 1, list(hero));
on(QilingModel, 4, tell);

function told(hero: Hero, play: number, isDone: boolean): void {
  if (isDone) hero.refresh();
  tell(hero);
  hero.send(QilingModel, 5, { play, seccuss: Number(isDone) });
}

on(QilingModel, 2, (hero, { equipIndex: slot, itemId }) => {
  const row = rowOf(itemId);
  const isFree = hero.worn.has(slot) && !spirits(hero).has(slot);
  // The fee and the stone itself are joined into one price, so a cost1 of 3#50 and item 900 ask
  // for 3#50&900#1. Paying comes last, because the other checks must pass before anything is
  // taken.
  const isDone = !!row && isFree && hero.bag.count(itemId) > 0 && hero.pays(`${row.cost1}&${itemId}#1`);
  if (isDone) spirits(hero).set(slot, itemId);
  told(hero, Play.FUSED, isDone);
});

on(QilingModel, 3, (hero, { equipIndex: slot }) => {
  const itemId = spirits(hero).get(slot);
  const isDone = !!itemId && hero.pays(rowOf(itemId)?.splitCost ?? '');
  if (isDone) {
    spirits(hero).delete(slot);
    hero.getBack(itemId, 1);
  }
  told(hero, Play.SEPARATED, isDone);
});

boon((hero) => [...spirits(hero).values()].map((itemId) => itemRow(itemId)?.[ItemColumn.attributes]));
