/** The bosses of the battlefields between servers leave what the hub of these shows of them. */
import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { content } from '../content';
import { missing } from '../world/conditions';
import { ofDay } from '../world/days';
import { when } from '../world/happenings';
import { leavesMore } from '../world/loot';
import type { World } from '../world/World';

type Field = RowOf<'kuafuzhanchang'>;

/** The rift shows what it gives a day instead. */
const RIFT = 0;
/** Where demons invade, and in the city, the bosses share one list: each leaves something of it. */
const SHARED: readonly number[] = [4, 7];

/** The coin that the shop of the battlefields takes, and how many a boss leaves. */
const [ORDER, ORDERS] = [95, 3];

/** The bosses that are there at this hour: groups may take turns. */
function groupNow({ monsterid, time }: Field, world: World): number[] {
  const hour = new Date(world.timeAt()).getHours();
  const slot = numbers(time, '|').findLastIndex((from) => from <= hour);
  return numbers(fields(monsterid, '|')[Math.max(0, slot)]);
}

const fieldAt = (mapId?: number): Field | undefined =>
  Object.values(content.tables.kuafuzhanchang).find(
    ({ mapid, extraMapId }) => !!mapId && [mapid, extraMapId].includes(mapId),
  );

leavesMore(({ world }, { place, monsterId, isBoss }) => {
  const field = fieldAt(place?.id);
  if (!field || !isBoss || field.index === RIFT) return [];
  const isExtra = place?.id === field.extraMapId && field.extraItemId !== '';
  const rewards = fields(isExtra ? field.extraItemId : field.itemid, '|');
  const reward = itemCounts(
    rewards.length > 1 ? rewards[groupNow(field, world).indexOf(monsterId)] : rewards[0],
  );
  const left = SHARED.includes(field.index) ? [world.pick(reward)] : reward;
  return [...left.map(({ itemId, count }): [number, number] => [itemId, count]), [ORDER, ORDERS]];
});

/** Who is far enough finds vouchers for red packets there, now and then and one a day. */
const Voucher = { ITEM: 889, CONDITION: '10040', CHANCE: 0.3 } as const;
const vouchers = ofDay(() => ({ found: false }));

when('killed', (hero, { place, isBoss }) => {
  const isThere = isBoss && !!fieldAt(place?.id) && !missing(hero, Voucher.CONDITION);
  if (!isThere || vouchers(hero).found || !hero.world.chance(Voucher.CHANCE)) return;
  vouchers(hero).found = true;
  hero.gain(Voucher.ITEM, 1);
});
