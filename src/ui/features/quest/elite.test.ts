/*
 * Runs the elite challenge windows in a started game, with small config tables and server messages
 * made up by the tests. tell sets the tasks, open shows the list, and the tests then tap buttons
 * and compare the messages sent, the notices and the open windows. Reading game.sent also empties
 * it, so each check sees only what was sent since the last one.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { TaskState } from '#logic/states';
import { gd, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { QiYuTaskItemRender, QiYuTaskPanel, QiYuTaskPop } from './QiYuTaskPop';
import type { QiYuTaskPrizeGetPop } from './QiYuTaskPrizeGetPop';

const [ELITE, PRIZE] = [435, 436];
const [COIN, TICKET] = [61, 62];
/**
 * Both tasks share goal 5, and the prices are paid in COIN or TICKET. The tests' expected amounts
 * come from here, such as 10 for a refresh.
 */
const tables = {
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, [TICKET]: { 0: TICKET, 1: 3, 2: '刷新令' } },
  qiyutask: { 1: { id: 1, task: 11 }, 2: { id: 2, task: 12 } },
  task: { 11: { goals: '5' }, 12: { goals: '5' } },
  goals: { 5: { count: 3, link: '1#501|1#502|1#503', linkCondition: `${HOLDS}|${FAILS}|${FAILS}` } },
  global: {
    43502: { value: '10' },
    43504: { value: `${TICKET}#1` },
    45516: { value: HOLDS },
    45517: { value: `${COIN}#10` },
    45518: { value: `${COIN}#30` },
    46025: { value: `${COIN}#25` },
    46076: { value: '9#1&91#2&92#3&93' },
  },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.bag.coins[COIN] = 100;
});
afterEach(() => game.end());

/** The states of the two places; without one nobody has taken the task. */
function tell(states: readonly (number | undefined)[], submitCount = 0): void {
  // A place without a state is left out of the task list but still gets its id below, so that the
  // panel shows it as not yet taken.
  const taskList = states.flatMap((state, i) =>
    state
      ? { taskId: 11 + i, state, goalDataList: [{ goalId: 5, curCount: 1 }], subTaskInfo: undefined }
      : [],
  );
  const taskIdList = states.map((_, i) => ({ key: i + 1, value: 11 + i }));
  game.receive(102032, { taskList, taskIdList, count: 2, submitCount });
}
const alert = () => uim.layer(2001).children.at(-1) as AlertDialog | undefined;
function open(): QiYuTaskPanel {
  const { page } = game.open<QiYuTaskPop>(ELITE);
  // Drops the requests that opening itself sends, which would otherwise turn up in the first check
  // of a test.
  game.sent();
  return page as QiYuTaskPanel;
}

it('others are offered for a price, for a ticket, and not while all are busy', () => {
  tell([undefined, TaskState.Accepted]);
  const panel = open();
  game.tap(panel.btn_refresh);
  expect(alert()?.txt_text.text).toBe('是否花费10灵符刷新任务?');
  game.tap(alert()!.btn_agree);
  expect(game.sent()).toEqual([[102030]]);
  // The second place is finished in both rounds. Only when the first is finished too does the
  // notice speak of unclaimed rewards; with an accepted one it says that the list is full.
  for (const first of [TaskState.Accepted, TaskState.Finish]) {
    tell([first, TaskState.Finish]);
    game.tap(panel.btn_refresh);
  }
  // Ten submitted out of ten a day leaves 0, so the refresh is refused before any price is asked.
  tell([TaskState.Committed, TaskState.Finish], 10);
  game.tap(panel.btn_refresh);
  expect(game.data.notices).toEqual(['任务已接满，无法刷新', '有任务未领奖，无法刷新', '当前任务次数已用完']);
  // The daily count is still used up, yet the ticket lets the refresh through because it is
  // checked earlier.
  fillBag({ itemId: TICKET, count: 1 });
  game.tap(panel.btn_refresh);
  expect(game.sent()).toEqual([[102030]]);
});

it('a privilege finishes at once for nothing', () => {
  tell([TaskState.Accepted]);
  const row = open().list.rowOf(0) as QiYuTaskItemRender;
  game.tap(row.btn_finish);
  // Cancelling sends nothing. The check at the end therefore finds a single request, the one made
  // after the privilege arrived.
  game.tap(alert()!.btn_cancel);
  game.receive(273007, { activityId: 9, info: [{ key: 92, value: 1 }], ziXuan: [], buyTime: [] });
  game.tap(row.btn_finish);
  expect(game.sent()).toEqual([[102011, 11]]);
});

it('a prize is claimed in a window of its own, which leads back', () => {
  tell([undefined, TaskState.Finish]);
  game.tap((open().list.rowOf(1) as QiYuTaskItemRender).btn_get);
  const prize = uim.getUI(PRIZE) as QiYuTaskPrizeGetPop;
  game.receive(273007, { activityId: 9, info: [{ key: 93, value: 1 }], ziXuan: [], buyTime: [] });
  // The configured price is 25, and the privilege takes a fifth off: 20.
  expect(prize.price_three.dataProvider?.source).toEqual([{ itemId: COIN, count: 20 }]);
  expect(game.sent()).toEqual([[273006, 9]]);
  game.tap(prize.btn_three);
  expect([game.sent(), uim.getUI(ELITE)]).toEqual([[[102002, 12, 3]], null]);
  // The change of state after the claim closes the prize window, whose closeUI opens the list
  // again.
  tell([undefined, TaskState.Committed]);
  expect([uim.getUI(PRIZE), !!uim.getUI(ELITE)]).toEqual([null, true]);
});
