/*
 * Plays the chat through in a started game with small tables: lines come in through gd.chat or as
 * replies, windows are opened and tapped, and the sent messages, notices and views are compared.
 * beforeEach starts a desktop game; the tests for phones end it and put a mobile one into the same
 * variable, so that afterEach ends whichever runs last. It also puts back Vars.serverid and the
 * stubbed globals, which would otherwise reach the next test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import type { ChatLine } from '#data/social/ChatData';
import { Channel } from '#logic/chat/channels';
import { ChatMessageParser } from '#logic/chat/ChatMessageParser';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { Vars } from '#platform/Vars';
import { gd, uim } from '#registry';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { blankReply } from '../../../../sandbox/server/blank';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { ChatMaxCtrl } from './ChatMaxCtrl';
import type { ChatPagePanel } from './ChatPagePanel';
import { type ChatStrip, coverStrip } from './ChatStrip';
import type { H5ChatmaxCtrl } from './H5ChatmaxCtrl';

const ME = Long.fromNumber(1);
const PAL = Long.fromNumber(7);
/**
 * Map 2 differs from map 1 by its serverType, on which the tests of the channel between servers
 * and of the links rely.
 */
const tables = {
  item: { 101: { [ItemColumn.id]: 101, [ItemColumn.name]: '止血草', [ItemColumn.kind]: 3 } },
  map: { 1: { name: '青石镇' }, 2: { name: '海外', serverType: 2 } },
  symbol: { 1: { symbol: ' #@' } },
  global: { 46069: { value: '' }, 43194: { value: '' } },
};
const start = async (mobile = false): Promise<Game> => {
  const game = await startGame({ tables, mobile });
  Object.assign(gd.player, { uid: ME, roleName: '我' });
  gd.map.curMapId = 1;
  return game;
};
let game: Game;
beforeEach(async () => {
  game = await start();
});
afterEach(() => {
  game.end();
  Vars.serverid = 0;
  vi.unstubAllGlobals();
});

/**
 * A line from 小满 on the world channel unless told otherwise. As more is spread last, an
 * otherMsgBean in it replaces the whole one built from sendUid.
 */
const line = (content: string, sendUid = PAL, more: Partial<ChatLine> = {}): ChatLine => {
  const otherMsgBean = { sendUid, sendName: '小满', receivedUid: Long.Zero, receivedName: '' };
  return { ...blankReply(ChatModel, 4), type: Channel.WORLD, content, otherMsgBean, ...more };
};
/**
 * Emoji pieces are shown by their code, the others by their text.
 */
const texts = (said: ChatLine) =>
  ChatMessageParser.parser(said).map(({ text, dataEmoji }) => dataEmoji ?? text);

it('reads emoji, names and items out of lines, and takes nothing that players write for markup', () => {
  // The emoji cuts the words in two, so one line gives four pieces with the name.
  expect(texts(line('你好#001再见'))).toEqual(['小满：', '你好', '001', '再见']);
  // Neither #092 nor #9a1 becomes an emoji here, and the typed link stays text: all of it is one
  // piece.
  expect(texts(line('#092 #9a1 <a href="event:open|520">领奖</a>'))).toEqual([
    '小满：',
    '#092 #9a1 <a href="event:open|520">领奖</a>',
  ]);
  expect(texts(line('x', ME))).toEqual(['小满(自己)：', 'x']);
  const whisper = { sendUid: ME, sendName: '我', receivedUid: PAL, receivedName: '小满' };
  // In a whisper of one's own the link leads to the receiver, 7, and not to the sender.
  const [to, name] = ChatMessageParser.parser(line('x', ME, { type: 100, otherMsgBean: whisper }));
  expect([to?.text, name?.text, name?.style?.href]).toEqual(['你对', '小满说：', 'event:user|7|小满']);
});

it('shows on the main screen of phones what the team says, and no passers-by', async () => {
  game.end();
  game = await start(true);
  const strip = game.open<ChatStrip>(212);
  // The nearby line comes last and must still not push out the one of the team.
  for (const type of [Channel.TEAM, Channel.NEARBY]) gd.chat.onRecivedMsg(line(`${type}`, PAL, { type }));
  game.stage.settle();
  expect(strip.list.dataProvider?.length).toBe(1);
  expect(strip.list.dataProvider?.getItemAt(0)).toMatchObject({ type: Channel.TEAM });
  // The lines go when nobody talks any more.
  for (let i = 0; i < 20; i++) game.stage.step(1000);
  // Twenty steps of 1000 go past the 12 000 of quiet and the 1000 of fading, so the list has been
  // emptied.
  expect([strip.list.dataProvider?.length, strip.txt_none.visible]).toEqual([0, true]);
  // A point 20 from the left edge lies beside the narrow ground of an empty strip, but on the full
  // ground once there are lines.
  const takesFarLeft = (): boolean =>
    game.stage.takes(strip, { x: strip.x + 20, y: strip.y + strip.height - 15 });
  expect(takesFarLeft()).toBe(false);
  gd.chat.onRecivedMsg(line('在', PAL, { type: Channel.TEAM }));
  // Far less than the quiet time: the new line has to be there in full, with the old fading
  // replaced.
  game.stage.step(100);
  expect([strip.txt_none.visible, strip.grp_rows.alpha, takesFarLeft()]).toEqual([false, 1, true]);
});

it('keeps a private line until its partner has it: he may be offline', () => {
  const chat = game.open<ChatMaxCtrl>(204);
  gd.chat.talkToId = PAL;
  chat.select(Channel.PRIVATE);
  chat.txt_input.text = '在吗';
  game.tap(chat.btn_send);
  // The text stays after sending, since the server may not be able to deliver it.
  expect([game.sent(), chat.txt_input.text]).toEqual([
    [[6003, PAL, Channel.PRIVATE, '在吗', [], []]],
    '在吗',
  ]);
  // The player's own line coming back is the proof of delivery that empties the field.
  game.receive(6004, line('在吗', ME, { type: Channel.PRIVATE }));
  expect(chat.txt_input.text).toBe('');
});

it('answers who has whispered last, unless somebody else is chosen', () => {
  const window = game.open<ChatMaxCtrl>(204);
  const type = Channel.PRIVATE;
  gd.chat.onRecivedMsg(line('在吗', PAL, { type }));
  window.select(type);
  expect([gd.chat.talkToId, window.txt_private.label]).toEqual([PAL, '对小满']);
  // PAL is chosen by now, so a later whisper from 8 doesn't take his place.
  gd.chat.onRecivedMsg(line('在吗', Long.fromNumber(8), { type }));
  window.select(type);
  expect(gd.chat.talkToId).toEqual(PAL);
});

it('keeps for the next time what was not sent, with the item that it shows, and nothing else', () => {
  const chat = game.open<ChatMaxCtrl>(204);
  gd.chat.talkToId = PAL;
  chat.select(Channel.PRIVATE);
  chat.txt_input.text = '在吗';
  game.tap(chat.btn_send);
  uim.hide(204);
  fillBag(101);
  // Only the item's name stands there: the private text sent before was not kept for this opening.
  expect(game.open<ChatMaxCtrl>(204, { data: gd.bag.bagDic['1'], args: [] }).txt_input.text).toBe('止血草');
  uim.hide(204);
  const again = game.open<ChatMaxCtrl>(204);
  // The item itself must come back with its name, as the session needs it for sending.
  expect([again.txt_input.text, again.session.item?.itemId]).toEqual(['止血草', 101]);
});

it('sends what was typed to the chosen channel, then rests for five seconds', async () => {
  const chat = game.open<ChatMaxCtrl>(204);
  chat.txt_input.text = '①';
  game.tap(chat.btn_send);
  // A field with nothing but this sign counts as empty: a notice, and no message.
  expect([game.sent(), game.data.notices]).toEqual([[], ['发言内容不能为空']]);
  chat.txt_input.text = '有人吗';
  game.tap(chat.btn_send);
  expect(game.sent()).toEqual([[6003, Long.Zero, Channel.WORLD, '有人吗', [], []]]);
  expect([chat.txt_input.text, chat.btn_send.label, chat.btn_send.enabled]).toEqual(['', '5', false]);
  // Six steps of a second outlast the countdown from 5.
  for (let i = 0; i < 6; i++) game.stage.step(1000);
  expect([chat.btn_send.label, chat.btn_send.enabled]).toEqual(['发送', true]);
  game.tap(chat.btn_history);
  expect(chat.txt_input.text).toBe('有人吗');
  const nobodyHears: [channel: number, notice: string][] = [
    [Channel.ALLIANCE, '请先加入同盟！'],
    [Channel.GUILD, '请先加入行会！'],
    [Channel.TEAM, '请先加入队伍！'],
    [Channel.PRIVATE, '请先选择私聊对象'],
  ];
  // Each refusal brings its own notice right after the one before, so a refused line doesn't start
  // the rest of five seconds.
  for (const [channel, notice] of nobodyHears) {
    chat.select(channel);
    game.tap(chat.btn_send);
    expect([game.sent(), game.data.notices.at(-1)]).toEqual([[], notice]);
  }
  vi.stubGlobal('js_gameVars', { disableChat: 1 });
  chat.select(Channel.WORLD);
  expect([chat.session.postPosition(), game.sent(), game.data.notices.at(-1)]).toEqual([
    false,
    [],
    '后台已禁止聊天发言!',
  ]);
});

it('opens the console only where the game is tested', () => {
  const chat = game.open<ChatMaxCtrl>(204);
  // Goes straight to the session, past the field and the button with its countdown.
  const type = (text: string) => chat.session.send(text, () => {});
  type('@qx');
  // With serverid at 0 the same text is sent as a message, and window 901 stays shut.
  expect([game.sent().length, game.uim.getUI(901)]).toEqual([1, null]);
  // Ends the rest after the first message, which would hold up the second.
  gd.chat.lastSendMsgTime = 0;
  Vars.serverid = 90001;
  type('@qx');
  expect([game.sent(), !!game.uim.getUI(901)]).toEqual([[], true]);
});

it('sends the line that the host has checked, to whom it was meant for', async () => {
  const passed: (() => void)[] = [];
  // Holds back the answers of the check, so that the test decides when a line has passed.
  vi.stubGlobal('platform', { checkMsg: (_: string, pass: () => void) => void passed.push(pass) });
  vi.stubGlobal('js_gameVars', { isWX: 1 });
  const chat = game.open<ChatMaxCtrl>(204, { data: null, args: [2, PAL, '小满'] });
  chat.txt_input.text = '秘密';
  game.tap(chat.btn_send);
  chat.txt_input.text = '别的';
  chat.select(Channel.WORLD);
  game.tap(chat.btn_send);
  // The second tap comes while the first line is still being checked, and asks for no other check.
  expect([game.sent(), passed.length]).toEqual([[], 1]);
  passed[0]?.();
  // Receiver, channel and text are those of the moment of sending, though the world channel is
  // chosen by now.
  expect(game.sent()).toEqual([[6003, PAL, Channel.PRIVATE, '秘密', [], []]]);
  // What was typed during the check must survive it.
  expect(chat.txt_input.text).toBe('别的');
});

it('leaves the channel between servers with the map', () => {
  gd.map.curMapId = 2;
  const chat = game.open<ChatMaxCtrl>(204, { data: null, args: [3, Channel.CROSS_SERVER] });
  expect(chat.session.listed).toBe(Channel.CROSS_SERVER);
  gd.map.curMapId = 1;
  // The open chat learns of the changed map from this notification. It falls back to listing ALL
  // and speaking on WORLD.
  gd.map.sendNotif(95);
  expect([chat.session.listed, chat.session.speaksOn]).toEqual([Channel.ALL, Channel.WORLD]);
});

it('shares an item and emoji from the drawer', () => {
  fillBag(101);
  const chat = game.open<ChatMaxCtrl>(204);
  const drawer = game.open<ChatPagePanel>(669, { data: null, args: [1] });
  game.stage.step(600);
  game.stage.step(200);
  game.tap(drawer.list_emoji.rowOf(3)!);
  // An emoji is written into the field and waits there to be sent.
  expect(chat.txt_input.text).toBe('#003');
  game.stage.step(700);
  const again = game.open<ChatPagePanel>(669, { data: null, args: [2] });
  game.stage.step(600);
  game.stage.step(200);
  game.tap(again.list_bag.rowOf(0)!);
  // An item goes out at once, with its name as the text and its id 1 from the bag; the emoji in
  // the field is not taken along.
  expect(game.sent()).toEqual([[6003, Long.Zero, Channel.WORLD, '止血草', [Long.fromNumber(1)], []]]);
});

it('shows an item in a line of its own, and keeps the words round it for the next one', () => {
  fillBag(101);
  const chat = game.open<ChatMaxCtrl>(204);
  chat.txt_input.text = '谁要';
  // Opening twice with the same item must add its name just once.
  for (const _press of ['first', 'again']) game.open(204, { data: gd.bag.bagDic['1'], args: [] });
  expect(chat.txt_input.text).toBe('谁要止血草');
  game.tap(chat.btn_send);
  expect(game.sent()).toEqual([[6003, Long.Zero, Channel.WORLD, '谁要止血草', [Long.fromNumber(1)], []]]);
  // The item's name leaves the field with the message, and the words typed round it stay.
  expect(chat.txt_input.text).toBe('谁要');
});

it('shows no half lines behind the open chat or a talk, whichever ends first', async () => {
  game.end();
  game = await start(true);
  const strip = game.open<ChatStrip>(212);
  const chat = game.open<H5ChatmaxCtrl>(302);
  // Chat and talk both cover the strip at first. The chat ends before the talk, so the strip has
  // to wait for the last step.
  const steps = [() => coverStrip('talk', true), () => chat.onHide(), () => coverStrip('talk', false)];
  const seen = steps.map((step) => {
    step();
    // Longer than the slide of 300, after which the chat closes and uncovers the strip.
    game.stage.step(400);
    return strip.visible;
  });
  expect(seen).toEqual([false, false, true]);
});

it('does not move the list under who reads older lines', async () => {
  game.end();
  game = await start(true);
  const chat = game.open<H5ChatmaxCtrl>(302);
  game.stage.step(400);
  for (let i = 0; i < 31; i++) gd.chat.onRecivedMsg(line(`第${i}句`));
  game.stage.settle();
  // Whoever is at the end follows the new lines.
  expect(chat.scroller.scrollV).toBe(chat.scroller.maxScrollV);
  chat.scroller.scrollTo({ v: 40 });
  gd.chat.onRecivedMsg(line('新的'));
  game.stage.settle();
  // Away from the end the place stays at 40, and the tip tells of the new line instead.
  expect([chat.scroller.scrollV, chat.grp_newTips.visible]).toEqual([40, true]);
  game.tap(chat.grp_newTips);
  expect([chat.scroller.scrollV, chat.grp_newTips.visible]).toEqual([chat.scroller.maxScrollV, false]);
});

it('follows links of every kind', () => {
  // Records the calls without walking.
  const walk = vi.spyOn(gd.map, 'gotoStagePoint').mockImplementation(() => {});
  ChatAnnounce.onLink('event:position|1|20|30');
  ChatAnnounce.onLink('position|2|20|30');
  // Links work with and without the event: in front. The map comes first in the link but third in
  // the call, and map 2 gives a notice instead of a walk.
  expect([walk.mock.calls, game.data.notices]).toEqual([[[20, 30, 1, true]], ['目标在海外，先去那里吧']]);
  ChatAnnounce.onLink('deliver|1001|2004');
  ChatAnnounce.onLink('item|1|5|77');
  // The item link sends its last number, 77, before the 5.
  expect(game.sent()).toEqual([
    [72001, 1001],
    [13016, Long.fromNumber(77), 5],
  ]);
  ChatAnnounce.onLink('open|749');
  expect(!!game.uim.getUI(749)).toBe(true);
});
