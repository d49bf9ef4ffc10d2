import { AutoFight } from '#data/world/ArpgInstanceData';
import { isField } from '#logic/maps/fields';
import { cm, gd, NpcDialogManager, uim } from '#registry';

/** Maps that hide the activity column, the one that brings it back, and the maps from which it does. */
const HIDING = [51001, 53001, 176003];
const HOME = 10010;
const HOMEWARD_CLASSES = [57, 61, 66];
const TOWER = 176003;
/** Classes of maps whose safe-area message goes when they are left for a quieter one. */
const BATTLE_CLASSES = [57, 58, 61, 66, 71];

/** Who comes home from one of these finds the battlefields again. */
const RETURN_CLASS = 53;

const [BATTLEFIELDS, SKILL_CHOICE] = [314, 752];
const TASK_LINK = 224;
const CAMP_BADGE = 870;
const CAMP_MAP = 92;

const isWild = (mapId: number): boolean =>
  gd.map.checkInHongHuangMap(mapId) || gd.map.checkInXianLingMap(mapId);

/** Maps on which the activity column is folded. */
export const isPlayed = (mapId: number): boolean =>
  !!cm.map[mapId]?.minimize ||
  !!cm.mapPlay[mapId] ||
  isWild(mapId) ||
  Object.values(cm.duplicate).some((row) => row.mapId === mapId);

/** The player says when his hero leaves such a map, for the field where he was before. */
export const hasWayOut = (mapId: number): boolean =>
  !isField(mapId) && (isPlayed(mapId) || !!cm.map[mapId]?.mapquit);

/** The tab of the battlefield that a map belongs to. */
const fieldOf = (mapId: number): number =>
  Object.values(cm.kuafuzhanchang).find((row) => [row.mapid, row.extraMapId].includes(mapId))?.index ?? 0;

/** Whether somebody on this map waits for the hero, who was sent to him. */
const isExpected = (): boolean => cm.mapnpc[gd.arpgInst.findNPCid]?.mapid === gd.map.curMapId;

/** Folds the activity column away on maps that are played, and shows it again as it was. */
export function checkActBtnState(before: number, mapId: number): void {
  const { player, boss } = gd;
  const oldClass = cm.map[before]?.cls ?? 0;
  const newClass = cm.map[mapId]?.cls ?? 0;
  const isHome = mapId === HOME || !!cm.map[mapId]?.safe;
  // What the old map lent to the hero stays there.
  gd.arpgInst.sendNotif(303);
  if (HIDING.includes(mapId)) player.sendNotif(190);
  else if (isHome && (HOMEWARD_CLASSES.includes(oldClass) || before === TOWER)) player.sendNotif(191);
  if (BATTLE_CLASSES.includes(oldClass) && !BATTLE_CLASSES.includes(newClass)) {
    gd.arpgInst.sendNotif(283);
    uim.hide(SKILL_CHOICE);
  }
  // It would lie over what he is told.
  if (isHome && oldClass === RETURN_CLASS && !isExpected())
    uim.show(BATTLEFIELDS, { data: null, args: [0, fieldOf(before)] });
  if (isPlayed(mapId)) player.sendNotif(189, false);
  else if (isPlayed(before)) player.sendNotif(189, boss.oldActBtnState);
}

/** Windows that don't belong on the next map, and talks with those who stay behind. */
export function closeEntryWindows(mapId: number): void {
  NpcDialogManager?.Instance.closeTip();
  const { cls = 0 } = cm.map[mapId] ?? {};
  if (cls !== 0 && uim.getUI(TASK_LINK)) uim.hide(TASK_LINK);
  if (cls === CAMP_MAP && uim.getUI(CAMP_BADGE)) uim.hide(CAMP_BADGE);
}

/** Kinds of instances whose monsters or rivals have to fall in time; those without a kind are such trials, too. */
export const HUNTS: readonly number[] = [
  0, 2, 4, 9, 18, 25, 26, 27, 28, 31, 32, 34, 38, 39, 45, 47, 55, 61, 64, 73, 74, 75, 76, 77, 79, 81, 82, 83,
  84, 85, 86, 87, 88, 102, 111, 204, 302,
];

/**
 * Who enters one of these or goes to a boss has come to fight: his hero sets about it, and rests afterwards, unless the
 * player has sent him from there to hunt for a task, or he is back where he fought before (`isBack`). In town there is nobody
 * to fight, and only a patrol goes on. Whoever was sent to somebody talks to him first. Says whether he is on a hunt.
 */
export function fightOnArrival(comesToRest: boolean, isBack = false): boolean {
  const { arpgInst } = gd;
  gd.autopatrol.arrived(gd.map.config);
  const { mapId, duplicateType = 0 } = cm.duplicate[gd.running.cfgId] ?? {};
  const isHome = !!gd.map.config.safe && !gd.autopatrol.guajiState;
  const hunts = mapId === gd.map.curMapId && HUNTS.includes(duplicateType);
  const isAwaited = isExpected();
  const seeksBoss = arpgInst.fightsOn === gd.map.curMapId && !isAwaited;
  arpgInst.fightsOn = undefined;
  if (!seeksBoss) Object.assign(arpgInst, { soughtBoss: 0, soughtPrey: [] });
  const fightsOn = isBack && !isHome && !isAwaited;
  if (hunts || seeksBoss || fightsOn) arpgInst.setAutoFight(AutoFight.FIGHT);
  else if (
    ((comesToRest && !gd.questing.comesToHunt) || isHome || isAwaited) &&
    arpgInst.autoFightType === AutoFight.FIGHT
  )
    arpgInst.setAutoFight(AutoFight.MANUAL);
  // Whoever comes back to his cart goes on with it; elsewhere he has his hands free.
  if (gd.yabiao.isWithCart) gd.yabiao.autoEms();
  else if (arpgInst.autoFightType === AutoFight.ESCORT) arpgInst.setAutoFight(AutoFight.MANUAL);
  return hunts;
}
