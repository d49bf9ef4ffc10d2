import { cm } from '#registry';

const BOSS = 4;
/** Cells from its door to a boss. */
const DOORSTEP = 8;

/** The boss to whose door a row of `deliver` leads; 0 for none. */
export function bossAt(deliverId: number): number {
  const { toMapId = 0, x = 0, y = 0 } = cm.deliver[deliverId] ?? {};
  const lair = cm.mongen[toMapId]?.find(
    (home) =>
      cm.monster[home.mid]?.type === BOSS && Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= DOORSTEP,
  );
  return lair?.mid ?? 0;
}
