/*
 * Plays purchases in a started game: each test shows one source in an OfferList, taps its rows,
 * feeds in replies of the server and compares texts, notices and what was sent or paid. Every test
 * begins with start, which sets the game and the list that the helpers below read. Time moves by
 * stage.step, and its lengths are chosen against the 400 ms and 1500 ms of Orders.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { blankReply } from '../../../../sandbox/server/blank';
import { StoreModel } from '#net/models/StoreModel';
import { Vars } from '#platform/Vars';
import { ActivityTimeUtil, cm, install, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { coinPacks } from './coinPacks';
import { gifts } from './gifts';
import { goods } from './goods';
import type { OfferSource } from './Offer';
import { OfferList } from './OfferList';
import type { OfferRow } from './OfferRow';
import { packs } from './packs';

const [COIN, TOKEN, PRIZE] = [61, 62, 70];
const [ACTIVITY, SHOP] = [900, 3];
const [BLADE, BLADES] = [71, 901];

const goodsRow = { sellId: SHOP, moneyType: COIN, price: '100', itemId: `${PRIZE}#1` };
/**
 * Pack 1 says rmb 5 while its recharge says 6, which shows where the price on the button comes
 * from. FAILS as condition leaves pack 2 visible but refused; as showcondition it hides pack 3.
 */
const tables = {
  item: {
    [COIN]: { 0: COIN, 1: 3, 2: '铜钱', 19: 'coin', 16: 99999 },
    [TOKEN]: { 0: TOKEN, 1: 3, 2: '灵符', 19: 'charm', 16: 99999 },
    [PRIZE]: { 0: PRIZE, 1: 3, 2: '宝匣' },
    [BLADE]: { 0: BLADE, 1: 2, 2: '守夜刀', 23: 1 },
  },
  activitys: { [ACTIVITY]: { id: ACTIVITY, param: '11#12#13' }, [BLADES]: { id: BLADES } },
  recharge: { 101: { id: 101, rmb: 6 } },
  purchase: {
    [BLADES]: {
      4: { id: 4, index: 1, time: 9, recharge: 101, desc: '刀匣', reward: `${BLADE}#1&${PRIZE}#1` },
    },
    [ACTIVITY]: {
      1: {
        id: 1,
        index: 2,
        time: 1,
        recharge: 101,
        rmb: 5,
        desc: '小匣',
        reward: `${PRIZE}#2`,
        condition: '',
      },
      2: {
        id: 2,
        index: 1,
        time: 3,
        recharge: 101,
        rmb: 6,
        desc: '大匣',
        reward: `${PRIZE}#9`,
        condition: FAILS,
      },
      3: { id: 3, index: 3, time: 1, desc: '藏着', showcondition: FAILS },
    },
  },
  tongyong: {
    1: { id: 1, activityid: ACTIVITY, type: 1, time: 1, index: 1, desc: '免费', reward: `${PRIZE}#1` },
    2: { id: 2, activityid: ACTIVITY, type: 3, time: 2, index: 2, desc: '小包', itemquantity: `${TOKEN}#20` },
  },
  store: {
    11: { ...goodsRow, id: 11, index: 1, singleLimit: '2#1', discount: '10', remarks: '甲' },
    12: { ...goodsRow, id: 12, index: 2, count: 5, singleLimit: '2#1', discount: '10', remarks: '乙' },
    13: { ...goodsRow, id: 13, singleLimit: '2#2', discount: '10', remarks: '丙' },
  },
};

let game: Game;
let list: OfferList;
const paid: number[] = [];
afterEach(() => {
  // Emptied in place, because the host in start pushes into this same array.
  paid.length = 0;
  game.end();
});

/**
 * Takes a function and not a source: cm and gd are to be read only once startGame has put the
 * tables in. The host stands in for the platform's payment and notes each product id in paid.
 */
async function start(makeSource: () => OfferSource, coins = 500): Promise<void> {
  Vars.payType = 2;
  game = await startGame({ tables });
  const host = { buyGoods: (id: number) => void paid.push(id), dataReport() {} };
  install({ PlatformManager: { Instance: host } as never });
  fillBag({ itemId: COIN, count: coins });
  list = game.stage.add(new OfferList());
  list.show(makeSource());
  game.stage.settle();
}

const shown = (): OfferRow[] =>
  (list.dataProvider?.source ?? []).map((_, place) => list.rowOf(place) as OfferRow);
/**
 * One line of text for each row, in the order shown. Words with coin or charm in them are cut out,
 * so a price in items reads as its bare count, such as 100.
 */
const told = (): string[] =>
  shown().map(({ txt_title, txt_limit, txt_condition, btn_buy }) =>
    [txt_title!, txt_limit!, txt_condition!, btn_buy!]
      .flatMap(textsOf)
      .join(' ')
      .replaceAll(/\S*(coin|charm)\S* /g, ''),
  );
/**
 * Looks the title up at each call, so it follows an offer to its new place. Goods that share a
 * title have to be tapped by their place instead.
 */
const tap = (title: string): void => game.tap(shown().find(({ data }) => data?.title === title)!.btn_buy!);
const sell = (storeId: number, lifeBuyNum: number): void =>
  game.receive(16004, { ...blankReply(StoreModel, 4)!, storeId, lifeBuyNum });
/**
 * The value is how often the gift with that id has been bought: [1, 1] uses up the free one, whose
 * time is 1.
 */
const countGifts = (...counts: [key: number, value: number][]): void =>
  game.receive(273007, {
    activityId: ACTIVITY,
    info: counts.map(([key, value]) => ({ key, value })),
    ziXuan: [],
    buyTime: [],
  });

it('sells packs for what is charged, once a tap, and puts those that are sold out last', async () => {
  await start(() => packs(cm.activitys[ACTIVITY]!));
  // Index 1 stands before index 2, whatever the ids are.
  expect(told()).toEqual(['大匣 限购 : 3/3 等级不足 6元', '小匣 限购 : 1/1 6元']);
  tap('大匣');
  tap('小匣');
  tap('小匣');
  // Three taps, one payment: the first is refused by its condition, the third falls within 400 ms
  // of the second.
  expect([paid, game.data.notices]).toEqual([[101], ['等级不足']]);
  // A count of 4 where only 1 is allowed must still read 0/1, not a negative number.
  game.receive(39011, [{ cfgId: 1, state: 0, count: 4 }]);
  expect(told()).toEqual(['大匣 限购 : 3/3 等级不足 6元', '小匣 限购 : 0/1']);
  game.receive(39011, []);
  ActivityTimeUtil.checkActivityState = () => false;
  // Past the 400 ms in which a tap on the same pack counts as doubled; without this step the tap
  // would be dropped and no notice would come.
  game.stage.step(500);
  tap('小匣');
  expect([paid, game.data.notices.at(-1)]).toEqual([[101], '活动已结束']);
});

it('gives free gifts, and takes items for others only when they are held', async () => {
  await start(() => gifts(cm.activitys[ACTIVITY]!));
  expect(game.sent()).toContainEqual([273006, ACTIVITY]);
  expect(told()).toEqual(['免费 限购 : 1/1 免费领取', '小包 限购 : 2/2 20']);
  tap('免费');
  expect(game.sent()).toEqual([[273005, ACTIVITY, 1]]);
  tap('小包');
  expect(game.data.notices[0]).toBe('灵符不足');
  game.sent();
  fillBag({ itemId: TOKEN, count: 40 });
  countGifts([1, 1], [2, 0]);
  // The free gift is used up, but it was ordered less than 1500 ms ago, so the rows stay as they
  // stood.
  expect(told().map((text) => text.slice(0, 2))).toEqual(['免费', '小包']);
  // The rest after the last order is over, so the list draws again and the used up gift goes last.
  game.stage.step(1500);
  expect(told().map((text) => text.slice(0, 2))).toEqual(['小包', '免费']);
  // The gifts have changed places: a second tap was meant for the one that stood there.
  tap('小包');
  // The change of places blocks taps for 400 ms, so the tap before this step sends nothing and the
  // next one does.
  game.stage.step(500);
  tap('小包');
  tap('小包');
  countGifts([1, 1], [2, 1]);
  // However fast the answer is, a double tap buys one.
  tap('小包');
  game.stage.step(500);
  tap('小包');
  // Five taps, two orders: one came too soon after the move and two were doubles.
  expect(game.sent()).toEqual([
    [273005, ACTIVITY, 2],
    [273005, ACTIVITY, 2],
  ]);
});

it('makes packs for coins cheaper with each one that is sold out', async () => {
  await start(() => coinPacks(cm.activitys[ACTIVITY]!));
  expect(told()).toEqual(['甲 永久限购 : 1/1 100', '乙 永久限购 : 1/1 100', '丙 永久限购 : 2/2 100']);
  sell(11, 1);
  sell(12, 1);
  // Two packs are gone at a discount of 10 each, so the third costs 100 - 2 * 10 = 80. Nothing was
  // ordered by a tap, so the new order shows at once.
  expect(told()).toEqual(['丙 永久限购 : 2/2 80', '甲 永久限购 : 0/1', '乙 永久限购 : 0/1']);
});

it('says at each tap what is missing of a price', async () => {
  await start(() => coinPacks(cm.activitys[ACTIVITY]!), 0);
  game.delay = 100;
  tap('甲');
  // Longer than the 400 ms of a double tap. A purchase that failed for want of coins must not
  // leave the pack waiting, or the second tap would be told to be patient.
  game.stage.step(500);
  tap('甲');
  expect(game.data.notices).toEqual(['铜钱不足', '铜钱不足']);
});

it('opens the purchase of goods with their count, and keeps the order of the shop', async () => {
  await start(() => goods(SHOP));
  const [pill, box] = [11, 12].map((storeId) => ({ ...blankReply(StoreModel, 4)!, storeId }));
  // The reply names 12 before 11 and leaves out 13, which therefore isn't shown.
  game.receive(16003, { state: 0, nextFreshTime: 0, storeClassId: SHOP, storeInfo: [box!, pill!] });
  sell(11, 1);
  // 11 stays first, although it is sold out and came second in the reply.
  expect(told()).toEqual(['宝匣 永久限购 : 0/1', '宝匣 永久限购 : 1/1 100']);
  // A sold out row hides its button, so the tap goes to the ground, which buys as well.
  game.tap(shown()[0]!.img_ground!);
  expect([uim.getUI(711), game.data.notices]).toEqual([null, ['该物品已售罄']]);
  game.tap(shown()[1]!.img_ground!);
  expect(uim.getUI(711)?.opd.data).toMatchObject({ storeId: 12, initNum: 5 });
});

it('asks before money is paid for what the hero has already', async () => {
  await start(() => packs(cm.activitys[BLADES]!));
  fillBag({ itemId: BLADE, count: 1 });
  tap('刀匣');
  // The blade is in the bag already, so nothing may be paid until the dialog is agreed to.
  expect(paid).toEqual([]);
  game.tap((game.uim.layer(2001).children.at(-1) as AlertDialog).btn_agree);
  expect(paid).toEqual([101]);
});
