/*
 * Prepares game state for windows and says with which arguments each is opened. Entries are keyed
 * by window number and are functions, so data is filled in, and tables are read, only when an
 * entry is called. Those that need zones or gifts run the shared helpers before they return their
 * opening.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { cm, gd } from '#registry';

/** A zone with one boss that returns soon, some stamina, and spirits that wake. */
function knowZones(): void {
  // `servertime` is in milliseconds, the times below are in seconds: the boss returns 95 seconds
  // from now.
  const now = Math.floor(gd.serv.servertime / 1000);
  fillBag({ itemId: 800, count: 6 }, { itemId: 801, count: 10 }, { itemId: 20010351, count: 4 }, 182);
  gd.honghuang.updateTiLiTime({ honghuangTime: now - 9000, hundunTime: now });
  gd.honghuang.setTeHuiGiftData({ beanList: [{ key: 5, value: 3 }], zuoQiCount: 2 });
  gd.generalHalls.updateXinMoValue(35);
  gd.fairyRealms.updateXianLingMiJingMonsterData([
    { configId: 270041, progress: 100, call: true },
    { configId: 270042, progress: 42, call: false },
  ]);
  gd.fairyRealms.updateXianLingMiJingData([{ key: 270041, value: 1 }]);
  gd.xuanShang.setMapMonsterTime([
    { mapId: 210001, bossInfo: [{ monsterId: 270002, reliveTime: now + 95 }] },
  ]);
}

/** Nothing of the hall's gifts was bought today. */
function stockHall(): void {
  const info = [29001101, 29001102, 29001103].map((key) => ({ key, value: 0 }));
  gd.gifts.tongYongGiftInfoMessage[290011] = { activityId: 290011, info, ziXuan: [], buyTime: [] };
}

export const openings: Openings = {
  402: () => {
    knowZones();
    return [of(null), of(null, 0, 2)];
  },
  408: () => {
    knowZones();
    stockHall();
    return of(null);
  },
  415: () => of(cm.chuangong[2]?.[1]),
  3464: () => {
    stockHall();
    return of(null);
  },
  // The item named here is one that `knowZones` puts in the bag, four of it.
  750: () => {
    knowZones();
    return of(20010351, '800#1', 3);
  },
};
