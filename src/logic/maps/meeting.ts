import { gd } from '#registry';
import { leave } from '../links';

interface Place {
  mapId: number;
  x: number;
  y: number;
}

/** Sends the hero to a cell of this map, or of another one to which gates lead. Says whether he goes. */
export function goTo({ mapId, x, y }: Place): boolean {
  const walk = (): void => gd.map.gotoStagePoint(x, y, mapId, true);
  if (mapId === gd.map.curMapId) walk();
  else if (!gd.questing.walkTo(mapId, walk)) return false;
  leave();
  return true;
}
