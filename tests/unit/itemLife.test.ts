/*
 * Follows items through a hero's life: gained, used, worn, stored, merged, recycled or refused.
 * Each test gets a new Journey; changes are made to the hero through it, while the player's own
 * actions go through gd and BagModel as they would from the screen. The results are read back from
 * gd, and from the lines and notices that the Journey has gathered.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, install } from '#registry';
import { newItem } from '../../sandbox/world/items';
import { Journey } from '../harness/journey';

const [PILL, RARE_PILL, EXPERIENCE, WOOD_SWORD, IRON_SWORD, STAFF] = [101, 103, 301, 11011, 11012, 12011];
const [BOX, GIFT] = [33101, 33001];
const MAGE_BOOK = 212051;
const WEAPON = 1;
const BOUND_GOLD = 499;

let player: Journey;
/** Pieces that the hero was offered to wear. */
let offered: number[];

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  player = new Journey();
  offered = [];
  // Stands in for the view that offers gear: it notes the item and hands back an object shaped
  // like a shown notice, so the caller has something to hold.
  const showNotice = ({ itemId }: { itemId: number }) => {
    offered.push(itemId);
    return { opd: { data: { itemId }, args: [] }, visible: true, preDis() {} };
  };
  install({ NoticeWearEquipView: { showNotice: showNotice as never } });
});
afterEach(() => {
  // What is installed outlives a test, so the recording view has to be replaced by one that shows
  // nothing.
  install({ NoticeWearEquipView: { showNotice: () => null } });
  clock.clear();
  vi.restoreAllMocks();
});

const give = (itemId: number, count = 1): void => player.happen((hero) => hero.gain(itemId, count));
/**
 * The exclamation mark checks nothing at run time, so the hero must already hold the item.
 */
const lidOf = (itemId: number): Long => gd.bag.getLidFromItemId(itemId)!;
const use = (itemId: number, count = 1): void => gd.using.useItem({ itemId, lid: lidOf(itemId), count });
const wear = (itemId: number): void => gd.using.wearEquip(cm.item[itemId], lidOf(itemId));
/**
 * Takes the lines out as it reads them, so the next call tells just what came since.
 */
const told = (): string[] => player.lines.splice(0);

test('what comes is told, and what is used does its work', () => {
  give(PILL, 5);
  give(EXPERIENCE, 2);
  expect(told()).toEqual(['获得 止血散*5', '获得 经验丹*2']);
  const { level } = gd.player;
  // Who lacks nothing keeps his potion.
  use(PILL);
  // At full health the potion is refused with a notice, and all five remain.
  expect([gd.bag.getCount(PILL), player.notices]).toEqual([5, ['生命是满的，先留着']]);
  // One lost point is enough to make the same potion usable, which leaves four of five.
  player.there.lose(1);
  use(PILL);
  use(EXPERIENCE, 2);
  expect([gd.bag.getCount(PILL), gd.bag.getCount(EXPERIENCE)]).toEqual([4, 0]);
  expect(told().filter((line) => line.startsWith('消耗'))).toEqual(['消耗 止血散', '消耗 经验丹*2']);
  expect(gd.player.level).toBeGreaterThan(level);
});

test('better gear is offered, worn in place of the old, and makes the hero stronger', () => {
  const { power } = gd.player;
  give(WOOD_SWORD);
  give(STAFF);
  // The staff is not offered: it is for another career, as the test of refusals shows.
  expect(offered).toEqual([WOOD_SWORD]);
  wear(WOOD_SWORD);
  expect(gd.worn.equipInfo[WEAPON]?.itemId).toBe(WOOD_SWORD);
  expect(gd.bag.getCount(WOOD_SWORD)).toBe(0);
  expect(gd.player.power).toBeGreaterThan(power);
  player.happen((hero) => hero.learn(1e6));
  give(IRON_SWORD);
  wear(IRON_SWORD);
  expect(gd.worn.equipInfo[WEAPON]?.itemId).toBe(IRON_SWORD);
  // The wooden sword is back in the bag, since the iron one took its place; the staff was never
  // put on.
  expect([WOOD_SWORD, STAFF, IRON_SWORD].map((itemId) => gd.bag.getCount(itemId))).toEqual([1, 1, 0]);
});

test('the warehouse keeps things and gives them back', () => {
  give(PILL, 5);
  BagModel.ins().send21(1);
  gd.storage.storageIn(PILL, lidOf(PILL), 0, 5, 1);
  const stored = () => gd.storage.storageList[1]?.itemList.map((item) => item?.itemId);
  expect([gd.bag.getCount(PILL), stored()]).toEqual([0, [PILL]]);
  gd.storage.storageOut(PILL, gd.storage.storageList[1]!.itemList[0]!.lid, 0, 5, 1);
  expect([gd.bag.getCount(PILL), stored()]).toEqual([5, []]);
});

test('two stacks are used as one, and come together by a drag or by tidying', () => {
  // Gives the sizes of the stacks in the order of the bag's list, which is why the expected arrays
  // depend on the order of giving.
  const stacks = (itemId: number) =>
    gd.bag.itemList.filter((item) => item.itemId === itemId).map(({ count }) => count);
  /** As a trade leaves them. */
  const giveApart = (itemId: number, first: number, second: number): void => {
    give(itemId, second);
    // Putting a new item in directly leaves it as a stack of its own, where an ordinary gain joins
    // one that is there.
    player.happen((hero) => hero.bag.put(newItem(itemId, first)));
  };
  giveApart(PILL, 4, 3);
  expect(stacks(PILL)).toEqual([3, 4]);
  BagModel.ins().send34();
  expect(stacks(PILL)).toEqual([7]);
  // The 2 join the 7 from before, and the 1 stays apart. Dragging one stack onto the other makes
  // 10.
  giveApart(PILL, 1, 2);
  const [from, to] = gd.bag.itemList.filter(({ itemId }) => itemId === PILL);
  BagModel.ins().send33(from!.lid, to!.gridIndex);
  expect(stacks(PILL)).toEqual([10]);
  giveApart(BOX, 1, 1);
  // Asks for two boxes by their item number with a zero lid, so both stacks of one are used up and
  // the chosen gift comes twice.
  BagModel.ins().send4(2, BOX, Long.Zero, GIFT);
  expect([BOX, GIFT].map((itemId) => gd.bag.getCount(itemId))).toEqual([0, 2]);
});

test('gear that nobody needs is recycled for gold', () => {
  give(STAFF);
  BagModel.ins().send7([lidOf(STAFF)]);
  expect([gd.bag.getCount(STAFF), gd.bag.getCount(BOUND_GOLD)]).toEqual([0, 5]);
});

test('what can’t be done is refused with its reason', () => {
  for (const itemId of [RARE_PILL, MAGE_BOOK, STAFF]) give(itemId);
  use(RARE_PILL);
  use(MAGE_BOOK);
  wear(STAFF);
  // The notices stand in the order of the three attempts: too low a level, a book for mages, the
  // wrong career.
  expect(player.notices).toEqual(['需要10级', '法师才看得懂', '职业不符合！']);
  expect([gd.bag.getCount(RARE_PILL), gd.bag.getCount(STAFF)]).toEqual([1, 1]);
});
