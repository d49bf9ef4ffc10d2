/*
 * Plays the settings window in a started game and checks the messages it sends. Each test opens
 * one page by its number, taps or presses something and reads what went out. The server does not
 * answer by itself: a test plays its part through answer, so the state before and after a reply
 * can be told apart. The game is kept in a shared variable and ended after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { setting } from '#logic/settings';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import { type PcKey, PcKeyBoardManager } from '#ui/hud/keys/keyboard';
import type { BasicsPage } from './BasicsPage';
import type { CombatPage } from './CombatPage';
import type { KeysPage } from './KeysPage';
import type { PickupPage } from './PickupPage';
import type { ProtectionPage } from './ProtectionPage';
import type { SystemSetPop } from './SystemSetPop';

const WINDOW = 579;
const SEND = 8023;
const herbs = [1, 2].map((n) => ({
  id: 4100 + n,
  type: 1,
  typeName: '药品',
  name: `药${n}`,
  itemid: 50 + n,
}));
const byId = Object.fromEntries(herbs.map((row) => [row.id, row]));
/**
 * Type 2 has a condition that fails, so type 1 alone should be listed. The one skill belongs to
 * career 2, the career that open gives the player.
 */
const tables = {
  item: { 51: { 2: '药1' }, 52: { 2: '药2' } },
  pickup: { 1: byId, 2: { 4200: { ...herbs[0], id: 4200, type: 2, condtion: FAILS } } },
  pickup_id: byId,
  skill: { 12011: { name: '火弹术', career: 2 } },
};

let game: Game;
afterEach(() => game.end());

async function open<Page>(page: number): Promise<Page> {
  game = await startGame({ tables, data: { player: { career: 2 } } });
  const window = game.open<SystemSetPop>(WINDOW, { data: null, args: [page] });
  // Reading the sent messages also empties them, so what opening sends does not mix with what a
  // test expects.
  game.sent();
  return window.page as Page;
}

/**
 * Lays the changes over the present setting, so fields that are not named stay, and lets the stage
 * settle before the test looks again.
 */
const answer = (id: number, changes: object) => {
  gd.setting.changeRoleSettingInfo({ ...setting(id), ...changes });
  game.stage.settle();
};
const part = (row: unknown, name: string) => (row as Record<string, View & { source: unknown }>)[name]!;

it('a tick follows the server, and full looks stay the opposite of hidden monsters', async () => {
  const page = await open<ProtectionPage>(1);
  // Rows count from zero, and 11 holds FULL_LOOKS as long as NO_SHIFT is listed before it.
  const fullLooks = page.display.rowOf(11)!;
  game.tap(fullLooks);
  expect(game.sent()).toEqual([
    [SEND, 1171, false, null, -1, -1],
    [SEND, 1156, true, null, -1, -1],
  ]);
  // Both messages are out, yet the tick stays until the server's answer.
  expect(part(fullLooks, 'img_check').source).toBe('hide_select');
  answer(1171, { state: false });
  expect(part(fullLooks, 'img_check').source).toBe('hide_unselect');
});

it('a threshold is stored once the hand rests, and news meanwhile do not move it', async () => {
  const page = await open<ProtectionPage>(1);
  const row = page.thresholds.rowOf(0)!;
  const slider = part(row, 'slider') as unknown as View & { value: number };
  game.tap({ x: slider.getBounds().x + slider.width / 2, y: slider.getBounds().y + 13 });
  // News of another setting draws the page again while 50 is still unsent; the slider must not
  // jump back.
  answer(1192, { state: false });
  expect([slider.value, game.sent()]).toEqual([50, []]);
  // 250 is longer than the 200 for which the hand has to rest.
  game.stage.step(250);
  expect(game.sent()).toEqual([[SEND, 1140, false, null, 50, -1]]);
  answer(1140, { value: 50 });
  game.tap(part(row, 'grp_check'));
  // The tick changes the state alone, and the stored 50 goes along unchanged.
  expect(game.sent()).toEqual([[SEND, 1140, true, null, 50, -1]]);
});

// The numbers lie at the borders: above 75 is choice 1, below 25 choice 3. The third row then
// sends 150 - 50 * 3 = 0 in each case.
it.each([
  [undefined, 2],
  [76, 1],
  [75, 2],
  [24, 3],
])('a view of %s is choice %i', async (value, choice) => {
  const page = await open<BasicsPage>(0);
  if (value !== undefined) answer(1185, { value });
  expect(page.list_set.selectedIndex + 1).toBe(choice);
  game.tap(page.list_set.rowOf(2)!);
  expect(game.sent()).toEqual([[SEND, 1185, null, null, 0, -1]]);
});

it('switches all items of a type together, and lists only types that are open', async () => {
  const page = await open<PickupPage>(3);
  expect(page.list.dataProvider?.length).toBe(1);
  // 4101 is off but 4102 is still on, so the type counts as taken and the tap turns both off.
  answer(4101, { state: false, state1: true, value: -1 });
  game.tap(part(page.list.rowOf(0), 'grp_2'));
  expect(game.sent()).toEqual([
    [SEND, 4101, false, true, -1, -1],
    [SEND, 4102, false, true, -1, -1],
  ]);
});

it('offers the learned skills of a choice', async () => {
  const page = await open<CombatPage>(2);
  const button = part(page.list.rowOf(0), 'btn_skill');
  game.tap(button);
  expect(game.data.notices).toEqual(['还没有学会可选的技能']);
  gd.skill.setSkillList([{ skillId: 12011, level: 1 }]);
  game.sent();
  game.tap(button);
  // The menu opens beside the button, so this tap lands on its entry.
  game.tap({ x: button.getBounds().right + 40, y: button.getBounds().y + 30 });
  expect(game.sent()).toEqual([[SEND, 1214, true, null, 12011, -1]]);
});

it('binds a window to a letter that does nothing else', async () => {
  let press: Parameters<typeof PcKeyBoardManager.ask>[0] = () => {};
  vi.spyOn(PcKeyBoardManager, 'ask').mockImplementation((handler) => {
    press = handler;
    return () => {};
  });
  const page = await open<KeysPage>(4);
  game.tap(page.list.rowOf(0)!);
  // M already opens the map. The refusal keeps the row waiting, so the same handler then takes B.
  press({ key: 'm', keyCode: 77 } as PcKey);
  expect([game.sent(), game.data.notices]).toEqual([[], ['M键已有用处，请换一个']]);
  press({ key: 'b', keyCode: 66 } as PcKey);
  // The first row has place 2, which is value of 1229.
  expect(game.sent()).toEqual([[SEND, 1229, true, null, 66, -1]]);
});
