import { afterEach, beforeEach, expect, test } from 'vitest';
import { EmailModel } from '#net/models/EmailModel';
import type { Sandbox } from '../startSandbox';
import { stillWorld, TestPlayer } from '../TestPlayer';
import type { Hero } from '../world/Hero';

const SWORD = 11012;
const PART = 5637;

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await stillWorld(() => 0.5);
});
afterEach(() => sandbox.close());

test('what has no room in the bag comes by mail, and stays there until there is some', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  hero.bag.add(SWORD, hero.bag.free);
  hero.gainAll(`${PART}#2&${SWORD}#1`);
  await ann.next(EmailModel, 4);
  const { id, items } = (await ann.next(EmailModel, 4))!;
  expect([items, hero.bag.count(PART)]).toEqual([`${PART}#2&${SWORD}#1`, 0]);
  ann.send(EmailModel, 5, { ids: [id] });
  await ann.pass(100);
  expect(hero.bag.count(PART)).toBe(0);
  for (let i = 0; i < 2; i++) hero.bag.take(SWORD, 1);
  ann.send(EmailModel, 5, { ids: [id] });
  await ann.pass(100);
  expect(hero.bag.count(PART)).toBe(2);
});
