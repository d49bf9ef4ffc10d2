/** On a line that takes its time: a press costs once, and what is meant to be quick stays so. */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { constants } from '#logic/constants';
import { TianguanModel } from '#net/models/TianguanModel';
import { gd, ncm, uim } from '#registry';
import type { CreateRolePop } from '#ui/framework/dialogs/CreateRolePop';
import { Monster } from '../../sandbox/world/Monster';
import { useDownloads } from '../harness/downloads';
import { PlayedGame } from '../harness/played';

const [GOLD, PILL, POTION, SCRAP] = [1, 301, 103, 333];
const [WAYS, ROLES] = [808, 3103];

let game: PlayedGame;
// One game serves all tests in order, so the delay, the bag and the health that one test leaves
// are what the next one finds. The delay of 1000 ms is what makes a second press arrive before the
// first has been answered.
beforeAll(async () => {
  game = await PlayedGame.start('mobile');
  game.order({ do: 'level', level: 80 });
  game.order({ do: 'delay', ms: 1000 });
  await game.pass(3000);
}, 300_000);
beforeEach(() => {
  useDownloads();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterAll(() => game.pass(2000));

/**
 * Counts in the bag of the hero in the sandbox world, not in gd.bag, so a press that only changed
 * the display wouldn't show.
 */
const held = (item: number): number => game.hero.bag.count(item);

/** Does something twice, as an impatient thumb does, and waits for the answers. */
async function twice(act: () => void): Promise<void> {
  act();
  await game.pass(200);
  act();
  await game.pass(3000);
}

test('the next floor is paid for once', async () => {
  game.order({ do: 'give', item: GOLD, count: 5000 });
  await game.pass(2000);
  TianguanModel.ins().send3(1000);
  const { hero } = game;
  // The callback hands out the list only once the instance runs and a monster is near. Until then
  // it is false and the waiting goes on.
  const [boss] = await game.until('a boss', () => {
    const bosses = hero.place?.near(Monster, hero, 100) ?? [];
    return gd.running.cfgId > 0 && bosses.length > 0 && bosses;
  });
  boss!.lose(boss!.hp);
  boss!.feel(1, hero);
  const button = await game.until('the next floor', () => game.reading('进入下一层'));
  // Read only now, so that gold won or spent on the way here stays out of the difference.
  const before = held(GOLD);
  await twice(() => game.stage.tap(button));
  // One floor costs 500; a second payment would make it 1000.
  expect(before - held(GOLD)).toBe(500);
}, 60_000);

test('of two pills both are taken', async () => {
  game.order({ do: 'give', item: PILL, count: 5 });
  await game.pass(2000);
  const lid = gd.bag.getLidFromItemId(PILL)!;
  const before = held(PILL);
  await twice(() => gd.using.useItem({ itemId: PILL, lid, count: 1 }));
  // The counterpart to the floor: here the second press is meant, and swallowing it would leave
  // the difference at 1.
  expect(before - held(PILL)).toBe(2);
});

test('of scraps only whole sets are asked for, however often they are tapped', async () => {
  game.order({ do: 'give', item: SCRAP, count: 9 });
  await game.pass(2000);
  const lid = gd.bag.getLidFromItemId(SCRAP)!;
  await twice(() => gd.using.useItem({ itemId: SCRAP, lid, count: 9 }));
  // Of 9 scraps 5 are used and 4 remain, too few for the second tap. That tap must neither take
  // them nor open the window of ways to get more.
  expect([held(SCRAP), uim.getUI(WAYS)]).toEqual([4, null]);
});

test('the last potion is asked for once, and no window offers more of them to who has pressed nothing', async () => {
  // Each kind of potion is emptied out first, so that the single one given below is the only one
  // he can drink.
  for (const potion of constants.chiyaoItem.flat()) game.hero.bag.take(potion, held(potion));
  game.order({ do: 'delay', ms: 1500 });
  game.order({ do: 'give', item: POTION });
  await game.pass(2000);
  game.order({ do: 'health', hp: 1 });
  // Nobody presses anything here. The wait is four times the delay, long enough for a second
  // request to show itself.
  await game.pass(6000);
  expect([held(POTION), uim.getUI(WAYS)]).toEqual([0, null]);
});

test('a role that is made in the game is made once, and the main screen is his', async () => {
  // The test before left him with 1 point of health.
  game.order({ do: 'health', hp: 1e6 });
  const { heroes } = game.world.accounts.get(`${game.username}@1`)!;
  const window = uim.show(ROLES) as CreateRolePop;
  expect(window.slot1.txt_info.text).toContain(game.hero.name);
  await game.touch(window.btn_create);
  await game.pass(2000);
  const told = vi.spyOn(ncm, 'err');
  await twice(() => game.stage.tap(window.btn_tj));
  await game.pass(5000);
  expect([told.mock.calls, uim.getUI(ROLES)]).toEqual([[], null]);
  // The list was taken from the account before the role existed and is read again now: the old
  // hero has lost his client, the new one holds it.
  expect(heroes.map(({ client }) => !!client)).toEqual([false, true]);
  game.order({ do: 'give', item: GOLD, count: 777 });
  await game.until('his purse shows', () => game.reading('777'));
});
