import { checkFuBenBtn, FBButtonID } from '#logic/maps/mapButtons';
import { secondsUntil } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { instanceEnd } from '#ui/units/panels/ends';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

/** Of most maps, and of the one at the gate of heaven. */
const TIME_TOLD = [500, 568];
/** The hero has come to a map, or an instance has begun or ended. */
const MAP_CHANGED = [95, 228, 769];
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
    if (TIME_TOLD.includes(id) || MAP_CHANGED.includes(id)) this.refr();
  }

  private endHere(): number {
    if (checkFuBenBtn(FBButtonID.hj)) return this.end;
    const hunt = checkFuBenBtn(FBButtonID.hql_tanmi) && cm.dailyActivityTime[FIRE_QILIN];
    if (!hunt) return 0;
    // The copy of the map may end before the event does.
    return Math.min(instanceEnd() || Infinity, serverNow() / 1000 + secondsUntil(hunt, 'end'));
  }
}

/** As the server has told them last. */
function secondsLeft(): number {
  const { dreamlandTime, mapPlayRemainTime } = gd.inst;
  const told: Record<number, number | undefined> = {
    [DREAMLAND]: dreamlandTime,
    [GATE]: gd.halls.tianMenTime,
  };
  return told[cm.mapPlay[gd.map.curMapId]?.mapType ?? 0] ?? mapPlayRemainTime;
}
