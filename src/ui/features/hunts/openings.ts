/*
 * Fills the shared `gd` with made-up progress, so that windows open as a player in the middle of
 * the game would find them. Each entry of `openings` is keyed by a number; when called it writes
 * what it needs into `gd`, if anything, and returns what `of` makes, or two of them that differ in
 * the second argument. The helpers hold states that are used more than once, and `knowDraws`
 * builds a broad one for many pages together. The writes stay in `gd` after a call, as nothing
 * here takes them back.
 */
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { fillBag } from '../../../../tests/harness/bag';
import { dress, know, of, type Openings } from '../../../../tests/harness/opening';

const HUNT = 603;

/** A warehouse after some lucky hours. */
function store(): void {
  dress();
  // Ids below 10,000 come in stacks that grow with their place: 306 at index 1 counts 3, 404 at
  // index 11 counts 13. The larger ids come singly.
  const found = [40041076, 306, 302, 103, 104, 8011, 8012, 11012, 12012, 10042, 101, 404];
  gd.huntStorage.setWareHouseInfo({
    warehouseType: 1,
    item: found.map((itemId, i) => ({
      itemId,
      uniqueId: Long.fromNumber(900 + i),
      count: itemId < 10_000 ? 2 + i : 1,
      bestAttBean: undefined,
      jiPinBean: undefined,
    })),
  });
}

/** What the pages of draws know: something is won, and more can be won. */
export function knowDraws(): void {
  const { luckyRoulerre, xunbao } = gd;
  xunbao.xunbaoCounts = 137;
  // The spread below copies only the fields, so all activities share the one `alreadyExtractIndex`
  // array.
  const wheel = { canDrawCount: 3, extraRechargeCount: 600, alreadyExtractIndex: [2, 5], thisIndex: -1 };
  for (const { id } of Object.values(cm.activitys))
    gd.draws.fuliWheelInfo[id] = { activityId: id, ...wheel, roundTimes: 2, totalRound: 1, reward: [] };
  const scores = [2, 1, 0].map((count, index) => ({ index, count, lastGetTime: Long.Zero }));
  // `servertime` is in milliseconds, the end in seconds: 600,000 more is a little under seven
  // days.
  gd.draws.updateFuliWheel2Info({
    activityId: 16009,
    alreadyExtractIndex: [1],
    thisIndex: -1,
    scores,
    round: 1,
    endDay: Long.fromNumber(gd.serv.servertime / 1000 + 600_000),
  });
  luckyRoulerre.updateDataInfo({ totalCount: 40, usedCount: 24, rewardList: [1] });
  // Stages 1 and 2 count as drawn for, so the boss pool goes on to the next one in order and shows
  // 2 of 5 draws.
  gd.eventBosses.updateBossShenYan({ kaoShang: 530, jinDuList: [1, 2], rewardList: [3, 8] });
  gd.draws.updateLuckyDrawData({ round: 1, rewardList: [43000102, 43000104, 43000109] });
  for (const id of [70019, 6004, 21015, 280021]) gd.huntCounts.activityXunBaoCountList[id] = 34;
  gd.huntCounts.longzhuData = { 16010: 45 };
  // The weekend's page takes 2100 as the hero's own hunts, and 120 for all, ahead of the 130 in
  // `Xunbao8888Info`.
  gd.digMap.shenjiaData = { 1: { personCount: 2100 }, 2: { summaryCount: 120 } } as never;
  xunbao.Xunbao8888Info = { summaryCount: 130, todayCount: 20 } as never;
  Object.assign(xunbao.Xunbao8888List, { 11: 3, 12: 4, 13: 20 });
  xunbao.records = ['燕小七', '柳如烟'].map((name) => ({ desc: `${name} 寻到 百宝匣` })) as never;
  knowNumbers();
  gd.store.updateStore({
    storeClassId: 72,
    state: 0,
    nextFreshTime: 0,
    storeInfo: [{ storeId: 72001, serverDayBuyNum: 995, dayBuyNum: 0 } as never],
  });
  // Four digits of nine make the page of this activity show a chance of 44%.
  gd.draws.setLuckyDuoKuiData({ activityId: 32003, playerNums: [3, 8, 6, 1], luckyNum: 8 });
  gd.draws.updateWishInfo({ onlineTime: 9000, rewardList: [2, 2, 4].slice(0, 1) });
  for (const activityId of [6005, 32005]) {
    const zaJinDanRewardBean = [{ index: 1, reward: [{ itemId: 306, itemCount: 1 }] }];
    gd.draws.updateZaJinDan({ activityId, rechargeCount: 31, count: 1, zaJinDanRewardBean });
  }
  // Newest first, each 5,000 seconds before the one above it.
  const beans = [0, 1, 2].map((i) => ({
    time: Long.fromNumber(gd.serv.servertime - i * 5_000_000),
    name: '燕小七',
    cfgId: 3200201 + i,
  }));
  gd.draws.updateRuyiData({ activityId: 32001, residueCount: 2, beans });
  // The times rise along the list, so a log sorted by newest first has the last entry on top.
  const beanList = ['燕小七', '柳如烟', '石敢当'].map((name, i) => ({
    cfgId: i % 2 ? 43000106 : 43000112,
    name,
    time: 1_700_000_000 + i,
  }));
  gd.draws.getLuckyDrawRecord({ beanList });
}

const special = (activityId: number, qiRiHaoLi: number, rechargeId: number, count: number): void =>
  gd.offers.updateMeiRiTeHuiInfo({ activityId, qiRiHaoLi, infoList: [{ rechargeId, count }] });

/** The evening of a lucky day. */
function knowNumbers(): void {
  // 1008 and 2038 are among `selfNums` below, so two of these six are the player's own.
  const bigRewardNums = [1008, 2001, 2038, 2075, 2112, 2149].map((num, i) => ({
    num,
    name: i % 2 ? '' : '燕小七',
  }));
  gd.draws.updateTianXuanInfo({ selfNums: [1003, 1008, 1001, 1012, 2038], bigRewardNums });
}

export const openings: Openings = {
  391: () => {
    knowNumbers();
    return [of(null, 0), of(null, 1)];
  },
  867: () => {
    gd.huntCounts.longzhuData = { 16010: 45 };
    return of({ id: 16010 });
  },
  401: () => {
    dress();
    special(360001, 3, 331, 0);
    special(360002, 0, 333, 1);
    return of(null);
  },
  407: () => {
    dress();
    fillBag({ itemId: 950091, count: 12 });
    gd.xunbao.waBaoCount = 34;
    gd.draws.updateMiBaoHaoLi({ activityId: 360006, group: 1, times: 34, reward: [1] });
    return of(null);
  },
  584: () => {
    store();
    return of(null);
  },
  592: () => {
    dress();
    know('serv', { servertime: Date.UTC(2026, 1, 14) });
    for (const id of [280021, 280022]) gd.huntCounts.activityXunBaoCountList[id] = 34;
    return [of(null, 0), of(null, 1)];
  },
  3480: () => {
    const state = { canDrawCount: 2, extraRechargeCount: 600, alreadyExtractIndex: [2], thisIndex: -1 };
    gd.draws.updateFuliWheelInfo({
      activityId: 100004,
      ...state,
      roundTimes: 0,
      totalRound: 1,
      reward: [],
    });
    return of(null);
  },
  594: () => {
    dress();
    return of(HUNT);
  },
  632: () => of(HUNT),
  789: () => {
    store();
    return of(null);
  },
};
