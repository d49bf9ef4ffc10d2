import { afterEach, expect, test } from 'vitest';
import { TaskState, TaskType } from '#logic/states';
import { TaskModel } from '#net/models/TaskModel';
import { newCustomer } from '../../TestCustomer';
import { dawn } from '../../world/days';
import { finish, tasksOn } from '../tasks';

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
  expect(states()).toEqual([TaskState.Finish, TaskState.NotAccepted, TaskState.NotAccepted]);
});
