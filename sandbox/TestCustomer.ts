import { expect } from 'vitest';
import { ActivityModel } from '#net/models/ActivityModel';
import { PromptModel } from '#net/models/PromptModel';
import { stillWorld, TestPlayer } from './TestPlayer';

/** A player for tests of what activities give: a veteran, who has something of everything. */
export async function newCustomer() {
  const sandbox = await stillWorld(undefined, true);
  const player = await TestPlayer.connect(sandbox);
  await player.enter();
  const hero = [...sandbox.world.heroes][0]!;

  /** All that he holds, by item. */
  const goods = (): Record<number, number> => {
    const { coins, items, specials } = hero.bag;
    const held = Object.fromEntries(coins);
    for (const { itemId, count } of [...items.values(), ...specials.values()]) {
      held[itemId] = (held[itemId] ?? 0) + count;
    }
    return held;
  };

  /** Asks for something and says what the hero hears when nothing comes of it. */
  async function ask(request: number, fields: object): Promise<string | undefined> {
    player.forget();
    // A table of requests has no one type.
    player.send(ActivityModel, request as 1, fields as never);
    return (await player.all(PromptModel, 2))[0];
  }

  /** Of these rewards one is there and given once; what `ahead` changes makes it one that is still to come. */
  async function claimOnce(request: number, ready: object, ahead: object): Promise<void> {
    const before = goods();
    expect(await ask(request, { ...ready, ...ahead })).toBeTruthy();
    const nothing = Object.fromEntries(Object.keys(ready).map((field) => [field, 999_999]));
    expect(await ask(request, nothing)).toBeTruthy();
    expect(goods()).toEqual(before);

    expect(await ask(request, ready)).toBeUndefined();
    const after = goods();
    expect(after).not.toEqual(before);
    expect(await ask(request, ready)).toBeTruthy();
    expect(goods()).toEqual(after);
  }

  return { sandbox, player, hero, goods, ask, claimOnce };
}
