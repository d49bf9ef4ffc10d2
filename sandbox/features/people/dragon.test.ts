/*
 * Plays one blessing through for three careers: asking for it, being refused a second time on the
 * same day, and losing it when the time is up. The world's clock moves only as the test lets it
 * pass.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BuffModel } from '#net/models/BuffModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';

let sandbox: Sandbox;
beforeEach(async () => void (sandbox = await stillWorld()));
afterEach(() => sandbox.close());

test.each([1, 2, 3])(
  'the dragon makes a hero of career %i stronger for half an hour, once a day',
  async (career) => {
    const ann = await TestPlayer.connect(sandbox);
    const hero = sandbox.world.find(await ann.enter('ann'))!;
    // Refreshed before the first measurement, so that the difference of 15 comes from the blessing
    // alone.
    Object.assign(hero, { career }).refresh();
    const attack = (): number => hero.power.attack[1];
    const before = attack();
    ann.send(RoleModel, 46, {});
    expect([(await ann.next(BuffModel, 8)).shenlong, attack()]).toEqual([1, before + 15]);
    ann.send(RoleModel, 46, {});
    expect(await ann.next(PromptModel, 2)).toBe('神龙今天睡下了，明天再来');
    // Half an hour in milliseconds; the message after it comes from the timer, unasked.
    await ann.pass(1_800_000);
    expect([(await ann.next(BuffModel, 8)).shenlong, attack()]).toEqual([0, before]);
  },
);
