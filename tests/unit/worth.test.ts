/*
 * Checks the tables of the game's economy for deals and prices that don't fit together. Most
 * checks turn item lists into one number through `shopPrice`, then compare what is asked with what
 * is given. `valueOf` also reads the shared `level`, which the first test changes while it runs.
 * The tests gather the rows that break a rule and expect none, so a failure names the culprits.
 * The content must be loaded before any of them, as they read its tables.
 */
import { beforeAll, expect, it } from 'vitest';
import { HuntTarget } from '#config/rows/fortreasures';
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { entries, numbers } from '#logic/text/joined';
import { AuctionKind } from '#net/models/BourseModel';
import { content, loadContent, setting } from '../../sandbox/content';
import '../../sandbox/features/index';
import { exchanges } from '../../sandbox/features/activities/shapes';
import { rulesOf } from '../../sandbox/features/trade/AuctionHouse';
import { heldBy, isEndless, priceNow, shopPrice } from '../../sandbox/features/trade/prices';
import { bidFor } from '../../sandbox/features/trade/worth';
import type { Hero } from '../../sandbox/world/Hero';
import { HIGHEST_LEVEL } from '../../sandbox/world/balance';
import { fullnessOf, openBox } from '../../sandbox/world/useItem';

beforeAll(loadContent);

/** What is rounded isn't a gain. */
const ROUNDED = 1.02;
/** Rows of `global` with what is praised: in the furnace, for days with a recharge, and for days in a row. */
const Praised = { FURNACE: 33701, DAYS: 46063, IN_A_ROW: 46070 } as const;
/** Who sees packs will soon be so far. */
const EARLY = 20;
/** It pays like a yuan. */
const VOUCHER = 888;
/** The goal of a tier for all its days together. */
const FINAL = 2;
/** Chances are told in hundredths of a percent. */
const SURE = 10_000;
/** Of what comes by luck not everything is of use. */
const LUCK = 1.15;
/** The kinds of boxes of which one thing is drawn. */
const DRAWN = [67, 206, 320, 321];
/** The page of the hunt whose treasures lie in the ground of a map. */
const ON_MAP = 12;

interface Deal {
  name: string;
  /** Nothing, if it takes what no shop has. */
  takes: number | undefined;
  gives: number;
}

const nameOf = (itemId: number): string => content.tables.item[itemId]?.[ItemColumn.name] ?? `${itemId}`;
const listOf = (items: readonly ItemCount[]): string =>
  items.map(({ itemId, count }) => `${nameOf(itemId)}*${count}`).join('+');
/** Money that can be had for other money. */
const isSold = (itemId: number): boolean =>
  [1, 2, 20].includes(itemId) ||
  Object.values(content.tables.store).some((row) =>
    itemCounts(row.itemId).some(
      (one) => one.itemId === itemId || heldBy(one.itemId).some((held) => held.itemId === itemId),
    ),
  );
/**
 * An item without a shop price adds nothing, so a sum may be too low. Callers that need the full
 * worth first ask whether each item has a price.
 */
const sumOf = (items: readonly ItemCount[]): number =>
  items.reduce((sum, { itemId, count }) => sum + count * (shopPrice(itemId) ?? 0), 0);
/** Whose things are valued: purses hold more for grown heroes. */
let level = 1;
/** What things bring, as they are or opened. */
const valueOf = (items: readonly ItemCount[]): number =>
  items.reduce((sum, { itemId, count }) => {
    // Contents count by how full the thing is at the current `level`. With contents worth 30 and a
    // fullness of 2, opening brings 60.
    const opened = sumOf(heldBy(itemId)) * fullnessOf(content.tables.item[itemId], level);
    // A thing is either kept or opened, so the greater worth counts and not both: at a shop price
    // of 50 and 60 when opened, three of them are worth 180.
    return sum + count * Math.max(sumOf([{ itemId, count: 1 }]), opened);
  }, 0);

const deal = (price: string, reward: string): Deal => {
  const [takes, gives] = [itemCounts(price), itemCounts(reward)];
  // This hides the function `isSold` inside `deal`. The length is asked first because `every` is
  // true for an empty list, and a deal without a price would otherwise seem to cost 0.
  const isSold = takes.length > 0 && takes.every(({ itemId }) => shopPrice(itemId));
  const name = `${listOf(takes)} -> ${listOf(gives)}`;
  return { name, takes: isSold ? sumOf(takes) : undefined, gives: valueOf(gives) };
};

/**
 * Writes the price in the same form as other item lists: 30 of money 2 becomes `2#30`.
 */
const bought = (row: RowOf<'store'>): Deal => deal(`${row.moneyType}#${priceNow(row)}`, row.itemId);

/** What one of several things brings on the average. */
const average = (lots: readonly { items: string; weight: number }[]): number => {
  // Worths of 100 and 20 with weights 1 and 3 give (100 + 60) / 4 = 40. An empty list gives 0, as
  // nothing is divided then.
  const all = lots.reduce((sum, { weight }) => sum + weight, 0);
  return lots.reduce((sum, { items, weight }) => sum + (weight * valueOf(itemCounts(items))) / all, 0);
};

/** What may be drawn of a box: boxes in it that are no items are drawn from, too. */
const prizesIn = (boxId: number): string[] =>
  entries(content.tables.box[boxId]?.items, '#').flatMap((entry) => {
    // Entry `5-3` becomes `5#3` if 5 is an item. If not, 5 is looked up as a box and its own
    // entries take its place, without the count of 3. An id that is neither gives nothing. Such
    // boxes must not lead back to themselves, or this would never end.
    const [itemId = 0, count = 1] = numbers(entry, '-');
    return content.tables.item[itemId] ? `${itemId}#${count}` : prizesIn(itemId);
  });

/** All that a hero can do as often as he likes. */
function endlessDeals(): Deal[] {
  const { store, item, compound_id, rmbHuiShou, huishouQuanFu, wabao, wabaobox } = content.tables;
  const { lianyaohu_item, baotucost } = content.tables;
  const { activitys, treasuryReward, treasuryCost, fortreasureCost, fortreasures } = content.tables;
  // Things handed in for a reward, one at a time. Rows of `huishouQuanFu` with a count are left
  // out, since only what can be repeated forever belongs here.
  const handedIn = [
    ...Object.values(rmbHuiShou).map(({ itemid, reward }) => deal(`${itemid}#1`, reward)),
    ...Object.values(huishouQuanFu).flatMap(({ equipId, reward, count }) =>
      count ? [] : deal(`${equipId}#1`, reward),
    ),
    ...Object.entries(item).map(([id, row]) => deal(`${id}#1`, row[ItemColumn.recycle])),
  ];
  const digs = Object.entries(wabao).map(([id, ways]) => {
    const pool = entries(ways[0]?.show).map((items) => ({ items, weight: 1 }));
    // A reward is spread over the digs it takes: one worth 300 with a count of 10 adds 30 to each
    // dig.
    const sure = (wabaobox[Number(id)] ?? []).reduce(
      (sum, one) => sum + valueOf(itemCounts(one.reward)) / one.count,
      0,
    );
    // The cheapest way sets the price of one dig. Ways of 100 for one draw and 900 for ten give
    // 100 and 90, so 90 counts, and `LUCK` makes it 103.5.
    const each = ways.map(({ cost, drawCount }) => sumOf(itemCounts(cost)) / drawCount);
    return { name: `dig ${id}`, takes: LUCK * Math.min(...each), gives: average(pool) + sure };
  });
  const hunts = Object.entries(treasuryReward).flatMap(([id, rows]) => {
    const type = activitys[Number(id)]?.activityType ?? 0;
    // Only the first way is used in the end, so the order matters: a row of `fortreasureCost` goes
    // before one of `treasuryCost`. A hunt with neither makes no deal.
    const ways = [
      ...(fortreasureCost[Number(id)] ?? []),
      ...Object.values(treasuryCost[type] ?? {}).slice(0, 1),
    ];
    // Rows with a number but no weight aren't drawn from the pool. They are added on top below,
    // and all other rows form the pool.
    const sure = Object.values(rows).filter(({ num, wight }) => num > 0 && !wight);
    const others = Object.values(rows).filter((row) => !sure.includes(row));
    // A missing or zero weight counts as 1, so that the row still takes part and the total can't
    // be 0.
    const pool = others.map(({ itemId, wight }) => ({ items: itemId, weight: wight || 1 }));
    const treasures = rowsWith(fortreasures, 'activityId', Number(id)).filter(({ num }) => num > 0);
    // What lies in the ground of a map is found once a round.
    const isOnMap = activitys[Number(id)]?.showType === ON_MAP;
    // The round is as long as the highest `num` among the treasures of the whole server. The
    // leading 0 keeps `Math.max` from giving -Infinity when there are none.
    const round = Math.max(
      0,
      ...treasures.flatMap(({ num, request }) => (request === HuntTarget.SERVER ? num : [])),
    );
    // A sure row with `num` 9 brings a tenth of its worth per draw, because `num + 1` divides it.
    // Treasures are divided by their own `num`, or on a map all by the same round, which therefore
    // needs at least one treasure of the server.
    const besides = [
      ...sure.map(({ itemId, num }) => valueOf(itemCounts(itemId)) / (num + 1)),
      ...treasures.map(({ boxid, num }) => valueOf(itemCounts(boxid)) / (isOnMap ? round : num)),
    ];
    // Starts with the average draw and adds each extra share to it.
    const gives = besides.reduce((sum, one) => sum + one, average(pool));
    return ways
      .slice(0, 1)
      .map(({ cost }) => ({ name: `hunt ${id}`, takes: LUCK * sumOf(itemCounts(cost)) || undefined, gives }));
  });
  // Boxes of which one thing is drawn, some for a price, and souls that are refined.
  const drawn = Object.entries(item).flatMap(([id, row]) => {
    if (!DRAWN.includes(row[ItemColumn.useKind])) return [];
    const finds = prizesIn(Number(id)).map((items) => ({ items, weight: 1 }));
    // The box is paid for along with what `useParam` lists. If neither has a shop price, the 0
    // turns into undefined below, and the deal is then never counted as a gain.
    const takes = sumOf([{ itemId: Number(id), count: 1 }, ...itemCounts(row[ItemColumn.useParam])]);
    return { name: row[ItemColumn.name], takes: LUCK * takes || undefined, gives: average(finds) };
  });
  const refined = Object.values(lianyaohu_item).map(({ itemId, reward }) => {
    const finds = entries(reward).map((items) => ({ items, weight: 1 }));
    // A price of 0 stays 0 here, so a soul without a shop price is reported as soon as it gives
    // anything.
    return { name: nameOf(itemId), takes: LUCK * sumOf([{ itemId, count: 1 }]), gives: average(finds) };
  });
  // Each chest of the vault has its price; its guest may leave after any of them.
  const vaults = Object.entries(baotucost).flatMap(([book, chests]) => {
    const each = average(prizesIn(Number(book)).map((items) => ({ items, weight: 1 })));
    const prices = Object.values(chests).map(({ cost }) => sumOf(itemCounts(cost)));
    return prices.map((_, i) => {
      // Prices add up from the first chest on. With a book for 100 and chests for 10 and 20, one
      // chest takes 110 and two take 130, before `LUCK`.
      const takes = prices.slice(0, i + 1).reduce((sum, one) => sum + one, shopPrice(Number(book)) ?? 0);
      return {
        name: `${i + 1} chests of ${nameOf(Number(book))}`,
        takes: LUCK * takes,
        gives: (i + 1) * each,
      };
    });
  });
  return [
    ...hunts,
    ...drawn,
    ...refined,
    ...vaults,
    // What only bosses leave ends with them.
    ...Object.values(store)
      .filter((row) => isEndless(row) && isSold(row.moneyType))
      .map(bought),
    ...exchanges.flatMap((rows) => rows().map(({ price, reward }) => deal(price, reward))),
    ...Object.values(compound_id).map(({ itemid1, product, probability }) => {
      // A product worth 200 with a probability of 5000 counts as 100, since what is put in is paid
      // at each try.
      const made = deal(itemid1, product);
      return { ...made, gives: (made.gives * probability) / SURE };
    }),
    ...handedIn,
    ...digs,
  ];
}

it('nothing that can be done without end gives more than it takes, at any level', () => {
  // The loop sets the shared `level` itself, and the deals must be built anew inside it because
  // `valueOf` reads it. It ends at 1, the value that the other tests start from.
  for (level of [HIGHEST_LEVEL, 1]) {
    // Deals with an unknown price count as infinitely dear and never show up. For a price of 100,
    // a worth of 102 passes and 103 is reported.
    const gains = endlessDeals().filter(({ takes = Infinity, gives }) => gives > takes * ROUNDED);
    expect(gains.map(({ name, takes, gives }) => `${name}: ${takes} -> ${Math.round(gives)}`)).toEqual([]);
  }
});

/** How far prices of one thing may lie apart: coins and charms are not the same to everybody, and a bargain is one. */
const APART = 2;

it('what several shops sell costs about the same in all of them', () => {
  const { store, shenMiStore } = content.tables;
  // The present price replaces the one in the row. Offers for real money in `shenMiStore` are left
  // out.
  const doors = [
    ...Object.values(store).map((row) => ({ ...row, price: priceNow(row) })),
    ...Object.values(shenMiStore).filter(({ rmb }) => !rmb),
  ];
  const uneven = doors.flatMap(({ id, itemId, moneyType, price }) => {
    const goods = itemCounts(itemId);
    // Both sides are brought to the same measure: the goods by their shop prices, the asked price
    // by that of its money. Money that isn't sold makes the asked price 0, and the row is skipped.
    const [usual, asked] = [sumOf(goods), price * (isSold(moneyType) ? shopPrice(moneyType)! : 0)];
    const isKnown = asked > 0 && goods.every((one) => shopPrice(one.itemId));
    // With a usual price of 100, anything from 50 to 200 passes, while 49 and 201 are reported.
    const isUneven = isKnown && (asked > usual * APART || asked * APART < usual);
    return isUneven ? `${id} ${listOf(goods)}: ${Math.round(asked)}, elsewhere ${Math.round(usual)}` : [];
  });
  expect(uneven).toEqual([]);
});

it('a pack for money brings no less than the charms that the money buys', () => {
  const { tongyong, purchase, recharge } = content.tables;
  const packs = [
    ...Object.values(tongyong),
    ...Object.values(purchase).flatMap((rows) => Object.values(rows)),
  ];
  const poor = packs.filter(({ recharge: id, reward }) => {
    const items = itemCounts(reward);
    const isKnown = items.length > 0 && items.every(({ itemId }) => shopPrice(itemId));
    // Packs holding something without a shop price can't be judged and pass. Otherwise an `rmb` of
    // 30 with a voucher priced at 10 calls for goods worth at least 300.
    return isKnown && valueOf(items) < (recharge[id]?.rmb ?? 0) * shopPrice(VOUCHER)!;
  });
  expect(poor.map(({ id }) => id)).toEqual([]);
});

it('what can be paid or made in two ways costs about the same', () => {
  const { yaoqianshu, yihuohecheng } = content.tables;
  const shakes = Object.values(yaoqianshu).map(({ cost1, cost2 }) => ({
    name: cost1,
    asked: cost1,
    usual: cost2,
  }));
  // Where `itemCareer` lists alternatives, only the first is priced, joined to the common
  // ingredients.
  const recipes = Object.values(yihuohecheng).map(({ name, itemid, itemCareer, product }) => ({
    name,
    asked: `${itemid}&${entries(itemCareer, '|')[0]}`,
    usual: product,
  }));
  const dear = [...shakes, ...recipes].filter(({ asked, usual }) => {
    const price = sumOf(itemCounts(usual));
    // Only one direction is a fault: `asked` may be cheaper than `usual`, but not more than two
    // percent dearer.
    return price > 0 && sumOf(itemCounts(asked)) > price * ROUNDED;
  });
  expect(dear.map(({ name }) => name)).toEqual([]);
});

it('a pack asks before it takes a hundred charms or ingots at one tap', () => {
  const packs = Object.values(content.tables.store).filter(({ remarks }) => remarks);
  const silent = packs.filter(
    (row) => [2, 20].includes(row.moneyType) && priceNow(row) >= 100 && !row.remind,
  );
  // Without any packs the next check would pass without having looked at anything.
  expect(packs.length).toBeGreaterThan(0);
  expect(silent.map(({ remarks }) => remarks)).toEqual([]);
});

it('a bargain was never dearer than elsewhere', () => {
  const { store, shenMiStore } = content.tables;
  const false_ = Object.values(shenMiStore).filter(({ itemId, moneyType, originalPrice, rmb }) => {
    const [goods] = itemCounts(itemId);
    const usual = Object.values(store).flatMap((row) => {
      // Only rows that sell this one thing for the same money can be compared. Rows with a second
      // item are passed over, as their price can't be split.
      const [same, more] = itemCounts(row.itemId);
      const isSame = !more && same?.itemId === goods?.itemId && row.moneyType === moneyType;
      // Compares by the piece, at the higher of present and original price. Ten for 500 make 50
      // each, so a bargain of five may claim an original price of 250, but not 260.
      return isSame ? Math.max(priceNow(row), Number(row.originalPrice)) / same!.count : [];
    });
    return !rmb && goods && usual.length > 0 && Number(originalPrice) / goods.count > Math.max(...usual);
  });
  expect(false_.map(({ id }) => id)).toEqual([]);
});

it('the auction suggests a little less than shops take, and nobody pays more', () => {
  const known = Object.keys(content.tables.item)
    .map(Number)
    .filter((id) => shopPrice(id));
  const faults = known.flatMap((id) =>
    [AuctionKind.ALL, AuctionKind.HOUSE, AuctionKind.GUILD].flatMap((kind) => {
      // An item without rules for a kind of auction gets a currency of 0 and passes below.
      const { first = 0, outright = 0, currency = 0 } = rulesOf(id, kind) ?? {};
      // Turns the shop price into the auction's currency: 120 at a currency worth 10 is 12. It is
      // never below 1, the least that can be asked.
      const price = Math.max(1, shopPrice(id)! / (shopPrice(currency) ?? 1));
      // At a price of 100 the outright price must be above 79 and at most 100, and a first bid for
      // 80 at most 56. The 1 taken off leaves room for rounding small prices down.
      const isFair = outright <= price && outright > 0.8 * price - 1 && first <= Math.max(1, 0.7 * outright);
      return !currency || isFair ? [] : `${nameOf(id)}: ${first} to ${outright}, in shops ${price}`;
    }),
  );
  expect(faults).toEqual([]);
  expect(known.filter((id) => bidFor(id) >= shopPrice(id)!).map(nameOf)).toEqual([]);
});

it('who sells for another currency is told as much in it', () => {
  const [CURRENCIES, WORTHS] = [28609, 28610];
  const told = new Map(itemCounts(setting(WORTHS)).map(({ itemId, count }) => [itemId, count]));
  // Compares lists of pairs, so both settings must name the currencies in the same order, not just
  // with the same worths.
  expect([...told]).toEqual(numbers(setting(CURRENCIES)).map((itemId) => [itemId, shopPrice(itemId)]));
});

it('what is shown as a prize can be won', () => {
  const { ronglianshow, xunbaoAct, fortreasures, activitygoals, activitys } = content.tables;
  const furnace = numbers(setting(Praised.FURNACE));
  const lost = Object.values(ronglianshow).filter(({ item }) => !furnace.includes(item));
  expect(lost.map(({ item }) => nameOf(item))).toEqual([]);

  const laidOut = Object.values(xunbaoAct).flatMap((rows) => Object.values(rows));
  // A `fortreasureId` without a row has no `boxid` and is reported too.
  const others = laidOut.filter(({ itemid, fortreasureId }) => fortreasures[fortreasureId]?.boxid !== itemid);
  expect(others.map(({ itemid }) => itemid)).toEqual([]);

  /** All that the final rewards of a page's tiers hold, boxes opened. */
  const finals = (page: number): number[] =>
    Object.values(activitys)
      .filter(({ showType }) => showType === page)
      .flatMap(({ id }) => activitygoals[id]?.filter(({ type }) => type === FINAL) ?? [])
      .flatMap(({ showReward }) => itemCounts(showReward))
      .flatMap(({ itemId }) => [itemId, ...heldBy(itemId).map((held) => held.itemId)]);
  // The setting may praise less than the final rewards hold, but nothing beyond them.
  for (const [page, praised] of [
    [220, Praised.DAYS],
    [223, Praised.IN_A_ROW],
  ] as const)
    expect(finals(page)).toEqual(expect.arrayContaining(numbers(setting(praised))));
});

it('no step of what grows leads back', () => {
  const steps = Object.values(content.tables.juexing).flatMap((rows) => Object.values(rows));
  // If `next` is set it must be higher than the step's own id, so a chain can only climb and has
  // to end. A step without `next` is the last one.
  expect(steps.filter(({ id, next }) => next && next <= id).map(({ id }) => id)).toEqual([]);
});

it('shops sell no things that only tasks take, and packs for money no gear that is too high', () => {
  const { store, item, tongyong, purchase, conditions } = content.tables;
  const forTasks = Object.values(store).filter(({ itemId }) =>
    itemCounts(itemId).some((one) => item[one.itemId]?.[ItemColumn.typeText] === '任务物品'),
  );
  expect(forTasks.map(({ id }) => id)).toEqual([]);
  const packs = [
    ...Object.values(tongyong),
    ...Object.values(purchase).flatMap((rows) => Object.values(rows)),
  ];
  const levelOf = (itemId: number): number => {
    // A box counts by the lowest level in it: with gear for 10, 30 and 50 it is 10. A thing that
    // holds nothing counts by its own level.
    const levels = heldBy(itemId).map((held) => item[held.itemId]?.[ItemColumn.level] ?? 0);
    return levels.length > 0 ? Math.min(...levels) : (item[itemId]?.[ItemColumn.level] ?? 0);
  };
  const tooHigh = packs.filter(({ recharge, reward, condition }) => {
    // A pack may have several conditions, and the highest parameter among them decides.
    const asked = numbers(condition, '&').map((id) => Number(conditions[id]?.conditionParam));
    const gear = itemCounts(reward).filter(({ itemId }) => levelOf(itemId) > EARLY);
    // Gear for level 40 passes if 40 is asked and is reported at 30. Packs without a recharge are
    // never reported.
    return recharge && gear.some(({ itemId }) => levelOf(itemId) > Math.max(0, ...asked));
  });
  expect(tooHigh.map(({ id }) => id)).toEqual([]);
});

it('who pays more finds no weaker gear in his chest, at any level', () => {
  // Has just a few fields of a hero, hence the cast below. `between` answers with its lower bound,
  // so what is drawn through it doesn't change from run to run.
  const hero = { career: 1, level: 0, gain: () => {}, world: { between: (least: number) => least } };
  const bestOf = (prizes: string): number =>
    Math.max(
      ...itemCounts(prizes)
        .flatMap((prize) => openBox(hero as unknown as Hero, prize.itemId))
        .map(({ itemId }) => content.tables.item[itemId]?.[ItemColumn.power] ?? 0),
    );
  const steps = Object.values(content.tables.payChallenge).flatMap((rows) => Object.values(rows));
  // Changes the one hero that `bestOf` passes on, so the boxes are opened again for levels 10, 15
  // and so on up to 75.
  for (hero.level = 10; hero.level < 80; hero.level += 5) {
    const powers = steps.map(({ dropShow }) => bestOf(dropShow));
    // The steps are compared in table order, across all groups. Equal neighbours pass, as in 100,
    // 100, 120, but 100, 90 fails.
    expect(powers, `at level ${hero.level}`).toEqual(powers.toSorted((one, other) => one - other));
  }
});

it('what monsters drop for a task can be recycled later, or has another use', () => {
  const { box, item, huishou } = content.tables;
  // Takes the first number of each entry, the id. Ids of nested boxes get in as well, but without
  // an item row they can't be reported below.
  const dropped = new Set(
    Object.values(box).flatMap(({ items }) =>
      entries(items, '#').map((entry) => numbers(entry, '-')[0] ?? 0),
    ),
  );
  const idle = [...dropped].filter((id) => {
    const row = item[id];
    return row?.[ItemColumn.typeText] === '任务物品' && !row[ItemColumn.link] && !huishou[id];
  });
  expect(idle.map(nameOf)).toEqual([]);
});

it('what the story gives as a keepsake is no scrap', () => {
  const { task, item, huishou, goals } = content.tables;
  // A task item that some goal asks for is still needed, so it may be recyclable and yet be given
  // by a task.
  const asked = Object.values(goals).flatMap(({ param }) => numbers(param));
  const scrapped = Object.values(task)
    .flatMap(({ rewards }) => itemCounts(rewards).map(({ itemId }) => itemId))
    .filter((id) => item[id]?.[ItemColumn.typeText] === '任务物品' && !asked.includes(id) && huishou[id]);
  expect(scrapped.map(nameOf)).toEqual([]);
});

it('each exchange without a limit is written so that its rows are known here', () => {
  // Vite reads this call when it transforms the file, so the pattern and options must stay
  // literals. The raw query yields each source as text and doesn't run it.
  const sources = import.meta.glob<string>('../../sandbox/features/**/*.ts', {
    eager: true,
    query: '?raw',
    import: 'default',
  });
  // Looks for `price:` followed by an endless `limit:` with no closing brace between the two.
  // `shapes.ts` is exempt, as `exchanges`, which the first test goes through, comes from there.
  const hidden = Object.entries(sources).filter(
    ([path, text]) => !path.endsWith('/shapes.ts') && /price:[^}]*limit:[^}]*Infinity/.test(text),
  );
  // A pattern that matches no file would leave nothing to search, and the last check would pass.
  expect(Object.keys(sources).length).toBeGreaterThan(0);
  expect(hidden.map(([path]) => path)).toEqual([]);
});
