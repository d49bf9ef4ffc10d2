import { cm, gd } from '#registry';

const OVER = 2;

/** Whether the hero is in an instance of his own. */
export function isInInstance(): boolean {
  const { cfgId } = gd.running;
  return cfgId > 0 && cm.duplicate[cfgId]?.mapId === gd.map.curMapId;
}

export const isInstanceOver = (): boolean => gd.running.dupstate === OVER;
