import { eventRefusal } from '#logic/activities/eventRefusal';
import { checkCondition } from '#logic/conditions/check';
import { travel } from '#logic/links';
import { itemCounts } from '#logic/text/items';
import { leadsToPrey } from '#logic/maps/bosses';
import { mapOfWay } from '#logic/maps/travel';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { isRunning } from '#logic/time/dailyEvents';
import { CrossModel } from '#net/models/CrossModel';
import { DiyuzhiluModel } from '#net/models/DiyuzhiluModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { JiutianModel } from '#net/models/JiutianModel';
import { WudichengjindiModel } from '#net/models/WudichengjindiModel';
import { cm, gd, ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { barrierOf, entryHint } from './barriers';
import { lacking, type NpcOption } from './OptionRow';

/** Level, rebirth and buffs, on which the options depend. */
const CHANGES = [20, 607, 429];
/** Ways whose NPCs have a text for each of them. */
const TOLD_APART = [126190, 126193];
/** The setting that lists the entries to an event and their maps. */
const EVENT_ENTRIES = 43055;
const NOT_OPEN = '活动未开启';

/** Entries to events, by the first number of an NPC's `param`; the second is their value. */
const entrances: Readonly<Record<number, (value: number) => void>> = {
  101: (mapId) => CrossModel.ins().send3(mapId),
  102: (instanceId) => IcetreasureModel.ins().send2(instanceId),
  103: () => DiyuzhiluModel.ins().send1(),
  104(eventId) {
    if (isRunning(eventId)) WudichengjindiModel.ins().send1();
    else ncm.err(NOT_OPEN);
  },
};

/** Where those entries lead that have a condition of their own. */
const behind: Readonly<Record<number, (value: number) => Parameters<typeof barrierOf>[0]>> = {
  101: (mapId) => cm.map[mapId],
  102: (instanceId) => cm.duplicate[instanceId],
};

/** Ways to places, instances and events. Those of an NPC with `daily` work while one of these events runs. */
export class NpcCommonDialog extends NpcTextDialog {
  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.player, gd.zhuansheng);
    super.refresh(npc);
  }

  override update(id: number): void {
    if (CHANGES.includes(id)) this.refr();
  }

  protected override text({ deliver, param, depiction }: NpcRow): string {
    if (!deliver) return param ? depiction : (fields(depiction, '&')[1] ?? '');
    const ids = numbers(deliver);
    if (!TOLD_APART.some((id) => ids.includes(id))) return depiction;
    const texts = fields(depiction, '|');
    return texts[ids.findLastIndex(offeredName)] || (texts[0] ?? '');
  }

  protected override options(npc: NpcRow): NpcOption[] {
    const { deliver, param, button } = npc;
    const options = deliver
      ? numbers(deliver).flatMap((id) => this.way(id))
      : [{ caption: button, ...lacking(barrier(param)), run: () => this.enter(npc) }];
    return options.map((option) => ({
      ...option,
      ...(option.isOpen !== false && lacking(refusalOf(npc))),
      run: () => whileOpen(npc, option.run),
    }));
  }

  private way(id: number): NpcOption[] {
    const caption = offeredName(id);
    if (!caption) return [];
    const { showText: hint, condition } = cm.deliver[id] ?? {};
    const run = (): void => {
      if (setOut(id)) this.endTalk();
    };
    const isOpen = checkCondition(condition);
    return [{ caption, ...(hint && { hint }), isOpen, ...(isOpen && entryHint(id)), run }];
  }

  private enter({ param, daily }: NpcRow): void {
    const [action = 0, value = 0] = numbers(param);
    const ground = huntingGround(daily);
    if (ground) gd.arpgInst.fightOn(ground);
    entrances[action]?.(value);
    this.endTalk();
  }
}

/** The map to which an event of the day calls: whoever comes there hunts. */
function huntingGround(daily: string): number | undefined {
  const [, door = 0] = numbers(cm.dailyActivityShow[numberAt(daily, 0, '|')]?.links);
  return leadsToPrey(door) ? mapOfWay(door) : undefined;
}

/** What is missing for an entry to an event. */
function barrier(param: string): string | undefined {
  const [action = 0, value = 0] = numbers(param);
  return barrierOf(behind[action]?.(value));
}

/** Why nothing works now; nothing while one of the NPC's events of the day runs. */
function refusalOf({ daily }: NpcRow): string | undefined {
  const refusals = fields(daily, '|').map(eventRefusal);
  if (refusals.length === 0 || refusals.includes(undefined)) return undefined;
  return refusals.findLast(Boolean) ?? NOT_OPEN;
}

/** The hours may begin or end while the talk is open. */
function whileOpen(npc: NpcRow, run: () => void): void {
  const refusal = refusalOf(npc);
  if (refusal === undefined) run();
  else ncm.err(refusal);
}

/** The name of a place or an instance that is open to the player's eyes. */
function offeredName(id: number): string | undefined {
  const way = cm.deliver[id];
  if (way && checkCondition(way.showCondition)) return way.showName;
  const instance = cm.duplicate[id];
  return instance && checkCondition(instance.condition) ? instance.tips : undefined;
}

/** Asks for the way there. Says whether the talk is over with that. */
function setOut(id: number): boolean {
  const way = cm.deliver[id];
  if (way?.tuijian === 1) {
    joinEvent(way.toMapId);
    return false;
  }
  if (way) return travel(id);
  DuplicateModel.ins().send2(id);
  return true;
}

/** The event to which a map belongs has entries of its own. */
function joinEvent(mapId: number): void {
  gd.arpgInst.fightOn(mapId);
  // An entry and its map read like an item and its count.
  for (const { itemId: entryId, count } of itemCounts(cm.global[EVENT_ENTRIES]?.value)) {
    if (count === mapId) JiutianModel.ins().send1(entryId);
  }
}
