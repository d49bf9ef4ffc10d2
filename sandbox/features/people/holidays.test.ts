/*
 * Leads a fresh hero through gates and loot rolls and checks what he gains. Each test has its own
 * sandbox and starts with nothing recharged that day; the steps within a test build on each other,
 * so their order matters.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { newCustomer } from '../../TestCustomer';
import { dawn } from '../../world/days';
import { loot } from '../../world/loot';
import { deliver } from '../../world/travel';
import { paid } from '../orders';

let customer: Awaited<ReturnType<typeof newCustomer>>;
beforeEach(async () => {
  customer = await newCustomer();
  Object.assign(paid(customer.hero), { today: 0 });
});
afterEach(() => customer.sandbox.close());

test('behind each gate of the revelry somebody has a present, once a day and for who may come in', () => {
  const { hero } = customer;
  hero.level = 60;
  const [purse, chest] = [302, 306];
  const gains = (gate: number, itemId: number) => {
    const before = hero.bag.count(itemId);
    expect(deliver(hero, gate)).toBe(true);
    hero.arrive();
    return hero.bag.count(itemId) - before;
  };
  expect([gains(2911, purse), gains(2911, purse), gains(2912, chest)]).toEqual([1, 0, 0]);
  // Nothing was paid before, so gate 2912 gave no chest; 600 is past its minimum of 1.
  paid(hero).today = 600;
  expect(gains(2912, chest)).toBe(1);
  hero.world.skip(1);
  dawn(hero);
  expect([gains(2912, chest), gains(2911, purse)]).toEqual([0, 1]);
});

test('the boss of the holiday leaves what its page shows to who beats it first on a day', () => {
  const { hero, sandbox } = customer;
  const boss = sandbox.world.places.get(1002)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  // Asking changes the answer: a roll that brings the gifts marks the holiday as won for the day,
  // hence true and then false.
  const hasGifts = () => loot(hero, boss).some(([itemId]) => itemId === 306);
  expect([hasGifts(), hasGifts()]).toEqual([true, false]);
});
