/*
 * Runs the red dot checks of the data objects against small hand-made tables, with a clock that
 * the tests move themselves. A test sets up a hero through `start`, changes the data behind a dot,
 * asks for a check and reads the resulting field or the ids of the notifications sent meanwhile.
 * Checks asked for through `gd.angler` may wait for the clock, so those tests advance it before
 * they look, while a check method called directly has its answer at once. The last test measures
 * time instead of results.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { ActivityData } from '../activity/ActivityData';
import { DrawsData } from '../activity/DrawsData';
import type { BagItem } from '../bag/BagData';
import { RewardDotsData } from './RewardDotsData';

/**
 * Sets up the hero and lets three seconds pass, so the checks that the start itself asks for have
 * already run when a test begins to count passes or notifications.
 */
function start(tables: object = {}, data: Record<string, object> = {}): void {
  new TestHero(tables, data);
  clock.advance(3000);
}

/**
 * Rows are keyed by column number, and item ids run from 1 to `count`. What `column` gives comes
 * last and so wins over the defaults.
 */
const items = (count: number, column: object): Record<number, object> =>
  Object.fromEntries(
    Array.from({ length: count }, (_, i) => [i + 1, { 0: i + 1, 1: 2, 2: 'x', 4: i, ...column }]),
  );

/**
 * The `lid` is made from the item id, so two pieces of the same item would share one key in the
 * bag.
 */
const held = (itemId: number): BagItem =>
  ({ itemId, lid: Long.fromNumber(itemId), count: 1, gridIndex: itemId }) as BagItem;

beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => clock.clear());

it('checks everything once at the start of a burst and once a second after it, and tells windows once each time', () => {
  start();
  const pass = vi.spyOn(gd.angler, 'prepareCheckAll');
  const told = notifications(gd.angler, () => {
    for (let i = 0; i < 10; i++) {
      gd.angler.checkAllAngler();
      clock.advance(20);
    }
    expect(pass).toHaveBeenCalledTimes(1);
    clock.advance(5000);
  });
  // Ten requests 20 ms apart span 200 ms. The first starts a pass at once; the other nine are
  // merged into a single pass that runs during the following 5000 ms. That makes two passes, each
  // telling windows once.
  expect([pass.mock.calls.length, told.filter((id) => id === 93)]).toEqual([2, [93, 93]]);
});

it('looks at everything anew each minute, for time alone lights some dots', () => {
  start();
  // 61 seconds hold one full minute, so each of the two notifications is expected exactly once.
  const told = notifications(gd.angler, () => clock.advance(61_000));
  expect([94, 93].map((id) => told.filter((each) => each === id).length)).toEqual([1, 1]);
});

it('does nothing before the world is entered, and goes on when a check fails', () => {
  start({}, { email: { emails: [{ state: 0 }], baodians: [] } });
  expect(gd.rewardDots.email_read).toBe(1);

  // The error is thrown inside one check of the pass. The email dot must still go out in that same
  // pass, and the log names the check that failed.
  vi.spyOn(gd.skill, 'checkSkillJueXinRedHint').mockImplementation(() => {
    throw new Error('broken row');
  });
  gd.email.emails = [];
  gd.angler.checkAllAngler();
  clock.advance(1000);
  expect(gd.rewardDots.email_read).toBe(0);
  expect(console.error).toHaveBeenCalledWith('Red dot checkRoleSkillAngle failed:', expect.anything());

  // A fresh object starts with 0, so a 1 could only come from the check itself. The email would
  // light the dot if the world were entered, as it did above.
  const before = new RewardDotsData();
  gd.email.emails = [{ state: 0 } as never];
  Object.assign(gd.serv, { entered: false });
  before.checkEmailRead();
  expect(before.email_read).toBe(0);
});

it('lights the pages of activities by their own rules and sums them up by group', () => {
  const row = (id: number, showType: number, more = {}) => ({ id, group: 7, showType, ...more });
  // `leftCount` 0 exhausts a goal only where its row has a `count`. Activity 1 has no such row and
  // stays claimable; activity 3 has one and doesn't.
  const goal = (rewardState: number, leftCount = 0) => ({ goal: 1, goalType: 1, rewardState, leftCount });
  const activitygroups = {
    7: {
      1: { goalBean: [goal(1)] },
      2: { goalBean: [] },
      3: { goalBean: [goal(1)] },
      4: { goalBean: [] },
      5: { goalBean: [] },
    },
  };
  start(
    {
      activitys: {
        1: row(1, 2),
        2: row(2, 100004),
        3: row(3, 2),
        // 100 points are worth 2 each; the first draw cost 50, the second costs 150.
        4: row(4, 100009, { remarks: '1#1&1#2', param: '50#150' }),
        5: row(5, 2, { showGroup: '9#1' }),
      },
      // The goal of activity 3 can be claimed once, and was.
      activitygoals: { 3: [{ goal: 1, type: 1, count: 1 }] },
    },
    {
      activity: Object.assign(new ActivityData(), { activitygroups }),
      draws: Object.assign(new DrawsData(), {
        fuliWheelInfo: { 2: { canDrawCount: 1 } },
        fuliWheelInfo2: { 4: { scores: [{ index: 1, count: 100 }], alreadyExtractIndex: [0] } },
      }),
    },
  );
  // Activity 4 has 100 × 2 = 200 points, less 50 spent, which leaves 150 and just pays the price
  // of 150. Activity 5 has no goals of its own and is lit by activity 1, which its `showGroup`
  // names.
  expect(gd.activityDots.activity_groups[7]).toEqual({ 1: 1, 2: 1, 3: 0, 4: 1, 5: 1 });
  expect(gd.activityDots.activity_groups_hint[7]).toBe(1);

  // `ActivityData` holds this very object, so changing it here changes what the next check reads.
  activitygroups[7] = { 2: { goalBean: [] } } as never;
  gd.draws.fuliWheelInfo = {};
  gd.activityDots.activity_groups = {};
  expect(notifications(gd.angler, () => gd.activityDots.checkActivityAngler())).toEqual([93]);
  // A group that was checked and has nothing lit holds 2, not 0.
  expect(gd.activityDots.activity_groups_hint[7]).toBe(2);
});

it('hints at a soul for a worn piece only when it goes into that slot and fits the hero', () => {
  // The worn piece 1 sits in slot 5 and the hero's sex is 1. Piece 2 has the right slot but sex 2,
  // piece 3 belongs to slot 6, and piece 4 has the right slot and sex 0, which fits any hero.
  const piece = (slot: number, craft: number, sex = 0) => ({ 1: 2, 2: 'x', 23: slot, 58: sex, 69: craft });
  start({ item: { 1: piece(5, 1), 2: piece(5, 2, 2), 3: piece(6, 2), 4: piece(5, 2) } });
  const { player, bag, gearDots } = gd;
  player.sex = 1;
  gd.worn.equipInfo = { 5: { itemId: 1 } as never };
  const hintWith = (itemId: number): number => {
    bag.equipList = [held(itemId)];
    gearDots.checkEquipFuhun();
    return gearDots.equip_fuhun;
  };
  expect([2, 3, 4].map(hintWith)).toEqual([0, 0, 1]);
});

it('lights the button of looks for clothes, too, until the last of them has left the bag', () => {
  // The item's use parameter is the id of the title row, so both must stay 7.
  start({
    item: items(1, { [ItemColumn.useKind]: 4, [ItemColumn.useParam]: '7' }),
    title: { 7: { id: 7, type: 1, isShow: 1 } },
  });
  const hintWith = (...pieces: BagItem[]): number => {
    gd.bag.itemList = pieces;
    gd.gearDots.checkFashionAnger();
    return gd.gearDots.fashion;
  };
  expect([hintWith(held(1)), hintWith()]).toEqual([1, 0]);
});

it('a full pass over a grown hero takes less than 5 ms', () => {
  // The remainders make many recipes share products and materials, and every second one has a
  // condition that fails, so both outcomes are part of the measured work.
  const recipes = Array.from({ length: 1500 }, (_, i) => ({
    id: i,
    type: 1,
    product: `${(i % 900) + 1}#1`,
    itemid1: `${(i % 700) + 1}#3&${(i % 500) + 1}#2`,
    condition: i % 2 ? HOLDS : FAILS,
  }));
  const activitys = Object.fromEntries(
    Array.from({ length: 400 }, (_, i) => [i, { id: i, group: i % 30, showType: 2, showGroup: '' }]),
  );
  const activitygroups: Record<number, Record<number, { goalBean: never[] }>> = {};
  for (let i = 0; i < 400; i++) (activitygroups[i % 30] ??= {})[i] = { goalBean: [] };
  start(
    { item: items(1000, { 23: 5, 69: 1 }), compound: { 1: { 1: recipes } }, activitys },
    { activity: Object.assign(new ActivityData(), { activitygroups }) },
  );
  gd.bag.equipList = Array.from({ length: 300 }, (_, i) => held(i + 1));
  // The list was set directly, without the bag's own way of adding pieces, so their counts have to
  // be entered here.
  for (const piece of gd.bag.equipList) gd.bag.changeItemCount(null, piece);
  gd.angler.checkNums = 100;
  const runs = Array.from({ length: 25 }, () => {
    gd.angler.prepareCheckAll();
    // The pass is asked for before the time is taken; only the frame that does the work is
    // measured.
    const began = performance.now();
    clock.frame(16);
    return performance.now() - began;
  });
  // A check that throws is caught and logged, and would make the pass look faster than it is.
  expect(console.error).not.toHaveBeenCalled();
  // The fastest run is the one that nothing else on the machine held up.
  expect(Math.min(...runs)).toBeLessThan(5);
});
