import { cm, gd } from '#registry';
import { timedPlays } from './timedPlays';

/** The buttons that the main screen shows on some instance maps. */
export const FBButtonID = { hj: 1, guwu: 2, hql_tanmi: 3, qianghuashi: 4 } as const;

const FIRE_QILIN = 64;

/** Whether a kind of button belongs to the current map. */
export function checkFuBenBtn(kind: number): boolean {
  const { curMapId } = gd.map;
  if (!cm.map[curMapId]) return false;
  if (kind === FBButtonID.hj) return timedPlays.includes(cm.mapPlay[curMapId]?.mapType ?? 0);
  const instance = cm.duplicate[gd.running.cfgId];
  return (
    kind === FBButtonID.hql_tanmi && instance?.mapId === curMapId && instance.duplicateType === FIRE_QILIN
  );
}
