/*
 * Checks the window for gems in books and its page for tempering rings, along with the upgrade
 * window for gems. `know` sets what the game knows of the bag, `wear` dresses the hero, and
 * `game.receive` plays the server telling what a socket holds. The tests then compare requests,
 * questions and the window that shows where missing things are got.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { know } from '../../../../tests/harness/opening';
import { ItemColumn } from '#config/rows/item';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { BaoshiPanel } from './BaoshiPanel';
import type { BaoshiPop } from './BaoshiPop';
import type { TeJieCuiLianView } from './TeJieCuiLianView';
import type { XinfaUpAlert } from './XinfaUpAlert';

const [WINDOW, UPGRADE, WAYS] = [291, 348, 808];
const [FIRST, SECOND, BOOK_1, BOOK_2] = [159, 160, 90006, 90011];
const [RUBY, BETTER] = [8011, 8021];
const [RING_A, RING_B] = [41, 43];
/**
 * A gem without a product is the best one and gets level 2. An upgrade takes three of the gem
 * itself.
 */
const gem = (itemid: number, product: number) => {
  return { itemid, itemName: '赤焰', type: 0, xinfaLevel: product ? 1 : 2, product, material: `${itemid}#3` };
};
const gems = [gem(RUBY, BETTER), gem(BETTER, 0)];
/**
 * Used for the levels 0 and 1 of both rings, so a ring at level 0 still has a next step.
 */
const level = { attr: '1#5', showbuff: '', needItem: '', probability: 3000 };
const tables = {
  item: {
    [BOOK_1]: { 1: 2, 2: '燎原', 3: '燎原', 23: FIRST, [ItemColumn.wayGet]: 1 },
    [BOOK_2]: { 1: 2, 2: '寒潮', 3: '寒潮', 23: SECOND },
    [RUBY]: { 1: 8, 2: '赤焰石', [ItemColumn.wayGet]: 1 },
    [BETTER]: { 1: 8, 2: '赤焰晶' },
    ...Object.fromEntries([RING_A, RING_B].map((slot) => [slot, { 1: 2, 2: `戒${slot}`, 4: 8, 23: slot }])),
  },
  wayGeter: { 1: { id: 1, name: '百炼坊' } },
  xinfa: { 0: { 0: gems } },
  xinfacfg: { [RUBY]: gems[0], [BETTER]: gems[1] },
  tejiecuilian: { [RING_A]: { 0: level, 1: level }, [RING_B]: { 0: level, 1: level } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  know('bag', { baoshiList: [{ configId: RUBY, uniqueId: Long.fromNumber(1), count: 3 }] });
});
afterEach(() => game.end());

/**
 * Maps slots to items. Keys that are whole numbers come in ascending order in both `keys` and
 * `values`, so `slots[i]` belongs to piece i.
 */
const wear = (worn: Record<number, number>): void => {
  const slots = Object.keys(worn).map(Number);
  gd.worn.setEquipInfo(items(...Object.values(worn)).map((piece, i) => ({ ...piece, index: slots[i]! })));
  game.stage.settle();
};

it('keeps the book when others are put on, and puts gems into its sockets only', () => {
  wear({ [SECOND]: BOOK_2 });
  const page = game.open<BaoshiPop>(WINDOW, new UIData(null, 0)).page as BaoshiPanel;
  // Row 1 is the book that isn't worn: the tap gives the unlock notice and the choice stays where
  // it was.
  game.tap(page.books.rowOf(1)!);
  expect([page.txt_miji.text, game.data.notices]).toEqual(['寒潮', ['解锁条件：需穿戴燎原秘籍']]);
  // The first book is put on as well, yet the requests below must still name the second one.
  wear({ [FIRST]: BOOK_1, [SECOND]: BOOK_2 });
  game.sent();
  const ruby = page.gems.rowOf(0)!;
  game.tap(ruby);
  // The second tap on the same gem puts it into socket 0; both taps together send one request.
  game.tap(ruby);
  expect(game.sent()).toEqual([[217004, SECOND, 0, RUBY, 0]]);

  // A choice that was taken back upgrades nothing.
  game.tap(page.btn_xiangqian);
  expect(game.sent()).toEqual([[217007, 0]]);
  // The server confirms the gem. From here on the same button upgrades what sits in the tapped
  // socket.
  game.receive(217002, { mijiIndex: SECOND, lingShi: { index: 0, state: 1, lingShiId: RUBY }, type: 0 });
  game.tap(page.ring.children[0]!);
  game.tap(page.btn_xiangqian);
  const upgrade = uim.getUI(UPGRADE) as XinfaUpAlert;
  game.sent();
  game.tap(upgrade.deal.btn);
  // The item id is 0, because book and socket already tell which gem is meant.
  expect(game.sent()).toEqual([[217006, SECOND, 0, 0, 0]]);
  // The better gem has no product, so the upgrade window finds nothing further to make and closes
  // by itself.
  game.receive(217002, { mijiIndex: SECOND, lingShi: { index: 0, state: 1, lingShiId: BETTER }, type: 0 });
  expect(uim.getUI(UPGRADE)).toBeNull();
});

it('asks before it takes gems out of other sockets for a better one', () => {
  wear({ [FIRST]: BOOK_1 });
  const set = (index: number) =>
    game.receive(217002, { mijiIndex: FIRST, lingShi: { index, state: 1, lingShiId: RUBY }, type: 0 });
  set(0);
  set(1);
  const upgrade = game.open<XinfaUpAlert>(
    UPGRADE,
    new UIData({ sub: FIRST, cfg: gems[0], type: 0, index: 0 }),
  );
  game.sent();
  game.tap(upgrade.deal.btn);
  // Three rubies in the bag are enough, so no other socket is touched and nobody is asked.
  expect([game.question, game.sent()]).toEqual([undefined, [[217006, FIRST, 0, 0, 0]]]);
  know('bag', { baoshiList: [{ configId: RUBY, uniqueId: Long.fromNumber(1), count: 1 }] });
  game.tap(upgrade.deal.btn);
  // Three are needed: one sits in the socket itself, one is in the bag, and the last must come out
  // of the socket beside it. That one is what the question names.
  expect([game.question, game.sent()]).toEqual([expect.stringContaining('1颗赤焰石'), []]);
  game.agree();
  expect(game.sent()).toEqual([[217006, FIRST, 0, 0, 0]]);
});

it('leads to the book that gems are missing, though some are held', () => {
  const page = game.open<BaoshiPop>(WINDOW, new UIData(null, 0)).page as BaoshiPanel;
  game.tap(page.btn_xiangqian);
  // No book is worn or held, so the way leads to the book although the bag has three rubies.
  expect(uim.getUI(WAYS)?.opd.args).toEqual([BOOK_1]);
  // So does a single gem.
  uim.hide(WAYS);
  game.sent();
  const ruby = page.gems.rowOf(0)!;
  game.tap(ruby);
  game.tap(ruby);
  expect([uim.getUI(WAYS)?.opd.args, game.sent()]).toEqual([[BOOK_1], []]);
});

it('puts on the book that lies in the bag before it puts gems into it', () => {
  // This hides the helper of the same name. The replacement does nothing, so only the call is
  // recorded.
  const wear = vi.spyOn(gd.using, 'wearEquip').mockImplementation(() => {});
  know('bag', { getSubtype: () => [{ itemId: BOOK_1, lid: Long.fromNumber(4) }] });
  game.tap((game.open<BaoshiPop>(WINDOW, new UIData(null, 0)).page as BaoshiPanel).btn_xiangqian);
  // The second argument is the unique id of the piece in the bag.
  expect([wear.mock.lastCall?.[1], uim.getUI(WAYS)]).toEqual([Long.fromNumber(4), null]);
});

it('leads to the gems that are missing, for a socket and for an upgrade', () => {
  know('bag', { baoshiList: [] });
  wear({ [FIRST]: BOOK_1 });
  const page = game.open<BaoshiPop>(WINDOW, new UIData(null, 0)).page as BaoshiPanel;
  game.tap(page.btn_xiangqian);
  expect(uim.getUI(WAYS)?.opd.args).toEqual([RUBY]);
  // Closes the window of ways, which would otherwise satisfy the check at the end.
  game.closeAll();

  // What sits in a socket is no material for a gem of the bag.
  know('bag', { baoshiList: [{ configId: RUBY, uniqueId: Long.fromNumber(1), count: 2 }] });
  game.receive(217002, { mijiIndex: FIRST, lingShi: { index: 0, state: 1, lingShiId: RUBY }, type: 0 });
  // Without `index` the sockets aren't counted: 2 of 3 rubies are held, and the one in the book
  // doesn't help.
  const sub = { sub: FIRST, cfg: gems[0], type: 0 };
  game.tap(game.open<XinfaUpAlert>(UPGRADE, new UIData(sub)).deal.btn);
  expect(uim.getUI(WAYS)?.opd.args).toEqual([RUBY]);
});

it('tempers the chosen ring, also when another one is taken off', () => {
  wear({ [RING_A]: RING_A, [RING_B]: RING_B });
  const page = game.open<BaoshiPop>(WINDOW, new UIData(null, 0, 1)).page as TeJieCuiLianView;
  game.tap(page.list.rowOf(1)!);
  // Ring B moves from the second row to the first, so a choice kept by position would be lost.
  wear({ [RING_B]: RING_B });
  game.sent();
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([[13075, RING_B]]);
  // With no ring left the hint takes over and there is nothing to pay for.
  wear({});
  expect([page.text_noEquip.visible, page.step.deal.visible]).toEqual([true, false]);
});
