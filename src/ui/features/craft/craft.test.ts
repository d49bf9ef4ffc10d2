/*
 * Plays through the crafting windows in a started game: the tests fill the bag, tap what a player
 * would tap, and compare the requests sent, the windows opened and the questions asked. All of
 * them share the small tables below, in which ore makes gems, a gem with coins makes a pearl, and
 * a sword makes a blade. `fillBag` states the whole content of the bag, so calling it again also
 * takes things away. Replies of the server are fed in with `game.receive`.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import { UIData } from '#ui/framework/UIData';
import type { BagPopCompound } from './BagPopCompound';
import type { BatchItemCompoundAlert } from './BatchItemCompoundAlert';
import type { CompoundRandomPanel } from './CompoundRandomPanel';
import type { HechengPop } from './HechengPop';
import { quickPlan } from './quickPlan';
import { groupsOn } from './recipes';

/**
 * The last one is an argument that selects a page, the others are ids of windows.
 */
const [WINDOW, BATCH, RESULT, NEW_GEAR, LUCK] = [518, 634, 743, 3532, 4];
const [ORE, GEM, PEARL, CHARM, SWORD, BLADE, COIN] = [11, 12, 13, 14, 21, 22, 1];
/**
 * Two ore make one gem unless `more` says otherwise; it is spread last so that it can override
 * each default.
 */
const recipe = (id: number, more: object) => ({
  id,
  type: 1,
  type4: 1,
  probability: 10000,
  itemid1: `${ORE}#2`,
  product: `${GEM}#1`,
  name: `组${id}`,
  name2: `类${id}`,
  baiFenbai: '',
  ...more,
});
/**
 * The only recipe with something in `baiFenbai`: the charm that the success box asks for.
 */
const risky = {
  probability: 6000,
  baiFenbai: `${CHARM}#1`,
  itemid1: `${GEM}#1&${COIN}#5`,
  product: `${PEARL}#1`,
};
/**
 * The outer key is the group, the inner one the sub-group. `open(0, 7, 2)` thus arrives at 72, the
 * first recipe of sub-group 2 in group 7.
 */
const recipes = {
  5: { 1: [recipe(51, {}), recipe(52, { product: `${CHARM}#1` })] },
  7: { 1: [recipe(71, {})], 2: [recipe(72, risky), recipe(73, { type4: 2, itemid1: `${SWORD}#1` })] },
  // A blade is made of a sword.
  6: { 1: [recipe(61, { itemid1: `${SWORD}#1`, product: `${BLADE}#1` })] },
  8: { 1: [recipe(81, {})], 2: [recipe(82, {}), recipe(83, { time: 1, pageHide: 1 })] },
};
/**
 * The same rows once more, flat, for the table that is keyed by recipe id.
 */
const byId = Object.values(recipes).flatMap((group) => Object.values(group).flat());
const worth = (page3: number, product: number, parts: string) => {
  return { quickGrouping: 1, page2: 1, page3, product: `${product}#1`, quickSynthesis: parts };
};
const tables = {
  item: {
    [COIN]: { 1: 1, 2: '金币' },
    ...Object.fromEntries([ORE, GEM, PEARL].map((id) => [id, { 1: 3, 2: `物${id}` }])),
    [CHARM]: { 1: 3, 2: '物14', 15: 1 },
    [SWORD]: { 1: 2, 2: '剑', 23: 1 },
    [BLADE]: { 1: 2, 2: '刀', 23: 1, 39: 5 },
  },
  compound: recipes,
  compound_id: Object.fromEntries(byId.map((row) => [row.id, row])),
  compound2: {
    1: {
      id: 1,
      type: 2002,
      name2: '五行',
      bless: 10,
      timesreward: 1,
      itemid1: `${ORE}#1`,
      itemid2: `${SWORD}#1`,
      product1: `${BLADE}#1`,
    },
  },
  quicksynthesis: { 51: worth(1, GEM, `${ORE}#4&${COIN}#1`), 72: worth(2, PEARL, `${ORE}#10&${COIN}#5`) },
};

let game: Game;
// Every test gets a game of its own, so bag, gear and open windows don't carry over.
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

const open = (...args: number[]) => game.open<HechengPop>(WINDOW, new UIData(null, ...args)).page;

it('opens at the recipes that a link names; what luck needs is got first, and whoever does without it is left alone', () => {
  fillBag({ itemId: ORE, count: 9 });
  const page = open(0, 7, 2) as BagPopCompound;
  expect([page.groups.chosen, page.folds.chosen, page.check_success.selected]).toEqual([7, 72, false]);
  // Drops the requests made while opening, so that the next comparison sees only what the taps
  // cause.
  game.sent();
  game.tap(page.check_success);
  game.stage.settle();
  game.tap(page.panel.deal.btn);
  // The charm isn't held: who wants it is shown where to get it.
  expect([game.sent(), !!uim.getUI(808)]).toEqual([[], true]);
  uim.hide(808);
  game.tap(page.check_success);
  fillBag({ itemId: ORE, count: 8 });
  game.stage.settle();
  game.tap(page.panel.deal.btn);
  // A second tap right after the first must not make the piece twice: one request is expected for
  // both.
  game.tap(page.panel.deal.btn);
  expect(game.sent()).toEqual([[31003, 72, 1, 0]]);

  // Something to take apart is listed while it is held, and gives way to its neighbour.
  fillBag(SWORD);
  game.stage.settle();
  // With the second sub-group open the rows are two headings, 72 and 73, so index 3 is the recipe
  // that takes the sword.
  game.tap(page.folds.rowOf(3)!);
  expect(page.folds.chosen).toBe(73);
  // Without the sword 73 leaves the list, and the choice falls back to 72.
  fillBag();
  game.stage.settle();
  expect([page.folds.chosen, page.check_success.selected]).toEqual([72, false]);
});

it('opens another group at its first heading, whatever was open or folded before', () => {
  const page = open(0, 7, 2) as BagPopCompound;
  const turnTo = (group: number): unknown => {
    // The row is found by key, so the test doesn't depend on the order of the groups.
    game.tap(page.groups.rowOf(page.groups.dataProvider!.source.findIndex(({ key }) => key === group))!);
    game.stage.settle();
    return [page.folds.chosen, page.folds.dataProvider?.length];
  };
  // Three rows are the two headings and 81, the one recipe of the open sub-group.
  expect(turnTo(8)).toEqual([81, 3]);
  // Row 0 is the open heading; folding it leaves the two headings.
  game.tap(page.folds.rowOf(0)!);
  expect(page.folds.dataProvider?.length).toBe(2);
  expect(turnTo(7)).toEqual([71, 3]);
});

it('asks before the hero gives what he wears, not while another one lies in the bag', () => {
  const [sword] = items(SWORD);
  // The sword is worn while the bag is empty, so the recipe can only be met with gear in use.
  gd.worn.setEquipInfo([{ ...sword!, index: 1 }]);
  const page = open(0, 6, 1) as BagPopCompound;
  const make = () => {
    game.sent();
    // Time has to pass between two attempts, as taps in quick succession give only one request.
    game.stage.step(1000);
    game.tap(page.panel.deal.btn);
    return game.sent();
  };
  expect([make(), AlertDlgManager.Instance.open]).toEqual([[], true]);
  // Removes the question, which would otherwise still be open at the second attempt.
  AlertDlgManager.Instance.leaveTop();
  fillBag(SWORD);
  game.stage.settle();
  expect(make()).toEqual([[31003, 61, 1, 0]]);
});

it('ends a sub-group with the last thing that could be made once', () => {
  const left = () =>
    groupsOn(0)
      .find(({ key }) => key === 8)
      ?.subs.map(({ key }) => key);
  expect(left()).toEqual([1, 2]);
  // Recipe 83 may be made once and has now been made. Sub-group 2 goes with it, although 82 has no
  // such limit.
  gd.countData.refreshData({ countType: 256, groupId: Long.fromNumber(83), countNum: 1 });
  expect(left()).toEqual([1]);
});

it('makes as many at once as the materials suffice for', () => {
  // Handed to the window directly; this recipe is in none of the tables.
  const blade = recipe(84, { itemid1: `${ORE}#3`, product: `${BLADE}#1` });
  fillBag({ itemId: ORE, count: 2 });
  const window = game.open<BatchItemCompoundAlert>(BATCH, new UIData(blade));
  // Two ore don't reach the three that one blade takes.
  expect([window.picker.value, window.btn_ok.enabled]).toEqual([0, false]);
  fillBag({ itemId: ORE, count: 900 });
  uim.show(BATCH, new UIData(blade));
  // Equipment starts with one; the slider ends at 100, the maximum does not.
  expect([window.picker.value, window.picker.slider.maximum]).toEqual([1, 100]);
  // 900 ore at three apiece make 300, which the button reaches although the slider stops at 100.
  game.tap(window.picker.btn_max);
  game.tap(window.btn_ok);
  expect(game.sent()).toEqual([[31003, 84, 300, 0]]);
  game.receive(31004, { configId: 84, succedCound: 300, itemId: BLADE });
  expect(uim.getUI(BATCH)).toBeNull();
});

it('offers made gear to be worn once the bag has it, of which the player may hear earlier', () => {
  fillBag(SWORD);
  open(0, 6);
  // The result arrives while the bag still holds only the sword, so there is nothing to put on
  // yet.
  game.receive(31004, { configId: 61, succedCound: 1, itemId: BLADE });
  expect(uim.getUI(NEW_GEAR)).toBeNull();
  fillBag(BLADE);
  expect(uim.getUI(NEW_GEAR)).not.toBeNull();
  uim.hide(NEW_GEAR);
  // Another change of the bag must not offer the same blade a second time.
  fillBag(BLADE, ORE);
  expect(uim.getUI(NEW_GEAR)).toBeNull();
});

it('works out what a piece takes from those below it', () => {
  fillBag({ itemId: GEM, count: 3 }, { itemId: ORE, count: 2 });
  // A pearl is worth 10 ore and 5 coins, a gem 4 ore and 1 coin. Two gems and the 2 ore held cover
  // the 10 ore, and the gems bring 2 of the coins, which leaves 3.
  expect(quickPlan(72)).toMatchObject({ count: 0, items: [{ itemId: COIN, count: 3 }] });
  // Recipe 71 has no row in `quicksynthesis`.
  expect(quickPlan(71)).toBeUndefined();
});

it('puts in a piece with nothing in it, and asks before another one goes', () => {
  // The sword with a gem comes first in the bag, so the id 2 in the request proves that the plain
  // one was offered first.
  fillBag({ itemId: SWORD, gemId: 5 }, SWORD, { itemId: ORE, count: 3 });
  const page = open(LUCK) as CompoundRandomPanel;
  const put = () => {
    game.tap(page.panel.needs.rowOf(0)!);
    game.tap(page.picker.list.rowOf(0)!);
    game.tap(page.picker.btn_put);
  };
  // Nothing lies in the place yet: this tap causes the notice that is checked below, and no
  // request.
  game.tap(page.panel.deal.btn);
  put();
  game.sent();
  game.tap(page.panel.deal.btn);
  expect([game.sent(), game.data.notices]).toEqual([[[31010, 1, [Long.fromNumber(2)]]], ['请放入装备']]);

  game.receive(31011, { configId: 1, itemId: BLADE, count: 1, success: true });
  expect(!!uim.getUI(RESULT)).toBe(true);
  uim.hide(RESULT);
  // Only the sword with a gem is left, so putting it in raises the question.
  fillBag({ itemId: SWORD, gemId: 5 }, { itemId: ORE, count: 3 });
  game.stage.settle();
  put();
  expect(AlertDlgManager.Instance.open).toBe(true);
  // The question is still unanswered, so the piece doesn't count as put in.
  game.tap(page.panel.deal.btn);
  expect(game.sent()).toEqual([]);
});

it('counts no insured piece as material, and names what was put into the one that goes', () => {
  fillBag({ itemId: SWORD, jingLianLevel: 3 }, SWORD);
  const [, plain] = gd.bag.equipList;
  // Insures the plain sword. Of the two in the bag only the refined one remains as material, hence
  // 1 held.
  gd.insure.changeInsure({ lid: plain!.lid, insured: true });
  const page = open(0, 6, 1) as BagPopCompound;
  const [need] = page.panel.needs.dataProvider?.source ?? [];
  expect(need).toMatchObject({ held: 1, needed: 1 });
  game.sent();
  game.tap(page.panel.deal.btn);
  // The request waits for the answer, and the question names the refinement of level 3.
  expect([game.sent(), game.question]).toEqual([[], '选中的剑（精炼3级）花过心血，确定一起合成吗？']);
});
