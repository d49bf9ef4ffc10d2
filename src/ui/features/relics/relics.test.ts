/*
 * Tests the star page of the relic window and the suit that the relics form. The tables give three
 * relics three stars each, and have() plays the server by sending the relics held as message
 * 269002. The first test follows one relic from activation to its last star through the page; the
 * second calls relicSuit() after each change and finally compares the suit window with it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { relicSuit } from './relicSuit';
import type { RelicStarPage } from './RelicStarPage';
import type { ShengQiPop } from './ShengQiPop';

const WINDOW = 245;
const STARS = 2;
const SHARD = 61;
const [LAMP, BELL, RULER] = [531, 532, 533];

/** Three stars each; with them come the tiers of the suit at 1, 3 and 5. */
const star = (group: number, level: number) => ({
  id: group * 10 + level,
  type: STARS,
  group,
  level,
  rank: level,
  name: `圣器${group}`,
  next: level < 3 ? group * 10 + level + 1 : 0,
  costShow: `${SHARD}#${level}`,
  upShow: `1#${level * 10}`,
  equipSuit: level < 3 ? 1 : 2,
});
/**
 * Rows are keyed by group times ten plus level, so the second star of LAMP is 5312; have() must
 * build its values in the same way.
 */
const lineOf = (group: number) =>
  Object.fromEntries([1, 2, 3].map((level) => [group * 10 + level, star(group, level)]));
/**
 * A tier counts LAMP and BELL as its pieces and needs two relics; RULER is in no tier's subType,
 * though its stars lead to a suit as well.
 */
const tier = (id: number, name: string, level: number) => {
  return { id, name, level, name1: '灯#钟', subType: `${LAMP}#${BELL}`, num: 2, desc: `${name}的光` };
};
const tables = {
  item: { [SHARD]: { 1: 3, 19: 'shard' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  shengqi: { [STARS]: { [LAMP]: lineOf(LAMP), [BELL]: lineOf(BELL), [RULER]: lineOf(RULER) } },
  equipsuit: { 1: tier(1, '初', 1), 2: tier(2, '中', 3), 3: tier(3, '终', 5) },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag({ itemId: SHARD, count: 2 });
});
afterEach(() => game.end());

/** What the hero has, by group. */
function have(levels: Record<number, number>): void {
  const relics = Object.entries(levels).map(([group, level]) => {
    const cfgId = [{ key: STARS, value: Number(group) * 10 + level }];
    return { group: Number(group), cfgId, shenZhu: [], cuiLianExp: 0, cuiLianId: 0 };
  });
  game.receive(269002, relics);
}

it('activates a relic by its first star, and raises it to the last', () => {
  const { step, list } = game.open<ShengQiPop>(WINDOW).page as RelicStarPage;
  const shown = () => [
    step.txt_now.text,
    step.txt_next.text,
    step.deal.visible ? step.deal.btn.label : step.txt_closed.text,
  ];
  expect(shown()).toEqual(['暂无属性', '1星', '激 活']);
  game.sent();
  game.tap(step.deal.btn);
  expect(game.sent()).toEqual([[269003, STARS, LAMP]]);

  have({ [LAMP]: 2 });
  expect(shown()).toEqual(['2星', '3星', '升 星']);
  game.stage.step(400);
  game.tap(step.deal.btn);
  // The third star costs three shards by its own row (61#3) and the bag holds two, so a notice
  // appears and nothing is sent.
  expect([game.sent(), game.data.notices]).toEqual([[], ['道具不足！']]);
  // What has just been bought counts at once.
  fillBag({ itemId: SHARD, count: 3 });
  game.stage.settle();
  game.tap(step.deal.btn);
  expect(game.sent()).toEqual([[269003, STARS, LAMP]]);

  have({ [LAMP]: 3 });
  expect(shown()).toEqual(['3星', '已满级', '已满级']);
  // Another relic in the list has its own state: this one has not been activated yet.
  game.tap(list.rowOf(1)!);
  expect(shown()).toEqual(['暂无属性', '1星', '激 活']);
});

it('names the suit after the highest tier that all relics have reached', () => {
  const suit = () => {
    const { name, count, pieces } = relicSuit()!;
    return [name, count, pieces.map(({ active }) => active)];
  };
  expect(suit()).toEqual(['初', 0, [false, false]]);
  have({ [LAMP]: 3 });
  // LAMP alone has reached the second tier, but one relic of two is not enough, so the name stays
  // with the first.
  expect(suit()).toEqual(['初', 1, [true, false]]);
  have({ [LAMP]: 3, [BELL]: 2 });
  // Sorted from best to worst, the tiers reached are those of level 3 and level 1. The second
  // entry decides, as two relics are needed, so the suit is the first tier.
  expect(suit()).toEqual(['初', 2, [true, true]]);
  have({ [LAMP]: 3, [BELL]: 3 });
  expect(suit()).toEqual(['中', 2, [true, true]]);
  // One more relic takes nothing away.
  have({ [LAMP]: 3, [BELL]: 3, [RULER]: 1 });
  // RULER brings only a tier of level 1. It sorts behind the other two, so the second entry is
  // still the tier of level 3, and the count is capped at the two needed.
  expect(suit().slice(0, 2)).toEqual(['中', 2]);
  const window = game.open(355);
  expect(textsOf(window).filter((text) => /中/.test(text))).toEqual(['中(2/2)', '2件套(2/2)\n中的光']);
});
