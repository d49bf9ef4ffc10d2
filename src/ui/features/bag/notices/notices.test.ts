/*
 * Plays the small windows around the bag in a started game: travelling by stone, putting on new
 * gear, dragging a worn piece to the quick slots, and the two windows for gains. Each test starts
 * its own game from the tables below, and the hook ends it. Most compare the requests sent, while
 * the test of new gear spies on the calls instead.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { fillBag, items } from '../../../../../tests/harness/bag';
import { FAILS } from '../../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { Capability } from '#logic/Capability';
import { Long } from '#platform/Long';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd, TipsManager, uim } from '#registry';
import type { LongYuanTransPop } from './LongYuanTransPop';
import type { QiLinBiUpSuccessPop } from './QiLinBiUpSuccessPop';
import type { RecoveryRewardDialog3 } from './RecoveryRewardDialog3';
import type { RecoveryRewardDialog2 } from './RewardsPop';
import type { BagShenqiSet } from './ShenqiDialogs';

const [STONE, RELIC] = [50, 51];
const [STONES, SET, REWARDS, SINGLE, MADE] = [366, 806, 700, 3531, 3532];
const place = (id: number, showName: string, more = {}) => ({
  id,
  showName,
  toMapId: 9,
  x: 1,
  y: 1,
  ...more,
});
/**
 * The stone names three places, of which two are listed. Place 2 is hidden by its showCondition.
 * Place 3 is shown in row 1, but its own condition fails, so that way can't be taken.
 */
const tables = {
  item: { [STONE]: { 1: 3, 21: 329, 22: '1#2#3' }, [RELIC]: { 1: 2, 23: 240 } },
  deliver: {
    1: place(1, '甲'),
    2: place(2, '乙', { showCondition: FAILS }),
    3: place(3, '丙', { condition: FAILS }),
  },
  map: { 9: { name: '九' } },
};

let game: Game;
afterEach(() => {
  // This flag belongs to the class and not to a game, so it would otherwise stay set for the next
  // test.
  Capability.mobileUI = false;
  game.end();
});

it('spends a stone only for a way that is taken, and rests after it', async () => {
  game = await startGame({ tables });
  fillBag({ itemId: STONE, count: 3 });
  game.stage.step(3000);
  const go = (row: number) => {
    const window = game.open<LongYuanTransPop>(STONES, { data: STONE, args: [] });
    expect(window.list.dataProvider?.length).toBe(2);
    game.stage.step(400);
    // Throws away what opening has sent, so that only the requests of the tap are returned.
    game.sent();
    game.tap(window.list.rowOf(row)!);
    return game.sent().map(([id]) => id);
  };
  expect(go(1)).toEqual([]);
  // Goes through right after the failed way, which shows that a refusal starts no rest. The first
  // request is for the way, the second spends the stone.
  expect(go(0)).toEqual([72001, 10004]);
  expect([go(0), game.data.notices.at(-1)]).toEqual([[], '传送石cd中']);
  // 2100 ms is just past the rest of 2000.
  game.stage.step(2100);
  // The hero now stands on the map that place 1 leads to, so travel takes its other branch, which
  // sends the same two requests.
  gd.map.curMapId = 9;
  expect(go(0)).toEqual([72001, 10004]);
});

it('puts on all copies of what was made, the best last', async () => {
  game = await startGame({ tables });
  const [refined, plain] = items(RELIC, RELIC).map((piece, i) => ({ ...piece, lid: Long.fromNumber(i + 1) }));
  // The better piece comes first here, so the expected order can only come from sorting by gain:
  // 10, then 90.
  vi.spyOn(gd.bag, 'getSubtype').mockReturnValue([refined, plain] as never);
  vi.spyOn(gd.wearOffers, 'wearGain').mockImplementation((piece) => (piece === refined ? 90 : 10));
  const wear = vi.spyOn(gd.using, 'wearEquip').mockReturnValue();
  game.tap(game.open<QiLinBiUpSuccessPop>(MADE, { data: RELIC, args: [] }).btn_up);
  expect(wear.mock.calls.map(([, lid]) => lid)).toEqual([plain!.lid, refined!.lid]);
});

it('lays an artefact on the quick slots', async () => {
  game = await startGame({ tables });
  gd.worn.setEquipInfo(items(RELIC).map((piece) => ({ ...piece, index: 240 })));
  const window = game.open<BagShenqiSet>(SET);
  game.sent();
  // Row 4 is slot 240, the fifth of the set, where the relic was put; the request names that slot.
  game.stage.drag(window.list_equip.rowOf(4)!, window.list_bag.rowOf(1)!);
  expect(game.sent()).toEqual([[13078, new Long(0, 240)]]);
});

it('closes what was gained at a tap on one of its things, and leaves no tooltip behind', async () => {
  game = await startGame({ tables });
  Capability.mobileUI = true;
  // An object without `reward` or `param` is read as counts by item: two of item 50.
  const window = game.open<RecoveryRewardDialog2>(REWARDS, { data: { [STONE]: 2 }, args: [] });
  game.stage.step(400);
  game.tap(window.list_reward.rowOf(0)!);
  expect([uim.getUI(REWARDS), TipsManager.Instance.current]).toEqual([null, undefined]);
});

it('has closed by itself: a late tap at its cross touches nothing below', async () => {
  game = await startGame({ tables });
  // Covers the whole stage and counts the taps that get through to it.
  const below = uim.layers.hudLayer.addChild(new Rect());
  below.setSize(uim.stageWidth, uim.stageHeight);
  let touched = 0;
  onTap(below, () => touched++);
  const window = game.open<RecoveryRewardDialog3>(SINGLE, { data: `${STONE}#1`, args: [] });
  game.stage.step(1000);
  // Measured while the window is still open, since the taps come after it has closed.
  const { right, top } = window.closeBtn!.getBounds();
  const cross = { x: right - 3, y: top + 3 };
  while (uim.getUI(SINGLE)) game.stage.step(100);
  game.stage.tap(cross);
  // The tap right after closing must not get through, but the same tap a second later must: 0,
  // then 1.
  const late = touched;
  game.stage.step(1000);
  game.stage.tap(cross);
  expect([late, touched]).toEqual([0, 1]);
});
