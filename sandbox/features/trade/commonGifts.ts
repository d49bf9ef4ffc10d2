import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { lists, numbers } from '#logic/text/joined';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Offers, sells, state } from '../activities/shapes';

type Gift = RowOf<'tongyong'>;

const PAID_WITH_MONEY = 2;

/** What a hero has chosen for his packs, and the second of each last purchase, by row. */
const notes = ofHero(() => ({ choices: new Map<number, number>(), times: new Map<number, number>() }));

/** Some gifts are taken again only after a while: so long after the first, the second ... */
function isReady(hero: Hero, { id, accepttime }: Gift, before: number): boolean {
  const wait = numbers(accepttime)[before - 1] ?? 0;
  return (notes(hero).times.get(id) ?? -Infinity) + wait <= hero.world.seconds();
}

/** Gifts that the pages of many activities have in common: free, or paid with items or money. */
export const gifts: Offers<Gift> = new Offers<Gift>(
  ({ id }) => id,
  (row, hero) => {
    const [itemId = 0, count = 0] = numbers(row.itemquantity);
    const isMore = row.addedtime > 0 && !missing(hero, row.timecondition);
    const choice = notes(hero).choices.get(row.id);
    return {
      reward: [row.reward, choice && `${choice}#1`].filter(Boolean).join('&'),
      price: itemId ? `${itemId}#${count}` : '',
      condition: row.condition,
      limit: row.time + (isMore ? row.addedtime : 0),
      isReached: isReady(hero, row, gifts.count(hero, row)),
    };
  },
);

const entriesOf = (map: ReadonlyMap<number, number>, rows: readonly Gift[]) =>
  rows.flatMap(({ id }) => (map.has(id) ? { key: id, value: map.get(id)! } : []));

const tell = state(ZhuanshengModel, 6, 7, (hero, activityId) => {
  const rows = rowsWith(content.tables.tongyong, 'activityid', activityId);
  return {
    info: rows.map((row) => ({ key: row.id, value: gifts.count(hero, row) })),
    ziXuan: entriesOf(notes(hero).choices, rows),
    buyTime: entriesOf(notes(hero).times, rows),
  };
});

/** The activities whose packs are there anew every day: those of the store, and those whose pages say so. */
const DAILY = [290011, 401002, 401003, 620001, 630001, 32003, 15201, 15202];
/** Those that begin anew each week. */
const WEEKLY = [15203, 15204];
when('dawned', (hero, passed) => {
  for (const activityId of hadMonday(hero.world, passed) ? [...DAILY, ...WEEKLY] : DAILY) {
    gifts.forget(hero, rowsWith(content.tables.tongyong, 'activityid', activityId));
    tell(hero, activityId);
  }
});

function bought(hero: Hero, { id, activityid }: Gift): void {
  notes(hero).times.set(id, hero.world.seconds());
  tell(hero, activityid);
}

on(ZhuanshengModel, 5, (hero, { giftId }) => {
  const row = content.tables.tongyong[giftId];
  if (row?.type !== PAID_WITH_MONEY && gifts.take(hero, row)) bought(hero, row);
});
sells(
  gifts,
  () => Object.values(content.tables.tongyong),
  ({ recharge }) => recharge,
  bought,
);

on(ZhuanshengModel, 9, (hero, { giftId, choice }) => {
  const row = content.tables.tongyong[giftId];
  if (!row?.optional || !lists(row.content, choice, '&')) return hero.warn('不能这样选');
  notes(hero).choices.set(giftId, choice);
  tell(hero, row.activityid);
});
