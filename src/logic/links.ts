import { cm, gd, uim, type WindowArgs } from '#registry';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { Vars } from '#platform/Vars';
import { quickGetItem } from './items/quickGet';
import { fightForReward } from './maps/bossRewards';
import { isBossRow } from './maps/bossTypes';
import { leadsToPrey, plantNear, preyAt, soughtAt } from './maps/bosses';
import { leaversOf } from './maps/leavers';
import { deliverToFindNpc, isBarred, mapOfWay } from './maps/travel';
import { bestWays, waysTo } from './maps/ways';
import { entries, fields, type Joined, numbers, toNumber } from './text/joined';
import { chatWindow } from './windows';

const openWith = (data: unknown, ...args: unknown[]): WindowArgs => ({ data, args });

/** Activity windows: a second tap shows another activity instead of closing them. */
const ACTIVITY_WINDOWS = [536, 470];
/** Windows full of links: they make way for where one leads. */
const HUBS = [...ACTIVITY_WINDOWS, 390];
const ACTIVITY_GROUP = 700001;

interface Target {
  id: number;
  record: WindowArgs | null;
  /** It shows anew instead of closing. */
  turns?: boolean;
}

/** The window that a link names (its id and up to three arguments), and what it is opened with. */
function targetOf(link: Joined, text: string): Target | undefined {
  const [first, ...rest] = fields(link);
  const id = toNumber(first);
  if (!id) return undefined;
  const args = rest.slice(0, 3).map(toNumber);
  const given = args.length > 0;
  const record = given ? openWith(null, ...args) : null;
  switch (id) {
    case 506:
      return { id, record: gd.union.haveUnion ? openWith(null, ...args) : openWith(null, 0) };
    case 204:
      // The desktop's chat is always open.
      return { id: chatWindow(), record: given ? openWith(null, 1, args[0], rest[1]) : null, turns: true };
    case 224:
      return { id, record: text ? openWith(gd.task.currentMainTask, text) : record };
    case 509:
      return { id, record: !given && gd.boss.insType !== 0 ? openWith(null, gd.boss.insType) : record };
    case 390:
      return { id, record: text ? openWith(text, ...args) : record };
  }
  if (!ACTIVITY_WINDOWS.includes(id) || Vars.banshu) return { id, record };
  const shown = given ? openWith(null, ...(args[0] === ACTIVITY_GROUP ? [id, ...args] : args)) : null;
  return { id, record: shown, turns: true };
}

/** Opens or toggles the window that a link names: a window id and up to three arguments joined by "#". */
export function checkLinkOpen(link: Joined, text = ''): void {
  const target = targetOf(link, text);
  if (target?.turns) uim.show(target.id, target.record);
  else if (target) uim.showOrHide(target.id, target.record);
}

const KINDS = { window: 1, place: 2, field: 4, last: 5 } as const;

/**
 * Follows a link of either form: a kind and what it needs, or a window and its page. An open window turns to the page
 * asked for, hubs of activities make way, and when the hero travels all windows close. Where it leads to an item, he hunts those
 * who leave it. Says whether he travels.
 */
export function follow(link: Joined, itemId = 0): boolean {
  const [first, ...rest] = fields(link);
  const kind = toNumber(first);
  const isTyped = kind >= KINDS.window && kind <= KINDS.last;
  if (kind === KINDS.place && rest.length > 0) return hunt(anyOf(rest.join('#')), itemId);
  if (isTyped && kind !== KINDS.window) {
    const goes = runTyped(kind, rest.join('#')) && kind === KINDS.field;
    if (goes) leave();
    return goes;
  }
  const target = targetOf(isTyped ? rest.join('#') : link, '');
  if (!target || !uim.show(target.id, target.record)) return false;
  for (const hub of HUBS) if (hub !== target.id) uim.hide(hub);
  return false;
}

/** Follows a link that a window shows. `close` ends that one, unless the player would be left with nothing but a refusal. */
export function followOut(link: Joined, close: () => void, itemId = 0): void {
  const front = () => uim.layers.popLayer.children.at(-1);
  const before = front();
  if (follow(link, itemId) || front() !== before) close();
}

/** Closes the windows in the middle: call it when the hero really travels or fights. */
export const leave = (): void => uim.leave();

/**
 * Travels by a row of `deliver`, or tells what is missing. Windows close only when the hero really goes. Among monsters he sets
 * about them.
 */
export const travel = (deliverId: number): boolean =>
  leadsToPrey(deliverId) ? challenge(deliverId) : go(deliverId);

/** Travels for those who live there, or leave an item there: others whom he was after wait. */
function hunt(deliverId: number, itemId: number): boolean {
  const leavers = itemId ? leaversOf(itemId, mapOfWay(deliverId) ?? 0) : [];
  const prey = leavers.filter((monsterId) => !isBossRow(cm.monster[monsterId]));
  const [boss] = prey.length > 0 ? [] : leavers;
  // The lists of bosses know the way to his door.
  if (boss) return challenge(waysTo(boss).join('#') || deliverId, boss);
  const goes = prey.length > 0 ? challenge(deliverId, 0) : travel(deliverId);
  if (goes) gd.arpgInst.soughtPrey = prey.length > 0 ? prey : preyAt(deliverId);
  return goes;
}

function go(deliverId: number, showNotice = true): boolean {
  const goes = deliverToFindNpc(deliverId, showNotice);
  if (goes) leave();
  return goes;
}

/**
 * Travels to a boss by the best of its ways ("id#id"): the hero fights as soon as he is there, and this one first. Herbs he
 * gathers. Before a fight for nothing the player is asked.
 */
export function challenge(ways: Joined, boss?: number): boolean {
  const [way = 0] = bestWays(numbers(ways), boss);
  const mapId = mapOfWay(way) ?? 0;
  const sought = boss ?? soughtAt(way);
  // Nobody is asked about a fight that he can't have.
  if (isBarred(way, true)) return false;
  return fightForReward(mapId, sought, () => {
    const { fightsOn, soughtBoss } = gd.arpgInst;
    gd.arpgInst.fightOn(mapId, sought);
    // Who fights where he stands needn't hear that he is there.
    const goes = go(way, mapId !== gd.map.curMapId);
    if (!goes) Object.assign(gd.arpgInst, { fightsOn, soughtBoss });
    return goes;
  });
}

/** Goes to a boss wherever it lives. */
export const seek = (boss: number): boolean => challenge(waysTo(boss).join('#'), boss);

/** Fights on this map, wherever `go` takes the hero: a boss that stands there comes before all others. */
export function fightHere(boss: number, go: () => void): void {
  const { curMapId } = gd.map;
  fightForReward(curMapId, boss, () => {
    gd.arpgInst.fightOn(curMapId, boss);
    go();
    return true;
  });
}

/** Walks to a place on this map and fights there. */
export const fightAt = (x: number, y: number, boss = 0): void =>
  fightHere(boss, () => gd.map.gotoStagePoint(x, y, gd.map.curMapId, true));

/** Follows a link to a fight with a boss. */
export function followToFight(link: Joined, boss = 0): boolean {
  const [kind, deliverId = 0] = numbers(link);
  return kind === KINDS.place && boss > 0 ? challenge(deliverId, boss) : follow(link);
}

/** Runs a typed link: a kind, "#" and the rest. Says whether it did something, windows aside. */
export function checkLinkOpen2(link: Joined, text = ''): boolean {
  const [kind, ...parts] = fields(link);
  const rest = parts.join('#');
  if (toNumber(kind) !== KINDS.window) return runTyped(toNumber(kind), rest);
  checkLinkOpen(rest, text);
  return false;
}

/** One of the best of several places, "id&id". */
function anyOf(places: string): number {
  const best = bestWays(entries(places).map(toNumber));
  return best[Math.floor(Math.random() * best.length)] ?? 0;
}

/** Lets the hero onto a map where many hunt for a while: he loses no time. */
export function enterField(mapId: number): void {
  gd.arpgInst.fightOn(mapId);
  gd.inst.sendReqEnterArpgMapMessaged(mapId);
}

/** Says whether it did something. */
function runTyped(kind: number, rest: string): boolean {
  if (!rest) return false;
  switch (kind) {
    case KINDS.place:
      return deliverToFindNpc(anyOf(rest), true);
    case 3:
      quickGetItem(toNumber(rest));
      return true;
    case KINDS.field:
      enterField(toNumber(rest));
      return true;
    case KINDS.last:
      // Links also come from chat: nothing but web pages opens.
      if (/^https?:\/\//i.test(rest)) window.open(rest, '_blank', 'noopener');
      return true;
  }
  return false;
}

/** Goes to a place on this map; what grows there or is locked up he gathers. */
export function gatherAt(x: number, y: number): void {
  const { curMapId } = gd.map;
  const plant = plantNear(curMapId, x, y);
  // The answer is there before he is.
  if (gd.map.checkInHongHuangMap()) HonghuangModel.ins().send2();
  if (plant) gd.arpgInst.fightOn(curMapId, plant);
  gd.map.gotoStagePoint(x, y, curMapId, true);
}
