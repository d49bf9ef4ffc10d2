/*
 * Plays the task boards and the imperial edicts through a connected customer. Requests go in as a
 * client would send them, while finish, skip and dawn move tasks and days along without a fight or
 * a wait. The tests share one customer variable, so each must set up its own before the hook
 * closes that sandbox.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { TaskState, TaskType } from '#logic/states';
import { numberAt } from '#logic/text/joined';
import { ImperialedictchallengeModel } from '#net/models/ImperialedictchallengeModel';
import { TaskModel } from '#net/models/TaskModel';
import { content } from '../../content';
import { newCustomer } from '../../TestCustomer';
import { dawn } from '../../world/days';
import { deliver } from '../../world/travel';
import { useItem } from '../../world/useItem';
import { finish, tasksOn } from '../tasks';

const CHARMS = 2;
let customer: Awaited<ReturnType<typeof newCustomer>>;
afterEach(() => customer.sandbox.close());

test('a new day brings other elite challenges in the place of those that were rewarded', async () => {
  customer = await newCustomer();
  const { hero, player, sandbox } = customer;
  const states = () => tasksOn(hero, TaskType.QiYu).map(({ state }) => state);
  player.send(TaskModel, 31, {});
  await player.next(TaskModel, 32);
  const [first, second] = tasksOn(hero, TaskType.QiYu);
  finish(hero, first!);
  finish(hero, second!);
  player.send(TaskModel, 2, { taskId: first!.row.id, multiple: 1 });
  await player.pass(0);
  expect(states()).toEqual([TaskState.Committed, TaskState.Finish, TaskState.NotAccepted]);
  sandbox.world.skip(1);
  dawn(hero);
  // The first task has paid its reward, so its place is drawn anew. The second still has one to
  // claim: it is kept and moves to the front, before two new ones.
  expect(states()).toEqual([TaskState.Finish, TaskState.NotAccepted, TaskState.NotAccepted]);
});

test('the elite challenges of a day are no more than it allows', async () => {
  customer = await newCustomer();
  const { hero, player, sandbox } = customer;
  hero.bag.add(CHARMS, 1000);
  const board = () => tasksOn(hero, TaskType.QiYu);
  const rewarded: number[] = [];
  for (let round = 0; round < 5; round++) {
    // Request 31 fills an empty board, request 30 rerolls it. The reroll is let through because
    // rewarded tasks count as open.
    player.send(TaskModel, round ? 30 : 31, {});
    await player.pass(0);
    const open = board().filter(({ state }) => state === TaskState.NotAccepted);
    rewarded.push(open.length);
    for (const task of open) {
      finish(hero, task);
      player.send(TaskModel, 2, { taskId: task.row.id, multiple: 1 });
    }
    await player.pass(0);
  }
  // Nine claims leave one of the day's ten, so the fourth draw fills a single place and the fifth
  // reroll is refused.
  expect(rewarded).toEqual([3, 3, 3, 1, 0]);
  sandbox.world.skip(1);
  dawn(hero);
  expect(board().length).toBe(3);
});

test('an edict wants a boss to whom the hero can go at once', async () => {
  customer = await newCustomer();
  const { hero, player, sandbox } = customer;
  const { world } = sandbox;
  const TOKEN = 2131;
  hero.level = 10;
  hero.bag.add(TOKEN, 20);
  for (let luck = 0; luck < 1; luck += 0.05) {
    // Luck replaces the random pick: 0 takes the first entry, a luck near 0.5 takes index 4 of 9.
    // The sweep thus tries bosses along the whole list.
    vi.spyOn(world, 'pick').mockImplementation((list) => list[Math.floor(luck * list.length)]!);
    useItem(hero, hero.bag.find(null, TOKEN)!, 1, 0);
    const order = (await player.all(ImperialedictchallengeModel, 4)).at(-1)!;
    const way = numberAt(order.linkID, 1);
    // The way must take him there now, and the next lines check that the boss has a lair on that
    // very map.
    expect(deliver(hero, way), order.linkID).toBe(true);
    const { lairs } = world.places.get(content.tables.deliver[way]!.toMapId)!;
    expect(lairs.map(({ monsterId }) => monsterId)).toContain(order.monsterConfigId);
    player.send(ImperialedictchallengeModel, 2, {});
    await player.pass(100);
  }
});
