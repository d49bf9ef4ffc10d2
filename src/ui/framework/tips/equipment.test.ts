/*
 * Opens equipment tooltips in a game started on small hand-written tables, and compares the texts,
 * positions and sent messages that result. Each test starts its own game, since `afterEach` ends
 * it, and changes player state through `gd` before showing a piece. `show` takes the usual path
 * through `TipsManager`, lets the stage settle and returns the texts of the main tooltip. Tests
 * that need other rows spread `tables` into a new object.
 */
import { afterEach, expect, test } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { wornRecord } from '#data/player/WornData';
import { getEquipCopy } from '#logic/gear/equipment';
import { GridFactory } from '#logic/items/GridFactory';
import { Long } from '#platform/Long';
import { gd, TipsManager } from '#registry';
import type { AlertDialog } from '../alerts/AlertDialog';
import type { ArmTipsSimple } from './ArmTipsSimple';
import { LookPanel } from './LookPanel';
import { Mode } from './Mode';

const SWORD = 101;
const RING = 102;
/**
 * Higher than RING in columns 39 and 40, which makes RING the weaker of the two.
 */
const BETTER_RING = 103;
const HELMET = 104;
const STONE = 201;
/**
 * Has no column 40, unlike STONE, so it has no attributes to tell.
 */
const SOUL = 202;
const attack = { 4: '攻击下限', 5: '攻击', 12: '暴击率' };
/**
 * Rows are keyed by column number, as the game reads them. The sword's column 12 names item 999,
 * which has no row here, beside 1 and 2, which have one.
 */
const tables = {
  item: {
    [SWORD]: {
      0: SWORD,
      1: 2,
      2: '断潮',
      5: '武器',
      9: 60,
      23: 1,
      39: 50,
      40: '4#10|5#20',
      89: '7',
      12: '1#5&999#1&2#3',
    },
    [RING]: { 0: RING, 1: 2, 2: '玛瑙戒指', 5: '戒指', 9: 30, 23: 2, 39: 10, 40: '5#3' },
    [BETTER_RING]: { 0: BETTER_RING, 1: 2, 2: '流火戒指', 5: '戒指', 9: 40, 23: 2, 39: 40, 40: '5#8' },
    [HELMET]: { 0: HELMET, 1: 2, 2: '赤焰盔', 5: '头盔', 9: 40, 23: 4, 89: '7' },
    [STONE]: { 0: STONE, 1: 8, 2: '赤焰石', 9: 30, 40: '5#7' },
    [SOUL]: { 0: SOUL, 1: 8, 2: '空石', 9: 30 },
    1: { 0: 1, 1: 1, 2: '金币' },
    2: { 0: 2, 1: 1, 2: '灵符' },
  },
  attribute_score: Object.fromEntries(
    Object.entries(attack).map(([id, description]) => [
      id,
      { id: Number(id), description, type: id === '12' ? 2 : 1, display2: 1, display3: 1 },
    ]),
  ),
  equipsuit: { 7: { id: 7, name: '赤焰', name1: '断潮#赤焰盔', subType: '1#4', num: 2, desc: '火里来' } },
  buff: { 14: { id: 14, name: '点灯' } },
  textstyle: { 4013: { textColor: '4be04b' } },
};

let game: Game;
afterEach(() => game.end());
const lid = (n: number) => Long.fromNumber(n);
/**
 * Puts a piece straight into a slot of the hero. Its lid equals the slot number, so it differs
 * from the lid 90 of shown pieces.
 */
const wear = (index: number, itemId: number, more = {}): void => {
  gd.worn.equipInfo[index] = Object.assign(wornRecord({ index, itemId, lid: lid(index) }), more);
};
/**
 * Undefined once the tooltips are closed, in spite of the cast.
 */
const tip = () => TipsManager.Instance.current as ArmTipsSimple;
const second = () => TipsManager.Instance.second;

/**
 * The shown record has lid 90. A test that needs the buttons of the bag must therefore put a key
 * 90 into `bagDic`.
 */
function show(itemId: number, mode: number, more = {}): string[] {
  const record = GridFactory.createEquipGridVoBag(itemId, lid(90));
  TipsManager.Instance.showTips(4, getEquipCopy(Object.assign(record, more), 300, 100), mode, 240);
  game.stage.settle();
  return textsOf(tip());
}

test('a piece for one career says whose it is', async () => {
  const item = { ...tables.item, [HELMET]: { ...tables.item[HELMET], 54: 3 } };
  game = await startGame({ tables: { ...tables, item } });
  expect(show(HELMET, Mode.bag).join('\n')).toContain('需要职业：道士');
  // The ring has no column 54, so the line about careers is left out altogether.
  expect(show(RING, Mode.bag).join('\n')).not.toContain('需要职业');
});

// Level 12 belongs to the hero; 3 and 4 belong to the player looked at. Different numbers show
// whose state was read.
test('tells what the slot gives to a worn piece, to its own player or to the one looked at', async () => {
  game = await startGame({ tables });
  gd.upgrades.strengthInfo = { 1: { index: 1, level: 12 } };
  game.receive(217003, {
    hunShiList: [],
    baoShiList: [
      {
        mijiIndex: 1,
        lingShiList: [SOUL, STONE].map((lingShiId, index) => ({ index, state: 1, lingShiId })),
      },
    ],
  });
  const worn = show(SWORD, Mode.worn, { index: 1 });
  expect(worn).toEqual(
    expect.arrayContaining(['断潮+12', '已穿戴', '[装备强化]+12', '[宝石属性]', '赤焰石']),
  );
  // The empty stone sits in the same slot as the other but gives nothing, so it is not named.
  expect(worn).not.toContain('空石');
  // From `1#5&999#1&2#3` come five of item 1 and three of item 2; item 999 without a row is
  // skipped.
  expect(worn).toContain('装备回收：金币*5  灵符*3');

  gd.viewed.otherPlayer = { strengthList: [3], qiangHuaBean: [{ index: 1, level: 4 }] } as never;
  const viewed = show(SWORD, Mode.viewed, { index: 1, subtype: 1 });
  expect(viewed).toEqual(expect.arrayContaining(['断潮+3', '[装备强化]+4']));
  expect(viewed).not.toContain('[宝石属性]');
  // Mode 3 is tied to no slot of a player, so the name carries no level.
  expect(show(SWORD, 3, { index: 1 })[0]).toBe('断潮');
});

// The hero has reached step 2 and the other player step 3. The mode stays the same throughout, so
// `from` alone decides: 43 gives +2, 44 gives +3, and 0 gives no level.
test('a relic tells what it has reached, the hero’s own and that of the player he looks at', async () => {
  const [LAMP, RELIC] = [531, 205];
  const row = (id: number) => ({ id, level: id, rank: id, group: LAMP, attribute: `5#${id}`, items: RELIC });
  const line = { [LAMP]: { 1: row(1), 2: row(2), 3: row(3) } };
  const item = { ...tables.item, [RELIC]: { 0: RELIC, 1: 2, 2: '引路灯', 23: LAMP, 40: '5#10' } };
  game = await startGame({ tables: { ...tables, item, shengqi: { 1: line, 2: line } } });
  const reached = (id: number) => {
    const cfgId = [1, 2].map((key) => ({ key, value: id }));
    return [{ group: LAMP, cfgId, shenZhu: [], cuiLianExp: 0, cuiLianId: 0 }];
  };
  gd.shengqi.saveInfo(reached(2));
  gd.shengqiOther.saveInfo(reached(3));
  const head = (from: number) => show(RELIC, Mode.viewed, { index: LAMP, from })[0];
  expect([43, 44, 0].map(head)).toEqual(['引路灯+2', '引路灯+3', '引路灯']);
});

// `arrayContaining` compares whole strings, so the longer first name in column 2 would not satisfy
// it.
test('a strange fire that is tried out bears its second name', async () => {
  const fire = { 0: 203, 1: 2, 2: '异火·萤烛', 3: '萤烛', 83: '发光' };
  game = await startGame({ tables: { ...tables, item: { ...tables.item, 203: fire } } });
  gd.forge.isCompoundId = 203;
  expect(show(SWORD, 3)).toEqual(expect.arrayContaining(['萤烛', '发光']));
});

test('on phones the preview of a piece moves under the finger while its box is ticked', async () => {
  const sword = { ...tables.item[SWORD], 85: '1' };
  const item = { ...tables.item, [SWORD]: sword };
  game = await startGame({ tables: { ...tables, item, effect: { 1: { id: 1, model: 1 } } }, mobile: true });
  // Looks the panel up anew and returns how far its view scrolled, whichever way it went.
  const dragged = (): number => {
    const look = tip().children.find((part) => part instanceof LookPanel)!;
    const { scrollH } = look.view;
    game.stage.drag(look.view, { x: look.view.getBounds().x + 20, y: look.view.getBounds().y + 60 });
    return Math.abs(look.view.scrollH - scrollH);
  };
  show(SWORD, 3);
  expect(dragged()).toBe(0);
  game.tap(tip().children.find((part) => part instanceof LookPanel)!.checkBox_eff);
  expect(dragged()).toBeGreaterThan(10);
  // Showing the piece again unticks the box, so the same drag moves nothing.
  show(SWORD, 3);
  expect(dragged()).toBe(0);
});

// The name holds markup and `$&`, which `String.replace` would turn into the matched text if it
// stood in a replacement string. Both must come out literally.
test('names that players chose are shown as they are written', async () => {
  game = await startGame({ tables });
  const fromBean = { type: 1, params: ['獠牙岭', '野猪', '<b>$&</b>', '0'] };
  const identifyBean = [
    { index: 1, attributeType: -5, attributeValue: lid(1234) },
    { index: 2, attributeType: 14, attributeValue: lid(1) },
  ];
  const told = show(SWORD, 3, { fromBean, identifyBean }).join('\n');
  expect(told).toContain('击杀：<b>$&</b>');
  // The negative type -5 makes attribute 5 a percentage, with 1234 read as 12.34%. Type 14 is told
  // by the name of buff 14.
  expect(told).toContain('攻击：12.34%\n点灯');
});

// Rings go into slots 2 and 9. While slot 9 is empty nothing would be replaced, so no second
// tooltip appears.
test('a piece of the bag stands beside the worn one that it would replace: of two rings the weaker', async () => {
  game = await startGame({ tables });
  wear(2, BETTER_RING);
  show(RING, Mode.bag);
  expect(second()?.visible ?? false).toBe(false);
  wear(9, RING);
  show(RING, Mode.bag);
  expect(textsOf(second()!)[0]).toBe('玛瑙戒指');
  expect(second()!.x).toBeGreaterThanOrEqual(tip().x + tip().width);
  show(RING, 3);
  // `hideFurther` hides the tooltip but keeps it in its field, so visibility is checked here, not
  // undefined.
  expect(second()?.visible).toBe(false);
});

// Only the helmet is worn. The sword being shown is not counted itself, which gives 1 of 2.
test('the suit counts worn pieces', async () => {
  game = await startGame({ tables });
  wear(4, HELMET);
  expect(show(SWORD, 3)).toEqual(
    expect.arrayContaining(['赤焰(1/2)', '断潮\n赤焰盔', '2件套(1/2)', '火里来']),
  );
});

// Suits 7, 8 and 9 stand for careers 1, 2 and 3. With nothing worn, career 2 picks suit 8; the
// worn sword, which belongs to suit 7, then outweighs the career.
test('of the suits that a piece for everybody has, one for each career, it names the one that is worn', async () => {
  const equipsuit = Object.fromEntries(
    ['赤焰', '紫霄', '太极'].map((name, i) => [
      7 + i,
      { ...tables.equipsuit[7], id: 7 + i, name, subType: '1#2' },
    ]),
  );
  const ring = { ...tables.item[RING], 89: '7#8#9' };
  game = await startGame({ tables: { ...tables, equipsuit, item: { ...tables.item, [RING]: ring } } });
  gd.player.career = 2;
  expect(show(RING, 3)).toContain('紫霄(0/2)');
  wear(1, SWORD);
  expect(show(RING, 3)).toContain('赤焰(1/2)');
  gd.viewed.setOtherPlayerEquip([{ index: 1, itemId: SWORD, lid: lid(1), subtype: 1 }] as never);
  expect(show(RING, Mode.viewed, { index: 9 })).toContain('赤焰(1/2)');
});

// Fire 203 comes from two sources, the upgrades of slot 1 and the piece itself.
test('the fire in a piece is told once, and the spirit of a fire beside it', async () => {
  const fire = { 0: 203, 1: 2, 2: '萤烛', 40: '5#3', 83: '发光' };
  game = await startGame({ tables: { ...tables, item: { ...tables.item, 203: fire } } });
  gd.upgrades.initYiHuoFuhunInfo([{ key: 1, value: 203 }]);
  const told = show(SWORD, Mode.worn, { index: 1, hunDunGemId: 203, strangeFireId: STONE });
  // Counts the headings, since `toContain` would also accept two of them.
  expect(told.filter((text) => text === '[异火装备]')).toHaveLength(1);
  expect(told).toEqual(expect.arrayContaining(['[灵火属性]', '赤焰石']));
  // In the bag no slot adds anything, so the fire of the piece itself must be enough.
  expect(show(SWORD, Mode.bag, { hunDunGemId: 203 })).toContain('[异火装备]');
});

// The link names item 104, so following it must replace the sword's tooltip with the helmet's.
test('on phones the ways to get a piece can be followed from its tooltip', async () => {
  const found = { ...tables.item[SWORD], 42: `<a href='event:item|3|${HELMET}'>来处</a>` };
  game = await startGame({ tables: { ...tables, item: { ...tables.item, [SWORD]: found } }, mobile: true });
  show(SWORD, 3);
  const links = tip().s1.viewport!.children[0]!.children.filter((view) => textsOf(view).includes('来处'));
  const { x, y } = links[0]!.getBounds();
  game.stage.tap({ x: x + 8, y: y + 8 });
  game.stage.settle();
  expect(textsOf(tip())[0]).toBe('赤焰盔');
});

test('a long column is turned by the wheel, wherever the pointer is', async () => {
  game = await startGame({ tables, mobile: true });
  show(SWORD, 3, { fromBean: { type: 2, params: ['商店'] } });
  expect(tip().s1.maxScrollV).toBe(0);
  // Replaces the row in the table that the running game reads. The change outlives this test, so
  // later ones that use `tables` find the long text too.
  tables.item[SWORD] = { ...tables.item[SWORD], 42: '长'.repeat(600) } as never;
  show(SWORD, 3);
  expect(tip().s1.height).toBe(333);
  game.stage.wheel({ x: 5, y: 5 }, 100);
  game.stage.step(200);
  expect(tip().s1.scrollV).toBe(30);
});

// A tooltip is opened first, so that `undefined` proves it was closed. Item 5 has no row, and
// `showTips` is called directly because no texts are left to read.
test('an item without a row closes the tooltip', async () => {
  game = await startGame({ tables });
  show(SWORD, 3);
  TipsManager.Instance.showTips(4, { itemId: 5, lid: null }, 3);
  expect(tip()).toBeUndefined();
});

test('on phones a piece of the bag can be thrown away, after a question that can be switched off', async () => {
  const tipsBox = { 6: { text: '真的要丢吗？', select: 1 } };
  game = await startGame({ tables: { ...tables, tipsBox }, mobile: true });
  gd.bag.bagDic = { 90: {} as never };
  const bound = { bind: 1, count: 1 };
  show(SWORD, Mode.bag, bound);
  game.tap(tip().btn_giveup);
  // The tap closes the tooltip before the question is answered, and nothing is sent yet.
  expect([game.sent(), tip()]).toEqual([[], undefined]);
  const question = game.uim.layer(2001).children[0] as AlertDialog;
  // Ticking the box before agreeing switches the question off, so the second discard is sent at
  // once.
  game.tap(question.cb_select);
  game.tap(question.btn_agree);
  show(SWORD, Mode.bag, bound);
  game.tap(tip().btn_giveup);
  const discard = [67046, lid(90), 1];
  expect(game.sent()).toEqual([discard, discard]);
  // The discard button belongs to the bag's mode and is missing in mode 3.
  expect(show(SWORD, 3)).not.toContain('丢弃');
});

test('a precious piece is never thrown down for others without a question', async () => {
  // Quality 40 is the lowest that asks. At 39 this unbound piece would be dropped without a
  // question.
  const item = { ...tables.item, [SWORD]: { ...tables.item[SWORD], 9: 40 } };
  game = await startGame({ tables: { ...tables, item, tipsBox: { 226: { text: '{0}？' } } }, mobile: true });
  gd.bag.bagDic = { 90: {} as never };
  show(SWORD, Mode.bag, { bind: 0, count: 1 });
  game.tap(tip().btn_giveup);
  expect(game.sent()).toEqual([]);
  game.agree();
  expect(game.sent()).toEqual([[67046, lid(90), 1]]);
});
