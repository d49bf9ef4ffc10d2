/*
 * Plays through the relic pages in a started game with small tables of its own: strengthening,
 * casting nodes, setting in stones and raising them. The helpers build rows whose numbers can be
 * read off their ids, `have` plays the server's word on what the lamp has reached, and `open`
 * brings up a page with the list of requests emptied. A case then taps buttons and compares the
 * requests sent and the texts shown. Since requests change nothing by themselves, each step
 * forward has to be received.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { RelicTrack } from '#config/rows/shengqi';
import { gd } from '#registry';
import type { HolyStonePage } from './HolyStonePage';
import type { RelicCastingPage } from './RelicCastingPage';
import type { RelicLevelPage } from './RelicLevelPage';
import { RelicPages, type ShengQiPop } from './ShengQiPop';

const { LEVELS, STARS } = RelicTrack;
/**
 * Sand is the price throughout. Three of STONE make one BETTER, and OTHER belongs to another
 * subtype.
 */
const [SAND, STONE, BETTER, OTHER] = [61, 71, 72, 73];
const [LAMP, BELL] = [531, 532];

/**
 * The last digit of the id is both the level and the amount of sand: row 12 is level 2 and costs
 * two.
 */
const level = (id: number, next: number, condition = '') => {
  return {
    id,
    group: LAMP,
    pos: 1,
    level: id % 10,
    name: '灯',
    next,
    cost: `${SAND}#${id % 10}`,
    condition,
    attribute: `1#${id}`,
  };
};
/**
 * One star row per relic; the lamp's has id 5310, the same that `have` reports as reached.
 */
const stars = (group: number) => ({
  [group * 10]: { id: group * 10, group, level: 1, rank: 1, name: '灯', pos: 1 },
});
/**
 * Two levels of a node. From 20 come the ids 21 and 22: 21 leads on to 22, and 22 ends with 0.
 */
const node = (line: number, part: number, first: number) =>
  Object.fromEntries(
    [1, 2].map((lv) => {
      const id = first + lv;
      return [
        id,
        {
          id,
          group: LAMP,
          line,
          part,
          level: lv,
          next: lv < 2 ? id + 1 : 0,
          nameBulid: '枢',
          attribute: `1#${id}`,
          cost: `${SAND}#1`,
        },
      ];
    }),
  );
/**
 * Only a stone with a product gets a recipe: three of itself, and one sand as the price.
 */
const stone = (itemid: number, subType: number, product = 0) => {
  return {
    itemid,
    itemName: `类${subType}`,
    type: 1,
    subType,
    xinfaLevel: 1,
    product,
    material: product ? `${itemid}#3&${SAND}#1` : '',
  };
};
const tables = {
  item: {
    [SAND]: { 1: 3, 19: 'sand' },
    ...Object.fromEntries(
      [STONE, BETTER, OTHER].map((id) => [id, { 1: 5, 2: `石${id}`, 19: 'stone', 40: '1#9' }]),
    ),
  },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  shengqi: {
    [STARS]: { [LAMP]: stars(LAMP), [BELL]: stars(BELL) },
    [LEVELS]: {
      [LAMP]: { 11: level(11, 12), 12: level(12, 13), 13: level(13, 0, FAILS) },
      [BELL]: { 11: level(11, 0) },
    },
  },
  shengqishenzhu: { [LAMP]: { 0: { 0: node(0, 0, 10) }, 3: { 2: node(3, 2, 20) } } },
  xinfa: { 1: { 1: [stone(STONE, 1, BETTER), stone(BETTER, 1)], 2: [stone(OTHER, 2)] } },
  xinfacfg: { [STONE]: stone(STONE, 1, BETTER), [BETTER]: stone(BETTER, 1), [OTHER]: stone(OTHER, 2) },
};

let game: Game;
// Each case starts from a new game with two sand, so nothing carries over from the case before.
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag({ itemId: SAND, count: 2 });
});
afterEach(() => game.end());

function have(level: number, nodes: Record<number, number> = {}): void {
  const cfgId = [{ key: STARS, value: LAMP * 10 }, ...(level ? [{ key: LEVELS, value: level }] : [])];
  const shenZhu = Object.entries(nodes).map(([key, value]) => ({ key: Number(key), value }));
  game.receive(269002, [{ group: LAMP, cfgId, shenZhu, cuiLianExp: 0, cuiLianId: 0 }]);
}

const open = <Page>(page: number): Page => {
  const window = game.open<ShengQiPop>(245, { data: null, args: [page] });
  // Drops what opening the window has sent, so that later checks see the requests of the taps
  // alone.
  game.sent();
  return window.page as Page;
};

it('strengthens an active relic while its condition holds and its price is held', () => {
  const { step } = open<RelicLevelPage>(RelicPages.LEVELS);
  // The last text is the button's label while there is a deal to make, otherwise the reason why
  // there is none.
  const shown = () => [
    step.txt_now.text,
    step.txt_next.text,
    step.deal.visible ? step.deal.btn.label : step.txt_closed.text,
  ];
  // Nothing has been received yet, so the lamp isn't activated, but the first level is already
  // shown as the next.
  expect(shown()).toEqual(['强化+0', '强化+1', '激活圣器后可以强化']);
  have(0);
  expect(shown()).toEqual(['强化+0', '强化+1', '强 化']);
  game.tap(step.deal.btn);
  expect(game.sent()).toEqual([[269003, LEVELS, LAMP]]);
  have(11);
  // From level 1 the next costs two sand and one is held: the tap gives a notice and sends
  // nothing.
  fillBag({ itemId: SAND, count: 1 });
  game.stage.settle();
  game.tap(step.deal.btn);
  expect([game.sent(), game.data.notices]).toEqual([[], ['道具不足！']]);
  // Three sand would pay for level 3, so the condition alone stands in the way, and the hint has
  // to stay off too.
  fillBag({ itemId: SAND, count: 3 });
  have(12);
  expect(shown()).toEqual(['强化+2', '强化+3', '等级不足']);
  expect(gd.shengqi.checkUpRedHint()).toBe(false);
  // Row 13 has no next one, so the end text stands in both places.
  have(13);
  expect(shown()).toEqual(['强化+3', '敬请期待', '敬请期待']);
});

it('casts the node that was chosen, again and again, up to its last level', () => {
  const page = open<RelicCastingPage>(RelicPages.CASTING);
  have(0);
  const outer = page.grp_nodes.children[1 + 2 * 3 + 1]!;
  game.tap(outer as never);
  game.tap(page.step.deal.btn);
  have(0, { 3002: 21 });
  expect([page.txt_name.text, page.step.txt_next.text]).toEqual(['枢1级', '下级属性']);
  // The node isn't tapped again: the choice must outlast the news that it has reached level 1.
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([
    [269005, LAMP, 3, 2],
    [269005, LAMP, 3, 2],
  ]);
  have(0, { 3002: 22 });
  expect(page.step.txt_closed.text).toBe('已满级');
});

it('sets in the stone that was chosen, whatever else comes into the bag', () => {
  const page = open<HolyStonePage>(RelicPages.HOLY_STONES);
  const held = (...more: number[]) => {
    fillBag({ itemId: STONE, count: 3 }, BETTER, ...more);
    game.stage.settle();
  };
  // Two sockets without a stone, both with state 1.
  const lingShiList = [0, 0].map((lingShiId, index) => ({ index, state: 1, lingShiId }));
  gd.xinfa.initXinfaInfo({ hunShiList: [{ mijiIndex: LAMP, lingShiList }], baoShiList: [] });
  held();
  // The lamp has no stars yet, so the tap is refused with a notice.
  game.tap(page.btn_act);
  expect(game.data.notices).toEqual(['需激活圣器']);
  have(0);
  // The second row is BETTER. OTHER then joins the bag and the list is drawn anew, but the request
  // must still name 72.
  game.tap(page.held.rowOf(1)!);
  held(OTHER);
  game.tap(page.btn_act);
  expect(game.sent()).toEqual([[217004, LAMP, 0, BETTER, 1]]);

  // The server's answer puts the stone into socket 0. BETTER has no product, so raising it ends in
  // a notice, and the first button now takes the stone out.
  game.receive(217002, { mijiIndex: LAMP, lingShi: { index: 0, state: 1, lingShiId: BETTER }, type: 1 });
  game.tap(page.btn_up);
  expect([page.btn_act.label, game.data.notices.at(-1)]).toEqual(['卸 下', '当前圣石已达最高等级']);
  game.stage.step(400);
  game.tap(page.btn_act);
  game.tap(page.btn_all);
  expect(game.sent()).toEqual([
    [217005, LAMP, 0, 1],
    [217007, 1],
  ]);
});

it('counts the stones beside it for a better one, and closes when there is none', () => {
  // Replaces the lamp's sockets as a whole and lets the page settle, so the alert is drawn again
  // from them.
  const sockets = (...stones: number[]) => {
    const lingShiList = stones.map((lingShiId, index) => ({ index, state: 1, lingShiId }));
    gd.xinfa.initXinfaInfo({ hunShiList: [{ mijiIndex: LAMP, lingShiList }], baoShiList: [] });
    game.stage.settle();
  };
  sockets(STONE, STONE);
  fillBag(STONE, { itemId: SAND, count: 2 });
  const data = { sub: LAMP, cfg: stone(STONE, 1, BETTER), type: 1, index: 1 };
  const alert = game.open(246, { data, args: [] });
  // Two stones in the sockets and one in the bag make the three that the recipe needs.
  expect((alert as unknown as { txt_count: { text: string } }).txt_count.text).toBe('3/3');
  game.sent();
  game.tap((alert as unknown as { deal: { btn: never } }).deal.btn);
  // One of the three sits in the socket beside it.
  expect(game.sent()).toEqual([]);
  // The request goes out only after the question is agreed to, and names the lamp and socket 1.
  game.agree();
  expect(game.sent()).toEqual([[217006, LAMP, 1, 0, 1]]);
  // The raised stone now sits in socket 1 and has no better one, so the alert closes by itself.
  sockets(0, BETTER);
  expect(game.uim.getUI(246)).toBeFalsy();
});
