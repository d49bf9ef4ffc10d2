/*
 * Plays the guild pages in a started game with small tables, and checks what they send and what
 * they say. Server replies go in through game.receive(), and game.sent() hands over the messages
 * gathered since it was last read. That is why it is often called with its result unused: it
 * clears the record before the step under test. A message's number is 23000 plus that of its send
 * method, so send59() appears as 23059.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { serverNow } from '#logic/time/server';
import { UnionModel } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { Notif } from '#data/Notif';
import { gd } from '#registry';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { blankReply } from '../../../../sandbox/server/blank';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { GuildRow } from './GuildRow';
import { logText } from './guildLog';
import type { ShaBaKeRedBagInfo } from './ShaBaKeRedBagInfo';
import type { UnionAct } from './UnionAct';
import type { UnionInfoPop } from './UnionInfoPop';
import type { UnionListInfo } from './UnionListInfo';
import { UnionPopInfo } from './UnionPopInfo';
import { UnionShenHuang } from './UnionShenHuang';
import type { UnionPopMember } from './UnionPopMember';

const id = (n: number): Long => Long.fromNumber(n);
const ME = id(1);
/**
 * Just the rows these tests touch. Level 1 needs 100 experience, and level 2 names no need, which
 * altar() reads as the top.
 */
const tables = {
  union: { 1: { member: 30, needGodl: 100 }, 2: { member: 40 } },
  global: { 2: { value: '' }, 37701: { value: '10#2' }, 46078: { value: '600' }, 42864: { value: '9#1' } },
  guildConfigs: { 1: { id: 1, typeName: '红包' }, 3: { id: 3, typeName: '宝地', condition: '5' } },
  conditions: { 5: { conditionType: 1, conditionParam: '99', txt: '99级' } },
  lang: { 122: '{0}来了', 2620: '占着王城呢' },
  item: { 9: { 1: 3 } },
};

let game: Game;
/**
 * The first number picks the tab of window 506. The cast is unchecked, so the caller has to name
 * the page that really opens: tab 3 is the guild list without a guild and the member list with
 * one.
 */
const page = <P>(...args: number[]): P =>
  game.open<UnionInfoPop>(506, { data: null, args }).page as unknown as P;
const question = (): AlertDialog =>
  game.uim.layer(2001).children.find((view) => view instanceof AlertDialog) as AlertDialog;
/**
 * Guild n has 10 - n members, so guild 1 has 9 and guild 2 has 8. Whatever is passed in more comes
 * last and wins.
 */
const listed = (n: number, more: object = {}) => ({
  ...blankReply(UnionModel, 3).unionInfo[0],
  unionId: id(n),
  unionName: `行会${n}`,
  unionLevel: 1,
  leaderName: '甲',
  unionNum: 10 - n,
  augmentCount: 1,
  enterLevel: 1,
  autoEnter: 1,
  applyState: 1,
  zhenYing: 0,
  ...more,
});
/** The player leads a guild. */
function lead(position = 5): void {
  const member = { memberName: '我', memberLevel: 50, offlineTime: Long.Zero, contribution: Long.Zero };
  const others = { crossSBKKillCount: 0 };
  // The member's id equals the player's, which is how the position given here becomes his own.
  game.receive(23005, {
    ...blankReply(UnionModel, 5),
    unionInfo: { ...listed(1), juyiExp: 40, announcement: '旧公告' },
    memberInfo: [{ id: ME, position, ...member, ...others }],
  });
  game.sent();
}
beforeEach(async () => {
  game = await startGame({ tables });
  // Must match the id that lead() puts into the member list.
  gd.player.uid = ME;
});
afterEach(() => game.end());

it('finds guilds for who has none, and tells how long one who left has to wait', () => {
  const list = page<UnionListInfo>(3);
  expect(game.sent()).toContainEqual([23008, 0]);
  game.receive(23003, { type: 0, unionInfo: [listed(1), listed(2, { autoEnter: 0, applyState: 2 })] });
  const row = list.list.rowOf(0) as unknown as GuildRow;
  const other = list.list.rowOf(1) as unknown as GuildRow;
  expect([row.txt_num.text, row.btn_apply.label, row.btn_war.visible]).toEqual(['9/40', '加入', false]);
  expect([other.btn_apply.visible, other.img_applied.visible]).toEqual([false, true]);
  // The wait ends 61 seconds from now, which the notice has to show as 00:01:01.
  gd.guilds.joinCd = serverNow() / 1000 + 61;
  game.tap(row.btn_apply);
  expect([game.sent(), game.data.notices, row.btn_apply.visible]).toEqual([
    [],
    ['退会冷却中，00:01:01后可申请加入行会！'],
    true,
  ]);
  gd.guilds.joinCd = 0;
  // With the wait over, no battle running and no camp set, the application goes out without a
  // question.
  game.tap(row.btn_apply);
  expect(game.sent()).toEqual([[23001, id(1)]]);
});

it('keeps each guild on its line while somebody looks, whoever joins it', () => {
  const list = page<UnionListInfo>(3);
  const names = (first: number): string[] => {
    const unionInfo = [listed(1, { unionNum: first }), listed(2)];
    game.receive(23003, { type: 0, unionInfo });
    game.stage.step();
    return [0, 1].map((line) => (list.list.rowOf(line) as unknown as GuildRow).txt_name.text);
  };
  // Guild 1 drops from 9 members to 3, below the 8 of guild 2, and still keeps the first line.
  expect([names(9), names(3)]).toEqual([
    ['行会1', '行会2'],
    ['行会1', '行会2'],
  ]);
  // Two taps on the number heading bring the larger guild up: 8 stands before 3.
  game.tap(list.btn_num);
  game.tap(list.btn_num);
  expect(names(3)).toEqual(['行会2', '行会1']);
});

it('keeps the announcement unless an officer has changed it', () => {
  lead();
  expect(page(0), 'phones ask for the first page').toBeInstanceOf(UnionPopInfo);
  const info = page<UnionPopInfo>();
  game.sent();
  const edit = () => {
    game.stage.step(400);
    game.tap(info.btn_edit);
  };
  // Opening and saving without a change must send nothing.
  edit();
  edit();
  expect(game.sent()).toEqual([]);
  edit();
  info.input.text = '新公告';
  edit();
  expect(game.sent()).toEqual([[23006, '新公告']]);
  // The same player comes back with position 1, which may not lead, so the edit button has to go.
  lead(1);
  game.stage.step();
  expect(info.btn_edit.visible).toBe(false);
});

it('writes names into the log as they are, and nothing for what it does not know', () => {
  const event = { ...blankReply(UnionModel, 5).unionEventBean[0]!, operate: '<b>甲', announceId: 122 };
  // The name's angle brackets come out escaped inside the sentence of row 122. Number 7 has no
  // entry in the log's table and gives an empty text.
  expect([logText(event), logText({ ...event, announceId: 7 })]).toEqual(['&lt;b&gt;甲来了', '']);
});

it('asks before a guild is dissolved, and never while it holds the castle', () => {
  lead();
  const members = page<UnionPopMember>(3);
  game.sent();
  // The castle's holder bears the name of the player's guild, so the exit button yields the notice
  // of row 2620 and sends nothing.
  gd.siege.sbkLeaderBean = { unionName: '行会1' } as never;
  game.tap(members.btn_exit);
  expect([game.sent(), game.data.notices]).toEqual([[], ['占着王城呢']]);
  // With the castle free again the question appears, and the message goes out after agreeing to
  // it.
  gd.siege.sbkLeaderBean = undefined as never;
  game.tap(members.btn_exit);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[23059]]);
});

it('opens the first activity and says why another one is closed', () => {
  lead();
  // The second argument asks for activity 2, whose condition is level 99. The page stays on the
  // first and gives the condition's text as the reason.
  const acts = page<UnionAct>(2, 2);
  expect([acts.tabs.chosen, game.data.notices]).toEqual([1, ['99级']]);
});

it('says what is missing, and where to get it, to who has no gift for the altar', () => {
  lead();
  const altar = game.stage.add(new UnionShenHuang());
  altar.show();
  const donate = (held: number): unknown[][] => {
    // Replaces the bag's count outright; the notification after it makes the altar draw again with
    // the new stock.
    gd.bag.getCount = () => held;
    gd.bag.sendNotif(Notif.BAG);
    game.stage.settle();
    game.sent();
    game.tap(altar.btn_donate);
    return game.sent();
  };
  // Holding 0 sends nothing and brings the notice; holding 3 donates all 3 in one message.
  expect([donate(0), game.data.notices, donate(3)]).toEqual([[], ['道具不足'], [[23130, 3]]]);
});

it('grabs a share of the castle packet once, and none after the window has closed', () => {
  const packet = { startTime: Math.floor(serverNow() / 1000), size: 3, rewardTotal: 100, rewardCount: 0 };
  const window = game.open<ShaBaKeRedBagInfo>(642);
  game.receive(23133, packet);
  game.sent();
  // Two quick taps may lead to one request. The clock moves on 1100 ms before the messages are
  // read, so a late second one would show up too.
  game.tap(window.btn_grab);
  game.tap(window.btn_grab);
  game.stage.step(1100);
  expect(game.sent()).toEqual([[23134]]);
  game.tap(window.btn_grab);
  // The window closes right after the tap, and the request still waiting must not go out.
  game.uim.hide(642);
  game.stage.step(1100);
  expect(game.sent()).toEqual([]);
  const again = game.open<ShaBaKeRedBagInfo>(642);
  // A rewardCount above zero says the player has had his share, so the tap brings a notice.
  game.receive(23133, { ...packet, rewardCount: 30 });
  game.tap(again.btn_grab);
  expect(game.data.notices).toEqual(['已领取过红包']);
});
