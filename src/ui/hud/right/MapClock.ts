import { checkFuBenBtn, FBButtonID } from '#logic/maps/mapButtons';
import { secondsUntil } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

const TIME_TOLD = 500;
const MAP_ENTERED = [95, 228];
const DREAMLAND = 22;
const FIRE_QILIN = 5;

/** How long the hero may stay where many dream or hunt together. */
export class MapClock extends IconButton implements HudUnit {
  /** The server second at which the stay ends, as the server has told for this map. */
  private end = 0;

  constructor(skinName = 'MapClockSkin') {
    super(skinName);
    this.visible = false;
  }

  refr(): void {
    const end = this.endHere();
    this.visible = end > serverNow() / 1000;
    this.countTo(this.visible ? end : 0);
  }

  update(id: number): void {
    if (id === TIME_TOLD) {
      const isDream = cm.mapPlay[gd.map.curMapId]?.mapType === DREAMLAND;
      const { dreamlandTime, mapPlayRemainTime } = gd.arpgInst;
      this.end = serverNow() / 1000 + (isDream ? dreamlandTime : mapPlayRemainTime);
    }
    if (id === TIME_TOLD || MAP_ENTERED.includes(id)) this.refr();
  }

  private endHere(): number {
    if (checkFuBenBtn(FBButtonID.hj)) return this.end;
    const hunt = checkFuBenBtn(FBButtonID.hql_tanmi) && cm.dailyActivityTime[FIRE_QILIN];
    return hunt ? serverNow() / 1000 + secondsUntil(hunt, 'end') : 0;
  }
}
