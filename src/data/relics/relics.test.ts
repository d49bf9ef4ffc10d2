/*
 * Feeds made-up table rows and server replies to the relic data objects and checks the hints and
 * sums they derive. A test builds a TestGameData with just the rows it needs, then reads the
 * results through gd. Where progress matters, game.receive delivers a reply and game.held sets how
 * many of an item the player has. State carries over from step to step within a test, so the order
 * of replies and held items decides what each expectation means.
 */
import { expect, test, vi } from 'vitest';
import { HallowsModel } from '#net/models/HallowsModel';
import { XinfaModel } from '#net/models/XinfaModel';
import { cm, gd } from '#registry';
import { TestGameData } from '../../../tests/harness/gameData';

/**
 * The fields in more are spread last, so they override the empty casting and tempering defaults.
 */
const artifact = (group: number, cfgId: { key: number; value: number }[], more = {}) => {
  return { group, cfgId, shenZhu: [], cuiLianExp: 0, cuiLianId: 0, ...more };
};

test('an artifact grows by what the next row costs, and by the first row before it begins', () => {
  const stars = { 1: { level: 1, next: 2, costShow: '60#1' }, 2: { level: 2, costShow: '61#1' } };
  const levels = { 7: { level: 1, next: 8, cost: '62#1' }, 8: { level: 2, cost: '63#1' } };
  const game = new TestGameData({
    shengqi: { 1: { 531: levels, 532: levels }, 2: { 531: stars, 532: stars } },
    shengqi_cuilian: { 531: { 1: { id: 1, level: 0 }, 2: { id: 2, level: 4 } } },
    shengqi_cuilian_suit: { 1: { totalLevel: 5 } },
  });
  const { shengqi } = gd;
  // Item 61 pays for star 2 only. Star 1 costs item 60, so nothing can be activated yet.
  game.held[61] = 1;
  expect([shengqi.checkStarRedHint(), shengqi.getActiveNum(), shengqi.checkSuitLevel(1)]).toEqual([
    false,
    0,
    false,
  ]);
  const casting = { shenZhu: [{ key: 2005, value: 77 }], cuiLianId: 2, cuiLianExp: 9 };
  game.receive(HallowsModel, 2, [artifact(531, [{ key: 2, value: 1 }], casting), null]);
  expect([shengqi.checkStarRedHint(), shengqi.getActiveNum()]).toEqual([true, 1]);
  expect([shengqi.getShenZhuConfigId(531, 2, 5), shengqi.getShenZhuConfigId(531, 2, 6)]).toEqual([77, 0]);
  expect(shengqi.GetShengQiCuiLianDataByGroup(531)).toEqual({ id: 2, exp: 9 });
  // Tempering row 2 has level 4, short of the 5 that the first suit tier needs.
  expect(shengqi.getShengQiCuiLianSuitData()).toEqual({});

  game.held[62] = 1;
  expect(shengqi.checkUpRedHint()).toBe(true);
  const levelled = [
    { key: 2, value: 1 },
    { key: 1, value: 7 },
  ];
  game.receive(HallowsModel, 2, [artifact(531, levelled), artifact(532, [{ key: 2, value: 2 }])]);
  // Artifact 532 has stars but no levels, so its next price is still item 62; that must be gone
  // for the hint to depend on 531 and item 63.
  game.held[62] = 0;
  expect(shengqi.checkUpRedHint()).toBe(false);
  game.held[63] = 1;
  expect(shengqi.checkUpRedHint()).toBe(true);
  expect([shengqi.getTotleLevelByType(1), shengqi.getTotleLevelByType(2)]).toEqual([1, 3]);
  // The suit goes by the lowest star: 531 has 1 and 532 has 2. Artifacts without table rows don't
  // count against it.
  expect([1, 2].map((level) => shengqi.checkSuitLevel(level))).toEqual([true, false]);
});

test('tempering an artifact scales its item and its star, and leaves out what gains nothing', () => {
  new TestGameData({ item: { 900: { 40: '5#100|6#1&5#1' } } });
  const row = { attribute: '5#6#7', extraAttribute: '8#3' };
  const bonus = gd.shengqi.GetShengQiCuiLianAttbute(row, 1500, { items: 900, attribute: '5#40' });
  // Attribute 5 is 100 from the item plus 40 from the star, and 1500 takes 15% of 140, giving 21.
  // Attribute 6 would gain 0.15 and drops out, 7 has no base, and 8#3 is added unscaled.
  expect(bonus).toBe('5#21|8#3|');
});

test('a soul stone waits for an activated artifact, an open socket and a better or new kind', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const stone = (subType: number, xinfaLevel: number) => ({ subType, xinfaLevel });
  const game = new TestGameData(
    {
      xinfacfg: { 1: stone(1, 1), 2: stone(1, 2), 3: stone(2, 1) },
      shengqi: { 2: { 531: { 1: { level: 1 } } } },
    },
    { bag: { xinfaList: [{ configId: 2 }, { configId: 99 }] }, worn: { tejieEquipIndex_6: [41] } },
  );
  const socket = (index: number, lingShiId: number, state = 1) => ({ index, state, lingShiId });
  // The first word of an artifact may be a single socket.
  game.receive(XinfaModel, 2, { mijiIndex: 531, lingShi: socket(0, 1), type: 1 });
  expect(gd.xinfa.checkHunshiHint()).toBe(false);
  game.receive(HallowsModel, 2, [artifact(531, [{ key: 2, value: 1 }])]);
  expect(gd.xinfa.checkHunshiHint()).toBe(true);
  game.receive(XinfaModel, 3, {
    hunShiList: [{ mijiIndex: 531, lingShiList: [socket(0, 2), null, socket(1, 0), socket(2, 0, 0)] }],
    baoShiList: [],
  });
  // Socket 0 already holds the bag's stone 2, socket 1 is empty but kind 1 is set next door, and
  // socket 2 is closed.
  expect([0, 1, 2].map((index) => gd.xinfa.checkHunshiIndexHint(531, index))).toEqual([false, false, false]);
  // A ring takes stones without a relic.
  game.receive(XinfaModel, 2, { mijiIndex: 41, lingShi: socket(0, 1), type: 1 });
  expect([gd.xinfa.checkRelicStonesHint(), gd.xinfa.checkRingStonesHint()]).toEqual([false, true]);
  Object.assign(gd.bag, { xinfaList: [{ configId: 3 }] });
  // Stone 3 is of kind 2: no upgrade for socket 0, but new for the empty socket 1.
  expect([0, 1, 2].map((index) => gd.xinfa.checkHunshiIndexHint(531, index))).toEqual([false, true, false]);
  // Stone 99 has no row and was looked up repeatedly, yet is reported once.
  expect(error).toHaveBeenCalledTimes(1);
});

test('gems work only in the book that belongs to the slot', () => {
  const worn = { mijiEquipIndex_12: [301, 302], equipInfo: { 302: { index: 302, itemId: 90011 } } };
  const game = new TestGameData({ xinfa: { 0: { 0: [{ itemid: 70 }, { itemid: 75 }] } } }, { worn });
  const lingShiList = [{ index: 0, state: 1, lingShiId: 70 }];
  const baoShiList = [
    { mijiIndex: 301, lingShiList },
    { mijiIndex: 302, lingShiList },
  ];
  game.receive(XinfaModel, 3, { hunShiList: [], baoShiList });
  expect(gd.xinfa.checkBaoshiHint()).toBe(false);
  game.held[75] = 1;
  // Slot 302 is second in the list and wears the second book, 90011; slot 301 wears nothing.
  expect([301, 302].map((slot) => gd.xinfa.checkBaoshiSubHint(slot))).toEqual([false, true]);
  game.receive(XinfaModel, 3, { hunShiList: [], baoShiList: baoShiList.slice(0, 1) });
  // A full reply empties every book slot first, so one it leaves out keeps no old gems.
  expect(gd.xinfa.baoshiInfo[302]).toEqual({});
});

test('every page with something to make is marked', () => {
  const game = new TestGameData({
    yihuohecheng: {
      1: { type: 3, page: 1, itemid: '60#1', itemCareer: '61#1|62#1', itemCareer2: '' },
      2: { type: 3, page: 2, itemid: '60#1', itemCareer: '', itemCareer2: '' },
      3: { type: 1, page: 3, itemid: '60#1', itemCareer: '', itemCareer2: '' },
    },
  });
  expect(gd.strangeFireData.checkShenQiAllLevelUpHint()).toBe(false);
  game.held[60] = game.held[62] = 1;
  expect(gd.strangeFireData.checkShenQiAllLevelUpHint()).toBe(true);
  // Page 2 is marked too because the check doesn't stop at the first recipe that can be made.
  // Recipe 3 is payable, but its type shows no hints.
  expect(gd.strangeFireData.shenQiLevelUpHint).toEqual({ 1: true, 2: true });
  expect(cm.yihuohecheng[3]).toBeDefined();
});
