/*
 * Checks the main line of the quest book: its goals, the folding chapters, handing in, and where a
 * goal leads. The tables hold five tasks in four chapters, and before each test task 3 arrives as
 * the current one and the book is opened. Tests then send new task messages or tap, and read the
 * texts, heights and sent messages. `page` is shared, so a test that reopens the book has to
 * assign it again before using the helpers.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { GoalAim } from '#logic/states';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { MainTaskPop } from './MainTaskPop';
import { MainTaskUI } from './MainTaskUI';
import type { TaskBigTabRender } from './TaskBigTabRender';
import type { GuajiPanel } from '../idle/GuajiPanel';
import type { FriendPop } from '../people/FriendPop';
import type { TaskGoalRender } from './TaskGoalRender';

const BOOK = 301;
/**
 * Gives an object with one entry under its id, ready to be spread into the table; `more` comes
 * last and can override the defaults.
 */
const task = (id: number, level: number, taskgroupid: number, more: object = {}) => ({
  [id]: { id, type: 202, level, taskgroupid, groupname: `第${taskgroupid}章`, name: `任务${id}`, ...more },
});
// Rows are told apart by their level: these stand in another order.
const tables = {
  task: {
    ...task(1, 2, 1, { goals: '12', describe: '二' }),
    ...task(2, 1, 1, { goals: '11&99', describe: '一' }),
    ...task(3, 3, 2, { goals: '1&2&3&4&5&6', describe: '三', rewards: '101#5' }),
    ...task(4, 4, 3, { goals: '7', describe: '四' }),
    ...task(5, 5, 4, { hide: 1 }),
  },
  goals: {
    ...Object.fromEntries(
      [1, 2, 3, 4, 5, 6, 7, 11, 12].map((id) => [id, { id, count: 2, speicalinfo: `目标${id}|({0}/2)` }]),
    ),
    2: { id: 2, count: 2, speicalinfo: '找人', mapNpcId: 9, link: '1#804' },
    7: { id: 7, count: 2, speicalinfo: '目标7|({0}/2)', aim: GoalAim.KILL, param: '6005', link: '2#1203' },
  },
  deliver: { 1203: { id: 1203, toMapId: 1002 } },
  mapnpc: { 9: { mapid: 1001, x: 3, y: 4 } },
  item: { 101: { 0: 101, 1: 3, 2: '止血散' } },
};

let game: Game;
let page: MainTaskUI;
/**
 * Builds a task message; `counts` maps goal ids to what is done so far, and a goal left out of it
 * is not reported at all.
 */
const bean = (taskId: number, state: number, counts: Record<number, number> = {}) => ({
  taskId,
  state,
  goalDataList: Object.entries(counts).map(([id, curCount]) => ({ goalId: Number(id), curCount })),
  subTaskInfo: undefined,
});
/**
 * Reads `page` at the time of the call, so it follows a reopened book.
 */
const goals = (): string[] =>
  (page.goal_list.children as TaskGoalRender[]).map(({ txt_desc }) => txt_desc.text);
const chapter = (at: number): TaskBigTabRender => page.list.children[at] as TaskBigTabRender;

beforeEach(async () => {
  game = await startGame({ tables });
  game.receive(102001, bean(3, 2, { 1: 2, 2: 1, 3: 2, 4: 0, 5: 2 }));
  // Clears what was sent so far; the tests below count from here.
  game.sent();
  page = game.open<MainTaskPop>(BOOK).page as MainTaskUI;
  game.stage.step();
});
afterEach(() => game.end());

it('shows what the current task asks, open goals first', () => {
  // Task 3 names six goals. Goals 2 and 4 are open and come first, then 1 and 3, which are done;
  // goal 5, also done, gets no line, and goal 6 has no row in the table.
  expect(goals()).toEqual(['找人', '目标4(0/2)', '目标1(2/2)', '目标3(2/2)']);
  // Three of six: goals 1, 3 and 5 have reached their count of 2, and goal 6 still counts towards
  // the total although it has no row.
  expect([page.txt_desc.text, page.txt_task_progress.text]).toEqual(['三', '(3/6)']);
  game.tap(page.btn_receive);
  // With goals still open the button answers with a notice and sends nothing.
  expect([game.data.notices, game.sent()]).toEqual([['请先完成所有任务!'], []]);
});

it('unfolds earlier chapters in the order of their tasks, and keeps later ones shut', () => {
  // Four chapters are in the table, but the task of the last one is hidden, which leaves three.
  expect(page.list.children.length).toBe(3);
  // A shut chapter is 37 high and a task adds 46: the current chapter, with one task, starts
  // unfolded at 83.
  expect([0, 1, 2].map((at) => chapter(at).height)).toEqual([37, 83, 37]);
  game.tap(chapter(1).img_btn);
  game.tap(chapter(2).img_btn);
  game.tap(chapter(0).img_btn);
  // The first chapter opens to 37 + 2 × 46 = 129. The current one is still open after its tap, and
  // the later one doesn't react.
  expect([0, 1, 2].map((at) => chapter(at).height)).toEqual([129, 83, 37]);
  // Task 2 has level 1 and task 1 has level 2, so the order follows the level and not the id.
  expect(textsOf(chapter(0))).toEqual(['第1章', '任务2', '任务1']);
  game.tap(chapter(0).list.children[0]!);
  // Goal 99 has no row and is left out. No counts were received for this earlier task, yet its
  // goal reads 2/2, since a task already behind the hero is shown as done.
  expect([page.txt_desc.text, goals(), page.img_state.visible]).toEqual(['一', ['目标11(2/2)'], true]);
  game.tap(chapter(0).img_btn);
  expect(chapter(0).height).toBe(37);
  game.tap(chapter(0).img_btn);
  const marks = (chapter(0).list.children as { img_select?: View }[]).map((row) => row.img_select?.visible);
  // Folding and unfolding must not lose the mark on the chosen task.
  expect(marks).toEqual([true, false]);
});

it('hands a finished task in and goes on with the next', () => {
  // State 3 is enough for the button to hand the task in, whatever the counts say: here just one
  // of the six goals is reported.
  game.receive(102001, bean(3, 3, { 1: 2 }));
  game.tap(page.btn_receive);
  expect(game.sent()).toContainEqual([102002, 3, 1]);
  game.receive(102001, bean(4, 2, { 7: 1 }));
  // The page turns to the new task by the message alone, without being reopened.
  expect([page.txt_desc.text, goals()]).toEqual(['四', ['目标7(1/2)']]);
  // Goal 7 stands at 1 of 2, a state in which the button would otherwise raise a notice. After
  // this event the tap must stay silent.
  gd.task.sendNotif(615, 5);
  game.tap(page.btn_receive);
  expect(game.data.notices).toEqual([]);
});

it('leads to the NPC of a goal on this map, else by its link, and hunts there', () => {
  // A function and not a constant, because the page is replaced twice and its rows with it.
  const row = () => page.goal_list.children[0] as TaskGoalRender;
  gd.map.curMapId = 1001;
  game.tap(row().btn_go);
  // NPC 9 stands on map 1001, where the hero is, so he is sent to look for it and the book closes.
  expect([gd.arpgInst.findNPCid, uim.getUI(BOOK)]).toEqual([9, null]);
  gd.map.curMapId = 1002;
  page = game.open<MainTaskPop>(BOOK).page as MainTaskUI;
  game.stage.step(400);
  game.tap(row().btn_go);
  // From map 1002 the NPC is out of reach, so the goal's link '1#804' is followed and opens window
  // 804.
  expect([!!uim.getUI(804), uim.getUI(BOOK)]).toEqual([true, null]);
  uim.hide(804);
  game.receive(102001, bean(4, 2, { 7: 1 }));
  page = game.open<MainTaskPop>(BOOK).page as MainTaskUI;
  game.stage.step(1000);
  game.sent();
  game.tap(row().btn_go);
  // The link '2#1203' sends the number of its way instead of opening a window. Goal 7 asks for
  // kills, so automatic fighting is switched on as well.
  expect([game.sent(), gd.arpgInst.autoFightType]).toEqual([[[72001, 1203]], AutoFight.FIGHT]);
});

it('leads there from where the goals stand beside idle play, too', () => {
  game.uim.hide(BOOK);
  const idle = game.open<FriendPop>(526, new UIData(null, 3)).page as GuajiPanel;
  gd.map.curMapId = 1001;
  game.tap(idle.list_task.children[0]!);
  // The first child of this list isn't the way to the NPC: a tap on it leaves the target at 0. The
  // second child is the goal with NPC 9.
  expect(gd.arpgInst.findNPCid).toBe(0);
  game.tap(idle.list_task.children[1]!);
  expect([gd.arpgInst.findNPCid, uim.getUI(526)]).toEqual([9, null]);
});

it('shows the main line in place of a page that it doesn’t have, and closes without a task', () => {
  game.uim.hide(BOOK);
  expect(game.open<MainTaskPop>(BOOK, new UIData(null, 9)).page).toBeInstanceOf(MainTaskUI);
  game.uim.hide(BOOK);
  gd.task.dailyTaskDic = {};
  uim.show(BOOK);
  // With no task left there is nothing to draw, and the book must not stay open empty.
  expect(uim.getUI(BOOK)).toBe(null);
});
