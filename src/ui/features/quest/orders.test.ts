/*
 * Plays the bounty page, the sect tasks and the demon hunt against a started game. A test feeds
 * messages in through `game.receive`, moves time on with `game.stage.step`, taps, and then
 * compares what was sent, which notices came up or which windows are left. `game.sent()` also
 * empties what it returns, so a bare call to it marks the point from which messages count.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { TaskState } from '#logic/states';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ChuMoNewTaskView } from './ChuMoNewTaskView';
import type { MainTaskPop } from './MainTaskPop';
import type { ShiMenTaskPop } from './ShiMenTaskPop';
import type { XuanShang } from './XuanShang';

const [BOOK, SECT] = [301, 453];
const HUNTS = 678;
const [BOUNTIES, SECT_TASKS, HUNT] = [108001, 102007, 102016];
const [CLAIM_BOUNTY, CLAIM_TASK] = [108002, 102002];
/**
 * The two goal rows differ in `link` alone; the one with a link is what gives the demon hunt a way
 * with a price.
 */
const goal = { count: 1, goInfo: '杀|去', aim: 2, param: '7' };
const bounty = { typeName: '赏', monsterId: '7&8', reward: '61#1' };
const tables = {
  item: { 61: { 0: 61, 1: 3, 2: '石', 19: 'stone' } },
  deliver: { 9: { cost: '61#1' } },
  monster: { 7: { name: '七' }, 8: { name: '八' } },
  goals: { 1: goal, 2: { ...goal, link: '2#9' } },
  task: {
    5: { id: 5, type: 3, goals: '1', mutireward: '61#1#3' },
    6: { id: 6, type: 2, goals: '2' },
  },
  xuanShang: { 1: { type: 1, ...bounty }, 2: { type: 2, ...bounty } },
};

let game: Game;
beforeEach(async () => {
  // A new game for each test keeps notices, sent messages and `gd` from leaking into the next one.
  game = await startGame({ tables });
});
afterEach(() => game.end());

/**
 * The kill lists run parallel to `monsterId`, so with '7&8' the list [1, 1] means that both are
 * beaten. The flag for a drawn prize applies to the first bounty alone.
 */
const bounties = (first: number[], second: number[], hasDraw = false) =>
  game.receive(BOUNTIES, [
    { type: 1, killInfoList: first, hasDraw },
    { type: 2, killInfoList: second, hasDraw: false },
  ]);

it('claims the first bounty by itself after a while, but none that is only looked at', () => {
  bounties([1, 1], [1, 1]);
  const page = game.open<MainTaskPop>(BOOK, new UIData(null, 1)).page as XuanShang;
  // Drops what opening the window sent, so that the empty list expected below speaks of claims.
  game.sent();
  game.stage.step(3000);
  game.tap(page.tabs.rowOf(1)!);
  // Far longer than the wait for a claim, so it would show if a bounty chosen by a tap were
  // claimed by itself, or if the first one's wait ran on out of sight.
  game.stage.step(9000);
  expect(game.sent()).toEqual([]);
  game.tap(page.tabs.rowOf(0)!);
  game.stage.step(4000);
  // Whoever fights on meanwhile doesn't wait longer.
  bounties([1, 1], [1, 1]);
  // 7000 have passed since the return to the first tab, but 3000 since the repeated message. The
  // first 3000 of this test brought no claim, so a wait that began anew with the message would
  // still be running here.
  game.stage.step(3000);
  expect(game.sent()).toEqual([[CLAIM_BOUNTY, 1]]);
});

it('names the place where the way to a wanted boss leads just now', async () => {
  // The first way costs an item and the second is free, which is what lets the page prefer one to
  // the other.
  const [named, free] = [{ toMapId: 1, cost: '61#1' }, { toMapId: 2 }];
  game = await startGame({
    tables: {
      ...tables,
      map: { 1: { name: '西荒' }, 2: { name: '前山' } },
      deliver: { 1: named, 2: free },
      bossTiaoZhan: {
        1: { type: 1, showid: '7', deliver: '1#2' },
        2: { type: 2, showid: '8', deliver: '1' },
      },
      xuanShang: { 1: { type: 1, ...bounty, tips: '西荒&西荒·山脚' } },
    },
  });
  bounties([0, 0], []);
  const page = game.open<MainTaskPop>(BOOK, new UIData(null, 1)).page as XuanShang;
  // Boss 7 lists the ways 1 and 2, and the free one leads to map 2, so 前山 is named. Boss 8 has
  // just way 1, and there the second part of `tips`, 西荒·山脚, is shown instead of the bare map name.
  expect([0, 1].map((i) => textsOf(page.targets.rowOf(i)!).at(-1))).toEqual(['前山', '西荒·山脚']);
});

it('stays with a bounty that has paid for a moment, before the way to the next one takes its place', () => {
  bounties([1, 1], [0, 0]);
  const { prize, tabs } = game.open<MainTaskPop>(BOOK, new UIData(null, 1)).page as XuanShang;
  game.tap(prize.btn!.btn);
  bounties([1, 1], [0, 0], true);
  // 800 after the prize was drawn the page still shows the first bounty as claimed; at 1550 in all
  // it has moved on to the second.
  game.stage.step(800);
  expect([tabs.chosen, prize.data?.state]).toEqual([1, 'claimed']);
  game.stage.step(750);
  expect([tabs.chosen, prize.data?.state]).toEqual([2, 'ahead']);
  // A finger on its way to the first one leads nowhere.
  const tap = (): number => {
    game.tap(prize.btn!.btn_go);
    return game.data.notices.length;
  };
  // Must be tapped before time moves on: it catches the moment right after the change. Inside the
  // expectation below it would run too late.
  const late = tap();
  game.stage.step(1500);
  // The count of notices shows whether a tap was taken: none right after the change, one when 1500
  // more have passed.
  expect([late, tap()]).toEqual([0, 1]);
  // Nor has its tab moved away under the finger of who takes several.
  expect(tabs.dataProvider?.source.map(({ key }) => key)).toEqual([1, 2]);
});

it('says once that the day of the sect is over, not while its last task is still to do', () => {
  // No further task can be accepted in these messages, so the task's state alone decides whether
  // the day is over.
  const sect = (state: number) =>
    game.receive(SECT_TASKS, {
      taskList: [{ taskId: 5, state, goalDataList: [{ goalId: 1, curCount: 0 }] }],
      leftAcceptCount: 0,
      leftFreeRefreshCount: 0,
    });
  const window = game.open<ShiMenTaskPop>(SECT);
  sect(TaskState.Accepted);
  sect(TaskState.Finish);
  expect(game.data.notices).toEqual([]);
  game.sent();
  game.tap(window.btn_claim);
  expect(game.sent()).toEqual([[CLAIM_TASK, 5, 1]]);
  sect(TaskState.Committed);
  // The same message twice, to prove that the notice isn't repeated.
  sect(TaskState.Committed);
  // The demon hunt counts for itself.
  game.receive(HUNT, { taskBean: undefined, leftAcceptCount: 5 });
  // The hunt's own count of 5 must not overwrite the 0 of the sect tasks, although both messages
  // name the field alike.
  expect([game.data.notices.length, gd.task.leftAcceptCount]).toEqual([1, 0]);
});

it('says how many demons today still pays for and what the way to one costs; on it no window stays open', () => {
  const taskBean = { taskId: 6, state: TaskState.Accepted, goalDataList: [{ goalId: 2, curCount: 0 }] };
  game.receive(HUNT, { taskBean, leftAcceptCount: 4 });
  game.open(SECT);
  const window = game.open<ChuMoNewTaskView>(HUNTS);
  // The price is found in steps: goal 2 links to '2#9', row 9 of `deliver` costs '61#1', and item
  // 61 is called 石, hence 石×1.
  expect([window.btn_way.label, textsOf(window.allowance)]).toEqual(['去（石×1）', ['今日剩余任务：', '4']]);
  game.tap(window.btn_go);
  // The sect window was opened first and lies apart from the hunt's; setting out has to close
  // both.
  expect([uim.getUI(SECT), uim.getUI(HUNTS)]).toEqual([null, null]);
});
