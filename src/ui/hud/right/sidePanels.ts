import type { UIBase } from '#ui/framework/UIBase';
import { isEscorting } from './getInstanceType';
import { HomeRightActiveType as Kind, NO_KIND } from '#logic/maps/HomeRightActiveType';
import { isTowerFloor } from '#logic/maps/leaving';

type PanelClass = new () => UIBase;

/** What the column shows on the maps of a kind. A panel is made without arguments, shown, and hears of resizing. */
interface SidePanels {
  first?: PanelClass;
  /** Under the second tab. */
  second?: PanelClass;
}

/** Panels by kind, one line each. A kind without a line leaves its page empty. */
export type PanelTable = Record<number, SidePanels | undefined>;

/** They come with their features, from the `panels.ts` of each. */
export const sidePanels: PanelTable = {};

type Kinds = readonly number[];

/** Their panel stands where the tasks are, with a switch between the two. */
export const besideTasks: Kinds = [Kind.jianji, Kind.mizang];
/** They have no panel: the tasks come first. */
const withoutPanel: Kinds = [Kind.gr_boss, Kind.MapType_25, Kind.MapType_26, Kind.tianmen];
/** Their panel is there only at times, or on some of their maps. */
const atTimes: Readonly<Record<number, (() => boolean) | undefined>> = {
  [Kind.ysValley]: isEscorting,
  [Kind.TIANGONG]: isTowerFloor,
};

/** Whether a kind has a page for its panel now. */
export const hasPanelPage = (kind: number): boolean =>
  kind !== NO_KIND &&
  !withoutPanel.includes(kind) &&
  !besideTasks.includes(kind) &&
  (atTimes[kind]?.() ?? true);

/** Their second tab is a panel; that of the others lists the monsters nearby. */
export const withSecondPanel: Kinds = [
  Kind.biqi,
  Kind.bhlz,
  Kind.kuafuduoqi,
  Kind.shenbingcheng,
  Kind.jiutian,
  Kind.diyuzhilu,
  Kind.hongHuangShenYu,
];

const ranked: Kinds = [Kind.biqi, Kind.bhlz, Kind.kuafuduoqi];
const ledByBosses: Kinds = [
  Kind.hongHuangShenYu,
  Kind.zhanxianMap,
  Kind.zhanxianKuaFuMap,
  Kind.wanshoumijing,
];
const personal: Kinds = [...ranked, Kind.shenbingcheng, Kind.jiutian, Kind.diyuzhilu];

/** What the two tabs of a kind's page are called. */
export function tabNames(kind: number): readonly [string, string] {
  const first = ranked.includes(kind) ? '排行' : ledByBosses.includes(kind) ? '首领' : '活动';
  return [first, personal.includes(kind) ? '个人' : '怪物'];
}

/** The rows of `lang` that explain the rules: under a question mark, or as a button of their own. */
export const helpTexts: Readonly<Record<number, number | undefined>> = {
  [Kind.bingdongbaozang]: 2702,
  [Kind.bingdongbaozang2]: 2702,
  [Kind.kuafuwzzb]: 1180,
  [Kind.shenbingcheng]: 2694,
  [Kind.JiQingPaoDian]: 2792,
  [Kind.UnionBaoDi]: 2794,
  [Kind.kuangmaizhengduo]: 3102,
};
export const ruleTexts: Readonly<Record<number, number | undefined>> = {
  [Kind.hongHuangShenYu]: 2824,
  [Kind.FireMonkey]: 3303,
  [Kind.wanshoumijing]: 3364,
};
