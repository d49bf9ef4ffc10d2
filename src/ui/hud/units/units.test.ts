/*
 * Checks the small parts of the main screen as a player meets them: in a started game, with taps,
 * passing time and the texts and places that result. A test puts its data straight into `gd` or
 * `cm`, then calls `update` with the id of some news or `refr`, because the parts look at the data
 * only then. `stage.step` moves the time on by milliseconds, so countdowns need no real waiting.
 * The reminders under test are the shared ones, and what their closures remember passes from one
 * test to the next.
 */
import { expect, test } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Notif } from '#data/Notif';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { UIBase } from '#ui/framework/UIBase';
import { UnionBaoDi } from '#ui/features/guild/UnionBaoDi';
import { BagFullPanel } from './BagFullPanel';
import { BuffRow } from './BuffRow';
import { CooldownSweep } from './CooldownSweep';
import { levelSigns, levelText } from './levelText';
import { NpcButton } from './NpcButton';
import { percentOf } from './Orb';
import { ReminderStrip } from './ReminderStrip';
import { reminders } from '../reminders/reminders';
import { UpgradeHints } from './UpgradeHints';

const mails = (count: number, state = 0) => Array.from({ length: count }, () => ({ state }));

// Shares are rounded down, so 999 of 1000 is 99 and not yet full, and more than the maximum stops
// at 100. A maximum of 0 or no values at all give 0 instead of a failed division.
test.each([
  [1, 1000, 1],
  [0, 1000, 0],
  [999, 1000, 99],
  [2000, 1000, 100],
  [5, 0, 0],
  [undefined, undefined, 0],
])('%s of %s is %s percent', (value, maximum, percent) => {
  expect(percentOf(value, maximum)).toBe(percent);
});

test('levels after a rebirth, and the sainthood after a hundred', () => {
  // No rebirth may be 0 or undefined. 105 rebirths are 105 - 100 = 5 steps, and the level 80 is
  // left out.
  expect([levelText(0, 80), levelText(3, 80), levelText(105, 80), levelText(undefined, 1)]).toEqual([
    '80级',
    '3转80级',
    '化圣5阶',
    '1级',
  ]);
  expect([levelSigns(0, 80), levelSigns(3, 80)]).toEqual(['80j', '3z80j']);
});

/**
 * Starts a game with a strip of four reminders. `shown` gives the names in the order of `rows`,
 * not by their places on the screen, so places have to be checked through the buttons.
 */
async function strip() {
  const game = await startGame({ data: { bag: {}, friend: {} } });
  const view = game.stage.add(new ReminderStrip());
  const rows = [reminders.email, reminders.invite, reminders.friend, reminders.deal];
  view.take(rows);
  const shown = () => rows.map(({ name }) => name).filter((name) => view.isShown(name));
  return { game, view, shown };
}

test('a press that was meant for a reminder that has just gone touches none that has closed up', async () => {
  const { game, view } = await strip();
  const tapped: string[] = [];
  const row = (name: string) => ({
    name,
    tip: '',
    icon: '',
    on: [],
    shown: () => true,
    tap: () => tapped.push(name),
  });
  view.take([row('first'), row('second')]);
  view.refr();
  game.stage.step(600);
  view.hide('first');
  const second = view.button('second')!;
  // The second button is tapped at once after the first has gone, when a player's finger may still
  // be meant for the first. It must do nothing; 600 ms later the same tap counts.
  game.tap(second);
  expect(tapped).toEqual([]);
  game.stage.step(600);
  game.tap(second);
  expect(tapped).toEqual(['second']);
});

test('reminders that show stand side by side; hidden ones take no room', async () => {
  const { game, view, shown } = await strip();
  Object.assign(gd.email, { emails: mails(95, 2), baodians: mails(1) });
  gd.friend.applyList = [{ name: '<b>阿福</b>', uid: Long.fromNumber(7) }] as never;
  view.refr();
  expect(shown()).toEqual(['email', 'friend']);
  const [READ, CLAIMED] = [1, 2];
  Object.assign(gd.email, { emails: [...mails(1, READ), ...mails(94, CLAIMED)], baodians: [] });
  view.refr();
  expect(shown(), 'with nothing left in the mails').toEqual(['friend']);
  gd.email.baodians = mails(1) as never;
  view.refr();
  // In a free row each button begins 56 after the one before.
  expect([view.button('email')?.x, view.button('friend')?.x]).toEqual([0, 56]);
  expect(view.button('email')?.icon).toBe('icon_ceiling');
  const above = { x: 0, y: -48, room: 60 };
  // With less room they move closer: the last begins 46 before the end, at 80 - 46 = 34.
  view.room = [{ x: 0, y: 0, room: 80 }, above];
  expect(view.button('friend')?.x, 'in little room').toBe(34);
  // In 60 the second would begin at 14, too near the first to be hit, so it goes to the second
  // place. When that is taken away below, 14 is what it gets.
  view.room = [{ x: 0, y: 0, room: 60 }, above];
  expect(view.button('friend')?.position, 'above, where it can be hit').toMatchObject({ x: 0, y: -48 });
  view.room = [{ x: 0, y: 0, room: 60 }];
  expect(view.button('friend')?.position, 'no room above').toMatchObject({ x: 14, y: 0 });
  const many = ['a', 'b', 'c', 'd'].map((name) => view.add(name));
  // Six buttons in three rows of 80, two in each: mail and friend fill the first, so the four new
  // ones begin in the row with y 1.
  view.room = [0, 1, 2].map((y) => ({ x: 0, y, room: 80 }));
  expect(many.map(({ x, y }) => [x, y])).toEqual([
    [0, 1],
    [34, 1],
    [0, 2],
    [34, 2],
  ]);
  for (const name of ['a', 'b', 'c', 'd']) view.remove(name);
  view.room = [{ x: 0, y: 0, room: 60 }];
  // All mail is claimed: the friend moves up.
  gd.email.baodians = mails(1, 2) as never;
  // 124 is among the news that the mail reminder listens to. Once it has gone, the friend moves
  // from the second place to 0.
  view.update(124);
  expect([shown(), view.button('friend')?.x]).toEqual([['friend'], 0]);
  game.end();
});

test('an answered invitation leaves the next one waiting, and names are only text', async () => {
  const { game, view, shown } = await strip();
  // Two invitations arrive in one message, with tags in the names to show that these are not read
  // as markup.
  game.receive(
    17011,
    [1, 2].map((n) => ({ playerName: `<u>${n}</u>`, groupId: Long.fromNumber(n) })),
  );
  // The 30 that comes with the news is the number of seconds the reminder waits.
  view.update(347, 30);
  game.tap(view.button('invite')!);
  expect(shown()).toContain('invite');
  // The tap took the first invitation out of the list, and the second keeps the reminder there.
  expect(gd.group.invitations).toHaveLength(1);
  const questions = game.uim.layer(2001).children as unknown as AlertDialog[];
  const [question] = questions;
  expect(question?.txt_text.text).toBe('玩家<u>1</u>邀请你加入队伍，是否同意？');
  // Both tell how long they wait.
  game.stage.step(10_100);
  // 10.1 of 30 seconds have gone; the 19.9 that remain are told as 20.
  expect([question?.btn_agree.label, view.button('invite')?.labelDisplay?.text]).toEqual([
    '同意(20)',
    '00:20',
  ]);
  game.stage.step(20_000);
  // After 30.1 seconds the question has closed unanswered and the reminder has gone, although one
  // invitation was never opened.
  expect([questions.length, shown()]).toEqual([0, []]);
  game.end();
});

test('a call to a siege waits until it is answered or the player leaves', async () => {
  const [MAP, CALL, CALLED, ANSWERED] = [121379, 328, 364, 365];
  const { game, view } = await strip();
  view.take([reminders.siegeCall]);
  gd.map.curMapId = MAP;
  // Two ways to end a call: the answer arrives, or the hero comes to another map.
  for (const end of [ANSWERED, Notif.MAP]) {
    view.update(CALLED);
    // Closing the window is not an answer, so the reminder must stay.
    uim.hide(CALL);
    expect(view.isShown('siegeCall')).toBe(true);
    // Leaving means map 1 here. In the first round the map stays the siege's, which the second
    // call needs in order to show.
    gd.map.curMapId = end === ANSWERED ? MAP : 1;
    view.update(end);
    expect([view.isShown('siegeCall'), uim.getUI(CALL)]).toEqual([false, null]);
  }
  game.end();
});

test('a fire dragon whose time is up is told once, also to who was away', async () => {
  const { game, view } = await strip();
  view.take([reminders.huoLingLongEnd]);
  const isShown = () => {
    view.update(Notif.COLLECTING_PET);
    return view.isShown('huoLingLongEnd');
  };
  // Five seconds ahead, so that the step of six below runs past the end.
  gd.times.updatePetOverTime(serverNow() / 1000 + 5);
  expect(isShown()).toBe(false);
  game.stage.step(6000);
  expect(isShown()).toBe(true);
  // The tap notes which end was told, and neither `refr` nor further news may bring the reminder
  // back.
  reminders.huoLingLongEnd.tap(view);
  view.refr();
  expect(isShown()).toBe(false);
  // This end is not the one that was tapped, so only its age keeps it hidden: 100000 seconds are
  // more than a day.
  gd.times.updatePetOverTime(serverNow() / 1000 - 100_000);
  expect(isShown()).toBe(false);
  game.end();
});

test('who looks at his guild while its land opens is told after it, unless he has seen the land itself', async () => {
  const { game, view } = await strip();
  view.take([reminders.baodi]);
  // The strip must listen to these data itself, since the test sends messages and does not call
  // `update`.
  gd.baodi.addObserver(view);
  const opened = (openTime: number, bossIdx: number): void =>
    game.receive(264004, { totalCount: 2, usedCount: 1, todayCount: 1, myCount: 1, openTime, bossIdx });
  // Opens the guild's window, lets the land open meanwhile, runs `look` and closes the window. The
  // result is whether the player is reminded then.
  const shownAfter = (look = () => {}): boolean => {
    game.open(506);
    const openTime = Math.floor(serverNow() / 1000);
    opened(openTime, 0);
    expect(view.isShown('baodi')).toBe(false);
    look();
    uim.hide(506);
    const isTold = view.isShown('baodi');
    // The same opening time with another boss index is no new opening: it must neither bring the
    // reminder nor take it away.
    opened(openTime, 1);
    expect(view.isShown('baodi'), 'as a boss falls there').toBe(isTold);
    return isTold;
  };
  expect(shownAfter()).toBe(true);
  // Here the player sees the land itself before he closes the guild's window, and needs no
  // reminder.
  expect(shownAfter(() => game.stage.add(new UnionBaoDi()).show())).toBe(false);
  game.end();
});

test('bosses of two battles wait side by side', async () => {
  const { game, view } = await strip();
  view.take([reminders.qunxiong, reminders.zhanxian]);
  view.update(799, 1);
  // The second boss's news reaches both reminders, and the first must not take it for its own end.
  view.update(799, 2);
  expect([view.isShown('qunxiong'), view.isShown('zhanxian')]).toEqual([true, true]);
  game.end();
});

test('the star officer is announced at his hours, once for each, and the question about him ends with them', async () => {
  const { game, view } = await strip();
  const all = { id: 1, conditionType: 1, conditionParam: '1' };
  // His times are minutes 10 to 20 and 30 to 40 of the day, and both conditions share one row that
  // is met.
  Object.assign(cm, { conditions: { 90020: all, 30060: all }, global: { 43091: { value: '10#20|30#40' } } });
  const minutes = (count: number) => {
    for (let minute = 0; minute < count; minute++) game.stage.step(60_000);
  };
  // Midnight is set to the present moment, so the minutes stepped are the minutes of the day.
  Object.assign(gd.serv, { servertime: 0, curZeroTime: clock.now });
  view.take([reminders.starOfficer]);
  view.refr();
  const seen = [view.isShown('starOfficer')];
  // Minute 11 lies in the first time. After the tap the reminder stays away for the rest of it.
  minutes(11);
  seen.push(view.isShown('starOfficer'));
  reminders.starOfficer.tap(view);
  view.refr();
  seen.push(view.isShown('starOfficer'));
  const questions = uim.layer(2001).children;
  expect([seen, questions.length]).toEqual([[false, true, false], 1]);
  // Minute 21: the first time ended at 20, and the question closed with it.
  minutes(10);
  expect(questions).toHaveLength(0);
  // Minute 31 lies in the second time, which the earlier tap does not cover; ten minutes later
  // that is over too.
  minutes(10);
  expect(view.isShown('starOfficer')).toBe(true);
  minutes(10);
  expect(view.isShown('starOfficer')).toBe(false);
  game.end();
});

test('a trade invitation counts down and goes by itself', async () => {
  const { game, view, shown } = await strip();
  gd.trade.invitator = { endTime: clock.now / 1000 + 5 } as never;
  gd.serv.servertime = 0;
  view.update(355, 5);
  expect(view.button('deal')?.labelDisplay?.text).toBe('00:05');
  // 100 ms past the end, with no further news: the countdown alone removes the reminder.
  game.stage.step(5100);
  expect(shown()).toEqual([]);
  game.end();
});

test('a full bag is told until the player closes that, and anew once there was room', async () => {
  const game = await startGame({
    data: { bag: { maxItemGridCount: 40, bagDic: {} }, recycling: { autoRecycleBoo: true } },
  });
  const view = game.stage.add(new BagFullPanel());
  // Sets the number of free cells, sends the news and tells whether the panel shows.
  const tells = (free: number) => {
    gd.bag.emptyItemGridCount = free;
    view.update(5);
    return view.visible;
  };
  // Automatic recycling is on, but finds nothing.
  expect([tells(6), tells(5)]).toEqual([false, true]);
  game.tap(view.btn_close);
  // After closing, 3 free cells bring no new warning. Having 9 makes it forget that it was closed,
  // so 4 warn again.
  expect([tells(3), tells(9), tells(4)]).toEqual([false, false, true]);
  game.end();
});

test('who has flown to somebody finds his button, though his people are seen only after him', async () => {
  const game = await startGame();
  const button = game.stage.add(new NpcButton());
  const npcs: object[] = [];
  const firstPlayer = { gameObject: { gridX: 5, gridY: 5 } };
  Object.assign(emIns, { firstPlayer, getAllNpc: () => npcs });
  // The hero's arrival is told while the list of people is still empty.
  button.update(Notif.HERO_CELL);
  // He appears one cell away without any news, so the button has to look again by itself within
  // the next 600 ms.
  npcs.push({ npcObject: { config: { little: '叫阵' } }, gameObject: { gridX: 6, gridY: 4 } });
  game.stage.step(600);
  expect([button.visible, button.label]).toEqual([true, ' 叫阵 ']);
  game.end();
});

test('a cooldown shows where it is by now, and ends with its time', async () => {
  const game = await startGame();
  let ended = 0;
  const sweep = game.stage.add(new CooldownSweep({ size: 60, decimals: 1 }, () => ended++));
  // The end comes first, then the beginning: 3 seconds in all, half of them already over.
  sweep.start(clock.now + 1500, clock.now - 1500);
  game.stage.step(1000);
  expect([sweep.running, ended]).toEqual([true, 0]);
  // 1600 ms have passed since the start, more than the 1500 that were left, and the end is told
  // exactly once.
  game.stage.step(600);
  expect([sweep.running, sweep.visible, ended]).toEqual([false, false, 1]);
  game.end();
});

test('buffs close up when one goes, and keep their cells; what is told of one goes on when it is renewed', async () => {
  const game = await startGame({
    tables: { buff: { 1: { id: 1, buffName: '蚀骨散' }, 2: { id: 2 }, 3: { id: 3 } } },
  });
  const row = game.stage.add(new BuffRow());
  const now = Math.floor(serverNow() / 1000);
  const buff = (n: number, seconds = 4) => ({ buffId: n, id: Long.fromNumber(n), endTime: now + seconds });
  row.show([buff(1), buff(2), buff(3)]);
  // The cell of the third buff, kept to show that it is moved and not built anew.
  const last = row.children.at(-1);
  row.show([buff(1), buff(3)]);
  // With the second buff gone, the third takes its place at 35 in the same cell.
  expect([row.children.length, row.children.at(-1) === last, last?.x]).toEqual([2, true, 35]);
  expect(row.buffs.map(({ buffId }) => buffId)).toEqual([1, 3]);
  // The pointer rests on the first buff, which opens window 856 with its name and time.
  game.stage.move({ x: 10, y: 10 });
  // The same buff with 12 seconds instead of 4: the open window must follow without another move
  // of the pointer.
  row.show([buff(1, 12)]);
  expect(textsOf(uim.getUI(856)!)).toEqual(['蚀骨散', '剩余时间：00:00:12']);
  row.show([]);
  expect(uim.getUI(856)).toBeNull();
  game.end();
});

test('a hero who can grow is led there: one look for many news, a list of what is open to him, one tap', async () => {
  // Window 9003 has a condition that fails, so the third way is not open to this hero.
  const open_level = { 9003: { 0: { openCondition: FAILS } } };
  const game = await startGame({ tables: { open_level }, windows: { 9001: UIBase, 9002: UIBase } });
  const view = game.stage.add(new UpgradeHints());
  view.y = 400;
  let looks = 0;
  const lit = new Set([1, 2, 3, 4, 5]);
  const way = (id: number) => ({
    name: `w${id}`,
    link: `1#900${id}#0`,
    // Counts each question, so that the test can see how often the ways are looked at.
    lit: () => ++looks > 0 && lit.has(id),
  });
  view.rows = [1, 2, 3, 4, 5].map(way);
  for (let news = 0; news < 10; news++) view.update(93);
  game.stage.step(200);
  // Ten pieces of news in a row lead to one look at each of the five ways.
  expect([looks, view.visible, view.grp_upgradeBtn.visible]).toEqual([5, true, false]);
  game.tap(view.btn_upgrade);
  // `w3` is missing as its window is closed to him. Four lit ways remain, of which the first three
  // are listed.
  expect(textsOf(view.list_upgrade)).toEqual(['w1', 'w2', 'w4']);
  // Three rows of 42 make 126, and the frame adds 8.
  expect([view.scroller1.height, view.grp_upgradeBtn.height]).toEqual([126, 134]);
  const list = view.grp_upgradeBtn;
  expect(list.getBounds().bottom).toBeLessThan(view.btn_upgrade.getBounds().top);
  game.tap({ x: 600, y: 20 });
  expect(view.grp_upgradeBtn.visible, 'a press elsewhere folds it').toBe(false);
  view.isBelow = true;
  game.tap(view.btn_upgrade);
  game.stage.step(20);
  expect(list.getBounds().top).toBeGreaterThan(view.btn_upgrade.getBounds().bottom);
  // The second row is `w2`, whose link leads to window 9002.
  game.tap(view.list_upgrade.children[1]!);
  expect(uim.getUI(9002)).not.toBeNull();
  // With no way lit any more, the next look hides the button and its list.
  lit.clear();
  view.refr();
  game.stage.step(200);
  expect([view.visible, view.grp_upgradeBtn.visible]).toEqual([false, false]);
  game.end();
});
