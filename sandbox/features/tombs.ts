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
  if (!lair?.isBoss || lair.place.world.places.get(lair.place.id) !== lair.place) return;
  const tomb = new Tomb(lair, monster.name);
  tombs.set(lair, tomb);
  // Not on what it has left.
  lair.place.add(tomb, ...lair.place.roomAt(lair.home.x - ASIDE, lair.home.y - ASIDE, 1));
});
when('returned', (lair) => {
  const tomb = tombs.get(lair);
  tombs.delete(lair);
  tomb?.place?.remove(tomb);
});
