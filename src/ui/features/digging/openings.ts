/*
 * Puts the activity or its number of digs into the game data before the window that reads it
 * opens.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { cm, gd } from '#registry';

const DIG = 21012;

export const openings: Openings = {
  652: () => {
    gd.digMap.xunbaoWaAct = cm.activitys[DIG];
    return of(null);
  },
  740: () => {
    gd.xunbao.activityCount[DIG] = 37;
    return of(null, DIG);
  },
};
