/*
 * Opens a side panel and a result window in a started game and checks what they show and how they
 * answer taps, news and passing time. Two small subclasses hand out the module variables `shown`
 * and `outcome`, so a test fills these before it opens a window. The clock is moved on with
 * `game.stage.step`, in milliseconds.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import type { PanelContent } from './SidePanel';
import { SidePanel } from './SidePanel';
import { type Outcome, ResultPop } from './ResultPop';

const [PANEL, RESULT] = [9001, 9002];
let shown: PanelContent = {};
let outcome: Outcome;
class Panel extends SidePanel {
  /**
   * A new `shown` alone changes nothing on screen: news of `gd.player` makes the panel ask for its
   * content again.
   */
  protected override subjects = () => [gd.player];
  protected override content = () => shown;
}
class Result extends ResultPop {
  protected override outcome = () => outcome;
}

let game: Game;
beforeEach(async () => {
  game = await startGame({ windows: { [PANEL]: Panel, [RESULT]: { create: Result, esc: false } } });
});
afterEach(() => game.end());

it('a panel shows what it is told of and gives no room to the rest', () => {
  const rank = (rank: number, name: string) => ({ rank, name, score: 9 });
  // Given as 0, 4, 1 and shown as 1, 4, 0: `ranked` counts 0 as Infinity, and a medal ends at
  // place 3.
  shown = { ranks: [rank(0, '丁'), rank(4, '丙'), rank(1, '甲')], own: rank(0, '丁') };
  const panel = game.open<Panel>(PANEL);
  expect(textsOf(panel.grp_ranks)).toEqual(['medal_1', '甲', '9', '4', '丙', '9', '未上榜', '丁', '9']);
  expect([panel.grp_head, panel.grp_lines, panel.claim, panel.acts].map(({ visible }) => visible)).toEqual(
    Array(4).fill(false),
  );
  const go = vi.fn();
  shown = { title: '题', lines: [{ text: '去', go }, '停'] };
  gd.player.sendNotif(1);
  game.stage.settle();
  expect([panel.grp_ranks.visible, textsOf(panel.lines)]).toEqual([false, ['去', '停']]);
  game.tap(panel.lines.rowOf(0)!);
  expect(go).toHaveBeenCalledTimes(1);
});

it('a time that runs out is told once, however often the panel is drawn', () => {
  const done = vi.fn();
  shown = { lines: [{ text: '剩', until: serverNow() / 1000 + 2, over: '完', done }] };
  const panel = game.open<Panel>(PANEL);
  expect(textsOf(panel.lines)).toEqual(['剩', '00:00:02']);
  game.stage.step(2100);
  for (let news = 0; news < 2; news++) {
    // The same `until` comes back, so the line does not start its countdown again and `done` keeps
    // its single call.
    gd.player.sendNotif(1);
    game.stage.settle();
  }
  expect([textsOf(panel.lines), done.mock.calls.length]).toEqual([['剩', '完'], 1]);
});

it('a result goes its first way by itself, or the one that is chosen, and only one', () => {
  const [first, second] = [vi.fn(), vi.fn()];
  const ways = [
    { caption: '继续', run: first },
    { caption: '离开', run: second },
  ];
  outcome = { won: true, rewards: [], ways, next: '秒后继续' };
  const open = () => game.open<Result>(RESULT);
  expect(open().txt_time.text).toBe('5秒后继续');
  // 4900 and 200 make 5100 ms, just past the wait of 5 seconds, so the first way falls due between
  // the two checks.
  game.stage.step(4900);
  expect(first).not.toHaveBeenCalled();
  game.stage.step(200);
  expect([first.mock.calls.length, uim.getUI(RESULT)]).toEqual([1, null]);
  const { ways: buttons } = open();
  // His finger was on its way to something else.
  game.tap(buttons.buttonOf(1)!);
  expect(second).not.toHaveBeenCalled();
  game.stage.step(700);
  game.tap(buttons.buttonOf(1)!);
  // Longer than the whole wait: closing has stopped the countdown, so the first way keeps the one
  // call from the first opening.
  game.stage.step(6000);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1]);
});

it.each([
  { won: true, how: 'leaves the rest of the screen to the player' },
  { won: false, how: 'waits for his choice' },
])('a result with won: $won $how', ({ won }) => {
  outcome = { won, rewards: [], ways: [], next: '秒后退出' };
  const behind = vi.fn();
  const world = uim.layers.hudLayer.addChild(new Rect({ fill: 0 }));
  world.setSize(100, 100);
  onTap(world, behind);
  game.open<Result>(RESULT);
  // Long enough for taps to count, as 700 ms were above, and short of the 5 seconds after which
  // the window goes.
  game.stage.step(1000);
  game.stage.tap({ x: 5, y: 5 });
  expect(behind).toHaveBeenCalledTimes(Number(won));
});
