import { Capability } from '#logic/Capability';
import { globalNumber } from '#logic/globals';
import { isInInstance } from '#logic/maps/instances';
import { askBeforeLeaving, hasChestsLeft, isTowerFloor } from '#logic/maps/leaving';
import { deliverToFindNpc, HOMEWARD } from '#logic/maps/travel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { PlayModel } from '#net/models/PlayModel';
import { gd, uim } from '#registry';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';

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

const VALLEY_EXIT = 35301;
/** Windows of a map that close with it. */
const MAP_WINDOWS = [205, 200];
/** A map that leads back to its activity, and its place in the hub of each layout. */
const HUNT_MAP = 121349;
const HUB = 536;
const HUNT_PAGE = { mobile: [7, 318], desktop: [16, 322] };

export const hasExit = (kind: number): boolean => !!gd.map.config.mapquit || withExit.includes(kind);

const leaveInstance = (): void => DuplicateModel.ins().send3();

function leave(): void {
  if (isInInstance()) leaveInstance();
  else deliverToFindNpc(HOMEWARD, true);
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
