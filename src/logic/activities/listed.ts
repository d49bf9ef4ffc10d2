import { cm, gd } from '#registry';
import { rowsWith } from '../rows';
import { numbers } from '../text/joined';
import type { ActivityRow } from './running';
import { INVESTMENTS, mayShow } from './sharing';
import { tabMark } from './tabMark';

/** Activities of these pages share one tab, and its page leads through them. */
export const SHARING = [220, 222, 223, 460007];

/** The hall of welfare keeps its gifts for time online when all are taken: the next day brings new ones. */
const WELFARE = 2;

const hasTimes = ({ id, group }: ActivityRow): boolean => {
  const claimed = gd.feasts.onlineTimeInfo[id]?.rewardCfgIds.length ?? 0;
  return group === WELFARE || claimed < rowsWith(cm.onlineTime, 'actType', id).length;
};
const canInvest = ({ id }: ActivityRow): boolean => gd.investments.checkTianShiTouZiShow(id);

/** What speaks for a tab, by type of page: nothing is shown that has nothing left. */
const byPage: Readonly<Record<number, (row: ActivityRow) => boolean>> = {
  48: () => gd.offers.checkFreeEquipOpen(),
  173: ({ id }) => !gd.funds.isCZJiJinOver(id),
  174: () => gd.funds.getJlist().some(({ id, activityId }) => gd.funds.getOneState(id, activityId) !== 2),
  172: ({ id }) => !!gd.activity.checkLeichongActNew(id),
  501: (row) => !gd.activity.checkFinshTouzi(row.id, row.group) && canInvest(row),
  10002: hasTimes,
  10003: hasTimes,
  10006: hasTimes,
  42003: (row) => !gd.touziData.bOverTouzi(row),
  70501: () => !gd.offers.checkActivityTuMoShenZhuangBuyAll(),
  100201: (row) => !gd.investments.checkFinishTianShiTouZi(row.id, row.group) && canInvest(row),
  100202: canInvest,
  100203: canInvest,
  100213: canInvest,
  491002: ({ id }) => gd.recharged.checkFreeRechargeIsShow(id),
};

/** The same by type of activity. */
const byType: Readonly<Record<number, (row: ActivityRow) => boolean>> = {
  1: (row) => gd.offers.checkStoreAngler(row),
  [INVESTMENTS]: ({ id, showType }) => showType in byPage || gd.investments.checkTouziShow(id),
};

const hasMore = (row: ActivityRow): boolean =>
  (byPage[row.showType]?.(row) ?? true) && (byType[row.activityType]?.(row) ?? true);

/** A page goes with the last thing on it: what has a red dot stays, whatever its own rule asks for. */
const isListed = (row: ActivityRow): boolean => mayShow(row) && (hasMore(row) || tabMark(row));

/** The running activities of a group, in the order of their tabs. */
export function listed(group: number): ActivityRow[] {
  const rows = rowsWith(cm.activitys, 'group', group);
  const companions = new Set(rows.flatMap(({ showGroup }) => numbers(showGroup)));
  const shown = rows.filter((row) => !companions.has(row.id) && isListed(row));
  const isFirst = (row: ActivityRow): boolean =>
    !SHARING.includes(row.showType) || shown.find(({ showType }) => showType === row.showType) === row;
  return shown.filter(isFirst).toSorted((a, b) => a.index - b.index);
}
