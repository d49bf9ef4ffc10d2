/*
 * Runs the task column inside a game started on small made-up tables and plays it from both ends:
 * task news goes in through `gd.task`, taps go in through the stage. What comes out is read from
 * the rows on the pages, from the messages the game has sent, from the windows that are open and
 * from the calls to `gotoStagePoint`, which many tests replace by a recorder. Reading
 * `game.sent()` also empties it, so some tests call it just to drop what came before.
 */
import { expect, test, vi } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { TaskState, TaskType } from '#logic/states';
import { Scroller } from '#platform/controls/Scroller';
import { emIns, gd } from '#registry';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { type GameOptions, startGame } from '../../../../tests/harness/game';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { ColumnPages } from './ColumnPages';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import type { MobileTaskLinkAlert, MobileTaskLinkRender } from './MobileTaskLinkAlert';
import { MobileTaskSecondView } from './MobileTaskSecondView';
import { MobileTaskViewItem } from './MobileTaskViewItem';

const HELPERS = 224;
/**
 * The name is the id, so a helper's button label tells which row it came from.
 */
const recommend = (id: number, condition: string, type: number) => ({ id, name: `${id}`, condition, type });
/**
 * The given row is spread last and so overrides the defaults: a chore is open unless it brings a
 * condition of its own.
 */
const chore = (row: object) => ({
  condition: HOLDS,
  disappear: 0,
  typename: '',
  h5Title: '',
  name: '',
  ...row,
});
/**
 * The map is 7 in most tests. NPC 70 stands there and NPC 80 on map 8, so task 1 is accepted here
 * and handed in elsewhere. Task 2 has neither NPC nor goals, and task 4 is hidden. The text of
 * goal 11 has no place for a count, that of goal 12 has one.
 */
const tables = {
  map: { 7: { id: 7 }, 8: { id: 8 } },
  task: {
    1: {
      id: 1,
      type: TaskType.Main,
      name: '一',
      fnpc: 70,
      tnpc: 80,
      goals: '11&12',
      nofly: 1,
      showboss: '1#2#3#4',
    },
    2: { id: 2, type: 50, name: '二', goals: '' },
    3: { id: 3, type: 51, name: '三', tnpc: 80, goals: '11' },
    4: { id: 4, type: 52, name: '四', goals: '11', hide: 1 },
  },
  goals: { 11: { count: 5, goInfo: '猎|去林子' }, 12: { count: 1, goInfo: '采({0}/1)' } },
  npc: { 9: { name: '老梆子' } },
  mapnpc: { 70: { npcId: 9, mapid: 7, x: 3, y: 4 }, 80: { npcId: 9, mapid: 8, x: 1, y: 1 } },
  taskguide: {
    1: chore({ id: 1, index: 2, type: 1, disappear: 1, title: '宝图' }),
    2: chore({ id: 2, index: 1, type: 4, title: '首领' }),
    3: chore({ id: 3, index: 0, type: 15, title: '不见', condition: FAILS }),
  },
  taskRecommend: {
    1: recommend(1, HOLDS, 1),
    2: recommend(2, FAILS, 1),
    3: recommend(3, HOLDS, 29),
    4: recommend(4, HOLDS, 2),
  },
};

/**
 * Progress is told for goal 11 alone; a task that also has goal 12 counts that one as 0.
 */
const bean = (taskId: number, state: number, curCount = 0) => ({
  taskId,
  state,
  goalDataList: [{ goalId: 11, curCount }],
});

/**
 * Opens the column on map 7 with automatic walking off, so that a test sees just the ways it
 * causes itself; those about walking turn it on afterwards. The options replace the default ones
 * whole: a test that changes one table has to spread `tables` into its own.
 */
async function track(options: GameOptions = {}) {
  const game = await startGame({ tables, mobile: true, ...options });
  gd.map.curMapId = 7;
  gd.questing.isAutoGoTask = false;
  const { pages } = game.open<H5RightActiveCtrl>(216);
  // The stage settles after the last piece of news, so rows can be read as soon as this returns.
  const tell = (...beans: ReturnType<typeof bean>[]) => {
    for (const one of beans) gd.task.UpdateTaskProcess(one as never);
    game.stage.settle();
  };
  return { game, pages, tell };
}

/**
 * Walks the whole tree below the pages, since rows lie at different depths. The result follows the
 * order of children, not the height on screen: who needs the latter sorts by `y`.
 */
function rowsOf(pages: ColumnPages) {
  const all = pages.gro.children.flatMap(function each(view): unknown[] {
    return [view, ...view.children.flatMap(each)];
  });
  return {
    tasks: all.filter((view) => view instanceof MobileTaskViewItem),
    chores: all.filter((view) => view instanceof MobileTaskSecondView),
  };
}

test('tasks stand above the chores of the day; rows stay with their tasks', async () => {
  const { game, pages, tell } = await track();
  tell(bean(1, TaskState.Accepted, 2), bean(2, TaskState.Finish), bean(4, TaskState.Accepted));
  const { tasks, chores } = rowsOf(pages);
  // Task 4 was told of too but is hidden. Of the chores only the second shows: the first has
  // nothing to dig yet, and the condition of the third fails.
  expect([...tasks, ...chores].map((row) => [row.titletext0.text, row.y])).toEqual([
    ['一', 0],
    ['二', 80],
    ['首领', 141],
  ]);
  const [first] = tasks;
  tell(bean(1, TaskState.Accepted, 3));
  // Identity is meant here: a new row with the same content would not do.
  expect(rowsOf(pages).tasks[0]).toBe(first);
  // The aim is what stands before the bar, 猎. As goal 11 wants 5 and the text has no place for a
  // count, `({0}/5)` is added and 3 filled in.
  expect(first?.event_list.dataProvider?.getItemAt(0)).toMatchObject({ text: '猎(3/5)' });

  // There is something to dig: that chore shows too.
  gd.cangbaotu.updateCbtCount(2);
  // The order is that of `index`: the chief's chore has 1, the treasure maps have 2.
  expect(rowsOf(pages).chores.map((row) => row.txt_des.text.trim())).toEqual(['', '2次']);

  // A new level opens another one.
  gd.player.level = 999;
  // The level is set before the notice goes out, so whoever hears it already checks conditions
  // against 999, where `FAILS` holds.
  gd.player.sendNotif(20);
  expect(rowsOf(pages).chores.map((row) => row.titletext0.text)).toContain('不见');

  // What was handed in is gone.
  tell(bean(1, TaskState.Accepted, 3), bean(2, TaskState.Committed));
  expect(rowsOf(pages).tasks).toEqual([first]);

  // What waits for him stands right below the story.
  tell(bean(2, TaskState.Accepted), bean(3, TaskState.Finish));
  const [, second, third] = rowsOf(pages).tasks.toSorted((one, other) => one.y - other.y);
  expect([second, third].map((row) => row?.titletext0.text)).toEqual(['三', '二']);
  game.end();
});

test('the light round a task that is done is not cut off where the rest has to be scrolled to', async () => {
  const { game, pages, tell } = await track();
  tell(bean(1, TaskState.Accepted), bean(2, TaskState.Finish));
  const done = rowsOf(pages).tasks[1]!;
  let list = done.parent;
  // The nearest scroller above the row is the visible window; its height is compared with the
  // content that holds the rows.
  while (!(list instanceof Scroller)) list = list!.parent;
  expect(list.height).toBeLessThan(done.parent!.height);
  expect(list.height).toBeGreaterThan(done.y + done.height);
  // Nor does that of the next one begin there.
  tell(bean(1, TaskState.Finish), bean(2, TaskState.Accepted));
  expect(list.height).toBeLessThan(done.y + done.height);
  // What is left below it scrolls, too.
  const { x, bottom } = list.parent!.getBounds();
  // The drag begins just inside the lower edge and goes up by 56, which moves the content up.
  game.stage.drag({ x: x + 100, y: bottom - 4 }, { x: x + 100, y: bottom - 60 });
  expect(list.scrollV).toBeGreaterThan(0);
});

test('of the elite challenges one stands among the tasks, first one whose prize waits', async () => {
  const { game, pages } = await track();
  // The task whose prize waits comes second in both lists, so taking simply the first would show
  // 二.
  const taskList = [bean(2, TaskState.Accepted), bean(3, TaskState.Finish)];
  const taskIdList = [2, 3].map((taskId) => ({ key: taskId, value: taskId }));
  gd.qiyutask.setTaskInfo({ taskList, taskIdList, count: 0, submitCount: 0 } as never);
  game.stage.settle();
  const [elite, ...others] = rowsOf(pages).tasks;
  expect([elite?.titletext0.text, others]).toEqual(['三', []]);
  game.end();
});

test('the chore of treasure maps uses one, or tells where there are some', async () => {
  const item = { 248: { [ItemColumn.name]: '藏宝图', [ItemColumn.wayGet]: 1 } };
  const { game, pages } = await track({ tables: { ...tables, item } });
  gd.cangbaotu.updateCbtCount(2);
  game.stage.settle();
  const tap = () => game.tap(rowsOf(pages).chores[1]!.bg);
  // The bag holds no map yet, so this tap opens a window instead of using one.
  tap();
  expect(game.uim.getUI(808)).not.toBeNull();
  game.uim.hide(808);
  fillBag(248);
  tap();
  expect(game.sent().map(([id, count, itemId]) => [id, count, itemId])).toEqual([[10004, 1, 248]]);
  // What the last one has shown comes first.
  const go = vi.fn();
  // The bag is left as it was filled: the treasure found earlier has to win over using another
  // map, so nothing is sent.
  vi.spyOn(gd.cangbaotu, 'treasure', 'get').mockReturnValue({ go });
  tap();
  expect([game.sent(), go.mock.calls.length]).toEqual([[], 1]);
  game.end();
});

test('a tap claims a reward that no NPC hands out, and leads to the next step once a second', async () => {
  // It was earned on another map.
  const goals = { 11: { ...tables.goals[11], link: '2#1' } };
  // Goal 11 now leads to map 8. A finished task without an NPC must still be claimed on the spot,
  // without a journey or a question.
  const task = { ...tables.task, 2: { ...tables.task[2], goals: '11' } };
  const { game, pages, tell } = await track({
    tables: { ...tables, goals, task, deliver: { 1: { toMapId: 8 } } },
  });
  tell(bean(1, TaskState.NotAccepted), bean(2, TaskState.Finish));
  const [main, daily] = rowsOf(pages).tasks;
  game.sent();
  game.tap(daily!.bg);
  expect(game.sent()).toEqual([[102002, 2, 1]]);
  const ways: unknown[] = [];
  gd.map.gotoStagePoint = (...way) => void ways.push(way);
  // Two taps within the same second count as one way. After 1100 ms the next tap counts again,
  // which is why other tests step that far between taps on a row.
  game.tap(main!.bg);
  game.tap(main!.bg);
  expect(ways).toEqual([[3, 4, 7]]);
  game.stage.step(1100);
  game.tap(main!.bg);
  expect(ways).toHaveLength(2);
  game.end();
});

test('the arrows of a guide lead back to the tasks from wherever the player has turned', async () => {
  const { game, pages } = await track();
  const column = game.uim.getUI(216) as H5RightActiveCtrl;
  // `tabBefore` is asked right after each tap, as its answer depends on the page then open. From
  // the second tab it names the first, from the page behind the toggle the toggle itself, and on
  // the tasks nothing. Toggling back returns to the second tab, hence `btn_0` again.
  const ways = [pages.btn_1, pages.btn_toggle, pages.btn_toggle, pages.btn_0].map((button) => {
    game.tap(button);
    return column.tabBefore();
  });
  expect(ways).toEqual([pages.btn_0, pages.btn_toggle, pages.btn_0, undefined]);
  // Once the column is folded, unfolding comes first, even though the tasks are the chosen tab.
  column.changeShowOrHide(true);
  expect(column.tabBefore()).toBe(column.btn_shrink);
  game.end();
});

test('a new goal of the story leads there by itself, once', async () => {
  const { game, tell } = await track();
  gd.questing.isAutoGoTask = true;
  const ways: unknown[] = [];
  gd.map.gotoStagePoint = (...way) => void ways.push(way);
  tell(bean(1, TaskState.NotAccepted));
  expect(ways).toEqual([[3, 4, 7]]);
  game.end();
});

test('on another map the story goes on by itself; other tasks ask whether to fly there or to walk', async () => {
  const gate = (name: string, x: number) => ({ type: 2, name, x, y: 5 });
  const { game, pages, tell } = await track({
    tables: {
      ...tables,
      tipsBox: { 110: { buttons: '走着去#传送' } },
      deliver: { 1: { showName: '中途', toMapId: 9 }, 2: { showName: '远方', toMapId: 8 } },
      minimap: { 7: [gate('无处', 1), gate('中途', 2)], 9: [gate('远方', 3)] },
    },
  });
  tell(bean(1, TaskState.Finish), bean(3, TaskState.Finish));
  const [main, daily] = rowsOf(pages).tasks;
  game.sent();
  game.tap(main!.bg);
  expect(game.sent()).toEqual([[102004, 1, 1, 1]]);
  game.tap(daily!.bg);
  expect(game.sent()).toEqual([]);

  // Looked up anew each time, because every question is a new dialog on top of the layer.
  const question = () => game.uim.layer(2001).children.at(-1) as AlertDialog;
  const ways: unknown[] = [];
  gd.map.gotoStagePoint = (...way) => void ways.push(way);
  // Cancelling means walking here, agreeing means flying. The walk goes on leg by leg: the map
  // must be changed before `arrived` is called, as the next leg starts from the current one.
  game.tap(question().btn_cancel);
  gd.map.curMapId = 9;
  gd.questing.arrived();
  gd.map.curMapId = 8;
  gd.questing.arrived();
  expect(ways).toEqual([
    [2, 5, 7],
    [3, 5, 9],
    [1, 1, 8],
  ]);
  gd.map.curMapId = 7;
  game.stage.step(1100);
  game.tap(daily!.bg);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[102004, 3, 1, 3]]);
  game.end();
});

test('what helps with a task opens beside it, without what is used up', async () => {
  const { game, pages, tell } = await track();
  tell(bean(1, TaskState.Accepted));
  game.tap(rowsOf(pages).tasks[0]!.bg);
  const helpers = game.uim.getUI(HELPERS) as MobileTaskLinkAlert;
  const rows = helpers.link_grp.children as MobileTaskLinkRender[];
  // Helper 2 drops out by its condition. Helper 3 does so although its condition holds, because of
  // its type.
  expect(rows.map((row) => [row.btn_link.label, row.y])).toEqual([
    ['1', 0],
    ['4', 40],
  ]);
  // It goes with the page of tasks, and when the task is done.
  game.tap(pages.btn_toggle);
  expect(game.uim.getUI(HELPERS)).toBeNull();
  game.tap(pages.btn_toggle);
  game.stage.step(1100);
  game.tap(rowsOf(pages).tasks[0]!.bg);
  expect(game.uim.getUI(HELPERS)).not.toBeNull();
  tell(bean(1, TaskState.Finish));
  game.stage.step(50);
  expect(game.uim.getUI(HELPERS)).toBeNull();
  game.end();
});

test('who is sent to fight where he stands already fights there, and the list of what helps makes way', async () => {
  const { game, pages, tell } = await track({
    tables: {
      ...tables,
      taskRecommend: { 1: { ...recommend(1, HOLDS, 1), event: '2#5' } },
      deliver: { 5: { toMapId: 7, x: 3, y: 4 } },
      monster: { 6: { type: 1 } },
      mongen: { 7: [{ x: 3, y: 4, range: 4, mid: 6 }] },
    },
  });
  // The hero stands one cell from the goal, well within the range of 4 around the monsters.
  Object.assign(emIns, { firstPlayer: { gameObject: { gridX: 3, gridY: 5 } } });
  const fights = vi.spyOn(gd.arpgInst, 'setAutoFight').mockReturnValue();
  // Walking does nothing here, so the fight cannot come from an arrival.
  gd.map.gotoStagePoint = () => {};
  tell(bean(1, TaskState.Accepted));
  game.tap(rowsOf(pages).tasks[0]!.bg);
  const [row] = (game.uim.getUI(HELPERS) as MobileTaskLinkAlert).link_grp.children as MobileTaskLinkRender[];
  // Forgets calls made by the tap on the task, so that the check below sees those of the helper
  // alone.
  fights.mockClear();
  game.tap(row!.btn_link);
  expect(fights).toHaveBeenCalledWith(AutoFight.FIGHT);
  expect([game.uim.getUI(HELPERS), game.data.notices]).toEqual([null, []]);
  game.end();
});

test('what the next goal wants decides whether a task leads elsewhere, not a goal that is reached', async () => {
  const goals = { 11: { ...tables.goals[11], link: '2#1' }, 12: { ...tables.goals[12], link: '2#2' } };
  const task = { ...tables.task, 3: { ...tables.task[3], goals: '11&12' } };
  // Some ways name only whom they lead to.
  const deliver = { 1: { toNpcId: 80 }, 2: { toMapId: 7 } };
  const { game, pages, tell } = await track({ tables: { ...tables, goals, task, deliver } });
  const asks = (reached: number): number => {
    tell(bean(3, TaskState.Accepted, reached));
    game.tap(rowsOf(pages).tasks[0]!.titletext);
    game.stage.step(1100);
    return game.uim.layer(2001).children.length;
  };
  // With 5 of 5 reached, goal 12 is next and lies on map 7: no question. With 0, goal 11 is next,
  // and its NPC 80 stands on map 8: one question. The order matters, as the dialog stays in the
  // layer and would be counted again.
  expect([asks(5), asks(0)]).toEqual([0, 1]);
  game.end();
});

test('a tap on one line of a task leads to what that line tells of, also after news', async () => {
  const goals = { 11: { ...tables.goals[11], link: '2#1' }, 12: { ...tables.goals[12], link: '2#2' } };
  const task = { ...tables.task, 3: { ...tables.task[3], goals: '11&12' } };
  const deliver = { 1: { toMapId: 7, x: 1, y: 1 }, 2: { toMapId: 7, x: 2, y: 2 } };
  const { game, pages, tell } = await track({ tables: { ...tables, goals, task, deliver } });
  const ways: number[] = [];
  gd.map.gotoStagePoint = (x) => void ways.push(x);
  const row = () => rowsOf(pages).tasks[0]!;
  // Each place is a function, looked up after the news has been told. The count rises from 0 to 2,
  // so goal 11 stays open throughout; the last tap on the title still follows the line chosen
  // before it.
  for (const place of [() => row().titletext, () => row().event_list.children[1], () => row().titletext]) {
    tell(bean(3, TaskState.Accepted, ways.length));
    game.tap(place()!);
    game.stage.step(1100);
  }
  expect(ways).toEqual([1, 2, 2]);
  game.end();
});

test('who is too weak for the next part of the story stays where he is and reads what helps', async () => {
  const task = { ...tables.task, 1: { ...tables.task[1], condition: FAILS } };
  const { game, pages, tell } = await track({ tables: { ...tables, task } });
  gd.questing.isAutoGoTask = true;
  // Any attempt to walk fails the test, be it automatic or by the tap.
  gd.map.gotoStagePoint = () => expect.unreachable();
  tell(bean(1, TaskState.NotAccepted));
  game.tap(rowsOf(pages).tasks[0]!.bg);
  expect(game.uim.getUI(HELPERS)).not.toBeNull();
  gd.player.level = 999;
  gd.player.sendNotif(20);
  game.stage.step(50);
  expect(game.uim.getUI(HELPERS)).toBeNull();
  game.end();
});
