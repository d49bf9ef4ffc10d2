import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { know } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { GradeRecyclePop } from './GradeRecyclePop';

const [TALENTS, PETS, CARDS, HOLY] = [294, 334, 499, 568];
const RECYCLES = 10007;
const [BITE, CAPE, CARD, CROWN] = [21, 31, 41, 51];
const HOLY_SLOT = 901;
const tables = {
  item: {
    [BITE]: { 1: 7, 2: '扑咬', 4: 1, 23: 1 },
    [CAPE]: { 1: 10, 2: '披风', 4: 10, 23: 190 },
    [CARD]: { 1: 9, 2: '山鸡', 4: 1 },
    [CROWN]: { 1: 2, 2: '冠', 4: 1, 23: HOLY_SLOT },
  },
  petEquip: { [CAPE]: { app: 1, itemid: CAPE } },
  tulu: {
    1: {
      1: Object.fromEntries(
        [1, 2, 3].map((level) => [level, { land: 1, order: 1, level, cost: `${CARD}#${level}` }]),
      ),
    },
  },
  compound_id: { 1: { id: 1, type4: 1, product: '52#1', itemid1: `${CROWN}#3` } },
};

let game: Game;
afterEach(() => game.end());

/** What is asked before all that lies there goes; nothing when it goes at once. */
function askedBy(window: number): string | undefined {
  game.stage.step(3100);
  const open = game.open<GradeRecyclePop>(window);
  game.tap(open.btn_selectAll);
  game.tap(open.panel.deal.btn);
  const question = game.sent().some(([id]) => id === RECYCLES) ? undefined : game.question;
  game.closeAll();
  return question;
}

const talent = (id: number, level: number) => ({
  itemId: BITE,
  uniqueId: Long.fromNumber(id),
  level,
  count: 1,
});
const cape = (id: number, percent: number) => ({
  configId: CAPE,
  uniqueId: Long.fromNumber(id),
  count: 1,
  level: 0,
  data: [{ key: 2, value: 100 * percent }],
});

it('recycles what is worth less than what is in use at once, and asks for what is worth more', async () => {
  game = await startGame({ tables });
  const equips = [{ ...talent(9, 1), index: 1 }];
  game.receive(241009, { equips, latticeIndexMap: [{ key: 1, value: BITE }] });
  know('bag', { shoujueList: [talent(1, 1)], petEquipList: [cape(1, 90)] });
  game.receive(258008, [{ pos: 190, equipItem: cape(9, 104) }]);
  expect([TALENTS, PETS].map(askedBy)).toEqual([undefined, undefined]);
  know('bag', { shoujueList: [talent(1, 1), talent(2, 6)], petEquipList: [cape(1, 90), cape(2, 108)] });
  expect([TALENTS, PETS].map(askedBy)).toEqual([
    '选中的扑咬（6级）花过心血，确定一起回收吗？',
    '选中的披风（成色108%）很珍贵，或者你还用得上，确定一起回收吗？',
  ]);
});

it('asks before it takes what further levels and better grades are made of', async () => {
  game = await startGame({ tables });
  game.receive(210004, {
    unlockedHandbookCids: [],
    requiredRewardCids: [],
    monsterCardProgress: [{ key: 1, value: 1 }],
  });
  const worn = [0, 1, 2, 3].map((set) => ({ itemId: CROWN, index: HOLY_SLOT + 6 * set }));
  gd.worn.equipInfo = Object.fromEntries(worn.map((piece) => [piece.index, piece])) as never;
  fillBag({ itemId: CARD, count: 2 }, CROWN, CROWN, CROWN);
  expect([CARDS, HOLY].map(askedBy)).toEqual([
    '选中的山鸡等2件很珍贵，或者你还用得上，确定一起回收吗？',
    '选中的冠等3件很珍贵，或者你还用得上，确定一起回收吗？',
  ]);
  // At the top nothing of it is of use.
  know('tulu', { levelOf: () => 3 });
  expect(askedBy(CARDS)).toBeUndefined();
});
