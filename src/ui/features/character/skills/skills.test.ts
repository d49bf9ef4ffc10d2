/*
 * Plays the skill window against a small set of made-up tables and checks which messages go out
 * and which notices appear. A started game fills the shared data, the window is opened at a page,
 * and taps or drags on its controls are followed by reading what was sent. Reading also empties
 * the record, so each expectation covers what happened since the last one. The game is ended after
 * each test because the data is shared.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../../tests/harness/bag';
import { FAILS } from '../../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { textsOf } from '../../../../../tests/harness/texts';
import { ItemColumn } from '#config/rows/item';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import { cm, gd } from '#registry';
import type { AdvancementPage } from './AdvancementPage';
import type { AwakeningPage } from './AwakeningPage';
import type { ChooseCareerPop } from './ChooseCareerPop';
import type { SkillKeysPage } from './SkillKeysPage';
import type { SkillPop } from './SkillPop';
import { suitText } from './suitText';

const WINDOW = 504;
const [STONE, BOOK] = [61, 62];
const [SLASH, PASSIVE, PULLING, SHIELD, UNKNOWN, SPIN] = [1, 2, 3, 4, 5, 6];
/**
 * School 1 gets rows 10 and 11, school 2 rows 20 and 21. The second row of each carries a
 * condition that fails, so one skill can be learned and one is refused.
 */
const school = (type: number) => [
  { id: type * 10, type, skill: SLASH, cost: 1 },
  { id: type * 10 + 1, type, skill: SPIN, cost: 1, condition: FAILS },
];
/**
 * Prices are written as item and count: "61#7" asks seven of item 61 for a change of school. The
 * suit row at level 0 has no attribute, which keeps it out of the suit text.
 */
const tables = {
  item: {
    [STONE]: { 1: 3, 2: '灵符' },
    [BOOK]: {
      [ItemColumn.id]: BOOK,
      [ItemColumn.kind]: 3,
      [ItemColumn.useKind]: 3,
      [ItemColumn.useParam]: `${PASSIVE}`,
    },
  },
  skill: Object.fromEntries(
    [SLASH, PASSIVE, PULLING, SHIELD, UNKNOWN, SPIN].map((id) => [
      id,
      { id, name: `技${id}`, icon: 'a', passive: Number(id === PASSIVE) },
    ]),
  ),
  global: { 42996: { value: `${PULLING}` }, 46221: { value: `${SHIELD}` }, 46099: { value: `${STONE}#7` } },
  skillawareness: { [SLASH]: { 0: { cost: `${STONE}#1` }, 1: { attribute: '1#5' } } },
  skillawarenesssuit: {
    1: { lv: '0' },
    2: { lv: '5', attribute: '1#5' },
    3: { lv: '10', attribute: '1#9' },
    21: { lv: '100', attribute: '1#99' },
  },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  jinjie: { 1: { 1: school(1), 2: school(2), 3: school(3) } },
};

let game: Game;
afterEach(() => game.end());

/**
 * Opens the window at a page for a hero who has five skills at level 1 and UNKNOWN at level 0,
 * with SPIN already on the key of index 21.
 */
async function open<Page>(page: number, mobile = true): Promise<Page> {
  game = await startGame({ tables, mobile, width: 1212, height: 560, data: { player: { career: 1 } } });
  gd.skill.setSkillList(
    [SLASH, PASSIVE, PULLING, SHIELD, SPIN, UNKNOWN].map((skillId) => {
      return { skillId, level: skillId === UNKNOWN ? 0 : 1 };
    }),
  );
  gd.shortcuts.changeHandyKey({ index: 21, type: 1, param: SPIN });
  const window = game.open<SkillPop>(WINDOW, { data: null, args: [page] });
  // Throws away what the opening itself sent, so that the tests see their own messages alone.
  game.sent();
  return window.page as Page;
}

it('puts dragged skills on keys, lets two keys change places, and frees the key that one is dragged off', async () => {
  const page = await open<SkillKeysPage>(0);
  // Four skills are expected to stay out: PASSIVE is marked passive, PULLING and SHIELD are named
  // in the global rows 42996 and 46221, and UNKNOWN is at level 0.
  expect(page.list.dataProvider?.source).toEqual([SLASH, SPIN]);
  const key = (place: number) => page.grp_keys.children[place]!;
  const drag = (from: Parameters<Game['tap']>[0], to: Parameters<Game['tap']>[0]) => {
    game.stage.drag(from, to);
    return game.sent();
  };
  const card = (place: number) => page.list.rowOf(place)!;
  const icon = (place: number) =>
    (card(place) as unknown as { gp_touch: Parameters<Game['tap']>[0] }).gp_touch;
  // Places count from 0 and key indexes from 20, so place 3 goes out as 23, followed by the kind 1
  // and the skill.
  expect(drag(icon(0), key(3))).toEqual([[8031, 23, 1, SLASH]]);
  // What has a key is dragged by it.
  expect(drag(icon(1), key(3))).toEqual([]);
  game.stage.settle();
  // It goes on before the server has answered.
  expect(drag(key(1), key(3))).toEqual([
    [8031, 23, 1, SPIN],
    [8031, 21, 1, SLASH],
  ]);
  // After the exchange key 1 holds SLASH. Dropped outside the keys it leaves kind 0 and number 0,
  // which empties index 21.
  expect(drag(key(1), page.txt_none.parent!)).toEqual([[8031, 21, 0, 0]]);
});

it('awakens a learned skill, and tells who has yet to learn it', async () => {
  const page = await open<AwakeningPage>(1);
  fillBag({ itemId: STONE, count: 1 });
  gd.skill.setSkillJueXin([{ skill: SLASH, lv: 0 }]);
  game.stage.settle();
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([[9010, SLASH, 1]]);
  gd.skill.changeSkill({ skillId: SLASH, level: 0 });
  game.stage.settle();
  game.stage.step(500);
  game.tap(page.step.deal.btn);
  // Splicing empties the notices too; otherwise the old refusal would still be there when the last
  // expectation asks for none.
  expect([game.sent(), game.data.notices.splice(0)]).toEqual([[], ['请先学习该技能']]);
  // Who has the book reads it there.
  Object.assign(cm.item[BOOK]!, { [ItemColumn.useParam]: `${SLASH}` });
  // The book taught PASSIVE until its parameter was changed just above. Now bookOf finds it for
  // SLASH, and with one in the bag the tap sends a message instead of a refusal.
  fillBag({ itemId: BOOK, count: 1 });
  game.stage.step(400);
  game.tap(page.step.deal.btn);
  expect([game.sent().length, game.data.notices]).toEqual([1, []]);
});

// The rows that give something stand at 5, 10 and 100. A sum of 4 shows the first as still to
// come, exactly 5 already reaches it, and 130 is past the last, so nothing comes next.
it.each([
  [4, '5 未激活'],
  [5, '5 已激活 10 未激活'],
  [100, '100 已激活'],
  [130, '100 已激活'],
])('a sum of %i awakenings gives what is reached and shows what is next', async (lv, expected) => {
  game = await startGame({ tables });
  gd.skill.setSkillJueXin([{ skill: SLASH, lv }]);
  const words = suitText()
    .replaceAll(/<[^>]+>/g, '')
    .match(/(?<=觉醒总等级：)\d+|[未已]激活/g);
  expect(words?.join(' ')).toBe(expected);
});

it('learns what its school teaches, and asks before it changes schools', async () => {
  const page = await open<AdvancementPage>(2);
  // Sets the hero's school with one point and nothing learned. A restCount of 0 leaves the free
  // change open; with 1 it has to be paid.
  const follow = (type: number, restCount = 0) => {
    gd.skillJinJieData.updateSkillData({ type, point: 1, leanSkill: [], restCount });
    game.stage.settle();
  };
  const learn = (place: number) => {
    const row = page.list.rowOf(place) as unknown as { btn_buy: Parameters<Game['tap']>[0] };
    game.tap(row.btn_buy);
    return [...game.sent(), ...game.data.notices.splice(0)];
  };
  // Before its time the page can only be looked at.
  Object.assign(cm.open_level, { [WINDOW]: { 2: { openCondition: FAILS, tips: '技能进阶25级开放' } } });
  game.tap(page.btn_cz);
  expect([game.uim.getUI(3530), game.data.notices.splice(0)]).toEqual([null, ['技能进阶25级开放']]);
  Object.assign(cm.open_level, { [WINDOW]: {} });
  game.tap(page.btn_cz);
  const choice = game.uim.getUI(3530) as ChooseCareerPop;
  game.tap(choice.btn_sure);
  expect(game.sent()).toEqual([[283005, page.tabs.chosen]]);
  follow(1);
  // Row 10 costs the one point he has and is sent by its id; row 11 fails its condition, which
  // gives a notice and no message.
  expect([learn(0), learn(1)]).toEqual([[[283003, 10]], [expect.any(String)]]);
  // The chosen school stays when news come.
  game.tap(page.tabs.rowOf(1)!);
  follow(1, 1);
  expect([page.tabs.chosen, learn(0)]).toEqual([2, ['请选择进阶重修后再学习!']]);

  game.tap(page.btn_cz);
  // Without the seven stones canPay refuses, and the question is never put. Once the bag holds
  // them, the same tap brings it up with the price in it.
  expect(AlertDlgManager.Instance.open).toBeFalsy();
  fillBag({ itemId: STONE, count: 7 });
  game.tap(page.btn_cz);
  const alert = game.uim.layer(2001).children.at(-1) as unknown as { btn_agree: Parameters<Game['tap']>[0] };
  expect(textsOf(alert as never).join('')).toContain('7');
  game.tap(alert.btn_agree);
  expect(game.sent()).toEqual([[283004, 2]]);
});

it('shows desktops the pages that grow, under their own numbers', async () => {
  await open(0, false);
  const window = game.uim.getUI(WINDOW) as SkillPop;
  // On desktops the caption of page 0 is empty and only 1 and 2 are offered. The window was asked
  // for page 0, which askedPage turns down, so it stands on 1.
  expect(window.radioList?.children.map(({ radio }) => radio.value)).toEqual([1, 2]);
  expect(window.occupation.selectedValue).toBe(1);
});
