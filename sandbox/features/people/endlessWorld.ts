/** The endless world: the longer its two bosses live, the bigger they get. */
import { itemCounts } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Lair } from '../../world/Lair';
import { leavesMore } from '../../world/loot';
import type { Place } from '../../world/Place';

const MINUTE = 60_000;
/** Nobody grows while he is being struck. */
const BREATH = 10_000;

/** How long each side takes to grow, and who grows into whom on the worlds for the different strengths of heroes. */
const sides = [
  { after: 10 * MINUTE, grown: { 270001: 270101, 270135: 270202, 270155: 270204, 270175: 270206 } },
  { after: 4 * MINUTE, grown: { 270004: 270104, 270137: 270203, 270157: 270205, 270177: 270207 } },
] as const;
const kinds = sides.flatMap(({ after, grown }, side) =>
  Object.entries(grown).map(([small, big]) => ({ side, after, small: Number(small), big })),
);

const worldAt = (place?: Place) =>
  Object.values(content.tables.kuafuyijie).find(
    ({ deliverid }) => place && place.id === content.tables.deliver[deliverid]?.toMapId,
  );
const isThere = (place?: Place): boolean => !!worldAt(place);

/** Since when bosses stand there; the first ones always did. */
const since = new WeakMap<Lair, number>();

function watch(lair: Lair): void {
  const { monster, monsterId, place } = lair;
  const side = kinds.find(({ small }) => small === monsterId);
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
  const side = kinds.find(({ small, big }) => [small, big].includes(monsterId))?.side ?? -1;
  const reward = itemCounts(fields(worldAt(place)?.itemid, '|')[side]);
  return reward.map(({ itemId, count }): [number, number] => [itemId, count]);
});
