/** What holidays bring: presents behind the gates of the revelry, and from bosses that celebrate with everybody. */
import { itemCounts } from '#logic/text/items';
import { entries, numbers, toNumber } from '#logic/text/joined';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { leavesMore } from '../../world/loot';
import type { Monster } from '../../world/Monster';
import { Npc } from '../../world/Npc';
import { Walker } from '../../world/Walker';
import { runs } from '../activities/running';
import { activitiesOf } from '../activities/shapes';
import { paid } from '../orders';

const [REVELRY, HOLIDAY_BOSS] = [100204, 100200];
/** What must be recharged on the day for each gate, in cents. */
const ASKED = [0, 1, 50_000];
const REACH = 4;

const today = ofDay(() => ({ given: new Set<string>(), won: new Set<number>() }));

/** Each gate leads to somebody who has one of the presents for everybody, once a day. */
function greet(hero: Hero): void {
  if (hero instanceof Walker) return;
  const near = hero.place?.near(Npc, hero, REACH).map(({ row }) => row.id) ?? [];
  if (near.length === 0) return;
  for (const id of activitiesOf(REVELRY)) {
    const { param, remarks } = content.tables.activitys[id]!;
    for (const [gate, deliverId] of numbers(param).entries()) {
      const way = content.tables.deliver[deliverId];
      const key = `${id} ${gate}`;
      const isThere = !!way && near.includes(way.toNpcId) && !missing(hero, way.condition);
      const isWelcome = isThere && paid(hero).today >= (ASKED[gate] ?? 0);
      if (!isWelcome || today(hero).given.has(key) || !runs(hero, id)) continue;
      today(hero).given.add(key);
      hero.gainAll(entries(remarks)[gate] ?? '');
    }
  }
}
when('arrived', greet);
when('stepped', greet);
when('paid', greet);

const LAIR = 15;
function isHome({ place, x, y }: Monster, deliverId: number): boolean {
  const way = content.tables.deliver[deliverId];
  return !!way && way.toMapId === place?.id && Math.hypot((way.x ?? 0) - x, (way.y ?? 0) - y) < LAIR;
}

/** Whoever beats the boss of a holiday for the first time on a day gets all that its page shows. */
leavesMore((hero, boss) => {
  if (!boss.isBoss) return [];
  const held = activitiesOf(HOLIDAY_BOSS).filter(
    (id) =>
      runs(hero, id) &&
      !today(hero).won.has(id) &&
      isHome(boss, toNumber(content.tables.activitys[id]?.link)),
  );
  return held.flatMap((id) => {
    today(hero).won.add(id);
    return itemCounts(content.tables.activitys[id]?.param ?? '').map(
      ({ itemId, count }): [number, number] => [itemId, count],
    );
  });
});
