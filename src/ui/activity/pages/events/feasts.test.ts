/*
 * Checks the rules behind several activity pages without opening the pages: which bounties are
 * shown, which set is on sale, what small gifts ask for, and how a queue takes rewards in turn.
 * The tests share one set of small tables, and each starts its own game on them, which is ended
 * afterwards. Data are fed straight into the models under gd, and what the helpers make of them is
 * compared.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { bountyClaims } from '#data/activity/bountyClaims';
import { currentSet } from '#data/activity/offerSets';
import { oneGifts } from '#data/activity/oneGifts';
import type { Claim } from '#data/shapes/claims';
import { tabMark } from '#logic/activities/tabMark';
import { cm, gd } from '#registry';
import { ClaimQueue } from '#ui/units/claims/ClaimQueue';

const [GROUP, BOUNTIES, SETS, SMALL, LARGE, SHOP] = [1, 1, 2, 3, 4, 5];
const activity = { group: GROUP, name: '', description: '', link: '', conditions: '', startTime: 1 };
const running = { timeType: 3, fixStartTime: 0, fixOverTime: 4_102_416_000 };
const bounty = (type: number, day: number) => ({ type, day, condition: '', showText: '', reward: '' });
/**
 * The table below has rounds 1, 2 and 4, so that round 3 is the gap one of the tests asks about.
 */
const pack = (round: number) => ({ round, lastRound: 4, index: 1 });
const gift = { reward: '1#1', moneyType: 2, offprice: 10 };
const tables = {
  activitys: {
    [BOUNTIES]: { ...activity, id: BOUNTIES, showType: 160 },
    [SETS]: { ...activity, id: SETS },
    [SMALL]: { ...activity, ...running, id: SMALL, showType: 5566 },
    [LARGE]: { ...activity, ...running, id: LARGE, showType: 5566 },
    [SHOP]: { ...activity, ...running, id: SHOP, showType: 998, param: '100#9' },
  },
  hefuxuanshang: { 1: bounty(1, 99), 2: bounty(1, 99), 3: bounty(2, 99), 4: bounty(3, 1), 5: bounty(3, 7) },
  purchase: { [SETS]: { 1: pack(1), 2: pack(2), 3: pack(4) } },
  store: { 9: { id: 9, itemId: '5#1', moneyType: 2, price: '188' } },
  onefold: {
    1: { id: 1, ...gift, name: '小', activityid: SMALL, recharge: 3000 },
    2: { id: 2, ...gift, name: '大', activityid: LARGE, recharge: 64_800 },
  },
};

let game: Game;
afterEach(() => game.end());

it('shows of each kind the bounty that the player works on, and the last one when all are done', async () => {
  game = await startGame({ tables });
  gd.serv.hefuDay = 1;
  // Gives the bounties 1 to 5 the statuses in order and returns the claims shown, each as the last
  // word of its key and its state.
  const told = (...statuses: number[]) => {
    const beanList = statuses.map((status, i) => ({ id: i + 1, cfgId: i + 1, status }));
    gd.trials.updateMergeServer({ activityId: BOUNTIES, beanList });
    return bountyClaims(cm.activitys[BOUNTIES]!).map(({ key, state }) => `${key.split(' ').at(-1)} ${state}`);
  };
  // Of the first kind, bounty 1 is done, so 2 is shown. Bounty 3 stands alone in its kind and can
  // be taken, which puts it in front. Of the third kind, 4 is still open and comes before 5.
  expect(told(2, 0, 1, 0, 1)).toEqual(['3 ready', '2 ahead', '4 ahead']);
  // The last of each kind stays, but the third kind ends with 4: bounty 5 belongs to day 7, and
  // this is day 1.
  expect(told(2, 2, 2, 2, 2)).toEqual(['2 claimed', '3 claimed', '4 claimed']);
  // The fifth waits for its day.
  told(2, 2, 2, 2, 1);
  expect(tabMark(cm.activitys[BOUNTIES]!)).toBe(false);
});

it('sells another set at each opening, and the nearest one where there is a gap', async () => {
  game = await startGame({ tables });
  const rounds = [0, 2, 3, 4, 9].map((value) => {
    gd.openings.UpdateActivityOpenCount({ bean: [{ key: SETS, value }] });
    return currentSet(SETS)[0]?.round;
  });
  // Opening 3 falls into the gap and gets round 2, the nearest one below. Opening 9 lies past the
  // last round and stays at 4, and 0 gets the first.
  expect(rounds).toEqual([1, 2, 2, 4, 4]);
});

it('knows of each small gift what it asks for', async () => {
  game = await startGame({ tables });
  // Only the large gift is told of, so the small one keeps paid and state undefined. Amounts come
  // in hundredths: 9999 is 99.99, which falls short of the 648 that the row's 64,800 asks.
  gd.offers.updateADiscountInfo({ activityId: LARGE, totalRechargeCount: 9999, state: 0 });
  expect(oneGifts(SMALL)).toMatchObject([
    { activityId: SMALL, asked: 30, paid: undefined, state: undefined },
    { activityId: LARGE, asked: 648, paid: 99.99, state: 'ahead' },
  ]);
  // The shop's param names both numbers: 100 is what is asked, and 9 the row of the store that
  // gives reward and price. The price is text there and a number here.
  expect(oneGifts(SHOP)).toMatchObject([{ reward: '5#1', price: 188, coin: 2, asked: 100 }]);
});

it('takes one reward after the other, each once the last is answered', async () => {
  game = await startGame({ tables });
  const claim = vi.fn<(key: string) => void>();
  // The third argument counts how many were taken, so a reward can stay ready and still show that
  // it was answered.
  const reward = (key: string, state: Claim['state'], now = 0): Claim => ({
    key,
    state,
    now,
    reward: '',
    title: '',
    claim: () => claim(key),
  });
  gd.bag.emptyItemGridCount = 5;
  const queue = new ClaimQueue();
  const [first, second] = [reward('a', 'ready'), reward('b', 'ready')];
  // Following alone takes nothing, since the queue hasn't been started.
  queue.follow([first, second]);
  expect(claim).not.toHaveBeenCalled();
  // The second start falls while the first claim still waits, and the unchanged list that follows
  // is no answer either. So the first reward is claimed once.
  for (let tap = 0; tap < 2; tap++) queue.start([first, second]);
  queue.follow([first, second]);
  expect(claim.mock.calls).toEqual([['a']]);
  // Whoever may have two of a kind takes the second one, too.
  queue.follow([reward('a', 'ready', 1), second]);
  // Now that the first is claimed, the queue moves on to the second.
  queue.follow([reward('a', 'claimed', 2), second]);
  expect(claim.mock.calls).toEqual([['a'], ['a'], ['b']]);
  // What comes long after was no answer.
  game.stage.step(4000);
  queue.follow([first]);
  expect(claim).toHaveBeenCalledTimes(3);
  // Whoever turns to another page gets the rest, too.
  queue.start([first, second]);
  // Finishing doesn't wait for the answer to the first and claims the second right away. The third
  // is still ahead and is left out.
  queue.finish([first, second, reward('c', 'ahead')]);
  // Splicing takes these two calls out of the record, so 3 remain. The same count at the end shows
  // that a full bag stops the claim.
  expect(claim.mock.calls.splice(3)).toEqual([['a'], ['b']]);
  gd.bag.emptyItemGridCount = 0;
  queue.start([first]);
  expect([claim.mock.calls.length, game.data.notices.at(-1)]).toEqual([3, '背包已满，请清理背包']);
});
