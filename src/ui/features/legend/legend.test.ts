/*
 * Runs the legend in a started game with small tables of its own. It first checks the tasks as
 * data, then receives two levels in turn and reads the texts of the reopened window.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { legendTasks } from '#data/events/legendClaims';
import { gd } from '#registry';
import type { PopCommon } from '#ui/framework/PopCommon';

const LEGEND = 239;
let game: Game;
afterEach(() => game.end());

it('the legend shows the tasks that the player has, and its end as a full bar', async () => {
  const tables = {
    xiakeConfig: { 1: { id: 1, layer: 1, need: 0 }, 2: { id: 2, layer: 2, need: 5, reward: '60#1' } },
    xiaketaskConfig: { 1: [11, 12].map((taskId) => ({ group: 1, groupName: '除害', taskId, pic: 'a' })) },
    task: { 11: { type: 503, goals: '7' }, 12: { type: 9, goals: '7' } },
    goals: { 7: { id: 7, count: 6, goInfo: '充值' } },
  };
  game = await startGame({ tables });
  const goalDataList = [{ goalId: 7, curCount: 250 }];
  // Task 11 is entered under its type, 503. Task 12 has type 9 and no entry, so the list expected
  // below has one task.
  gd.task.dailyTaskDic[503] = { id: 11, type: 503, state: 2, goalDataList } as never;
  // Without a link nothing pretends to lead on.
  expect(legendTasks(1).map(({ now, target, go }) => [now, target, go])).toEqual([[3, 6, undefined]]);
  const shown = (level: number, count: number) => {
    // The message comes before the window is hidden and reopened, so the texts are read from a
    // window opened with the new level.
    game.receive(4190, { level, count, receiveRec: [] });
    game.uim.hide(LEGEND);
    return textsOf(game.open<PopCommon>(LEGEND)).join();
  };
  expect([shown(1, 9), shown(2, 0)]).toEqual([
    expect.stringContaining('9/5'),
    expect.stringContaining('已满级'),
  ]);
});
