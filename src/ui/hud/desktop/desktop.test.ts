/*
 * Plays the desktop HUD against a started game: each test opens windows by their ids, feeds them
 * server messages, notifications, taps or keys, and checks what is shown or sent. beforeEach
 * builds a new game and resets the shared hero and the list of casts, and afterEach ends the game.
 * Time moves by game.stage.step, so cooldowns and timeouts can be checked to the millisecond.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Notif } from '#data/Notif';
import { TypedField } from '#platform/controls/text/TypedField';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, install, TipsManager } from '#registry';
import { checkActBtnState } from '#scene/mapChange';
import { escape } from '#ui/framework/manager/escapeKey';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { SelectCountPop } from '#ui/framework/windows/SelectCountPop';
import type { ChatMaxCtrl } from '../chat/ChatMaxCtrl';
import type { MapSkillWindow } from '../keys/BorrowedSkillWindow';
import { listenToKeys } from './DesktopKeys';
import type { HomeUIRightCtrl } from './HomeUIRightCtrl';
import type { HomeUiDownCtrl } from './HomeUiDownCtrl';
import type { HomeUIUpCtrl } from './HomeUIUpCtrl';

const LOW_HEALTH = 850;
const RANKINGS = 529;
const PILL = 101;
/**
 * Skills 1 and 2 have the same commonCd and so share a wait; skill 3 has 0 and stays out of it.
 */
const skills = {
  1: { id: 1, cd: 3000, commonCd: 1 },
  2: { id: 2, cd: 0, commonCd: 1 },
  3: { id: 3, cd: 0, commonCd: 0 },
};

let game: Game;
const cast: number[] = [];
const hero = { delayhp: 1000, truehp: 1000, maxHp: 1000, delayInner: 0, trueInner: 0, maxInner: 0 };

beforeEach(async () => {
  game = await startGame({
    tables: {
      open_level: { 506: { 0: { openCondition: FAILS } } },
      map: { 1: { id: 1, alert: 1 } },
      skill: skills,
      buffchoose: { 1: { skillId: '3#1' } },
      global: { 90003: { value: '30#50' } },
      zhuanshengtype: { 1: { level: 1 } },
    },
    windows: { [RANKINGS]: UIBase },
  });
  // Map 1 has alert set to 1 in the tables above, without which checkPlayerHp never warns.
  gd.map.curMapId = 1;
  cast.length = 0;
  // Stands in for the hero's AI and notes the skill ids it is told to use, so tests can compare
  // cast with what they expect.
  const ai = { WaiuseSkill: (skill: number) => cast.push(skill) };
  install({ emIns: { firstPlayer: { fighterObject: hero, _entityAI: ai } } as never });
  // The hero object outlives a single test, and the one about little health lowers this value.
  Object.assign(hero, { delayhp: 1000 });
});
afterEach(() => game.end());

test('buttons open their windows, and orbs, level and experience tell how the hero is', () => {
  Object.assign(gd.player, { level: 80, exp: Long.fromNumber(1), upgrade: Long.fromNumber(3) });
  const bar = game.open<HomeUiDownCtrl>(203);
  expect([bar.lab_lv.text, bar.hpGro.filled, bar.mpGro.filled]).toEqual(['80级', 100, 100]);
  game.receive(273002, { zhuanSheng: 1, canZhuanSheng: 0, zhuanShengPoint: [], mapId: [] });
  expect(bar.lab_lv.text).toBe('1转80级');
  game.stage.step(600);
  expect(bar.exp.img_exp.width).toBeCloseTo(31.35);
  game.tap(bar.btn_rank);
  expect(game.uim.getUI(RANKINGS)).not.toBeNull();
  // The buttons call showOrHide, so the second tap closes what the first opened.
  game.tap(bar.btn_rank);
  expect(game.uim.getUI(RANKINGS)).toBeNull();
});

test('the pointer is told what a round button does', () => {
  const bar = game.open<HomeUiDownCtrl>(203);
  game.stage.move(bar.btn_set);
  game.stage.settle();
  expect(textsOf(TipsManager.Instance.current!)).toEqual(['自动战斗(Z)']);
});

test('on a small screen the bar fits, and the keys end above it', () => {
  game.resize(1024, 640);
  const bar = game.open<HomeUiDownCtrl>(203);
  const keys = game.open<HomeUIRightCtrl>(206);
  // At 1024 the bar is narrower than its widest 1152 and starts at x 0. The orbs then may not
  // stand out to the left, and they shrink if they need more than 1024 - 534 = 490.
  const edges = [bar.grp_orbs.getBounds().left, bar.btn_set.getBounds().right];
  expect(edges[0]).toBeGreaterThanOrEqual(0);
  expect(edges[1]).toBeLessThanOrEqual(1024);
  expect(keys.KeyArr[6]!.getBounds().bottom).toBeLessThanOrEqual(bar.getBounds().top);
});

test('the tall chat covers nothing that waits for the player', () => {
  const bar = game.open<HomeUiDownCtrl>(203);
  const chat = game.open<ChatMaxCtrl>(204);
  bar.remindGro.show('invite', true);
  // The tap makes the chat tall and places the reminders anew, which is what lifts the invitation
  // above the chat.
  game.tap(bar.btn_chat);
  game.stage.settle();
  expect(bar.remindGro.button('invite')!.getBounds().bottom).toBeLessThanOrEqual(chat.getBounds().top);
  const tall = chat.height;
  expect(chat.y, 'the feet of the hero').toBeGreaterThan(game.stage.root.height / 2 + 20);
  // While the chat is tall, the bar has registered its own closing with the escape key, so this
  // lowers the chat again.
  escape();
  expect(chat.height).toBeLessThan(tall);
});

test('a red packet of the guild is told of only to who may enter it; donations always', () => {
  const bar = game.open<HomeUiDownCtrl>(203);
  const lit = (hints: object) => {
    Object.assign(gd.rewardDots, hints);
    // 93 is among the ids on which the bar redraws its dots at once, so the result can be read
    // straight away.
    gd.angler.sendNotif(93);
    return bar.isLit(bar.btn_union);
  };
  // The guild window, 506, has a condition that fails. The red packet is tied to that check and
  // the donation is not. The packet's flag is still set in the second call, but the first result
  // shows that it lights nothing.
  expect([lit({ union_redpackage: 1 }), lit({ unionDonateHint: true })]).toEqual([false, true]);
});

test('little health is told once, until the hero has healed', () => {
  // Warnings need a level above 100 when the settings name no other.
  gd.player.level = 120;
  const bar = game.open<HomeUiDownCtrl>(203);
  const drop = (health: number) => {
    hero.delayhp = health;
    bar.update(202);
    return !!game.uim.getUI(LOW_HEALTH);
  };
  // Of 1000 health, 250 is below 30 percent and warns. 499 is still under 50 percent, so the
  // window stays; 500 closes it. 100 is low again, but the first warning cleared hpRemindBol and
  // checkPlayerHp doesn't set it again.
  expect([drop(250), drop(499), drop(500), drop(100)]).toEqual([true, true, false, false]);
});

test('a cast cools its own key down, and the keys that share the wait', () => {
  gd.player.attIntval = 800;
  [1, 2, 3].forEach((skill, i) => (gd.shortcuts.handyKeys[i] = { index: i, type: 1, param: skill }));
  const column = game.open<HomeUIRightCtrl>(206);
  // An end time in the past counts as no wait, hence the lower bound of 0.
  const left = () => column.KeyArr.slice(0, 4).map((cell) => Math.max(0, cell['sweep'].endTime - clock.now));
  gd.skill.skillCDs[1] = clock.now + 3000;
  gd.player.sendNotif(371, { type: 1, param: 1 });
  // A skill that shares nothing and an empty key stay as they are.
  expect(left()).toEqual([3000, 800, 0, 0]);
  game.stage.step(1000);
  gd.player.sendNotif(371, { type: 1, param: 2 });
  // Skill 1 has 2000 ms left, and the shared wait of 800 must not shorten that.
  expect(left().map((ms) => Math.round(ms / 100))).toEqual([20, 8, 0, 0]);
  // Cast before the wait for the last blow has quite passed.
  game.stage.step(2000);
  gd.player.sendNotif(371, { type: 1, param: 2 });
  game.stage.step(700);
  gd.skill.skillCDs[1] = clock.now + 3000;
  gd.player.sendNotif(371, { type: 1, param: 1 });
  // 100 ms of the shared wait were left on skill 2. The new cast starts it afresh at 800 instead
  // of letting the old rest run out.
  expect(left().map((ms) => Math.round(ms / 100))).toEqual([30, 8, 0, 0]);
});

test('a key shows how many of its item are left', () => {
  gd.shortcuts.handyKeys[0] = { index: 0, type: 2, param: PILL };
  const [first] = game.open<HomeUIRightCtrl>(206).KeyArr;
  const left = (count: number): string | undefined => {
    gd.bag.getCount = () => count;
    gd.bag.sendNotif(Notif.BAG, false);
    return first?.txt_count.text;
  };
  // An item that has run out shows a 0, not an empty label.
  expect([left(12), left(0)]).toEqual(['12', '0']);
});

test('what is dropped on a key leaves the key that it had, and what lay there is not lost', () => {
  [1, 2, 3].forEach((skill, i) => (gd.shortcuts.handyKeys[i] = { index: i, type: 1, param: skill }));
  const column = game.open<HomeUIRightCtrl>(206);
  const [, second] = column.KeyArr;
  const { x, y } = second!.getBounds();
  const dropped = { from: 20, stopP: { x: x + 9, y: y + 9 }, targetData: { type: 1, id: 3 }, path: [] };
  GameEventCenter.Instance.dispatcher(13, dropped);
  // Each message holds the key's index, the type and the id. Skill 3 goes to index 1, and skill 2,
  // which lay there, takes index 2 that skill 3 has left.
  expect(game.sent().filter(([id]) => id === 8031)).toEqual([
    [8031, 1, 1, 3],
    [8031, 2, 1, 2],
  ]);
  GameEventCenter.Instance.dispatcher(13, { ...dropped, from: 1, targetData: { id: PILL } });
  // The pill comes from no key, so there is no place to swap. Skill 3, pushed off index 1, goes to
  // index 3, the first empty key.
  expect(
    game
      .sent()
      .filter(([id]) => id === 8031)
      .slice(-2),
  ).toEqual([
    [8031, 1, 2, PILL],
    [8031, 3, 1, 3],
  ]);
  // Guides point at a spell, not at the potion in its place.
  gd.shortcuts.handyKeys[1] = { index: 1, type: 2, param: PILL };
  column.updatekeys();
  expect(column.latestSkill?.skillId).toBe(3);
});

test('a skill that the map lends has a button with its cooldown, until the map is left', () => {
  game.open(203);
  game.receive(67057, { skillId: 1, level: 1 });
  const text = () => (game.uim.getUI(857) as MapSkillWindow | null)?.['button'].txt_cd.text;
  expect(text()).toBe('可使用');
  game.stage.move((game.uim.getUI(857) as MapSkillWindow)['button']);
  expect(textsOf(TipsManager.Instance.current!)).toContain('在这里借给你用');
  // What he has chosen for his last battle stays there.
  gd.honourbattle.myBuffPanelInfo = { select: 1 } as never;
  game.tap((game.uim.getUI(857) as MapSkillWindow)['button']);
  // The choice for the last battle points to skill 3 through buffchoose; the button must still
  // cast the lent skill 1.
  expect(cast).toEqual([1]);
  gd.skill.skillCDs[1] = clock.now + 3000;
  gd.player.sendNotif(371, { type: 1, param: 1 });
  expect(text()).toBe('CD：3');
  game.stage.step(3100);
  expect(text()).toBe('可使用');
  checkActBtnState(1, 2);
  // Going from map 1 to map 2 closes the window, so text() finds none and gives undefined.
  expect([text(), gd.arpgInst.mapskillid]).toEqual([undefined, 0]);
});

test('who strikes the hero is listed at once, and not for long', () => {
  const enemy = { uid: '7', playerObject: { uid: '7', name: '阿福', looks: {}, truehp: 5, maxHp: 10 } };
  install({ emIns: { firstPlayer: { fighterObject: hero }, getAllPlayer: () => ({ 7: enemy }) } as never });
  const { attackers } = game.open<HomeUiDownCtrl>(203);
  expect(attackers.visible).toBe(false);
  gd.arpgInst.addAttacker(enemy as never);
  // Checked without a step of the clock in between: the list has to appear in the same call that
  // adds the attacker.
  expect([attackers.visible, attackers.sc_att.height]).toEqual([true, 39]);
  for (let second = 0; second < 5; second++) game.stage.step(1000);
  expect(attackers.visible).toBe(false);
});

test('the keyboard casts and opens, but not behind a question', () => {
  gd.shortcuts.handyKeys[8] = { index: 8, type: 1, param: 3 };
  game.open(206);
  game.open(203);
  const stop = listenToKeys();
  // The key code defaults to that of the first character, which is right for digits: '1' gives 49.
  const press = (key: string, keyCode = key.charCodeAt(0), code = '') =>
    globalThis.dispatchEvent(Object.assign(new Event('keydown'), { key, keyCode, code }));
  press('F2');
  // The N under a Chinese input method.
  press('Process', 229, 'KeyN');
  expect([cast, !!game.uim.getUI(RANKINGS)]).toEqual([[3], true]);
  game.uim.hide(RANKINGS);
  const { txt_input } = game.open<ChatMaxCtrl>(204);
  press('Enter', 13);
  expect(txt_input.textDisplay.focused).toBe(true);
  // What is said gives the keys back.
  txt_input.text = '来人';
  TypedField.current!.press('Enter');
  expect([txt_input.text, txt_input.textDisplay.focused]).toEqual(['', false]);
  // Where the question is how many, digits are the answer.
  gd.shortcuts.handyKeys[1] = { index: 1, type: 1, param: 2 };
  const { picker } = game.open<SelectCountPop>(683, new UIData(3, [PILL, Long.Zero, -1, 36]));
  for (const digit of '12') press(digit);
  // Key index 1 holds skill 2, so a digit that got past the question would show up in cast.
  expect([picker.value, cast]).toEqual([12, [3]]);
  // The key that ends a number doesn't lead to the chat.
  press('Enter', 13);
  expect([txt_input.textDisplay.focused, picker.value]).toEqual([false, 12]);
  game.uim.hide(683);
  (game.uim.getUI(203) as HomeUiDownCtrl).askToLeave();
  press('n');
  expect(game.uim.getUI(RANKINGS)).toBeNull();
  // The listener sits on globalThis and would go on hearing the key presses of later tests.
  stop();
});

test('a new name and another career show at once', () => {
  const { txt_name, role_head } = game.open<HomeUIUpCtrl>(226);
  game.receive(8011, '阿福');
  game.receive(8037, { career: 2, sex: 2 });
  expect([txt_name.text, role_head.source]).toEqual(['阿福', 'head_2_2']);
});

test('the attack mode changes when the server says so', () => {
  const bar = game.open<HomeUIUpCtrl>(226);
  game.tap(bar.img_bgMS);
  // Empties the record, so that what is compared below comes from the tap on the mode alone.
  game.sent();
  // Index 4 in the menu is mode 4; from index 5 on the two differ, as mode 7 follows.
  game.tap(bar.grp_MSBtns.children[4]!);
  expect([game.sent(), bar.grp_MSBtns.visible, bar.img_curMS.source]).toEqual([
    [[67029, 4]],
    false,
    'word_model_0',
  ]);
  game.receive(67030, 4);
  expect(bar.img_curMS.source).toBe('word_model_4');
});
