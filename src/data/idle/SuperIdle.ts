/*
 * Drives the automatic fight from one setting, whose value is the map. A change of the setting
 * stops what ran before, then fights at once if the hero is on that map, or travels there and
 * waits before starting. From then on a step every two seconds starts the fight again if it has
 * ceased. Deaths, heard as an observer of the instance data, are counted for the steps to judge.
 */
import { deliverToFindNpc } from '#logic/maps/travel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import type { IObserver } from '#platform/Subject';
import { cm, gd } from '#registry';
import { AutoFight } from '../world/ArpgInstanceData';

const ON = 1178;
const DEATH_LIMIT = 1179;
const DIED = 236;
const ARRIVAL = 3000;
const STEP = 2000;

/** Leaves the hero to fight on a chosen map: takes him there and starts his automatic fight again and again. */
export class SuperIdle implements IObserver {
  private deaths = 0;
  private end?: (() => void) | undefined;

  constructor(private readonly owner: object) {}

  /** The setting has changed: its value is the map. */
  check(): void {
    this.stop();
    const setting = gd.setting.settingDic[ON];
    if (!setting?.state) return;
    this.deaths = 0;
    gd.arpgInst.addObserver(this);
    if (gd.map.curMapId === setting.value) return this.fight();
    const way = Object.values(cm.deliver).find(({ toMapId }) => toMapId === setting.value);
    // Without a way to the map, or if the travel is refused, no timer starts.
    if (way && deliverToFindNpc(way.id)) this.end = clock.after(ARRIVAL, () => this.fight(), this.owner);
  }

  update(id: number): void {
    if (id === DIED) this.deaths++;
  }

  private stop(): void {
    this.end?.();
    this.end = undefined;
    gd.arpgInst.removeObserver(this);
  }

  private fight(): void {
    this.end = clock.every(STEP, () => this.step(), this.owner);
    this.step();
  }

  private step(): void {
    const setting = gd.setting.settingDic[ON];
    const limit = gd.setting.settingDic[DEATH_LIMIT];
    if (!setting?.state) return this.stop();
    const { curMapId } = gd.map;
    const isEvent = !!cm.mapPlay[curMapId] || cm.duplicate[gd.running.cfgId]?.mapId === curMapId;
    // Deaths are judged here and not when they happen; with a limit of 2, the first step after the
    // second death switches the setting off.
    if (isEvent || (limit?.state && this.deaths >= limit.value)) {
      RoleModel.ins().send23(ON, false, null, setting.value, setting.value2);
      // The timer runs on: a later step stops it when the setting reads as off.
      return;
    }
    // With no limit switched on, one death is enough to keep the fight from being started again.
    const isOver = this.deaths > 0 && !limit?.state;
    if (curMapId !== setting.value || isOver || gd.arpgInst.autoFightType === AutoFight.FIGHT) return;
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  }
}
