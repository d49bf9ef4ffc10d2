/*
 * Checks the equipment data classes through the registry, as the game itself would use them. Each
 * test builds a `TestGameData` from just the config rows and game state it needs, sets item counts
 * in `held`, and passes server replies to `receive`. The answers are then read from `gd`. Replies
 * build on one another within a test, so the order of the steps matters.
 */
import { expect, test } from 'vitest';
import { FuxiModel } from '#net/models/FuxiModel';
import { JuexingModel } from '#net/models/JuexingModel';
import { LonghunModel } from '#net/models/LonghunModel';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { MingwenModel } from '#net/models/MingwenModel';
import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { ZhulingModel } from '#net/models/ZhulingModel';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { FAILS, HOLDS, TestGameData } from '../../../tests/harness/gameData';

/**
 * Pieces made by `piece` share this id unless a test overrides it, which matters where the server
 * names a piece by its id.
 */
const lid = Long.fromNumber(7);
/**
 * The item id follows from the index unless given: `piece(1)` is item 101.
 */
const piece = (index: number, itemId = 100 + index) => ({ index, itemId, lid, longHunMix: null });
/**
 * Keyed by index, since the data classes look worn pieces up by equipment type.
 */
const wearing = (...pieces: { index: number }[]) => ({
  worn: { equipInfo: Object.fromEntries(pieces.map((worn) => [worn.index, worn])) },
});

test('awakening points at the lowest equipment type only, and leaves the worn pieces alone', () => {
  const level = (id: number, round: number, sort: number) => ({
    id,
    level: 1,
    next: 0,
    need_item: '50#1',
    condition: HOLDS,
    typeName: `type ${sort}`,
    sort,
    round,
  });
  // The remaining types get a `round` of 9, far above those of types 1 and 2, so that they don't
  // compete for the hint.
  const others = Object.fromEntries(
    [3, 4, 5, 6, 7, 8, 9, 10].map((type) => [type, { 1: level(type, 9, type) }]),
  );
  const game = new TestGameData(
    {
      juexing: {
        1: { 1: { ...level(1, 2, 1), next: 11 }, 2: { ...level(11, 2, 1), level: 2 } },
        2: { 1: level(2, 1, 2) },
        ...others,
      },
    },
    wearing(piece(1), piece(2)),
  );
  game.held[50] = 1;
  // Type 2 has the lower `round`, 1 against 2, so it goes first although type 1 could be paid for
  // as well.
  expect([1, 2].map((type) => gd.equipJuexing.hint(type))).toEqual([false, true]);
  // Type 2 now stands on its only row, whose `next` is 0, and the hint passes to type 1.
  game.receive(JuexingModel, 2, [{ key: 2, value: 2 }]);
  expect([1, 2].map((type) => gd.equipJuexing.hint(type))).toEqual([true, false]);
  // Only the first has a second level.
  game.receive(
    JuexingModel,
    2,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((type) => ({ key: type, value: type })),
  );
  expect([1, 2].map((type) => gd.equipJuexing.hint(type))).toEqual([true, false]);
  expect(gd.equipJuexing.checkZhaungBeiJueXingCfgs()[0]?.equipInfo).toMatchObject({ from: 45, itemId: 101 });
  // The mark 45 belongs on the copy alone; finding it here would mean that the worn record had
  // been changed.
  expect(gd.worn.equipInfo[1]).not.toHaveProperty('from');
});

test('a Fuxi piece needs only one item of its price; the set counts the pieces that reach a level', () => {
  const levels = [0, 3, 11, 12].map((level) => [{ level, nextId: 1, cost: '40#1&41#1' }]);
  const game = new TestGameData({ fuxi: { 1: levels, 2: levels, 3: levels } });
  // Item 40 is missing on purpose: one of the two items in the price must be enough.
  game.held[41] = 1;
  expect(gd.fuxiData.checkHint()).toBe(true);
  game.receive(FuxiModel, 3, [{ type: 1, level: 12 }, null, { type: 2, level: 3 }]);
  // The second reply names only type 3, and the levels of types 1 and 2 must outlast it. The
  // levels are then 12, 3 and 11: two pieces reach 11, for which 10 is expected, three reach 3,
  // and a fourth piece doesn't exist, which gives 1.
  game.receive(FuxiModel, 3, [{ type: 3, level: 11 }]);
  expect([2, 3, 4].map((pieces) => gd.fuxiData.getMinLv(pieces))).toEqual([10, 3, 1]);
});

test('three inscriptions of a group keep others of it out, and the slots are asked for once', () => {
  const inscription = (group: number, level: number) => ({ group, level });
  // Inscriptions 11 and 12 share group 1 at levels 1 and 5, so the 12 in the bag can replace an 11
  // that is set.
  const mingwenByItemId = { 11: inscription(1, 1), 12: inscription(1, 5), 21: inscription(2, 1) };
  const game = new TestGameData(
    { mingwenByItemId, global: { 36704: { value: '|30#2|30#9' } } },
    { ...wearing(piece(1)), bag: { mingwenList: [{ configId: 12 }] } },
  );
  const slot = (subType: number, index: number, id: number, unlock = 1) => ({ subType, index, id, unlock });
  // Both calls ask for the slots, as the first returns false and `||` goes on to the second.
  // Still, just one request may be sent.
  expect(gd.mingwenData.checkRedDot() || gd.mingwenData.getIsXiangQian(1, 0)).toBe(false);
  expect(game.sent).toEqual([182001]);

  // On worn type 1 this gives a filled slot, a locked one and a free one. Type 2 has a free slot
  // too, but isn't worn.
  game.receive(MingwenModel, 2, [slot(1, 0, 11), slot(1, 1, 0, 0), slot(1, 2, 0), slot(2, 0, 0)]);
  expect(gd.mingwenData.getIsCanTiHuan(1, 0)).toBe(true);
  expect(gd.mingwenData.getIsCanJieSuo(1, 1)).toBe(false);
  game.held[30] = 2;
  // Nobody pays for a place while another one is free.
  expect(gd.mingwenData.getIsCanJieSuo(1, 1)).toBe(false);
  expect(gd.mingwenData.getIsXiangQian(1, 2)).toBe(true);
  // Only slot 2 of type 1 changes, the others being kept. With it filled, the one free slot is on
  // type 2, which isn't worn and so doesn't count as room. Unlocking is now worth its price.
  game.receive(MingwenModel, 2, [slot(1, 2, 21)]);
  expect(gd.mingwenData.getIsCanJieSuo(1, 1)).toBe(true);
  game.receive(MingwenModel, 2, [slot(1, 2, 0)]);
  // Nothing is worn there.
  expect(gd.mingwenData.getIsShowRed(2, 0)).toBe(false);

  // Together with slot 0 of type 1 that makes three inscriptions of group 1. Those on the unworn
  // type 2 count as well, so the 12 in the bag fits nowhere.
  game.receive(MingwenModel, 2, [slot(2, 0, 11), slot(2, 1, 11)]);
  expect(gd.mingwenData.getIsCanTiHuan(1, 0) || gd.mingwenData.getIsXiangQian(1, 2)).toBe(false);
});

test('a magic weapon shows its attributes at its rate, and its soul the level reached', () => {
  const game = new TestGameData(
    {
      fabaokong: { 1: { 1: { id: 501, pos1: 1, index: 1 }, 2: { id: 502, pos1: 1, index: 2 } } },
      shouhunzhuling: { 501: [0, 10, 20].map((zlz) => ({ pos: 501, zlz, cost: '60#1' })) },
      attribute_score: { 5: { description: '攻击', type: 1, display2: 1 } },
    },
    wearing(piece(1)),
  );
  const weapon = { slotConfigId: 501, itemConfigId: 900, magicWeaponRate: 2500, magicWeaponBuffId: 0 };
  game.receive(MagicweaponModel, 5, {
    configIdList: [501, 502],
    weaponList: [{ ...weapon, count: 10 }, null],
  });
  // Slot 502 came only as an id in `configIdList`, with null for its weapon, and still gets an
  // empty record.
  expect(gd.magicweapon.kongData?.[502]).toMatchObject({ slotConfigId: 502, itemConfigId: 0 });
  expect(gd.magicweapon.createShowItem(1)).toEqual([{ ...weapon, count: 10 }]);
  // A rate of 2500 is 25%, and 101 × 0.25 = 25.25 is shown as 25. The pattern strips the colour
  // tags.
  expect(gd.magicweapon.getAttr('5#101|9#7&5#1', 2500).replace(/<.*?>/g, '')).toBe('攻击：25 (25%)');
  expect(gd.magicweapon.getCurShouHunZhuLingCfg(501)?.zlz).toBe(10);

  game.held[60] = 1;
  expect(gd.magicweapon.checkShouHunZhuLingAllRed()).toBe(true);
  // A count of 20 reaches the last soul row. The hint must go out although that row has a price
  // and the item is held.
  game.receive(MagicweaponModel, 5, { configIdList: [], weaponList: [{ ...weapon, count: 20 }] });
  expect(gd.magicweapon.checkShouHunZhuLingAllRed()).toBe(false);
});

test('gems fuse into the piece that the server names and split off it again', () => {
  const worn = piece(11);
  // Its own id, 8, tells this piece in the bag from the worn one, which has 7.
  const held = { ...piece(0, 300), lid: Long.fromNumber(8) };
  const game = new TestGameData(
    {
      longhunronghe: { 1: [{ itemId: 71, type: 1, level: 2 }], 2: [{ itemId: 72, type: 2, level: 3 }] },
      item: { 300: { 23: 12 } },
    },
    { ...wearing(worn), bag: { equipList: [held] } },
  );
  game.held[72] = 1;
  const result = { resType: 0, index: 11, type: 0, lid, longhunGemIdList: [71, 72] };
  game.receive(LonghunModel, 4, result);
  game.receive(LonghunModel, 4, { ...result, type: 1, lid: held.lid, longhunGemIdList: [72] });
  // The worn piece holds gems of levels 2 and 3, which makes 5. The gem of level 3 in the bag
  // piece isn't added.
  expect(gd.longzhuangdata.getAllLv()).toBe(5);
  expect(held.longHunMix).toEqual([{ key: 2, value: 72 }]);
  expect(gd.longzhuangdata.checkRongheRed()).toBe(false);
  // No piece has the id 9, so this split must leave the worn piece's two gems in place.
  game.receive(LonghunModel, 4, { ...result, resType: 1, lid: Long.fromNumber(9) });
  expect(worn.longHunMix).toHaveLength(2);
  game.receive(LonghunModel, 4, { ...result, resType: 1 });
  expect(worn.longHunMix).toEqual([]);
  expect(gd.longzhuangdata.checkRongheRed()).toBe(true);
});

test('ultimate-skill gear hints as long as its slot is free, though nobody has opened its page', () => {
  const game = new TestGameData({ jueji: { 1: { 1: { itemId: 800 } } }, item: { 800: { 23: 212 } } });
  game.held[800] = 1;
  expect(gd.jueji.checkRedPoint()).toBe(true);
  // The slot is filled directly, without a reply, so the check has to read the worn pieces anew on
  // each call.
  gd.worn.equipInfo = { 212: piece(212) as never };
  expect(gd.jueji.checkRedPoint()).toBe(false);
});

test('a slot without a record from the server never asks to be cast', () => {
  // Both slots share these rows, so only the server's record can make a difference between them.
  const rows = { 1: { id: 10, level: 1, item: '50#1', condition: HOLDS } };
  const game = new TestGameData({ zhuangbeishenzhu: { 1: rows, 2: rows } }, wearing(piece(1), piece(2)));
  game.held[50] = 1;
  expect(gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint()).toBe(false);
  // The record covers slot 2 alone. Its `cfgId` of 10 leads to the row of level 1, whose price is
  // held.
  game.receive(ZhuangbeishenzhuModel, 2, [{ stdMode: 2, cfgId: 10, rate: 5000 }]);
  expect(gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint()).toBe(true);
  expect(gd.zhuangbeishenzhuData.getSuccessRate(2)).toBe(5000);
});

test('infusion tells at which level a sleeping attribute wakes', () => {
  // `count` includes the title line: at 1 only the title works, at 2 the first attribute joins it,
  // at 3 the second.
  const level = (n: number, count: number) => ({ level: n, count, show: '5#1|6#2', tips: '注灵' });
  const game = new TestGameData({
    global: { 42992: { value: '8#头盔&1#武器' } },
    zhulingCfgs: {
      8: [
        { ...level(0, 1), itemsId: '50#1', mapCondition: FAILS },
        { ...level(1, 2), itemsId: '50#1', mapCondition: HOLDS },
        { ...level(4, 3), itemsId: '' },
      ],
    },
    attribute_score: {
      5: { description: '攻击', type: 1, display3: 1 },
      6: { description: '防御', type: 1, display3: 1 },
    },
  });
  game.held[50] = 1;
  // The price is held, but the row of level 0 has a condition that fails. The row of level 1 has
  // one that holds.
  expect(gd.zhulingdata.checkHint()).toBe(false);
  game.receive(ZhulingModel, 2, [{ type: 8, level: 1 }]);
  expect(gd.zhulingdata.checkHint()).toBe(true);
  const [lines] = gd.zhulingdata.getColAttrByPos(8);
  // At level 1 the title and 攻击 work. 防御 is the third line and needs a `count` of 3, first found
  // at level 4.
  expect(lines.replace(/<.*?>/g, '').split('\n')).toEqual(['头盔注灵', '攻击：1', '防御：2(+4激活)']);
  expect(gd.zhulingdata.getChosePosLvCfg(8, 2)?.[1]).toBe(1);
  game.receive(ZhulingModel, 4, undefined);
  expect(game.notices).toEqual(['注灵失败！']);
});
