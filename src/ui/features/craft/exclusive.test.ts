/*
 * Follows one exclusive piece from the NPC's window to the result. The old piece is worn and the
 * bag stays empty, so the request depends on the hero's consent.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { items } from '../../../../tests/harness/bag';
import { gd } from '#registry';
import type { ZhuanshuUpPop } from './ZhuanshuUpPop';

const [WINDOW, RESULT, RECIPE, OLD, NEW] = [3572, 1301, 95001, 71, 72];
const recipe = { id: RECIPE, itemid1: `${OLD}#1`, product: `${NEW}#1` };

let game: Game;
afterEach(() => game.end());

it('makes the piece that it shows, also of what the hero wears, if he agrees', async () => {
  const gear = { 1: 2, 23: 1 };
  game = await startGame({
    tables: { item: { [OLD]: gear, [NEW]: { ...gear, 2: '燎原' } }, compound_id: { [RECIPE]: recipe } },
  });
  gd.worn.setEquipInfo(items(OLD).map((piece) => ({ ...piece, index: 1 })));
  // With `args` empty the recipe can come only from this text, whose second part holds the id
  // after the `#`.
  const npc = { little: '神兵合成', function: `hecheng|0#${RECIPE}` };
  const window = game.open<ZhuanshuUpPop>(WINDOW, { data: npc, args: [] });
  // One held of one needed: the worn piece is counted.
  expect(textsOf(window)).toContain('1/1');
  game.sent();
  game.tap(window.panel.deal.btn);
  // The tap alone sends nothing; the request follows once the question is agreed to.
  expect(game.sent()).toEqual([]);
  game.agree();
  expect(game.sent()).toEqual([[31003, RECIPE, 1, 0]]);
  game.receive(31004, { configId: RECIPE, succedCound: 1, itemId: NEW });
  expect(textsOf(game.uim.getUI(RESULT)!)).toContain('燎原');
});
