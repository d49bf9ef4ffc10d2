/** Where a boss of the open world has fallen, a stone stands until it returns. */
import type { Lair } from '../world/Lair';
import { when } from '../world/happenings';
import { Npc } from '../world/Npc';

const TOMB = 48;
const ASIDE = 2;

class Tomb extends Npc {
  constructor(
    { place, home }: Lair,
    private readonly name: string,
  ) {
    super({ id: TOMB, npcId: TOMB, mapid: place.id, x: home.x, y: home.y, dir: 4, condition: '' });
  }

  override bean() {
    return { ...super.bean(), name: `${this.name}之墓` };
  }
}

const tombs = new WeakMap<Lair, Tomb>();

when('killed', (_, monster) => {
  const lair = monster.place?.lairs.find((one) => one.monster === monster);
  if (!lair?.isBoss || tombs.has(lair)) return;
  const { place, home } = lair;
  if (place.world.places.get(place.id) !== place) return;
  const tomb = new Tomb(lair, monster.name);
  tombs.set(lair, tomb);
  // Not on what it has left, if there is room.
  const [x, y] = [home.x - ASIDE, home.y - ASIDE];
  place.add(tomb, ...(place.isFree(x, y) ? ([x, y] as const) : ([home.x, home.y] as const)));
});
when('returned', (lair) => {
  const tomb = tombs.get(lair);
  tombs.delete(lair);
  tomb?.place?.remove(tomb);
});
