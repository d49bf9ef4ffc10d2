/*
 * Checks what the result windows of tower and realm do once a fight is over. A countdown of five
 * seconds ends in one message, either for the next fight or for leaving, and the tests move the
 * stage's clock past it instead of waiting. The other tests cover what may come in between: a
 * change of map, a stray tap, a second window or a retry.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { Notif } from '#data/Notif';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { ResultPop } from '#ui/units/panels/ResultPop';

const [TOWER, REALM] = [891, 893];
const LEAVE = [71003];
/**
 * Whether the way on is open depends on the row that nextId names, not on the one just beaten.
 * Floor 2 is barred by the mapConditions of 3, floor 5 by the condition of 6, and level 2 by that
 * of 3. Floor 4 and level 3 have no nextId.
 */
const tables = {
  tongtian: {
    1: { nextId: 2 },
    2: { nextId: 3 },
    3: { mapConditions: FAILS },
    4: {},
    5: { nextId: 6 },
    6: { condition: Number(FAILS) },
  },
  zhenFaMiJing: {
    1: { nextId: 2, reference: 80, shibai: '1#2' },
    2: { nextId: 3, condition: HOLDS },
    3: { condition: FAILS },
  },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

const open = (window: number, data: object) => game.open<ResultPop>(window, { data, args: [] });

it.each([
  ['a floor won leads to the next', TOWER, 1, 1, '5秒后进入下一层', [235002, 2]],
  ['what lies behind a closed gate waits', TOWER, 2, 1, '5秒后退出', LEAVE],
  ['so does a floor with a condition of its own', TOWER, 5, 1, '5秒后退出', LEAVE],
  ['the last floor leads out', TOWER, 4, 1, '5秒后退出', LEAVE],
  ['a loss leads out', TOWER, 1, 0, '5秒后退出', LEAVE],
  ['a level won leads to the next', REALM, 1, 1, '5秒后进入下一层', [235009]],
  ['a level that is closed waits', REALM, 2, 1, '5秒后退出', LEAVE],
  ['the last level leads out', REALM, 3, 1, '5秒后退出', LEAVE],
])('%s', (_, window, configId, success, text, request) => {
  const pop = open(window, { type: 2, configId, success });
  expect(pop.txt_time.text).toBe(text);
  game.stage.step(5100);
  expect(game.sent()).toEqual([request]);
});

// News of the same map 85 leaves the window up, while map 1 closes it. The step past five seconds
// then shows that the countdown died with the window.
it('whoever left as he won is not taken back into the tower', () => {
  gd.map.curMapId = 85;
  open(TOWER, { type: 2, configId: 1, success: 1 });
  const arrive = (mapId: number): boolean => {
    gd.map.curMapId = mapId;
    gd.map.sendNotif(Notif.MAP, mapId);
    game.stage.settle();
    return !!game.uim.getUI(TOWER);
  };
  expect([arrive(85), arrive(1)], 'a new connection changes nothing').toEqual([true, false]);
  game.stage.step(5100);
  expect(game.sent()).toEqual([]);
});

it('a finger on its way out as the next floor begins presses nothing that lay behind', () => {
  const { ways } = open(TOWER, { type: 2, configId: 1, success: 1 });
  // The spot is taken while the window is still open, since it is needed after the countdown has
  // ended.
  const { x, y } = ways.toGlobal({ x: ways.width / 2, y: ways.height / 2 });
  const behind = game.uim.layers.hudLayer.addChild(new Rect());
  behind.setSize(2000, 2000);
  const pressed = vi.fn();
  onTap(behind, pressed);
  game.stage.step(5100);
  game.stage.tap({ x, y });
  expect(pressed).not.toHaveBeenCalled();
  // The same tap reaches the rectangle 600 ms later, which proves that it lay under the finger all
  // along and was only shielded for a moment.
  game.stage.step(600);
  game.stage.tap({ x, y });
  expect(pressed).toHaveBeenCalledOnce();
});

it('a victory waits behind the window that the player reads, a loss before it', () => {
  const read = open(REALM, { configId: 1, success: 0 });
  // Later children lie in front. The victory goes in behind the open window, and the loss, shown
  // in the same tower window, comes out in front; there are two windows both times.
  const order = () => game.uim.layers.popLayer.children.map((window) => window === read);
  open(TOWER, { type: 2, configId: 1, success: 1 });
  expect(order()).toEqual([false, true]);
  open(TOWER, { type: 2, configId: 1, success: 0 });
  expect(order()).toEqual([true, false]);
});

it('who has lost may try again; a fallen hero is told of the tower he was in', () => {
  gd.tongtianroad.svdataInfo = { type: 2 } as never;
  for (const result of [TOWER, REALM]) {
    const { ways } = open(result, { configId: 1, success: 0 });
    // 700 ms is well short of the countdown, so the requests come from the second button. The
    // tower's result carries no type here; the 2 that is sent matches the one kept in svdataInfo.
    game.stage.step(700);
    game.tap(ways.buttonOf(1)!);
  }
  expect(game.sent()).toEqual([[235002, 2], [235009]]);
});
