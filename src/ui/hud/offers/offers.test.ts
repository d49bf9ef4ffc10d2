/*
 * Plays the offers of bag items through a started game: a test writes items into the bag data,
 * hands them to `gd.wearOffers`, steps the stage's time, taps places on it, and then looks at the
 * views in the HUD layer and at the messages sent. `game.sent()` gives only what was sent since
 * its last call, so a bare call of it clears the way for the next check. Each test begins with a
 * new game, and two replace that with one of their own. The waits in milliseconds matter: offers
 * slide in, and a place just tapped takes no second tap for a while.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { ItemColumn } from '#config/rows/item';
import type { BagItem } from '#data/bag/BagData';
import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/items/GridFactory';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { Rect } from '#platform/ui/Rect';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { cm, gd, install, uim } from '#registry';
import { offered } from '#ui/framework/notices/offered';
import type { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { AttrInfoUI } from '../attributes/AttrInfoUI';
import type { H5ChatmaxCtrl } from '../chat/H5ChatmaxCtrl';
import { NoticeUseItemView } from './NoticeUseItemView';
import { besideTalk, placeOffers, showOffers } from './OfferPop';
import { NoticeWearEquipView } from './NoticeWearEquipView';

const PILL = 301;
const MARKED = 302;
const ONE_BY_ONE = 303;
const AT_ONCE = 20690001;
const HELMET = 10042;
const BOX = 306;
/**
 * `more` is spread last, so what a test gives replaces the default: the helmet's `1: 2` wins over
 * `1: 3`.
 */
const item = (id: number, more: object) => ({ 0: id, 1: 3, 2: `物品${id}`, 16: 20, 70: '1', ...more });

let game: Game;

/** Puts items into the bag. */
function held(itemId: number, count: number, lid = itemId): BagItem {
  // The record is filed by `lid`, the count by `itemId`. Another `lid` makes a second stack; the
  // same `lid` replaces the record while the count still grows, so 3 and then 2 of one item leave
  // a record of 2 and a count of 5. Nothing is announced here: a test that needs the bag's notice
  // sends it itself.
  const record = { itemId, count, lid: Long.fromNumber(lid), gridIndex: 1 } as BagItem;
  gd.bag.bagDic[`${lid}`] = record;
  gd.bag.itemCount[itemId] = (gd.bag.itemCount[itemId] ?? 0) + count;
  return record;
}

/**
 * Asks the layer anew at each call and includes views that are hidden but still wait there;
 * `visibleOffers` leaves those out.
 */
const offers = <T>(kind: new () => T) =>
  uim.layers.hudLayer.children.filter((view) => view instanceof kind) as T[];
const visibleOffers = () => offers(NoticeWearEquipView).filter((view) => view.visible);

beforeEach(async () => {
  // New rows for each game, so a test may change `cm.item` in place without touching the next
  // test.
  const rows = [item(PILL, {}), item(MARKED, {}), item(ONE_BY_ONE, { 21: 216 }), item(AT_ONCE, {})];
  rows.push(item(HELMET, { 1: 2, 23: 4, 24: 10, 39: 9 }), item(BOX, { 21: 222 }));
  game = await startGame({ tables: { item: Object.fromEntries(rows.map((row) => [row[0], row])) } });
  // The views are registered with the started game, which is why a test that starts another game
  // has to install them again.
  install({ NoticeUseItemView, NoticeWearEquipView });
});
afterEach(() => game.end());

// The two calls add up to 5 on the offer, but the second names the same record, of which only 3
// are held: the message must say 3.
test('more of an offered item adds to the offer, and no more is used than is held', () => {
  const pills = held(PILL, 3);
  gd.wearOffers.showViewShow(pills, 3);
  gd.wearOffers.showViewShow(pills, 2);
  const [offer, ...others] = offers(NoticeUseItemView);
  expect([offer?.curCount, others]).toEqual([5, []]);
  game.stage.step(400);
  game.tap(offer!.btn_sure);
  const [use] = game.sent().filter(([id]) => id === 10004);
  expect(use?.slice(0, 3)).toEqual([10004, 3, PILL]);
  expect(gd.wearOffers.ViewShowId[PILL]).toBeUndefined();

  // Of a box the player chooses what comes out.
  gd.wearOffers.showViewShow(held(BOX, 1), 1);
  // The wait outlasts the pause after the tap on the pills, which would otherwise swallow the tap
  // on the box.
  game.stage.step(1000);
  // Drops the messages so far, so that the empty list below proves that the box itself sent
  // nothing and only opened window 559.
  game.sent();
  const chooser = vi.spyOn(uim, 'show');
  game.tap(offers(NoticeUseItemView)[0]!.btn_sure);
  expect([game.sent(), chooser.mock.calls.map(([id]) => id)]).toEqual([[], [559]]);
});

// Four taps at one place. The first takes the offer, the second finds none and is swallowed, the
// third takes the new offer, and the fourth comes late enough to reach the ground.
test('one press too many after the last offer sends the hero nowhere, and takes what is offered next', () => {
  // Fills the stage below the HUD and so hears each touch that nothing above it catches.
  const ground = uim.layers.mainLayer.addChild(new Rect());
  ground.setSize(uim.stageWidth, uim.stageHeight);
  const walks = vi.fn();
  onTouch(ground, Touch.Down, walks);
  gd.wearOffers.showViewShow(held(PILL, 3), 3);
  // Read while the offer stands, since the button is gone by the time of the later taps.
  const place = offers(NoticeUseItemView)[0]!.btn_sure.toGlobal({ x: 9, y: 9 });
  const offer = (): void => gd.wearOffers.showViewShow(held(PILL, 2), 2);
  const left = [() => {}, () => {}, offer, () => {}].map((happens, i) => {
    happens();
    // The guard on the place must last longer than 700 after a tap and be over by 1100, so a
    // change to its length has to stay between the two.
    game.stage.step(i < 3 ? 700 : 1100);
    game.stage.tap(place);
    return [offers(NoticeUseItemView).length, walks.mock.calls.length];
  });
  expect(left).toEqual([...Array(3).fill([0, 0]), [0, 1]]);
});

test('an offer that a window covers in part waits until the window has closed', () => {
  const SHOP = 3504;
  game.resize(1024, 720);
  gd.wearOffers.showViewShow(held(PILL, 3), 3);
  const [offer] = offers(NoticeUseItemView);
  // Nothing, then opening, then closing the window; the step after each gives the offer time to
  // notice.
  const seen = [() => {}, () => void game.open(SHOP), () => uim.hide(SHOP)].map((change) => {
    change();
    game.stage.step(500);
    return offer?.visible;
  });
  expect(seen).toEqual([true, false, true]);
  // The shade of a guide is no window.
  const shade = uim.layers.popLayer.addChild(new Rect());
  // Covers the whole stage, so the offer would have to hide if mere covering counted.
  shade.setSize(1024, 720);
  game.stage.step(500);
  expect(offer?.visible).toBe(true);
});

test('on small phones a card beside the tasks would lie over the hero: it waits for the place of what is offered', () => {
  const [CARD, SMALL, LARGE] = [2002, 996, 1212];
  Capability.mobileUI = true;
  // At 996 the card stays hidden until the offer is closed, at 1212 both show at once. In either
  // case the card has to end left of the middle less 90, which is 408 and 516.
  const places = [SMALL, LARGE].map((width) => {
    gd.wearOffers.checkEquipGet(held(PILL, 50), true);
    game.resize(width, 560);
    const card = game.open<UIBase>(CARD, new UIData(cm.item[PILL]));
    const [offer] = visibleOffers();
    // Must be read before the offer is closed, as closing it is what frees the place.
    const isSeen = card.visible;
    game.stage.step(400);
    game.tap(offer!.btn_close);
    const seen = [isSeen, card.visible, card.x + card.width < width / 2 - 90];
    game.uim.hide(CARD);
    return seen;
  });
  expect(places).toEqual([
    [false, true, true],
    [true, true, true],
  ]);
});

test('on phones the list of attributes moves offers to the place of cards, which wait there', () => {
  const CARD = 2002;
  Capability.mobileUI = true;
  game.resize(1212, 560);
  gd.wearOffers.checkEquipGet(held(PILL, 50), true);
  const card = game.open<UIBase>(CARD, new UIData(cm.item[PILL]));
  const seen = [false, true, false].map((isOpen) => {
    // Sets the flag for the open list by hand; `placeOffers` then has to run for it to take
    // effect. The offer stays visible through all three states and only the card gives way.
    gd.arpgInst.tongTianTeQuanUIPos = isOpen;
    placeOffers();
    return [card.visible, visibleOffers().length];
  });
  expect(seen).toEqual([
    [true, 1],
    [false, 1],
    [true, 1],
  ]);
});

test('on small phones the list of attributes and a card have one place: the last to come has it', () => {
  const [CARD, ATTRIBUTES] = [2002, 211];
  Capability.mobileUI = true;
  game.resize(996, 560);
  const list = game.open<AttrInfoUI>(ATTRIBUTES);
  // The tap works both ways: it unfolds a folded list and folds an open one. The switch's place is
  // read after the step at each call, so the tap also hits when it has moved.
  const unfold = (): void => {
    game.stage.step(1000);
    const { x, y } = list.icon_switch.getBounds();
    game.stage.tap({ x: x + 4, y: y + 4 });
    placeOffers();
  };
  unfold();
  const card = game.open<UIBase>(CARD, new UIData(cm.item[PILL]));
  const seen = () => [card.inView && card.visible, list.visible && list.attr_gro.visible];
  // The card came last, so the list's content hides. Its right edge has to stay left of 996 / 2 -
  // 60 = 438.
  expect([card.getBounds().right < 996 / 2 - 60, seen()]).toEqual([true, [true, false]]);
  game.uim.hide(CARD);
  expect(seen()).toEqual([false, true]);
  // The list is open again since the card went, so this tap folds it and the next card finds the
  // place free.
  unfold();
  const other = game.open<UIBase>(CARD, new UIData(cm.item[PILL]));
  expect([other.visible, list.visible]).toEqual([true, true]);
  // Now the list comes last and the card has to hide; the tap after that folds the list and brings
  // the card back.
  unfold();
  expect([other.visible, list.attr_gro.visible]).toEqual([false, true]);
  unfold();
  expect(other.visible).toBe(true);
});

test('on small phones the card of an event shows at a tap on its button, whatever else waits at its place', () => {
  const [EVENT, OTHER] = [221, 2002];
  Capability.mobileUI = true;
  game.resize(996, 560);
  // Times of the day are counted from here, so an event that starts at 0 has just begun.
  gd.serv.curZeroTime = serverNow();
  gd.wearOffers.checkEquipGet(held(PILL, 50), true);
  const event = { id: 9, startTime: 0, overTime: 60 };
  // Empty `args` open the card without a tap, so it waits behind the offer; `args: [1]` below is
  // the tap on its button, which gives it the place.
  const card = game.open<UIBase>(EVENT, { data: event, args: [] });
  const other = game.open<UIBase>(OTHER, new UIData(cm.item[PILL]));
  const seen = () => [card.inView && card.visible, other.visible, visibleOffers().length];
  const steps = [seen()];
  uim.show(EVENT, { data: event, args: [1] });
  steps.push(seen());
  // The tap holds the place only for a time that is over within these 11 seconds; then the offer
  // returns, and another tap works again.
  game.stage.step(11_000);
  steps.push(seen());
  uim.show(EVENT, { data: event, args: [1] });
  steps.push(seen());
  uim.hide(EVENT);
  steps.push(seen());
  expect(steps).toEqual([
    [false, false, 1],
    [true, false, 0],
    [false, false, 1],
    [true, false, 0],
    [false, false, 1],
  ]);
});

// The three offers end in three ways: closed by its button, its item gone from the bag, and used.
test('offers come one after the other, however the one before them ended', () => {
  for (const itemId of [PILL, MARKED, ONE_BY_ONE]) gd.wearOffers.checkEquipGet(held(itemId, 50), true);
  const shown = () => visibleOffers().map(({ opd }) => opd.data?.itemId);
  expect(shown()).toEqual([PILL]);
  game.tap(visibleOffers()[0]!.btn_close);
  expect(shown()).toEqual([MARKED]);
  // It was sold.
  delete gd.bag.bagDic[`${MARKED}`];
  // The deletion sends no notice, so the offer has to find out by itself as time passes.
  game.stage.step(1100);
  expect(shown()).toEqual([ONE_BY_ONE]);
  game.sent();
  game.tap(visibleOffers()[0]!.btn_sure);
  // Of the 50 held just one is used, and the offer still ends, unlike that of the pills, which
  // uses up all 50.
  expect([game.sent().map(([id, count]) => [id, count]), shown()]).toEqual([[[10004, 1]], []]);
});

test('a double tap takes one offer: its second half touches neither the next one nor the world', () => {
  for (const itemId of [PILL, MARKED]) gd.wearOffers.checkEquipGet(held(itemId, 1), true);
  game.stage.step(400);
  const { btn_sure } = visibleOffers()[0]!;
  const place = btn_sure.toGlobal({ x: btn_sure.width / 2, y: btn_sure.height / 2 });
  game.sent();
  // Two taps without any time between them, then one after 500: the first uses an item, the second
  // does nothing, the third uses the other item.
  const used = [0, 0, 500].map((wait) => {
    game.stage.step(wait);
    game.stage.tap(place);
    return game.sent().filter(([id]) => id === 10004).length;
  });
  expect(used).toEqual([1, 0, 1]);
});

test('a look, be it lent, or a skill that the player has is not offered again, however late he gets it', () => {
  // The number before the `#` is what the item gives; it has to match the key in `titleDic` below.
  Object.assign(cm.item[PILL]!, { 21: 4, 22: '5101#86400' });
  gd.wearOffers.checkEquipGet(held(PILL, 1, 1), true);
  gd.wearOffers.checkEquipGet(held(PILL, 1, 2), true);
  game.sent();
  game.tap(visibleOffers()[0]!.btn_sure);
  // One of the two stacks is used and the other is still offered, because the title itself hasn't
  // arrived yet.
  expect([game.sent().map(([, count]) => count), visibleOffers().length]).toEqual([[1], 1]);
  // A title with a `timeout` counts as had, just like a lasting one: the waiting offer goes, and a
  // third stack isn't offered at all.
  gd.fame.titleDic[5101] = { titleId: 5101, timeout: 9 } as never;
  game.stage.step(1100);
  expect(visibleOffers()).toEqual([]);
  gd.wearOffers.checkEquipGet(held(PILL, 1, 3), true);
  Object.assign(cm.item[MARKED]!, { 21: 3, 22: '11031' });
  gd.skill.roleSkillObject = { skillDic: { 11031: { level: 3 } } } as never;
  gd.wearOffers.checkEquipGet(held(MARKED, 1), true);
  expect(visibleOffers()).toEqual([]);
});

test('all that an offer tells of is used, a stack at a time', () => {
  gd.wearOffers.checkEquipGet(held(PILL, 50), true);
  game.sent();
  game.tap(visibleOffers()[0]!.btn_sure);
  // 50 go out as 20 + 20 + 10, no message above the 20 in the item's row.
  expect(game.sent().map(([, count]) => count)).toEqual([20, 20, 10]);
});

test('an offer with a link tells how many are held, and goes with the last one', () => {
  Object.assign(cm.item[MARKED]!, { 70: '1#520&去看看' });
  gd.wearOffers.checkEquipGet(held(MARKED, 2), true);
  // A second stack under its own `lid`: 2 + 3 = 5, which the offer shows once the bag has sent its
  // notice.
  held(MARKED, 3, 9);
  gd.bag.sendNotif(5);
  const [offer] = visibleOffers();
  expect([offer?.txt_link.label, offer?.item.data?.count]).toEqual(['去看看', 5]);
  // Only the count is cleared while both records stay in `bagDic`, so the offer has to go by the
  // count.
  gd.bag.itemCount[MARKED] = 0;
  gd.bag.sendNotif(5);
  expect(visibleOffers()).toEqual([]);
});

test('of all offers one shows; gear and books that were kept for a level are offered when that comes, before what is only to be opened', () => {
  gd.wearOffers.showViewShow(held(PILL, 3), 3);
  Object.assign(cm.item[MARKED]!, { 24: 10 });
  for (const kept of [HELMET, MARKED]) held(kept, 1);
  // Goes through the message of the server, so the game's own answer to a new level is tested too.
  const rise = (level: number) => game.receive(8004, { level, levelParam: 0 });
  rise(9);
  expect(offers(NoticeWearEquipView)).toEqual([]);
  rise(10);
  // One level more must not offer the same things again: there are still two offers after it.
  rise(11);
  const shown = () => visibleOffers().map(({ opd }) => opd.data?.itemId);
  const [pill] = offers(NoticeUseItemView);
  expect([offers(NoticeWearEquipView).length, shown(), pill!.visible]).toEqual([2, [MARKED], false]);
  // A tap that was meant for the pill.
  const place = pill!.btn_close.toGlobal({ x: 9, y: 9 });
  // The gear has just taken the pill's place. A tap this early must not close what the player
  // hasn't seen yet.
  game.stage.tap(place);
  expect(shown()).toEqual([MARKED]);
  for (const next of [[HELMET], []]) {
    game.stage.step(600);
    game.tap(visibleOffers()[0]!.btn_close);
    expect(shown()).toEqual(next);
  }
  // The pill's offer was only hidden, not dropped, and returns when the last one before it is
  // closed.
  expect(pill!.visible).toBe(true);
});

test('a second ring goes on the other hand', () => {
  game.receive(8004, { level: 20, levelParam: 0 });
  Object.assign(cm.item[HELMET]!, { 23: 2 });
  // Place 2 is taken, so the message below has to name 9, although the row says 2.
  gd.worn.equipInfo[2] = GridFactory.createItemGridVo(HELMET, null, 1) as never;
  gd.wearOffers.checkEquipGet(held(HELMET, 1), true);
  game.sent();
  game.tap(visibleOffers()[0]!.btn_sure);
  expect(game.sent()).toEqual([[13017, 1, gd.player.uid, 9, Long.fromNumber(HELMET)]]);
});

test('an item that waits for nobody leaves no offer behind', () => {
  // Null tells the caller that there is no view to keep, and the item is used at once.
  expect(NoticeWearEquipView.showNotice(held(AT_ONCE, 1), cm.item[AT_ONCE]!)).toBeNull();
  expect(game.sent().map(([id]) => id)).toContain(10004);
});

test.each([
  { craftKind: 1, name: 'gear', count: 1 },
  { craftKind: 8, name: 'a strange fire, which only goes into gear', count: 0 },
])('of what has a slot, $name is offered $count times', ({ craftKind, count }) => {
  game.receive(8004, { level: 20, levelParam: 0 });
  Object.assign(cm.item[HELMET]!, { 69: craftKind });
  gd.wearOffers.checkEquipGet(held(HELMET, 1), true);
  expect(offers(NoticeWearEquipView)).toHaveLength(count);
});

test('the best piece for a slot is offered first, whichever came before', () => {
  const better = 10043;
  // A copy with its own id that differs only in column 39, 20 against 9, so nothing else can
  // decide the order.
  cm.item[better] = { ...cm.item[HELMET]!, 0: better, 39: 20 };
  gd.player.level = 10;
  gd.wearOffers.checkEquipGet(held(HELMET, 1), true);
  gd.wearOffers.checkEquipGet(held(better, 1), true);
  const shown = () => visibleOffers().map(({ opd }) => opd.data?.itemId);
  expect(shown()).toEqual([better]);
  game.tap(visibleOffers()[0]!.btn_close);
  expect(shown()).toEqual([HELMET]);
});

test('what the story wants worn is offered before all others, and instead of the way to the merchant', () => {
  // The goal's `param` is the same 4 that the helmet's row has in column 23, which ties the helmet
  // to the task.
  Object.assign(cm, {
    task: { 1: { type: 1, goals: '31' } },
    goals: { 31: { count: 1, aim: 5, param: '4', link: '2#1006' } },
    deliver: { 1006: { toMapId: 9 } },
  });
  gd.player.level = 10;
  const story = { taskId: 1, state: 2, goalDataList: [], subTaskInfo: undefined };
  game.receive(102001, story);
  // The pill comes first and still has to stand behind the helmet.
  gd.wearOffers.checkEquipGet(held(PILL, 1), true);
  gd.wearOffers.checkEquipGet(held(HELMET, 1), true);
  const shown = () => visibleOffers().map(({ opd }) => opd.data?.itemId);
  expect(shown()).toEqual([HELMET]);
  game.tap(visibleOffers()[0]!.btn_close);
  expect(shown()).toEqual([PILL]);
  game.sent();
  gd.questing.gotask(gd.task.currentMainTask!);
  // Following the task offers the closed helmet once more, before the pill, and the empty list of
  // messages shows that the hero doesn't set out.
  expect([shown(), game.sent()]).toEqual([[HELMET], []]);
});

test('on phones offers stand beside a talk, and cover neither of the two who talk', async () => {
  // Ends the game of `beforeEach` before a mobile one starts; `afterEach` then ends that one.
  game.end();
  game = await startGame({ mobile: true, tables: { item: { [PILL]: item(PILL, {}) } } });
  install({ NoticeUseItemView });
  gd.wearOffers.showViewShow(held(PILL, 3), 3);
  game.stage.step(400);
  const [offer] = offers(NoticeUseItemView);
  // The button's place before the talk. The offer moves away from it, yet a tap there stays
  // swallowed at first, so that it doesn't answer the talk by mistake.
  const place = offer!.btn_sure.toGlobal({ x: 9, y: 9 });
  const talk = uim.layers.chatLayer.addChild(new Rect());
  talk.setSize(400, 400);
  const heard = vi.fn();
  onTap(talk, heard);
  // A talk begins with the end of the last one.
  besideTalk(false);
  besideTalk(true);
  game.stage.tap(place);
  expect(heard, 'a tap meant for the offer').not.toHaveBeenCalled();
  game.stage.step(600);
  game.stage.tap(place);
  expect(heard).toHaveBeenCalledOnce();
  expect([offer!.visible, offer!.x > 418, offer!.y > uim.stageHeight / 2 + 40]).toEqual([true, true, true]);
  const chat = game.open<H5ChatmaxCtrl>(302);
  game.stage.step(400);
  expect(offer!.visible, 'half below the chat').toBe(false);
  chat.onHide();
  game.stage.step(400);
  game.stage.step(100);
  expect(offer!.visible).toBe(true);
  // The system buttons are in the way only beside a talk: the offer hides now and shows again when
  // the talk ends, though the flag is still set.
  offered.systems = true;
  showOffers();
  expect(offer!.visible, 'over the system buttons').toBe(false);
  besideTalk(false);
  expect(offer!.visible).toBe(true);
  // `offered` belongs to its module and not to the game, so the flag is put back by hand.
  offered.systems = false;

  // Small phones have their buttons for the fight at that place.
  const { stageWidth, stageHeight } = uim;
  game.resize(996, 560);
  besideTalk(true);
  expect(offer!.visible, 'over the buttons for the fight').toBe(false);
  game.resize(stageWidth, stageHeight);
  besideTalk(false);

  // The talk ends while the next one still slides in.
  const { x } = offer!;
  offer!.preDis();
  besideTalk(true);
  gd.wearOffers.showViewShow(held(PILL, 3), 3);
  const [next] = offers(NoticeUseItemView);
  game.stage.step(100);
  besideTalk(false);
  game.stage.step(400);
  expect([next!.x, next!.visible]).toEqual([x, true]);
});

test('a box that had to wait for a level is offered when that is reached', async () => {
  game.end();
  const box = item(PILL, { [ItemColumn.level]: 10, [ItemColumn.quickUse]: '' });
  game = await startGame({ tables: { item: { [PILL]: box }, global: { 9701: { value: `${PILL}` } } } });
  install({ NoticeUseItemView });
  gd.player.level = 9;
  // Level 9 is one short of the row's 10, so there is no offer yet. `checkTip` isn't called again:
  // the new level alone has to bring it.
  gd.wearOffers.checkTip(held(PILL, 1), 0, 1);
  expect(offers(NoticeUseItemView)).toHaveLength(0);
  gd.player.updateLevel({ level: 10, levelParam: 0 });
  expect(offers(NoticeUseItemView)).toHaveLength(1);
});
