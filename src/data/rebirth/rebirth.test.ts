/*
 * Checks the rebirth, gift and login rules against small tables written into each test. A test
 * builds its TestGameData first and then questions the shared `gd` objects. Replies passed to
 * `receive` and rows changed in `cm` alter the later answers, so the order of the steps matters.
 */
import { expect, test } from 'vitest';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { cm, gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

const activity = { activitygroups: { 66: { 501: {}, 502: {} } } };

test('the rebirth level leads to its tempering row and its challenge', () => {
  const game = new TestGameData({
    zhuanshengtype: {
      0: { level: 0, challenges: 0 },
      1: { level: 1, challenges: 900 },
      2: { level: 2, challenges: 901 },
    },
    zhuanshengnew: {
      1: { 10: { id: 10, serial: 0 }, 13: { id: 13, serial: 3, costitem: '60#1', conditions: HOLDS } },
    },
  });
  const data = gd.zhuansheng;
  // Without a reply `info` is unset, so the tempering row falls back to 1 and no challenge waits.
  expect([data.lv, data.getGroupCfgId(1), data.checkShenLongHint()]).toEqual([0, 1, false]);
  const info = { zhuanSheng: 1, canZhuanSheng: 0, zhuanShengPoint: [null], mapId: [900] };
  game.receive(ZhuanshengModel, 2, info);
  game.held[60] = 1;
  // The null point names no row for level 1, so the row with serial 0 is taken: id 10.
  expect([data.lv, data.getGroupCfgId(1), data.checkCuiTiHint()]).toEqual([1, 10, false]);
  expect([data.getNextCfg()?.level, data.checkShenLongHint()]).toEqual([2, true]);
  // Point 13 now selects the row with a cost. With no map given, the next challenge counts, and
  // its level 2 is above level 1.
  game.receive(ZhuanshengModel, 2, { ...info, zhuanShengPoint: [{ key: 1, value: 13 }], mapId: [] });
  expect([data.checkCuiTiHint(), data.checkShenLongHint()]).toEqual([true, false]);
  expect([data.getConfigByMapID(7), data.getCfgByMapId(7)]).toEqual([cm.zhuanshengtype[0], null]);
});

test('gifts count their purchases over all activities, and wait after each', () => {
  const gift = (id: number, more: object) => ({
    id,
    activityid: 501,
    type: 1,
    time: 2,
    addedtime: 0,
    accepttime: '',
    ...more,
  });
  const game = new TestGameData(
    {
      tongyong: {
        1: gift(1, { addedtime: 3, timecondition: FAILS }),
        2: gift(2, { addedtime: 3, timecondition: HOLDS }),
        3: gift(3, { activityid: 401002, accepttime: '3600' }),
      },
      activitys: { 501: { param: '1#2' }, 502: { param: '2' }, 401002: {} },
    },
    { activity },
  );
  // Milliseconds: the gift waits below compare with second 10000.
  gd.serv.sync(10_000_000);
  const { gifts, zhuansheng: data } = gd;
  const bought = (activityId: number, info: [number, number][], buyTime: [number, number][] = []) =>
    game.receive(ZhuanshengModel, 7, {
      activityId,
      info: info.map(([key, value]) => ({ key, value })),
      ziXuan: [null],
      buyTime: buyTime.map(([key, value]) => ({ key, value })),
    });
  expect([gifts.shenBingZhiGouRedPoint(501), data.checkHaoLiHint(), data.getMaxHaoLiId()]).toEqual([
    false,
    false,
    0,
  ]);
  bought(501, [
    [1, 5],
    [2, 1],
  ]);
  const [first, second] = gifts.getConfigByActId(501);
  // Gift 1 gets no extra purchases, and 5 bought of 2 leaves 0, not -3. Gift 2 has 2 + 3 = 5, less
  // 1.
  expect([gifts.getGiftCountData(first!), gifts.getGiftCountData(second!)]).toEqual([
    [0, 5, 2],
    [4, 1, 5],
  ]);
  // Activity 502 names gift 2 too, but has no reply listing it, so 501 stays the highest.
  expect([gifts.shenBingZhiGouRedPoint(501), data.checkHaoLiHint(), data.getMaxHaoLiId()]).toEqual([
    true,
    true,
    501,
  ]);

  // 6401 + 3600 = 10001, one second ahead of the clock.
  bought(401002, [[3, 1]], [[3, 6401]]);
  expect(gifts.checkDailyPurchaseHint()).toBe(false);
  expect(gifts.isAcceptTime('3600', 6401, 1)).toEqual({ isAcceptTime: false, endTime: 10001 });
  // The list holds one wait, so nothing delays the gift after a second purchase.
  expect(gifts.isAcceptTime('3600', 6401, 2).isAcceptTime).toBe(true);
  // The wait ends exactly at 10000, which already counts as over.
  bought(401002, [[3, 1]], [[3, 6400]]);
  expect(gifts.checkDailyPurchaseHint()).toBe(true);
  Object.assign(cm.tongyong[3]!, { condition: FAILS });
  expect(gifts.checkDailyPurchaseHint()).toBe(false);
});

test('a login asks for the daily purchases only where they are open', () => {
  const game = new TestGameData({ activitys: { 401002: { conditions: FAILS } } });
  gd.zhuansheng.sendLoginReq();
  // Login itself sends this request once for the store discount, so a count of 1 means none went
  // out for the daily purchases.
  const asked = game.sent.filter((id) => id === 273006).length;
  Object.assign(cm.activitys, { 401002: { id: 401002, conditions: HOLDS } });
  gd.gifts.checkReqDailyPurchase();
  expect(game.lastRequest(ZhuanshengModel)).toEqual({ activityId: 401002 });
  expect(asked).toBe(1);
});
