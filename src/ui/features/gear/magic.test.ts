/*
 * Covers magic weapons and beast souls in the two ring slots: setting in, taking out, refining,
 * infusing, the sound of success and the choice of useful ones. Message 244005 tells which places
 * are open and what lies in them, and most tests begin by receiving it. After that they tap
 * through a page or ask the data directly. Reading `game.sent()` empties it, so earlier traffic
 * has to be dropped before a check.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { AudioManager } from '#platform/services/AudioManager';
import { gd } from '#registry';
import type { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import type { FaBaoFenJieCompound } from './FaBaoFenJieCompound';
import type { ShouHunLianHun } from './ShouHunLianHun';
import type { ShouHunZhuLingPanel } from './ShouHunZhuLingPanel';

const [SOULS, MAGIC] = [383, 3435];
const [RING, MIRROR, BELL, GOURD, GEM] = [11, 21, 22, 23, 31];
/**
 * Column 8 is the kind, of which a piece holds one each; mirror and gourd share 71.
 */
const magic = (name: string, kind: number) => ({ 1: 2, 2: name, 8: kind, 23: 2, 69: 7 });
const place = (id: number, pos1: number, index: number) => ({
  id,
  pos1,
  index,
  incost: `${GEM}#${index}`,
  outcost: '',
});
/**
 * Ids are the position times 100 plus the index: position 9 has 901 and 902.
 */
const places = (pos: number) => ({ 1: place(pos * 100 + 1, pos, 1), 2: place(pos * 100 + 2, pos, 2) });
const level = (no: number) => ({
  pos: 901,
  level: no,
  zlz: no * 1000,
  zlzjz: 100,
  show: '+{0}',
  min: 3,
  max: 8,
  cost: '',
});
const tables = {
  item: {
    [RING]: { 1: 2, 2: '戒指', 23: 2, 69: 1 },
    [MIRROR]: magic('镜', 71),
    [BELL]: magic('铃', 72),
    [GOURD]: magic('葫芦', 71),
    [GEM]: { 1: 3, 2: '石' },
  },
  fabaokong: { 2: places(2), 9: places(9) },
  shouhunlianhun: { 1: { id: 1, nextId: 2, attrShow: '一', cost: '' }, 2: { id: 2, attrShow: '二' } },
  shouhunzhuling: { 901: [level(0), level(1)] },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  // The rings lie in slots 2 and 9, though the item itself names slot 2 for both. Each position
  // has places of its own.
  gd.worn.setEquipInfo(items(RING, RING).map((piece, i) => ({ ...piece, index: [2, 9][i]! })));
  fillBag(MIRROR, BELL, GOURD, { itemId: GEM, count: 9 });
});
afterEach(() => game.end());

const open = <P>(id: number, tab: number): P => game.open<PopCommon>(id, new UIData(null, tab)).page as P;
const inlaid = (itemConfigId: number, magicWeaponBuffId = 0, count = 0, slotConfigId = 901) => {
  return { slotConfigId, itemConfigId, magicWeaponRate: 10_000, magicWeaponBuffId, count };
};

it('fills the places of the second ring, one of a kind each, and sets all in at once', () => {
  const page = open<FaBaoFenJieCompound>(MAGIC, 1);
  game.receive(244005, { configIdList: [201, 901, 902], weaponList: [] });
  // The second row is the ring in slot 9, whose two places are both open and empty.
  game.tap(page.list.rowOf(1)!);
  game.tap(page.list.rowOf(0)!);
  // The gourd is of the mirror's kind.
  expect(page.list.dataProvider!.length).toBe(1);
  game.tap(page.list.rowOf(0)!);
  game.sent();
  game.tap(page.deal.btn);
  // Places fill in the order of picking: the mirror goes to 901, the bell to 902.
  const inlays = [1, 2].map((lid, i) => ({ weaponId: Long.fromNumber(lid), slotConfigId: 901 + i }));
  expect(game.sent()).toEqual([[244005, inlays]]);

  // Only the mirror is confirmed, so the first place now offers to take it out.
  game.receive(244005, { configIdList: [201, 901, 902], weaponList: [inlaid(MIRROR)] });
  game.tap(page.ring.children[0]!);
  expect(page.deal.btn.label).toBe('卸 下');
  game.stage.step(400);
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([[244006, [901]]]);
});

it('refines the soul in a piece by its place, and says when it has reached the end', () => {
  game.receive(244005, { configIdList: [], weaponList: [inlaid(MIRROR, 1, 0, 902)] });
  const page = open<ShouHunLianHun>(SOULS, 3);
  // Nothing is chosen yet; this tap causes the notice that is checked at the end.
  game.tap(page.deal.btn);
  game.tap(page.list.rowOf(0)!);
  game.sent();
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([[244008, 1, 902, Long.fromNumber(2)]]);
  // Row 2 has no `nextId`, which ends the refining and hides the button.
  game.receive(244005, { configIdList: [], weaponList: [inlaid(MIRROR, 2, 0, 902)] });
  expect([page.deal.visible, page.txt_text.text]).toEqual([false, '二\n当前装备炼魂已满级！']);
  expect(game.data.notices).toEqual(['请先选中炼魂的装备!']);
});

// One infusion adds 0.3 to 0.8, capped at 100. From 99.5 that gives 99.8 to 100.3, shown as 100;
// from 99.8 both ends reach the cap and merge into one figure.
it.each([
  [5, '+5.30%~5.80%'],
  [99.5, '+99.80%~100.00%'],
  [99.8, '+100.00%'],
])('tells what one more infusion makes of a bonus of %s percent', (bonus, text) => {
  game.receive(244005, { configIdList: [], weaponList: [inlaid(MIRROR, 1, 1)] });
  // Written straight into the data, over the count that the message brought.
  gd.magicweapon.kongData![901]!.count = bonus;
  const page = open<ShouHunZhuLingPanel>(SOULS, 2);
  expect(page.step.txt_extra.text.split('\n').at(-1)).toBe(text);
});

it('celebrates a soul that has found its place, not those that were there', () => {
  const sound = vi.spyOn(AudioManager.Instance, 'playSound');
  const told = (...weaponList: ReturnType<typeof inlaid>[]): number => {
    game.receive(244005, { configIdList: [201, 901], weaponList });
    return sound.mock.calls.filter(([id]) => id === 2000).length;
  };
  // What is there before the page opens must not count as new.
  told(inlaid(MIRROR));
  open(SOULS, 1);
  // The count of sounds runs on, so the order of the two calls matters: the same list adds none,
  // the bell in 201 adds one.
  expect([told(inlaid(MIRROR)), told(inlaid(MIRROR), inlaid(BELL, 0, 0, 201))]).toEqual([0, 1]);
});

it('knows which of them are of use: better than their like that is set in, or for an empty place', () => {
  const weaponList = [{ ...inlaid(MIRROR, 0, 0, 201), magicWeaponRate: 5500 }, inlaid(MIRROR, 0, 0, 901)];
  gd.magicweapon.updateKongData({ configIdList: [201, 901], weaponList });
  const isOfUse = (itemId: number, percent: number) =>
    gd.magicweapon.isOfUse({ itemId, magicWeaponAttributeRate: 100 * percent });
  // The mirror in 201 has 55 percent: 79 beats it, an equal 55 doesn't. The bell has no like to
  // replace and no empty place, so even 130 is of no use.
  expect([isOfUse(MIRROR, 79), isOfUse(MIRROR, 55), isOfUse(BELL, 130)]).toEqual([true, false, false]);
  // With 202 open and empty, the bell is of use at any rate tried here, even 50.
  gd.magicweapon.updateKongData({ configIdList: [201, 202, 901], weaponList });
  expect(isOfUse(BELL, 50)).toBe(true);
});
