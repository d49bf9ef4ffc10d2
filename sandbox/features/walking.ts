import { MapModel } from '#net/models/MapModel';
import { MoveModel } from '#net/models/MoveModel';
import { DirectionUtil } from '#scene/DirectionUtil';
import { GameDefine } from '#scene/GameDefine';
import { content } from '../content';
import { on } from '../server/messages';
import { missing } from '../world/conditions';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { deliver } from '../world/travel';

/** The client is ready for the map that it was told of. */
on(MapModel, 12, (hero) => hero.arrive());

/** Steps come in fits and starts: a hero may be so many milliseconds ahead of his pace, and make up for as many that were late. */
const [AHEAD, LATE] = [1200, 2000];
/** Until when his steps so far take. */
const walksUntil = ofHero(() => ({ time: -Infinity }));

interface Step {
  x: number;
  y: number;
}

/** Takes a hero's step, or puts him back where he is. */
function step(hero: Hero, { x, y }: Step): void {
  const { place } = hero;
  if (!place || hero.isDead) return;
  const cells = hero.distance({ x, y });
  const { now } = hero.world.clock;
  const pace = walksUntil(hero);
  const end = Math.max(pace.time, now - LATE) + cells * GameDefine.RUN_CELL_TIME;
  if (cells === 0) return;
  if (hero.isStunned || end - now > AHEAD || !isOpen(hero, { x, y }, cells)) {
    hero.send(MapModel, 11, { lid: hero.lid, x: hero.x, y: hero.y, dir: hero.dir, time: 0 });
    return;
  }
  pace.time = end;
  hero.walk(x, y, 0, cells === 2);
  happened('stepped', hero);
}
on(MoveModel, 1, step);
on(MoveModel, 2, step);

/** One cell in any direction, or two in a row. */
function isOpen(hero: Hero, to: Step, cells: number): boolean {
  const [dx, dy] = [to.x - hero.x, to.y - hero.y];
  if (cells > 2 || (cells === 2 && (dx % 2 !== 0 || dy % 2 !== 0))) return false;
  const dir = [0, 1, 2, 3, 4, 5, 6, 7].find((way) => {
    const [x, y] = DirectionUtil.addNode(0, 0, way);
    return x === dx / cells && y === dy / cells;
  })!;
  let [x, y] = [hero.x, hero.y];
  for (let i = 0; i < cells; i++) {
    if (!hero.place!.grid.canStep(x, y, dir)) return false;
    [x, y] = DirectionUtil.addNode(x, y, dir);
  }
  return true;
}

/** The gate that a hero stands in: it takes him along once, when he steps into it. */
const gateOf = ofHero(() => ({ deliver: 0 }));

when('stepped', (hero) => {
  const gates = content.maps.get(hero.place!.id)?.gates ?? [];
  const gate = gates.find(
    ({ x, y, width, height }) => hero.x >= x && hero.y >= y && hero.x < x + width && hero.y < y + height,
  );
  const before = gateOf(hero).deliver;
  gateOf(hero).deliver = gate?.deliver ?? 0;
  if (!gate || gate.deliver === before) return;
  const refusal = missing(hero, content.tables.deliver[gate.deliver]?.condition ?? '');
  if (refusal) hero.warn(refusal);
  else deliver(hero, gate.deliver);
});
