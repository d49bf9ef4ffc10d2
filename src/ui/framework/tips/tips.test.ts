/*
 * Drives TipsManager through the harness to fix where a tooltip stands, what closes it and what a
 * tap or key does besides. Phones and pointers behave differently, so the tests choose the mode
 * when they start the game. The stage is settled before positions are read or taps are made, where
 * layout matters.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { GridFactory } from '#logic/items/GridFactory';
import { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { uim } from '#registry';
import { escape } from '../manager/escapeKey';
import { BagEquipRender } from '../cells/BagEquipRender';
import { PopUpBase } from '../PopUpBase';
import { normalTips } from '../tipOn';
import { TipsManager } from './TipsManager';

let game: Game;
// Each test starts its own game, as the options differ; ending it here keeps one test's tooltip
// out of the next.
afterEach(() => game.end());

test('a tooltip stays on the stage, and a tap closes it on phones, beside it or on it', async () => {
  game = await startGame({ mobile: true });
  const tips = TipsManager.Instance;
  // The point lies close to the lower right corner, so the tooltip has to be pushed back to stay
  // within 1260 by 700.
  tips.showTips(0, '<font color="#ff0000">点击空白处关闭</font>', undefined, 1270, 715);
  game.stage.settle();
  const tip = tips.current;
  expect((tip?.x ?? 0) + (tip?.width ?? 0)).toBeLessThanOrEqual(1260);
  expect((tip?.y ?? 0) + (tip?.height ?? 0)).toBeLessThanOrEqual(700);
  game.tap({ x: 200, y: 200 });
  expect(tips.current).toBeUndefined();
  tips.showTips(0, '点击空白处关闭', undefined, 300, 200);
  game.stage.settle();
  // The first tap landed beside the tooltip, this one lands on it; both must close it.
  game.tap(tips.current!);
  expect(tips.current).toBeUndefined();
});

test('on phones a tap on another item closes the tooltip and tells of that one', async () => {
  game = await startGame({
    mobile: true,
    tables: { item: { 61: { 0: 61, 2: '玉' }, 62: { 0: 62, 2: '石' } } },
  });
  const cells = [61, 62].map((itemId, i) => {
    const cell = game.stage.add(new BagEquipRender());
    cell.position.set(100 + 1000 * i, 400);
    cell.data = GridFactory.createItemGridVo(itemId, null, 1);
    return cell;
  });
  // The second round taps while the tooltip of the first item is still open, so a single tap has
  // to close that one and open the next.
  for (const [i, name] of ['玉', '石'].entries()) {
    game.tap(cells[i]!);
    expect(textsOf(TipsManager.Instance.current!)).toContain(name);
  }
});

test('on phones one tap on the cross of a window closes it, also with a tooltip open; what does something else waits', async () => {
  const windows = { 9001: skinned(PopUpBase, 'SmallFrame') };
  game = await startGame({ mobile: true, windows });
  const open = (): PopUpBase => {
    const window = game.open<PopUpBase>(9001);
    TipsManager.Instance.showTips(0, '提示', undefined, 30, 30);
    game.stage.settle();
    return window;
  };
  // Records whether the button's own action ran.
  const bought = vi.fn();
  const window = open();
  const button = window.addChild(new Button('GoldButton'));
  onTap(button, bought);
  game.stage.settle();
  // The tap is used up by closing the tooltip, so the action has not run once.
  game.tap(button);
  expect([TipsManager.Instance.current, bought.mock.calls.length]).toEqual([undefined, 0]);
  // Here the window and tooltip are opened again, and one tap must close both. The cross is the
  // exception to the rule shown just above.
  game.tap(open().closeBtn!);
  expect([TipsManager.Instance.current, uim.getUI(9001)]).toEqual([undefined, null]);
});

test('a button at the edge is explained beside it, until the pointer leaves it or the button does something', async () => {
  game = await startGame();
  const button = game.stage.add(new Button('GoldButton'));
  // Flush with the right edge at 1280, which leaves room for the tooltip on the left only.
  button.position.set(1280 - button.width, 300);
  normalTips(button, '前往下一层');
  game.stage.move(button);
  game.stage.settle();
  const tip = TipsManager.Instance.current;
  expect(tip!.x + tip!.width).toBeLessThan(button.x);
  // With no tap handler on the button yet, a tap leaves the very same tooltip open.
  game.tap(button);
  expect(TipsManager.Instance.current).toBe(tip);
  game.stage.move({ x: 100, y: 100 });
  expect(TipsManager.Instance.current).toBeUndefined();
  // From here the button does something, and so the same tap now closes its explanation.
  onTap(button, () => {});
  game.stage.move(button);
  game.tap(button);
  expect(TipsManager.Instance.current).toBeUndefined();
});

// With a place, the key closes the tooltip and the window together. Without one, the tooltip takes
// the key for itself and the window stays.
test.each([
  { kind: 'under the pointer', place: [300, 200], open: false },
  { kind: 'that stands alone', place: [], open: true },
])('with a tooltip $kind the escape key leaves the window open: $open', async ({ place, open }) => {
  game = await startGame({ windows: { 9001: PopUpBase } });
  uim.show(9001);
  // An empty place spreads to no arguments, so the tooltip is shown without coordinates.
  TipsManager.Instance.showTips(0, '提示', undefined, ...place);
  escape();
  expect([TipsManager.Instance.current, !!uim.getUI(9001)]).toEqual([undefined, open]);
});

test('a tooltip of another kind takes the place of the one that shows', async () => {
  const skill = {
    11031: { name: '穿云刺', icon: 'piercing-sword', text: '一剑递出，身后那位也躲不掉。', cd: 1200 },
  };
  const data = { skill: { roleSkillObject: { skillDic: { 11031: { level: 3 } } } } };
  game = await startGame({ tables: { skill }, data });
  const tips = TipsManager.Instance;
  tips.showTips(0, '提示', undefined, 100, 100);
  tips.showTips(2, 11031, undefined, 300, 200);
  // Counting the children of the shared parent proves that the text tooltip was removed and not
  // merely covered.
  expect(tips.current?.parent?.children.length).toBe(1);
});
