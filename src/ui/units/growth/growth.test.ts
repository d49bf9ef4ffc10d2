/*
 * Checks the growth widgets on a started game with small made-up tables: a page with its step
 * panel, the star row, the tier text and the strip of worn slots. The page test keeps its state in
 * `levels`, which the test changes by hand before it tells the page through the bag. Each test
 * gets a fresh game, but `levels` lives as long as the module, so changes to it carry over.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import type { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import type { Step } from './Gains';
import { GrowthPage } from './GrowthPage';
import { StarStrip } from './StarStrip';
import { StepPanel } from './StepPanel';
import { tierText } from './tierText';
import { WornStrip } from './WornStrip';

const [STONE, RING] = [61, 62];
const score = (description: string, type = 1) => ({ description, type, display2: 1 });
const tables = {
  item: { [STONE]: { 1: 3, 19: 'stone' }, [RING]: { 1: 2, 19: 'ring', 23: 601 } },
  attribute_score: { 1: score('生命'), 12: score('暴击', 2) },
};
/** Levels by key, and the ladder that all of them climb. */
const levels: Record<number, number> = { 4: 0, 5: 2, 6: 1 };
/**
 * The level is the index: level 1 reads entry 1 as now and entry 2 as next. Level 2 reads past the
 * end, so `next` is undefined and the way is over.
 */
const ladder = ['', '1#100', '1#1300|12#50'];

class SoulPage extends skinned(GrowthPage, 'GrowthPageSkin') {
  asked: number[] = [];
  protected override subjects = () => [gd.bag];
  protected override keys = () => Object.keys(levels).map(Number);
  /**
   * Only 6 has a dot, so the page opens on it although 4 comes first.
   */
  protected override lineOf(key: number) {
    return { name: `魂${key}`, level: levels[key], dot: key === 6 };
  }
  protected override stepOf(key: number): Step {
    const [now, next] = [0, 1].map((more) => ladder[(levels[key] ?? 0) + more]);
    return {
      now: { attribute: now },
      next: next === undefined ? undefined : { attribute: next },
      deal: { caption: '升级', price: `${STONE}#1`, run: () => this.asked.push(key) },
    };
  }
}

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag({ itemId: STONE, count: 9 });
});
afterEach(() => game.end());

/**
 * `levels` is a plain object that tells nobody, so news of the bag, the page's subject, has to
 * bring the redraw.
 */
const news = (): void => {
  gd.bag.sendNotif(5);
  game.stage.settle();
};

it('opens on what can be raised, and its numbers run up when it has grown', () => {
  const page = game.stage.add(new SoulPage());
  page.show();
  game.stage.settle();
  const texts = () => textsOf(page.step.list).filter((text) => !text.startsWith('icon'));
  // 暴击 is missing from level 1, so its row falls back to 0.
  expect([page.chosen, texts()]).toEqual([6, ['生命', '100', '1300', '暴击', '0', '0.50%']]);
  game.tap(page.step.deal.btn);
  expect(page.asked).toEqual([6]);

  levels[6] = 2;
  news();
  game.stage.step(100);
  const running = Number(texts()[1]);
  expect(running > 100 && running < 1300, `${running}`).toBe(true);
  game.stage.step(500);
  expect(texts().slice(0, 2)).toEqual(['生命', '1300']);
  expect([page.step.txt_next.text, page.step.txt_closed.text, page.step.deal.visible]).toEqual([
    '已满级',
    '已满级',
    false,
  ]);

  // Another one has not grown: its numbers stand at once.
  game.tap(page.list!.rowOf(0)!);
  // The row's key goes from "6:1" to "4:1", so the number doesn't run.
  expect([page.chosen, page.step.txt_now.text, texts()]).toEqual([4, '暂无属性', ['生命', '0', '100']]);
  delete levels[4];
  news();
  // The dot would have led to 6, but it counts only while nothing is chosen; the list itself moves
  // on to 5.
  expect(page.chosen).toBe(5);
});

it('tells steps from what comes without one', () => {
  const panel = game.stage.add(new StepPanel());
  // `closed` leaves the panel not open, so the next gain doesn't count as growth; that second call
  // has a `next`, so the third does.
  panel.show({ next: { title: '' }, closed: '没有可升级的装备' });
  // A piece was put on, then raised.
  const grew = [1, 2].map((at) => panel.show({ now: { attribute: ladder[at] }, next: {} }));
  expect(grew).toEqual([false, true]);
});

it('counts stars beyond the last in the next colour', () => {
  const strip = game.stage.add(new StarStrip());
  const colours = (lit: number) => {
    strip.show(lit, 5);
    const stars = strip.children.map((star) => (star as Picture).source);
    return [...new Set(stars)].map((star) => stars.filter((other) => other === star).length);
  };
  // Counts stars by picture, from the left: 6 of 5 is round two with one star lit, hence 1 and 4.
  expect([0, 2, 5, 6, 10].map(colours)).toEqual([[5], [2, 3], [5], [1, 4], [5]]);
  // One of them has just popped up.
  expect(strip.children.map(({ x }) => x)).toEqual([0, 28, 56, 84, 112]);
});

it('tells of a tier now and next, of what it is worth at either end', () => {
  const [first, second] = [
    { name: '阵势Lv.1', text: '减伤1%' },
    { name: '阵势Lv.2', text: '减伤2%', need: '2阶激活' },
  ];
  const plain = (text: string) => text.replaceAll(/<[^>]+>/g, '');
  expect(plain(tierText(first, second))).toBe(
    '当前效果\n阵势Lv.1：减伤1%\n下一等级（2阶激活）\n阵势Lv.2：减伤2%',
  );
  expect([tierText(first), tierText(undefined, second)].map(plain)).toEqual([
    '当前效果\n阵势Lv.1：减伤1%',
    '下一等级（2阶激活）\n阵势Lv.2：减伤2%',
  ]);
});

it('takes off what is tapped twice in a strip of slots, and follows what is worn', () => {
  const strip = game.stage.add(new WornStrip());
  gd.worn.setEquipInfo(items(RING).map((piece) => ({ ...piece, index: 601 })));
  strip.slots = [601, 602];
  game.sent();
  // Slot 602 is empty, and without a `lid` nothing is sent, so only 601 makes a request.
  for (const place of [0, 0, 1, 1]) game.tap(strip.rowOf(place)!);
  expect(game.sent()).toEqual([[13003, 1, expect.any(Long), 601]]);
  gd.worn.setEquipInfo([]);
  game.stage.settle();
  expect(strip.dataProvider?.getItemAt(0)?.itemId).toBeFalsy();
});
