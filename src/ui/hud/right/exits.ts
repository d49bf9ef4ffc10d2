import { Capability } from '#logic/Capability';
import { globalNumber } from '#logic/globals';
import { Lang } from '#logic/Lang';
import { onAgree } from '#logic/onAgree';
import { deliverToFindNpc } from '#logic/maps/travel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { PlayModel } from '#net/models/PlayModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, gd, uim } from '#registry';
import { isInstanceOver } from '#ui/units/panels/ends';
import { getInstanceType, isInInstance } from './getInstanceType';
import { HomeRightActiveType as Kind } from './HomeRightActiveType';

/** Kinds of maps with an exit, besides the maps that ask for one in their row. */
const withExit: readonly number[] = [
  Kind.ysValley,
  Kind.gr_boss,
  Kind.bhlz,
  Kind.biqi,
  Kind.MapType_25,
  Kind.MapType_26,
  Kind.TIANGONG,
  Kind.CrownFall,
  Kind.TAN_MI_HUOQILIN,
  Kind.FireMonkey,
  Kind.jianji,
  Kind.yjmlc,
  Kind.bingdongbaozang,
  Kind.bingdongbaozang2,
  Kind.kuafuwzzb,
  Kind.lunhuita,
  Kind.CangJinGe_PD,
  Kind.CangJinGe_ZD,
  Kind.zanzhutiaozhan,
  Kind.huanggongbaoku,
  Kind.jiutian,
  Kind.YuanBaoTianTang,
  Kind.JiQingPaoDian,
  Kind.UnionBaoDi,
  Kind.hongHuangShenYu,
  Kind.zhanxianMap,
  Kind.zhanxianKuaFuMap,
  Kind.baozangfuben,
  Kind.shenbingcheng,
  Kind.wanshoumijing,
];

const TOWN = 123140;
const VALLEY_EXIT = 35301;
const LEAVE_QUESTION = 70;
const TOWER_QUESTION = 2813;
const LOOK_EVERY = 100;
/** Windows of a map that close with it. */
const MAP_WINDOWS = [205, 200];
/** A map that leads back to its activity, and its place in the hub of each layout. */
const HUNT_MAP = 121349;
const HUB = 536;
const HUNT_PAGE = { mobile: [7, 318], desktop: [16, 322] };

export const hasExit = (kind: number): boolean => !!gd.map.config.mapquit || withExit.includes(kind);

export const isTowerFloor = (): boolean => gd.map.curMapId >= 160040 && gd.map.curMapId <= 160051;

const leaveInstance = (): void => DuplicateModel.ins().send3();

function leave(): void {
  if (isInInstance()) leaveInstance();
  else deliverToFindNpc(TOWN, true);
}

/** A question about a place, or a fight there, is settled once the hero is elsewhere or the fight is over. */
function holdWhileHere(question: ReturnType<typeof AlertDialog.showAlert>): void {
  const [map, isOver] = [gd.map.curMapId, isInstanceOver()];
  const look = (): void => {
    if (gd.map.curMapId !== map || isInstanceOver() !== isOver) question.dispose();
  };
  clock.every(LOOK_EVERY, look, question);
}

const ask = (langId: number, run: () => void): void =>
  holdWhileHere(AlertDialog.showAlert(Lang.getId(langId), '', ['取消', '确定'], onAgree(run)));

/** Where who leaves before the end loses something. */
const FIGHTS: readonly number[] = [Kind.kuafuwzzb, Kind.ZhenFaMiJing, Kind.TongTianRoad];

function hasChestsLeft(): boolean {
  const { bookItemid, bookDugIndexs } = gd.cangbaotu;
  return !!cm.baotucost[bookItemid]?.[bookDugIndexs.length + 1];
}

/** Runs what leads out of the current map. Where something would be lost, the player is asked first. */
export function askBeforeLeaving(run: () => void, kind = getInstanceType(gd.map.curMapId)): void {
  const { mapquitlang } = gd.map.config;
  if (mapquitlang) ask(mapquitlang, run);
  else if (FIGHTS.includes(kind) && !isInstanceOver())
    holdWhileHere(AlertDialog.showAlertById(LEAVE_QUESTION, onAgree(run)));
  else if (kind === Kind.huanggongbaoku && hasChestsLeft()) ask(LEAVE_QUESTION, run);
  else if (isTowerFloor() && !isInstanceOver()) ask(TOWER_QUESTION, run);
  else run();
}

function closeAndLeave(): void {
  for (const id of MAP_WINDOWS) uim.hide(id);
  leave();
}

/** Ways out that differ from the usual one. `forget` drops the column's kind. */
const ways: Readonly<Record<number, (forget: () => void) => unknown>> = {
  [Kind.ysValley]: () => deliverToFindNpc(globalNumber(VALLEY_EXIT)),
  [Kind.MapType_25]: () => PlayModel.ins().send24(),
  [Kind.MapType_26]: () => PlayModel.ins().send24(),
  [Kind.tianmen]: () => PlayModel.ins().send24(),
  [Kind.kuafuduoqi]: () => PlayModel.ins().send24(),
  [Kind.kuafuwzzb]: leaveInstance,
  [Kind.ZhenFaMiJing]: leaveInstance,
  [Kind.TongTianRoad](forget) {
    leaveInstance();
    forget();
  },
  [Kind.huanggongbaoku]: () => (hasChestsLeft() ? closeAndLeave() : leaveInstance()),
};

function takeWay(kind: number, forget: () => void): void {
  const way = ways[kind];
  if (gd.map.config.mapquitlang) return closeAndLeave();
  if (way) return void way(forget);
  if (gd.map.curMapId === HUNT_MAP)
    uim.show(HUB, { data: null, args: HUNT_PAGE[Capability.mobileUI ? 'mobile' : 'desktop'] });
  if (isTowerFloor()) leaveInstance();
  else leave();
}

/** Leads out of the current map; where something would be lost, it asks first. */
export const clickExit = (kind: number, forget: () => void): void =>
  askBeforeLeaving(() => takeWay(kind, forget), kind);
