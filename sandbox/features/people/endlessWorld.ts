/** The endless world: the longer its two bosses live, the bigger they get. */
import { itemCounts } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Lair } from '../../world/Lair';
import { leavesMore } from '../../world/loot';
import type { Place } from '../../world/Place';

/** Its row of `kuafuyijie`. */
const WORLD = 0;
const MINUTE = 60_000;
/** Nobody grows while he is being struck. */
const BREATH = 10_000;

/** The boss of each side, whom it grows into, and after how long. */
const sides = [
  { small: 270001, big: 270101, after: 10 * MINUTE },
  { small: 270004, big: 270104, after: 4 * MINUTE },
] as const;

const row = () => content.tables.kuafuyijie[WORLD];
const isThere = (place?: Place): boolean =>
  !!place && place.id === content.tables.deliver[row()?.deliverid ?? 0]?.toMapId;

/** Since when bosses stand there; the first ones always did. */
const since = new WeakMap<Lair, number>();

function watch(lair: Lair): void {
  const { monster, monsterId, place } = lair;
  const side = sides.find(({ small }) => small === monsterId);
  if (!side || monster?.monsterId !== monsterId) return;
  const { clock } = place.world;
  const grow = (): void => {
    if (!lair.lives || lair.monster !== monster) return;
    if (monster.hp < monster.maxHp) clock.after(BREATH, grow);
    else lair.replace(side.big);
  };
  clock.after(Math.max(0, (since.get(lair) ?? 0) + side.after - clock.now), grow);
}
when('arrived', ({ place }) => {
  if (isThere(place)) place!.lairs.forEach(watch);
});
when('returned', (lair) => {
  if (!isThere(lair.place)) return;
  since.set(lair, lair.place.world.clock.now);
  watch(lair);
});

leavesMore((_, { monsterId, place }) => {
  const side = isThere(place)
    ? sides.findIndex(({ small, big }) => [small, big].some((id) => id === monsterId))
    : -1;
  const reward = itemCounts(fields(row()?.itemid, '|')[side]);
  return reward.map(({ itemId, count }): [number, number] => [itemId, count]);
});
