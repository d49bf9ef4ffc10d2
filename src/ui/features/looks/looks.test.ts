/*
 * Plays the windows of looks, suits, titles and collections in a running game with small made-up
 * tables. Each test sets the hero's state, opens a window, taps, and compares the messages sent or
 * the notices shown. The server does not answer by itself, so state changes only where a test sets
 * it or calls `game.receive`.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { CosplayPop } from './CosplayPop';
import type { Group } from '#platform/ui/Group';
import type { Label } from '#platform/ui/Label';
import type { FengHaoNewPop } from './FengHaoNewPop';
import type { FashionSuitPage } from './FashionSuitPage';
import { type LooksPage, totalGains } from './LooksPage';
import type { ShenZhuangCollectPop } from './ShenZhuangCollectPop';
import type { CollectionPage } from './CollectionPage';

const [ROBE, MAIL, HORSE, SWORD, HAT] = [11, 12, 13, 14, 15];
const [SCALE, CHEST, BOX] = [61, 62, 63];

/**
 * The index equals the id, so looks are listed by id, and `more` can override any field.
 */
const look = (id: number, type: number, attribute: string, more = {}) => {
  return { id, name: `外观${id}`, type, type1: type, index: id, attribute, model: '', ...more };
};
/**
 * Levels 0 and 1 each cost 5 scales to leave; level 2 has no need and is the end.
 */
const part = (titleId: number, place: number, sort = 1) =>
  Object.fromEntries(
    [0, 1, 2].map((level) => {
      const row = { sort, titleId, level, part: place, suitId: 4, suitName: '套', desc: `等级${level}` };
      return [level, { ...row, need: level < 2 ? `${SCALE}#5` : '' }];
    }),
  );
const tables = {
  item: {
    [SCALE]: { 1: 3, 3: '龙鳞', 19: 'scale' },
    [CHEST]: { 1: 3, 3: '剑匣', 19: 'chest', 21: 4, 22: `${SWORD}` },
    [BOX]: { 1: 3, 3: '帽盒', 19: 'box' },
  },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1, display3: 1 } },
  title: {
    [ROBE]: look(ROBE, 1, '1#10', { nbvalue: 3 }),
    [MAIL]: look(MAIL, 1, '1#30', { nbvalue: 5 }),
    [HORSE]: look(HORSE, 5, '1#7'),
    [SWORD]: look(SWORD, 0, '1#1', { itemsId: CHEST, isShow: 1 }),
    [HAT]: look(HAT, 7, '1#1', { itemsId: BOX }),
  },
  titlelevel: { [ROBE]: [{ level: 1 }, { level: 2, attribute: '1#100', cost: `${SCALE}#1` }] },
  fashionSuit: { 1: { [SWORD]: part(SWORD, 1), [MAIL]: part(MAIL, 2) }, 2: { [HAT]: part(HAT, 1, 2) } },
  fenghao_fugu: { 1: { id: 1, nextId: 2 }, 2: { id: 2, nameTop: '侠#侠#侠' } },
  global: { 43096: { value: '' } },
  shenzhuangcollect: {
    7: [
      { id: 71, style: 1, sub: 1, total: 2, reward: `${SCALE}#1` },
      { id: 72, style: 1, sub: 2, total: 2, reward: `${SCALE}#2` },
    ],
  },
  shenzhuangcollectitem: { 7: { 1: [{ itemid: SCALE }], 2: [{ itemid: CHEST }] } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  // Three scales are fewer than the 5 that a suit level costs, which the test of suits relies on.
  fillBag({ itemId: SCALE, count: 3 });
});
afterEach(() => game.end());

const own = (levels: Record<number, number>, ...worn: number[]): void => {
  const titles = Object.entries(levels).map(([id, level]) => ({ titleId: Number(id), level, timeout: 0 }));
  gd.fame.setTitles({ titles, worn });
  // The level entry of the robe is set whatever looks are passed, so its level gains count in
  // `totalGains` in each test that calls this.
  gd.fame.titlePosInfo = [`${ROBE}#2`];
  game.stage.settle();
};
const open = (kind: number): LooksPage => {
  const page = game.open<CosplayPop>(545, { data: null, args: [0, kind] }).page as LooksPage;
  // Throws away what opening the page sent, so that tests see only the messages of their own taps.
  game.sent();
  return page;
};

it('puts on what is tapped and takes off what is worn; a mount is called first', () => {
  own({ [ROBE]: 2, [MAIL]: 1, [HORSE]: 1 }, MAIL);
  const page = open(1);
  expect([page.looks.chosen, page.txt_name.text]).toEqual([MAIL, `外观${MAIL}`]);
  // Row 0 is the robe and row 1 the mail, by index. No answer arrives between the taps, so the
  // mail is still worn at the second one and is taken off.
  game.tap(page.looks.rowOf(0)!);
  game.tap(page.looks.rowOf(1)!);
  expect(game.sent()).toEqual([
    [33006, ROBE],
    [33008, MAIL],
  ]);
  // Cloth and mounts are the kinds owned here, so the second tab is the mounts.
  game.tap(page.kinds.rowOf(1)!);
  game.tap(page.looks.rowOf(0)!);
  expect(game.sent()).toEqual([
    [224003, HORSE],
    [33006, HORSE],
  ]);
});

it('lists what an item of the bag gives, and uses one of them for a double tap', () => {
  own({ [MAIL]: 1 }, MAIL);
  fillBag({ itemId: CHEST, count: 2, lid: Long.fromNumber(9) });
  const page = open(0);
  // The sword is not owned; its line comes from the chest in the bag.
  expect(page.looks.chosen).toBe(SWORD);
  expect([page.btn_up.label, page.isLit(page.btn_up)]).toEqual(['激 活', true]);
  game.tap(page.looks.rowOf(0)!);
  // The first tap has no answer yet, so the second must send nothing.
  for (let tap = 0; tap < 2; tap++) game.tap(page.btn_up);
  expect(game.sent().map(([id]) => id)).toEqual([10004]);
});

it('counts the best of the ranked looks of a kind, and all levels', () => {
  own({ [ROBE]: 2, [MAIL]: 1, [HORSE]: 1 });
  // The mail gives 30, the horse 7 and level 2 of the robe 100. The robe's own 10 is left out,
  // because its rank of 3 is below the mail's 5.
  expect(totalGains()).toBe('1#137');
});

it('activates a part of a suit with its item, and says what a level lacks', () => {
  own({ [MAIL]: 1 }, MAIL);
  const page = open(-1).grp_suits.children[0] as FashionSuitPage;
  game.tap(page.step.deal.btn);
  expect(game.data.notices).toEqual(['未获得剑匣']);
  fillBag({ itemId: CHEST, count: 1, lid: Long.fromNumber(9) }, { itemId: SCALE, count: 3 });
  game.stage.settle();
  game.tap(page.step.deal.btn);
  expect(game.sent().map(([id]) => id)).toEqual([10004]);
  game.tap(page.parts.rowOf(1)!);
  game.stage.step(400);
  game.tap(page.step.deal.btn);
  // The level needs 5 scales and the bag holds 3, so the notice names 2 and nothing is sent.
  expect([game.sent(), game.data.notices.at(-1)]).toEqual([[], '还需要2个龙鳞']);
  fillBag({ itemId: SCALE, count: 5 });
  game.stage.settle();
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([[33011, MAIL]]);
});

it('opens on the suit that can grow, with its own parts', () => {
  // The box gives the hat, the one part of suit 2, so the page must open there and not on suit 1.
  fillBag(BOX);
  const page = open(-1).grp_suits.children[0] as FashionSuitPage;
  expect([page.chosen, page.parts.chosen, page.step.visible]).toEqual([2, HAT, true]);
});

it('shows behind the last title that there is none', () => {
  gd.cuitiData.updateDanyao({ usageCount: 0, remainingPoints: 0, fengHaoId: 2, bean: [] });
  const { page } = game.open<FengHaoNewPop>(558, { data: null, args: [0] });
  const cards = (page as unknown as { grp_cards: Group }).grp_cards.children as { txt_name?: Label }[];
  // A set is compared, so the test does not depend on how many cards there are, only on the texts
  // they show.
  expect(new Set(cards.map(({ txt_name }) => txt_name?.text))).toEqual(new Set(['侠', '封号已满级']));
});

it('pays for the stages of a collection that are reached', () => {
  const page = game.open<ShenZhuangCollectPop>(399, { data: null, args: [0] }).page as CollectionPage;
  // `reward` lists the stages already paid. One piece is collected, which reaches stage 71 but not
  // 72.
  const tell = (...reward: number[]) => {
    game.receive(270002, { hallowsInfo: [{ type: 7, subType: [1] }], reward, attr: [] });
  };
  tell();
  game.sent();
  game.tap(page.reward.btn!);
  expect(game.sent()).toEqual([[270003, 71]]);
  tell(71);
  // With 71 paid, the page moves on to 72, which still lies ahead.
  expect(page.reward.data?.state).toBe('ahead');
});
