/*
 * Plays server replies into the pet data through a test game and checks the hints and sums that
 * follow. Each test builds its own game with only the config rows it needs, then changes held
 * items or receives replies step by step. The order of these steps matters, since an expectation
 * rests on the state that the earlier ones left.
 */
import { expect, test } from 'vitest';
import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { ChongwuModel } from '#net/models/ChongwuModel';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { MochongModel } from '#net/models/MochongModel';
import { ShoujueModel } from '#net/models/ShoujueModel';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { TestGameData } from '../../../tests/harness/gameData';

const uniqueId = Long.fromNumber(5);

test('a pet grows while its row has a next one and every item is held', () => {
  const game = new TestGameData({
    chongWu: {
      1999: { level: 0, cost: '62#1' },
      2000: { level: 3, costitem: '60#2&61#1', nextId: 2001 },
      2001: { level: 4, costitem: '60#1', nextId: 0 },
    },
  });
  expect(gd.chongWu.getSelectHit()).toBe(false);
  game.held[62] = 1;
  // Item 62 pays for the row of level 0, so a pet can be chosen; without a chosen pet there is no
  // row to raise.
  expect([gd.chongWu.getSelectHit(), gd.chongWu.getLevelUpHint()]).toEqual([true, false]);
  game.receive(ChongwuModel, 1, 2000);
  game.held[60] = 2;
  // The price of row 2000 has two items, and 61 is still not held.
  expect([gd.player.chongWuLV, gd.chongWu.getLevelUpHint()]).toEqual([3, false]);
  game.held[61] = 1;
  expect(gd.chongWu.getLevelUpHint()).toBe(true);
  game.receive(ChongwuModel, 1, 2001);
  // Two of item 60 would cover the price of 2001, but its nextId of 0 ends the growth.
  expect(gd.chongWu.getLevelUpHint()).toBe(false);
});

test('a place of pet equipment starts at its own first row and is emptied by an item without id', () => {
  const game = new TestGameData({
    petEquipStreng: { 191: { 20001: { cost: '60#1', nextId: 1 }, 20002: {} } },
  });
  const item = { uniqueId, configId: 700, count: 1, level: 0, data: [{ key: 1, value: 33 }] };
  game.held[60] = 1;
  // The price is held already; what is lacking is a worn piece.
  expect(gd.chongWuEquip.getStrengthenHint()).toBe(false);
  // The null entry is skipped, and the slot without an item leaves place 190 empty.
  game.receive(ChongWuEquipModel, 8, [
    { pos: 191, equipItem: item },
    null,
    { pos: 190, equipItem: undefined },
  ]);
  // No strengthening was reported, so place 191 uses its first row 20001, whose follower 20002
  // exists.
  expect(gd.chongWuEquip.getStrengthenHint()).toBe(true);
  expect(gd.chongWuEquip.getCountBySkillId(33)).toBe(1);
  game.receive(ChongWuEquipModel, 2, { success: true, pos: [{ pos: 191, cfgId: 20002 }] });
  // Row 20002 has no nextId, so it is the last.
  expect(gd.chongWuEquip.getStrengthenHint()).toBe(false);
  game.receive(ChongWuEquipModel, 8, [{ pos: 191, equipItem: { ...item, configId: 0 } }]);
  expect(gd.chongWuEquip.equipInfo).toEqual({});
});

test('only furnace slots that refine something can be finished', () => {
  const game = new TestGameData({ lianyaohu_item: { 80: { id: 80 } } });
  // Server time stands at 100 seconds, one before the end of slot 2.
  gd.serv.sync(100_000);
  const slot = (lianYaoHuIndex: number, itemId: number, endTime: number) => {
    return { lianYaoHuIndex, itemId, endTime, reward: [] };
  };
  const furnace = { lianYaoHu: 1, lianYaoHuPrivilege: 0, levelReward: [] };
  // Slot 1 has an end time long past but item 0, so it must not count as finished.
  game.receive(LianyaohuModel, 2, { ...furnace, LianYaoHuBean: [slot(1, 0, 0), slot(2, 80, 101)] });
  expect(gd.lianyaohuData.checkLianyaoRed()).toBe(false);
  game.held[80] = 1;
  // One of three slots is busy, and item 80 can now fill a free one.
  expect(gd.lianyaohuData.checkLianyaoRed()).toBe(true);
  // With the bag empty again, only a finished slot can raise the hint.
  game.held[80] = 0;
  const told: number[] = [];
  // The observer joins after the reply, so it hears just the notification of the timer.
  gd.lianyaohuData.addObserver({ update: (id) => told.push(id) });
  // The wait is one second; the extra 20 ms carry the clock past it.
  clock.advance(1020);
  expect([gd.lianyaohuData.checkLianyaoRed(), told]).toEqual([true, [828]]);
});

test('the power of demon pets adds levels, skills, full sets of gear and taken items', () => {
  // These five places are one short of a full set, so the suit's 1000 must not show up in the
  // power.
  const gear = Object.fromEntries([907, 908, 909, 910, 911].map((index) => [index, { index, itemId: 950 }]));
  const game = new TestGameData(
    {
      mochong: {
        1: {
          1: { id: 11, level: 1, next: 12, mochongAtt: '462#100', itemId: 40 },
          2: { id: 12, level: 2, needItem: '50#1&51#1&52#1' },
        },
        // Nobody raises these.
        2: { 1: { id: 21, level: 1, needItem: '49#1' } },
      },
      item: { 40: { 94: '462#30' }, 41: { 94: '462#5|405#1000' }, 950: { 89: '7' } },
      equipsuit: { 7: { attribute: '462#1000' } },
    },
    {
      worn: { equipInfo: gear },
      player: { attribute: { 5: 999, 462: 2500 } },
      fame: { titleDic: {} },
      privilege: { mochong: 6 },
    },
  );
  game.receive(MochongModel, 1, {
    moChongBeanList: [{ type: 1, cfgId: 11, spSkillList: [40] }],
    tunShiCfgId: 0,
    exp: uniqueId,
    moChongItemAttrBean: [{ key: 41, value: 2 }],
    moChongJiChengBean: [],
  });
  expect(gd.mochong.data?.mochong).toEqual({ 1: 1 });
  // 100 and 30 of the pet, 6 of the privilege, 10 of the items, and a fifth more; the set lacks a piece.
  expect(gd.mochong.getAllMoChongAttr()).toBe(175);
  // The attack of 999 at a rate of 2500 in 10000 is 249.75, which is cut to 249.
  expect(gd.mochong.getMoChongAtk(1)).toBe(249);
  game.held[49] = 1;
  // Item 49 would pay for type 2, but the hint looks at type 1 alone.
  expect([gd.mochong.checkAllHint(), gd.mochong.getAllHintIndex()]).toEqual([false, -1]);
  // Items 50 and 51 suffice although the price also names 52, as the hint checks the first two.
  game.held[50] = game.held[51] = 1;
  expect([gd.mochong.checkAllHint(), gd.mochong.getAllHintIndex()]).toEqual([true, 0]);
});

test('a talent goes to the first lattice that the mount has opened and that is free', () => {
  const talent = { uniqueId, itemId: 10, count: 1, level: 0, index: 0 };
  const game = new TestGameData(
    {
      global: { 42985: { value: '1&10|2&20|3&30' }, 42987: { value: '1#60#5|2#60#9' } },
      item: { 10: { 23: 1 }, 11: { 23: 1 }, 12: { 23: 2 } },
    },
    { bag: { shoujueList: [{ itemId: 11 }] } },
  );
  const ride = (cfgId: number) =>
    game.receive(ZuoqiModel, 2, { cfgId, titleId: 0, exp: 0, suitLevel: 0, rechargeList: [] });
  ride(5);
  // The first lattice opens at 10, so a mount at 5 has none.
  expect(gd.shouJue.getNullEquipLattice()).toBe(0);
  ride(20);
  game.receive(ShoujueModel, 9, { equips: [talent, null], latticeIndexMap: [{ key: 1, value: 10 }] });
  // At 20 the first two lattices are open, and the first is filled.
  expect(gd.shouJue.getNullEquipLattice()).toBe(2);
  // Item 11 has the same value in column 23 as the worn item 10; item 12 below differs.
  expect(gd.shouJue.checkCanEquip()).toBe(false);
  Object.assign(gd.bag, { shoujueList: [{ itemId: 12 }] });
  expect(gd.shouJue.checkCanEquip()).toBe(true);

  game.receive(ShoujueModel, 4, { ret: 0, locked: [1012], unlockKongWei: [] });
  // The lock id 1012 leaves 1 when divided by 1011, which is the lattice's number.
  expect([gd.shouJue.lockArr, gd.shouJue.lockNum]).toEqual([{ 1: true }, 1]);
  expect(gd.shouJue.getLockCost(2)).toEqual({ itemId: 60, itemNum: 9 });
  gd.shouJue.sendLock(1, false);
  // Unlocking is sent as state 2, and index 1 becomes 1012 again.
  expect(game.lastRequest(ShoujueModel)).toEqual({ state: 2, lockId: 1012 });
});
