/*
 * Plays one target of three parts through the real page, with server messages fed in and taps made
 * on its cells. Each step sets the progress, taps, and compares what was sent.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { tabMark } from '#logic/activities/tabMark';
import { UIData } from '#ui/framework/UIData';
import { RisePage, type TargetRow } from './RisePage';

const [RISE, TARGET, ORE] = [601, 1, 5];
const tables = {
  item: { [ORE]: { 0: ORE, 1: 3, 2: '石' } },
  activitys: { [RISE]: { id: RISE, showType: 601, name: '', description: '' } },
  activitylandopen: {
    [TARGET]: {
      id: TARGET,
      activityId: RISE,
      name: '一',
      targetShow: `${ORE}#1|升级&${ORE}#3|同行&${ORE}#2|石头`,
      TTnumble: 3,
      last: 1,
      reward: `${ORE}#9`,
      pointReward: `${ORE}#1`,
    },
  },
};

let game: Game;
afterEach(() => game.end());

it('gives something for each part of a target, and more when all stand', async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  const page = game.stage.add(new RisePage());
  page.show(new UIData(cm.activitys[RISE]!));
  // Feeds in the companions first and then the task with its stones, lets the stage settle so that
  // the rows are redrawn, and returns the progress of each part.
  const told = (companions: number, stones: number, complete = false) => {
    game.receive(4147, [{ id: TARGET, count: companions }]);
    const taskData = [{ complete: stones >= 2, count: stones }];
    game.receive(4131, [{ cfgId: TARGET, id: TARGET, complete, taskData }]);
    game.stage.settle();
    return gd.targets.pointsOf(cm.activitylandopen[TARGET]!).map(({ held, need }) => `${held}/${need}`);
  };
  const row = () => page.list.rowOf(0) as TargetRow;
  expect(told(2, 1)).toEqual(['1/1', '2/3', '1/2']);
  // Reading the record also empties it, so what the page sent on opening doesn't mix with the taps
  // below.
  game.sent();
  game.tap(row().points.rowOf(0)!);
  game.tap(row().points.rowOf(1)!);
  // The second part stands at 2 of 3, so its tap sends nothing. The first is sent as place 1.
  expect(game.sent()).toEqual([[4148, TARGET, 1]]);
  game.receive(4164, [{ pointKey: `${TARGET}#1`, state: 1 }]);
  expect(tabMark(cm.activitys[RISE]!)).toBe(false);

  // Now 3 companions and 2 stones meet the needs of all parts, so the target's own button sends
  // its claim. Once complete is set, the same tap sends nothing.
  told(3, 2);
  game.tap(row().btn);
  expect(game.sent()).toEqual([[4132, TARGET]]);
  told(3, 2, true);
  game.tap(row().btn);
  expect(game.sent()).toEqual([]);
});
