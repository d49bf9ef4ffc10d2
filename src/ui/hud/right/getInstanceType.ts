import { fieldsOf } from '#logic/maps/battlefields';
import { isInInstance } from '#logic/maps/instances';
import { lists } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import { cm, gd } from '#registry';
import { HomeRightActiveType as Kind, NO_KIND } from '#logic/maps/HomeRightActiveType';

/** Kinds of instances without a panel, and those without a kind. */
const PLAIN_INSTANCES = [0, 2, 22, 70, 78];
/** The battlefield that demons invade. */
const INVADED = 4;
const FIRST_WELFARE_MAP = 193001;
const LAST_WELFARE_MAP = 193024;

const siegeRuns = (): boolean => gd.kuafusbk.kfSbkInfo?.state === 1;
export const isEscorting = (): boolean => gd.yabiao.lid.toNumber() > 0;

const escortKind = (): number => (isEscorting() ? Kind.yabiao : NO_KIND);

/** Maps that are always, or as long as something lasts, of one kind. */
const mapKinds: Readonly<Record<number, number | (() => number)>> = {
  5279: Kind.ysValley,
  61001: Kind.tianguan,
  121314: Kind.HLMJ,
  160017: Kind.HLMJ,
  160006: Kind.HLMJ,
  160007: Kind.HLMJ,
  1025: Kind.sbk,
  121003: escortKind,
  121004: escortKind,
  121316: Kind.kuafuduoqi,
  121379: () => (siegeRuns() ? Kind.shenbingcheng : NO_KIND),
  121389: () => (siegeRuns() ? Kind.shenbingcheng : NO_KIND),
  180002: Kind.diyuzhilu,
  176003: Kind.kuangmaizhengduo,
  176004: Kind.kuangmaizhengduo,
  177001: Kind.yincangditu,
  177002: Kind.yincangditu,
  177003: Kind.yincangditu,
  188101: Kind.baozangfuben,
  188102: Kind.baozangfuben,
};

/** Kinds of play on maps that many share. */
const playKinds: Readonly<Record<number, number | undefined>> = {
  25: Kind.MapType_25,
  26: Kind.MapType_26,
  30: Kind.FireMonkey,
  33: Kind.tianmen,
  42: Kind.wudichengjindi,
};

function ofInstanceOrMap(mapId: number): number {
  if (isInInstance()) {
    const kind = cm.duplicate[gd.running.cfgId]?.duplicateType ?? NO_KIND;
    return PLAIN_INSTANCES.includes(kind) ? NO_KIND : kind;
  }
  const kind = mapKinds[mapId] ?? NO_KIND;
  return typeof kind === 'function' ? kind() : kind;
}

/** Maps where the hero digs for an activity, which the hunts then go by. */
function ofDiggingMap(): number | undefined {
  const activity = gd.map.checkInShenMiWaBaoMap();
  if (activity <= 0) return undefined;
  withAll(({ digMap }) => (digMap.xunbaoWaAct = cm.activitys[activity]));
  return Kind.HLMJ;
}

/** Maps that a row of `global` lists. */
const listed = (setting: number, kind: number) => (mapId: number) =>
  lists(cm.global[setting]?.value, mapId) ? kind : undefined;

/** Each may tell the kind; the last one that does is right. */
const rules: readonly ((mapId: number) => number | undefined)[] = [
  ofInstanceOrMap,
  (mapId) => playKinds[cm.mapPlay[mapId]?.mapType ?? 0],
  listed(41731, Kind.mizang),
  listed(43053, Kind.jiutian),
  (mapId) => (fieldsOf(INVADED).some(({ mapid }) => mapid === mapId) ? Kind.tianmolaixi : undefined),
  listed(46019, Kind.zhuanshengfuben),
  () => {
    if (gd.map.checkInHongHuangMap()) return Kind.hongHuangShenYu;
    return gd.map.checkInWanShouMiJingMap() ? Kind.wanshoumijing : undefined;
  },
  () => (gd.map.checkInXianLingMap() ? Kind.xianlingmijing : undefined),
  () => (gd.map.checkInZhanXianMap() ? Kind.zhanxianMap : undefined),
  () => (gd.map.checkInZhanXianKuaFuMap() ? Kind.zhanxianKuaFuMap : undefined),
  ofDiggingMap,
  listed(46057, Kind.redpackSquare),
  listed(46257, Kind.jieJieShenWei),
  (mapId) => {
    if (mapId === 191001) return Kind.zhuanshu_boss;
    return mapId >= FIRST_WELFARE_MAP && mapId <= LAST_WELFARE_MAP ? Kind.fuli_boss : undefined;
  },
  listed(46214, Kind.shenjiangdiantang),
];

/** The kind of the current map; `NO_KIND` for an ordinary one. */
export function getInstanceType(mapId: number): number {
  return rules.reduce((kind, rule) => rule(mapId) ?? kind, NO_KIND as number);
}
