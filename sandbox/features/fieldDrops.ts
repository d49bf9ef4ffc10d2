/** The bosses of the battlefields between servers leave what the hub of these shows of them. */
import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { content } from '../content';
import { leavesMore } from '../world/loot';
import type { World } from '../world/World';

type Field = RowOf<'kuafuzhanchang'>;

/** The rift shows what it gives a day instead. */
const RIFT = 0;
/** Where demons invade, and in the city, the bosses share one list: each leaves something of it. */
const SHARED: readonly number[] = [4, 7];

/** The bosses that are there at this hour: groups may take turns. */
function groupNow({ monsterid, time }: Field, world: World): number[] {
  const hour = new Date(world.timeAt()).getHours();
  const slot = numbers(time, '|').findLastIndex((from) => from <= hour);
  return numbers(fields(monsterid, '|')[Math.max(0, slot)]);
}

leavesMore(({ world }, { place, monsterId, isBoss }) => {
  const field = Object.values(content.tables.kuafuzhanchang).find(
    ({ mapid, extraMapId }) => !!place && [mapid, extraMapId].includes(place.id),
  );
  if (!field || !isBoss || field.index === RIFT) return [];
  const isExtra = place?.id === field.extraMapId && field.extraItemId !== '';
  const rewards = fields(isExtra ? field.extraItemId : field.itemid, '|');
  const reward = itemCounts(
    rewards.length > 1 ? rewards[groupNow(field, world).indexOf(monsterId)] : rewards[0],
  );
  const left = SHARED.includes(field.index) ? [world.pick(reward)] : reward;
  return left.map(({ itemId, count }): [number, number] => [itemId, count]);
});
