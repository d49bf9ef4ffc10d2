/*
 * Plays one mobile game and checks what its main screen shows and which taps it takes. The game is
 * started once and shared by all tests, so level, windows, fighting mode and gear carry over from
 * one to the next. That is why several tests close what they opened. Most steps change something,
 * let time pass and then look, because the screen follows the world with a delay.
 */
import type { Container } from 'pixi.js';
import { beforeAll, expect, test } from 'vitest';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { BagModel } from '#net/models/BagModel';
import { PlayModel } from '#net/models/PlayModel';
import { cm, emIns, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import type { PopCommon } from '#ui/framework/PopCommon';
import { PickupPage } from '#ui/features/settings/PickupPage';
import type { H5ChatmaxCtrl } from '#ui/hud/chat/H5ChatmaxCtrl';
import type { ActiveButtonsUICtrl } from '#ui/hud/doors/ActiveButtonsUICtrl';
import type { HomeUIVirtual } from '#ui/hud/joystick/HomeUIVirtual';
import type { H5HomeUIDownCtrl } from '#ui/hud/mobile/H5HomeUIDownCtrl';
import { toggleBuffList } from '#ui/hud/units/heroBuffs';
import type { FightBadge } from '#ui/hud/screen/FightBadge';
import { Buff } from '../../sandbox/world/buffKinds';
import { PlayedGame } from '../harness/played';
import { textsOf } from '../harness/texts';

const [SETTINGS, BUFFS, CHAT, DOORS] = [579, 718, 302, 217];
let game: PlayedGame;
beforeAll(async () => {
  game = await PlayedGame.start('mobile');
});

/** What shows below a view, by the way there. */
function visible(view: Container, way = ''): string[] {
  // A hidden view takes its whole branch with it, even if the children are marked visible
  // themselves.
  if (!view.visible) return [];
  const here = `${way}/${view.constructor.name}`;
  // The child's place goes into the way, as in /A0/B, so that two siblings of one class can be
  // told apart.
  return [here, ...view.children.flatMap((child, place) => visible(child, `${here}${place}`))];
}

test('buttons that a level brings come with it, not with the next map', async () => {
  const screen = [206, 213, 216, 217, 220, 226]
    .map((id) => uim.getUI(id))
    .filter((one) => one instanceof UIBase);
  // Makes sure that the comparison below has something to compare: four of the six numbers are
  // open as a UIBase here.
  expect(screen).toHaveLength(4);
  for (const level of [8, 20, 60]) {
    game.order({ do: 'level', level });
    await game.pass(4000);
    const followed = screen.flatMap((one) => visible(one));
    // Redraws everything by force. If the screen had kept up with the level by itself, this
    // changes nothing.
    for (const one of screen) one.refr();
    await game.pass(500);
    expect(screen.flatMap((one) => visible(one))).toEqual(followed);
  }
});

test('what the hero does by himself offers more: a tap on that is no tap on the chat below', async () => {
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  game.stage.settle();
  const badge = game.find((view) => 'fightstate' in view) as FightBadge;
  await game.touch(badge.btn_pickup);
  expect((uim.getUI(SETTINGS) as unknown as PopCommon).page).toBeInstanceOf(PickupPage);
  uim.hide(SETTINGS);
  // Sets by hand the two conditions under which the button for flying is offered, before the walk
  // begins.
  Object.assign(gd.map, { isOpenMaTaFeiYan: true });
  Object.assign(gd.questing, { isIngTaskGo: true });
  gd.arpgInst.setAutoFight(AutoFight.WALK);
  game.stage.settle();
  // Being visible is not enough: takes asks whether a tap there reaches the button or something
  // that lies over it.
  expect([badge.btn_fly.visible, game.stage.takes(badge.btn_fly)]).toEqual([true, true]);
});

test('the cross of the open chat lies on none of the buttons at the top', async () => {
  game.order({ do: 'level', level: 60 });
  await game.pass(4000);
  uim.show(CHAT);
  await game.pass(1000);
  const chat = uim.getUI(CHAT) as H5ChatmaxCtrl;
  const doors = uim.getUI(DOORS) as ActiveButtonsUICtrl;
  const buttons = doors.grp_buttons.children.filter(({ visible }) => visible);
  // Without this, an empty list would pass, as the maximum of no numbers is -Infinity.
  expect(buttons.length).toBeGreaterThan(8);
  const { top } = chat.btn_close.getBounds();
  // The y axis points down, so the lowest edge of the buttons has to be a smaller number than the
  // top of the cross.
  expect(Math.max(...buttons.map((button) => button.getBounds().bottom))).toBeLessThan(top);
  chat.onHide();
});

test('the attack modes are clear while the player chooses one', async () => {
  const { modes } = uim.getUI(220) as H5HomeUIDownCtrl;
  await game.touch(modes.btn_ms);
  await game.pass(1000);
  // A view is drawn with the alpha of its parents multiplied in, so one faint ancestor makes it
  // faint too.
  const isFaint = (view: Container | null): boolean => !!view && (view.alpha < 1 || isFaint(view.parent));
  expect(modes.grp_model.children.some(isFaint)).toBe(false);
  // A second touch on the same button undoes the first, so the modes don't stay open for the tests
  // that follow.
  await game.touch(modes.btn_ms);
});

test('the open menu of phones makes way when the player is back in the world', async () => {
  const bar = uim.getUI(220) as H5HomeUIDownCtrl;
  const { rect_vir: corner } = uim.getUI(231) as HomeUIVirtual;
  const ground = { x: 560, y: 200 };
  // The keys complete the messages below, as in "before he steps"; the values are the three ways
  // back into the world.
  const ways = {
    steps: () => game.stage.tap(ground),
    steers: () => game.stage.tap(corner),
    'is hurt': () => game.order({ do: 'health', hp: game.hero.hp - 1 }),
  };
  // An earlier test left the hero walking by himself; by hand, he moves just when this test makes
  // him.
  gd.arpgInst.setAutoFight(AutoFight.MANUAL);
  for (const [way, back] of Object.entries(ways)) {
    await game.touch(bar.btn_toggle);
    await game.pass(500);
    // The controls are hidden while the menu is open, so their return is the sign that it has made
    // way.
    expect(bar.grp_control.visible, `before he ${way}`).toBe(false);
    back();
    await game.pass(500);
    expect(bar.grp_control.visible, `after he ${way}`).toBe(true);
  }
});

test('a buff that every blow renews shows all the same, and ends once', async () => {
  const { hero } = game;
  const shown = (): number[] =>
    Object.values(emIns.firstPlayer!.playerObject!.arpgBuffList).map(({ buffId }) => buffId);
  // Holds one answer per blow, each taken 1500 ms after it.
  const seen = [];
  for (let blow = 0; blow < 4; blow++) {
    hero.addBuff(Buff.FROST);
    await game.pass(1500);
    seen.push(shown().includes(Buff.FROST));
  }
  await game.pass(4000);
  // The first look still finds nothing, and the three later ones find the buff although each blow
  // renews it. The 4000 ms without a blow are enough for it to end.
  expect([seen, shown()]).toEqual([[false, true, true, true], []]);
});

test('a weapon at hand is worn by a tap, and changes places with the one before', async () => {
  const [SWORD, SABRE] = [11012, 11013];
  for (const item of [SWORD, SABRE]) game.order({ do: 'give', item });
  await game.pass(500);
  const { grp_handItems } = uim.getUI(220) as H5HomeUIDownCtrl;
  const first = gd.bag.handItemGridStartIndex;
  // Moves the sword from the bag to the first cell at hand, which is the one that the tap on row 0
  // uses.
  BagModel.ins().send33(gd.bag.getLidFromItemId(SWORD)!, first);
  await game.pass(500);
  gd.using.wearEquip(cm.item[SABRE], gd.bag.getLidFromItemId(SABRE)!);
  // The sabre is worn at the start. The first tap swaps it for the sword and the second swaps them
  // back, so the cell at hand is filled both times.
  for (const [worn, held] of [
    [SWORD, SABRE],
    [SABRE, SWORD],
  ]) {
    await game.pass(500);
    game.stage.tap(grp_handItems.list_handItems.rowOf(0)!);
    await game.pass(500);
    expect([gd.worn.equipInfo[1]?.itemId, gd.bag.handItems[first]?.itemId]).toEqual([worn, held]);
  }
});

test('whoever wants to hear of a boss is called when it is back, in town too', async () => {
  const [BOSSES, BOSS] = [854, 220001];
  await game.goHome();
  // Asks to be told of this boss; the call is made from town, where the hero stays.
  PlayModel.ins().send14(BOSS, 1);
  const lair = game.world.places.get(BOSS)!.lairs[0]!;
  // Takes all its health at once and then lets it feel a blow of the hero, so that the boss falls
  // without a fight.
  lair.monster!.lose(lair.monster!.hp);
  lair.monster!.feel(1, game.hero);
  // Waits for the lair to live again, with a limit of 200 seconds of game time; the window must
  // then open by itself.
  await game.until('it is back', () => lair.lives, 200_000);
  await game.pass(500);
  expect(uim.getUI(BOSSES)).not.toBeNull();
  uim.hide(BOSSES);
});

test('a buff that has ended while the connection was lost is no longer told', async () => {
  const told = (): string => textsOf(uim.getUI(BUFFS) as unknown as Container).join();
  // Both buffs are given before the line is cut, and one is to end during the 35 seconds without
  // it while the other lasts.
  for (const buffId of [Buff.SHIELD, Buff.PICKUP]) game.hero.addBuff(buffId);
  await game.pass(3000);
  game.cut();
  await game.pass(35_000);
  await game.press('重连');
  await game.pass(4000);
  toggleBuffList();
  await game.pass(300);
  // The ended buff must be gone from the list. The one that still runs proves that the list was
  // filled at all.
  expect([told().includes('灵光罩'), told().includes('拾遗符')]).toEqual([false, true]);
  uim.hide(BUFFS);
});
