import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import type { JinJieTaskPop } from './JinJieTaskPop';

const TASKS = 560;
let game: Game;
afterEach(() => game.end());

it('tasks of the road tell how far they are, and several places are offered to choose from', async () => {
  const crossMission = {
    1: { id: 1, showAim: '甲', confirm: 1, point: 2, link: '2#11&2#12' },
    2: { id: 2, showAim: '乙', point: 3, link: '' },
  };
  const deliver = { 11: { showName: '东' }, 12: { showName: '西' } };
  game = await startGame({ tables: { crossMission, deliver } });
  const pop = game.open<JinJieTaskPop>(TASKS);
  const state = { dailyPoint: 0, totalPoint: 0, rewardDrawList: [] };
  const dailyTaskInfoList = [
    { id: 2, progress: 9, target: 8 },
    { id: 1, progress: 250, target: 1000 },
  ];
  game.receive(4186, { ...state, dailyTaskInfoList });
  game.stage.step(100);
  const shown = textsOf(pop.list_task);
  expect(shown.join()).toMatch(/甲 {2}\(2\/10\).*乙 {2}\(9\/8\)/);
  expect(shown.filter((text) => text === '前往' || text === 'stamp_done')).toEqual(['前往', 'stamp_done']);
  const [first] = pop.list_task.children as unknown as { btn_go: Parameters<Game['tap']>[0] }[];
  game.tap(first!.btn_go);
  expect([pop.group_way.visible, textsOf(pop.list_way)]).toEqual([
    true,
    expect.arrayContaining(['东', '西']),
  ]);
});
