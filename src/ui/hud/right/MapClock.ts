import { checkFuBenBtn, FBButtonID } from '#logic/maps/mapButtons';
import { secondsUntil } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

/** Of most maps, and of the one at the gate of heaven. */
const TIME_TOLD = [500, 568];
const MAP_ENTERED = [95, 228];
const DREAMLAND = 22;
const GATE = 33;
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
    if (TIME_TOLD.includes(id)) this.end = serverNow() / 1000 + secondsLeft();
    if (TIME_TOLD.includes(id) || MAP_ENTERED.includes(id)) this.refr();
  }

  private endHere(): number {
    if (checkFuBenBtn(FBButtonID.hj)) return this.end;
    const hunt = checkFuBenBtn(FBButtonID.hql_tanmi) && cm.dailyActivityTime[FIRE_QILIN];
    return hunt ? serverNow() / 1000 + secondsUntil(hunt, 'end') : 0;
  }
}

/** As the server has told them last. */
function secondsLeft(): number {
  const { dreamlandTime, mapPlayRemainTime } = gd.arpgInst;
  const told: Record<number, number | undefined> = {
    [DREAMLAND]: dreamlandTime,
    [GATE]: gd.activity.tianMenTime,
  };
  return told[cm.mapPlay[gd.map.curMapId]?.mapType ?? 0] ?? mapPlayRemainTime;
}
