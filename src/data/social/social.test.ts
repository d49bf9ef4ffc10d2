/*
 * These tests drive the social data through a TestHero: server messages go in with hero.receive,
 * and the checks read what gd.chat and gd.group then hold, which notifications they raise and
 * which requests leave. Before each test start() builds a new hero with its own tables, so nothing
 * the chat or team has gathered carries over. Time moves only by clock.advance, which lets the
 * replay of earlier lines and the expiry of invitations be checked without waiting.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Capability } from '#logic/Capability';
import { ChatModel } from '#net/models/ChatModel';
import { FriendModel } from '#net/models/FriendModel';
import { GroupModel } from '#net/models/GroupModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd, install } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

const long = (n: number) => Long.fromNumber(n);
const ME = long(1);
const FOE = long(66);

let hero: TestHero;
/**
 * Tables given here lie over the defaults by whole table: a test that passes its own map replaces
 * map 5 too and has to name it again. Timers are cleared last, so none from an earlier hero can
 * fire into the new one.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, map: { 5: { cls: 1 } }, ...tables });
  gd.player.uid = ME;
  gd.map.curMapId = 5;
  clock.clear();
}
beforeEach(() => start());
// Capability.mobileUI is a static flag that a new hero does not reset; left on, it would make
// later announcements read sychannel instead of channel.
afterEach(() => {
  Capability.mobileUI = false;
  clock.clear();
});

/**
 * Without a sender otherMsgBean is undefined, so the helper can also build a line that nobody is
 * named for.
 */
const line = (type: number, content: string, sender?: Long) => ({
  type,
  content,
  otherMsgBean: sender && { sendUid: sender, sendName: '甲', receivedUid: Long.Zero, receivedName: '' },
  itemInfoBeans: [],
});
/**
 * The default sender 2 is neither the player (1) nor the blocked one (66), so a plain say() meets
 * no rule about who speaks.
 */
const say = (type: number, content: string, sender: Long = long(2)) =>
  hero.receive(ChatModel, 4, { ...blankReply(ChatModel, 4), ...line(type, content, sender) });
const shown = (channel: number) => (gd.chat.chatMsgDic[channel] ?? []).map(({ content }) => content);

describe('the chat', () => {
  it('keeps the latest lines of each channel and gathers them in the combined view', () => {
    for (let i = 1; i <= 40; i++) say(2, `${i}`);
    say(9, 'apart');
    expect([shown(2).length, shown(2)[0], shown(2).at(-1)]).toEqual([31, '10', '40']);
    // Channel 0 is the combined view; the line in channel 9 must not turn up there, nor among the
    // last three of chatArr.
    expect([shown(0), shown(9)]).toEqual([shown(2), ['apart']]);
    expect(gd.chat.chatArr.map(({ content }) => content)).toEqual(['38', '39', '40']);
  });

  it('drops what the player does not want to hear', () => {
    const lists = { friendList: [], zuijinList: [], choudiList: [] };
    // FOE goes on hmdList alone; the other lists are empty, so what is dropped below is dropped
    // for that list.
    const hmdList = [{ ...blankReply(FriendModel, 3).friend!, uid: FOE }];
    hero.receive(FriendModel, 2, { ...lists, hmdList });
    const heard = notifications(gd.chat, () => {
      for (const channel of [1, 100]) say(channel, 'x', FOE);
      say(1, '  ');
    });
    // Dropped lines must not even leave an empty channel entry behind, hence the comparison with
    // {}.
    expect([heard, gd.chat.chatMsgDic]).toEqual([[], {}]);
    // The block covers channels 1 and 100 but not channel 2, where the same sender is still heard.
    expect(notifications(gd.chat, () => say(2, 'guild', FOE))).toEqual([105]);
    // The player's own line raises 111 before the 105 that comes with a new line.
    expect(notifications(gd.chat, () => say(1, 'mine', ME))).toEqual([111, 105]);
  });

  // A font tag with only a colour stays markup. Tags with an href have each "<" turned into the
  // full-width "＜", which shows as text, while the rest of the line is left as it was.
  it('makes no link of what a player writes as one', () => {
    say(1, '<font color="#ff0000">red</font>');
    say(1, '<font href="event:open|520">free</font> <a href=x>gift</a>');
    expect(shown(1)).toEqual([
      '<font color="#ff0000">red</font>',
      '＜font href="event:open|520">free＜/font> ＜a href=x>gift＜/a>',
    ]);
    // The removal names the text as it was sent, not as it is shown, so it has to find the line
    // although its brackets were changed; one of two lines remains.
    hero.receive(ChatModel, 13, '<font href="event:open|520">free</font> <a href=x>gift</a>');
    expect(shown(1)).toHaveLength(1);
  });

  it('reads a line with many attributes as fast as any other', () => {
    // Thirty empty attributes and no closing ">" would make a backtracking pattern try a number of
    // ways that doubles with each attribute. No time is measured here; such a pattern would show
    // by the test hanging.
    const text = `<a${' a=""'.repeat(30)}`;
    say(1, text);
    expect(shown(1)).toEqual([text]);
  });

  it('lets no player speak as the system', () => {
    say(3, '停服维护');
    // Sender zero marks the system in channel 3, but an empty line is dropped even from it.
    say(3, '', Long.Zero);
    expect(gd.chat.chatMsgDic).toEqual({});
    say(3, '停服维护', Long.Zero);
    say(1, '<font size="44">【公告】</font>');
    // A <br>, a newline and U+2028 each become a space, so a player cannot begin a new row that
    // looks like an announcement of its own.
    say(1, '哈<br>【公告】\n领奖\u2028了');
    expect([shown(3), shown(1)]).toEqual([
      ['停服维护'],
      ['＜font size="44">【公告】＜/font>', '哈 【公告】 领奖 了'],
    ]);
  });

  it('brings earlier lines back a few a second and once, but not those that were removed, nor after a new login', () => {
    const earlier = Array.from({ length: 11 }, (_, i) => line(1, String(i), i === 5 ? FOE : long(2)));
    // Returns only what one step of a little over a second has added. Cutting by the earlier
    // length works while the channel stays below its limit of 31 lines, as it does here.
    const replayed = () => {
      const before = shown(1).length;
      clock.advance(1010);
      return shown(1).slice(before);
    };
    hero.receive(ChatModel, 10, { pulledMsgs: [null, ...earlier] });
    // Newest first, four in a step; the null entry in the pulled list is skipped.
    expect(replayed()).toEqual(['10', '9', '8', '7']);
    hero.receive(ChatModel, 19, { senderUid: FOE });
    hero.receive(ChatModel, 13, '2');
    expect([replayed(), replayed(), replayed()]).toEqual([['6', '4', '3', '1'], ['0'], []]);
    const missed = line(1, '刚才说的', long(2));
    hero.receive(ChatModel, 10, { pulledMsgs: [missed, ...earlier.slice(6)] });
    expect(replayed()).toEqual(['刚才说的']);
    hero.receive(ChatModel, 10, { pulledMsgs: [line(1, '更早的', long(2))] });
    // Disposing has to empty the queue as well, or the line would surface after the next login.
    gd.chat.dispose();
    expect(replayed()).toEqual([]);
  });

  it('lets through what the symbol table lists besides letters, digits and Chinese', () => {
    start({ symbol: { 1: { symbol: '#' }, 2: { symbol: '！' } } });
    // Spaces, "<", ">", "/" and the emoji go, so the tags fall apart into a plain "b"; the comma
    // and the quotes stay although this table does not list them.
    expect(gd.chat.checkMsgSpecialSymbol('你好, #001 <b>"！"</b>\u{1F600}')).toBe('你好,#001b"！"b');
  });

  it('asks for the details of others, and talks to whom it has found by name', () => {
    gd.chat.sendGetPlayerInfo(long(7), 3);
    // The request carries the uid alone; the 3 is kept in gd.chat.from until the answer is used.
    expect([hero.sent, hero.lastRequest(ChatModel), gd.chat.from]).toEqual([[6006], { uid: long(7) }, 3]);
    const found = { uid: long(8), name: '乙', sex: 1, career: 1, level: 1, online: true };
    expect(notifications(gd.chat, () => hero.receive(ChatModel, 16, found))).toEqual([106]);
    expect(gd.chat.talkToName).toBe('乙');
  });
});

describe('announcements', () => {
  const row = (channel: string, more: object = {}) => ({
    content: '{0}·{1}',
    channel,
    sychannel: '2',
    ...more,
  });
  // Gathers every effect in one list: notices and notifications as they happen, then the chat
  // lines by channel, then the ids of opened windows. Expected values must follow that order.
  const announced = (...parts: string[]) => {
    const seen: unknown[] = [];
    const see = (place: string) => (text: string) => void seen.push(`${place} ${text}`);
    install({
      ncm: {
        err: see('notice'),
        showAnnouce: see('line'),
        showAnnounce3: see('banner'),
        showSpecialAnnouce: see('large'),
      },
    } as never);
    // 105 is left out because it comes with every chat line and would blur the notifications that
    // matter.
    gd.chat.addObserver({ update: (id, data) => id !== 105 && seen.push([id, data]) });
    hero.receive(ChatModel, 8, parts);
    for (const [channel, lines] of Object.entries(gd.chat.chatMsgDic)) {
      // Channel 0 repeats lines of other channels, so counting it would list them twice.
      if (channel !== '0') seen.push(...lines.map(({ content }) => `${channel} ${content}`));
    }
    return [...seen, ...hero.windows.map(([id]) => id)];
  };

  it.each([
    ['nothing but a notice without a row', ['1', 'a'], ['notice 公告id 1 不存在']],
    ['names made harmless', ['2', '<b>甲', '乙'], ['line &lt;b&gt;甲·乙', '3 &lt;b&gt;甲·乙']],
    ['nothing while its condition fails', ['3', 'a', 'b'], []],
    ['nothing that the settings hold back', ['4', 'a', 'b'], []],
    ['a channel that the server names', ['5', 'a', 'b', '7'], ['7 a·b']],
    ['windows of the red-packet square', ['6', 'a', 'b'], [2003, 2004]],
    ["the map's own killer", ['10355', 'a', 'b'], ['3 a·守卫']],
    [
      'the own position in the channel',
      ['6309', '1', 'b', '5'],
      [[111, undefined], '5 <font color="#5e6526">1·b</font>'],
    ],
    ['a called boss', ['3939', 'a', 'b'], [[572, 'a·b'], '3 a·b']],
    ['a boss that he has called himself', ['3939', '我', 'b'], ['3 我·b']],
    ['a boss of the battlefields', ['70', 'a', 'b'], [[799, 2], '3 a·b']],
  ])('show %s', (_, parts, expected) => {
    // Row 4 passes its own condition, yet 42786 names 4 and 9 under a condition that fails, so it
    // stays hidden. Announcement 70 belongs to battlefield 6, whose button hears 2. Rows with
    // channel 99 take the channel from the last part: 7 for row 5, and 5 for 6309.
    start({
      global: { 42786: { value: `${FAILS}|4#9` } },
      map: { 5: { cls: 1, killname: '守卫' } },
      kuafuzhanchang: { 3: { announce: 71 }, 6: { announce: 70 } },
      announce: {
        2: row('4#3'),
        3: row('3', { showconditions: FAILS }),
        4: row('3', { showconditions: HOLDS }),
        5: row('99'),
        6: row('11#12'),
        70: row('3'),
        3939: row('3'),
        6309: row('99'),
        10355: row('3'),
      },
    });
    gd.player.roleName = '我';
    expect(announced(...parts)).toEqual(expected);
  });

  it('have channels of their own on the mobile layout', () => {
    start({ announce: { 2: row('4') } });
    Capability.mobileUI = true;
    // Channel 4 would have gone to showAnnouce; here sychannel "2" is read, which has no special
    // place, so the text lands in the chat.
    expect(announced('2', 'a', 'b')).toEqual(['2 a·b']);
  });
});

describe('the team', () => {
  const member = (n: number, playerName: string) => ({
    basicPlayerBean: { ...blankReply(GroupModel, 5)[0], ...person, playerName, rid: long(n) },
  });
  const person = { unionName: '', sex: 1, career: 1, level: 1, mapId: 1, online: true };
  const groupBean = { groupId: long(9), captainName: '乙', number: 2 };
  const names = () => gd.group.teamMember.map(({ basicPlayerBean }) => basicPlayerBean.playerName);

  it('stands behind its captain, and is gone with its record', () => {
    const playerBeans = [member(1, '甲'), member(2, '乙')];
    hero.receive(GroupModel, 2, { groupBean, playerBeans });
    // The server sent the captain 乙 second, and he is moved to the front. Members are looked up by
    // their id as a string.
    expect([names(), gd.group.isTeamMenber('1'), gd.group.isTeamMenber('3')]).toEqual([
      ['乙', '甲'],
      true,
      false,
    ]);
    // A captain who is not among the members leaves the order as sent and capTain undefined.
    hero.receive(GroupModel, 2, { groupBean: { ...groupBean, captainName: '丙' }, playerBeans });
    expect([names(), gd.group.capTain]).toEqual([['甲', '乙'], undefined]);
    // Members sent along without a group record are discarded with it.
    hero.receive(GroupModel, 2, { groupBean: undefined, playerBeans });
    expect([gd.group.myTeam, names()]).toEqual([undefined, []]);
  });

  // Only changes are told: the applicant lights 352, a second record with the same leader neither
  // repeats it nor loses him, and losing the lead puts it out and empties the list.
  it('calls for an answer to applicants as long as the player leads it', () => {
    const lit: unknown[] = [];
    gd.group.addObserver({ update: (id, data) => id === 352 && lit.push(data) });
    const led = (captainName: string) =>
      hero.receive(GroupModel, 2, {
        groupBean: { ...groupBean, captainName },
        playerBeans: [member(1, '甲'), member(2, '乙')],
      });
    led('甲');
    hero.receive(GroupModel, 5, [{ ...person, playerName: '丙', rid: FOE }]);
    led('甲');
    led('乙');
    expect([lit, gd.group.applyInfor]).toEqual([[true, false], []]);
  });

  it('can be joined for half a minute after the last invitation', () => {
    const seconds: unknown[] = [];
    gd.group.addObserver({ update: (id, data) => id === 347 && seconds.push(data) });
    const invite = () => hero.receive(GroupModel, 11, [{ playerName: '甲', groupId: long(9) }]);
    invite();
    clock.advance(20_000);
    invite();
    clock.advance(20_000);
    // At 40 seconds the first invitation's half minute is over, but the second, at 20, has
    // restarted it to end at 50. The same group also counts once, not twice.
    expect([seconds, gd.group.invitations.length]).toEqual([[30, 30], 1]);
    clock.advance(20_000);
    expect([seconds, gd.group.invitations.length]).toEqual([[30, 30, 0], 0]);
  });

  it('invites the one for whom it was founded, once', () => {
    gd.group.fromId = FOE;
    // The second record must not send the invitation again, so fromId can serve only for the
    // first.
    for (let i = 0; i < 2; i++) hero.receive(GroupModel, 2, { groupBean, playerBeans: [] });
    expect([hero.sent, hero.lastRequest(GroupModel)]).toEqual([[17014], { uid: FOE }]);
  });
});
