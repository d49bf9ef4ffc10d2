/*
 * Plays a trade between the player and a partner through server messages and taps, and checks what
 * is sent and marked. Message 15007 starts a trade and opens its window, 10030 replaces what one
 * side offers, 15005 sets how far a side has agreed, and 15008 ends the trade. The set-up starts a
 * trade for each test and drops the requests made until then.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import type { TradeMoneyAlert } from './TradeMoneyAlert';
import type { TradePop } from './TradePop';

const [BAG, TRADE, MONEY] = [541, 543, 3473];
const [COIN, CHARM, HERB, SWORD] = [1, 2, 72, 71];
const [OWN, PARTNER] = [Long.fromNumber(77), Long.fromNumber(78)];
const tables = {
  item: {
    [COIN]: { 0: COIN, 1: 1, 2: '金币' },
    [CHARM]: { 0: CHARM, 1: 1, 2: '灵符' },
    [SWORD]: { 0: SWORD, 1: 2, 2: '剑' },
    [HERB]: { 0: HERB, 1: 3, 2: '草' },
  },
};

let game: Game;
let trade: TradePop;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.player.uid = OWN;
  fillBag({ itemId: HERB, count: 5 });
  gd.bag.coins[COIN] = 900;
  gd.bag.coins[CHARM] = 100;
  game.receive(15007, { uid: PARTNER, name: '<b>客</b>' });
  trade = uim.getUI(TRADE) as TradePop;
  game.sent();
});
afterEach(() => game.end());

/**
 * Without coins the money list is empty, which takes back any money offered before.
 */
const offers = (uid: Long, itemList: ReturnType<typeof items>, coins?: number): void => {
  const coinList = coins === undefined ? [] : [{ itemId: COIN, count: Long.fromNumber(coins) }];
  game.receive(10030, { uid, coinList, itemList });
  game.stage.step(50);
};
const state = (uid: Long, to: number): void => {
  game.receive(15005, { uid, state: to });
  game.stage.step(50);
};
/**
 * Waits first, so that the tap isn't taken for the second half of a double tap.
 */
const next = (): unknown[][] => {
  game.stage.step(400);
  game.tap(trade.btn_next);
  return game.sent();
};

it('is locked, then confirmed, and marks what the partner has changed since', () => {
  offers(PARTNER, items(SWORD), 50);
  expect([trade.txt_partner.text, next()]).toEqual(['<b>客</b>', [[15006, 1]]]);
  state(OWN, 1);
  expect([trade.txt_changed.visible, next()]).toEqual([false, []]);

  // The partner takes the sword back and lowers 50 coins to 5 after the player has locked. Both
  // fall back to state 0, and the next press locks (1) again, with the change marked. Confirming
  // (2) needs both sides in state 1.
  offers(PARTNER, [], 5);
  for (const uid of [OWN, PARTNER]) state(uid, 0);
  expect([trade.txt_changed.visible, next()]).toEqual([true, [[15006, 1]]]);
  for (const uid of [OWN, PARTNER]) state(uid, 1);
  // A double tap only locks.
  game.tap(trade.btn_next);
  expect(game.sent()).toEqual([]);
  expect([trade.txt_changed.visible, next()]).toEqual([false, [[15006, 2]]]);
});

it('takes things back, and money up to what is held', () => {
  const [herbs] = Object.values(gd.bag.bagDic);
  offers(OWN, [herbs!]);
  const cell = trade.ownItems.rowOf(0)!;
  game.tap(cell);
  // The second tap comes before the server has answered and must not send the request again.
  game.tap(cell);
  expect(game.sent()).toEqual([[10029, herbs!.lid, HERB, 0]]);
  const money = game.open<TradeMoneyAlert>(MONEY);
  money.txt_count.text = '5000';
  // What was typed for one currency stays while he looks at another.
  game.tap(money.currencies.rowOf(2)!);
  money.txt_count.text = '20';
  // One press sends both currencies: 5000 is cut to the 900 held, and 20 of 100 stays as typed.
  game.tap(money.btn_sure);
  expect(game.sent()).toEqual([
    [15004, COIN, 900],
    [15004, CHARM, 20],
  ]);
});

it('ends the trade when the player closes it, also by the bag, and only then', () => {
  // Hiding the bag takes the trade window with it, and that sends the end of the trade. When the
  // server ends it, nothing is sent back.
  uim.hide(BAG);
  expect([uim.getUI(TRADE), game.sent()]).toEqual([null, [[15006, 5]]]);
  game.receive(15007, { uid: PARTNER, name: '客' });
  game.sent();
  game.receive(15008, 1);
  expect([uim.getUI(TRADE), uim.getUI(BAG), game.sent()]).toEqual([null, null, []]);

  // A bag that was open before the trade stays when it ends; one that came with the trade goes
  // too.
  const bag = game.open(BAG);
  game.receive(15007, { uid: PARTNER, name: '客' });
  game.receive(15008, 1);
  expect([uim.getUI(TRADE), uim.getUI(BAG)]).toEqual([null, bag]);
});
