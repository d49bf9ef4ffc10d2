/*
 * Plays journeys through a sandbox server: patrols, escorted carts, hidden maps and the demon
 * invasion. A test sends what a client would send, lets the world's time pass, and then compares
 * the messages received with the hero's state on the server. Both are shared through `sandbox` and
 * `player`, which are set up anew before each test. Chance is fixed at one value, so that outcomes
 * with exact numbers can be expected.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { BagModel } from '#net/models/BagModel';
import { EscortModel } from '#net/models/EscortModel';
import { MapModel } from '#net/models/MapModel';
import { PlatformModel } from '#net/models/PlatformModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import { TianmoModel } from '#net/models/TianmoModel';
import { blankRequest } from '../server/blank';
import { type Sandbox, startSandbox } from '../startSandbox';
import { TestPlayer } from '../TestPlayer';
import { obey } from '../web/control';
import { Cart, Robber } from '../world/Cart';
import { Walker } from '../world/Walker';
import { happened } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { refusalOf } from '../world/travel';

let sandbox: Sandbox;
let player: TestPlayer;
/**
 * Looked up at each call, since the world is new for every test. With two players it is still the
 * one who entered first.
 */
const hero = (): Hero => [...sandbox.world.heroes][0]!;

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // With chance fixed, the number of robbers and the damage to the cart don't vary between runs.
  sandbox = await startSandbox({ runs: false, page: false, crowd: 0, random: () => 0.45 });
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  obey(sandbox.world, { do: 'level', level: 30 });
});
afterEach(() => sandbox.close());

test('the patrol is opened by a purchase, and then keeps the chosen maps by their slots', async () => {
  player.send(AutopatrolModel, 2, { id: 400001, value: 500101 });
  expect(await player.next(PromptModel, 2)).toBe('在线巡航尚未解锁');
  player.send(PlatformModel, 9, { goodsId: 2801 });
  player.send(AutopatrolModel, 2, { id: 400001, value: 500101 });
  player.send(AutopatrolModel, 2, { id: 400002, value: 500201 });
  player.send(AutopatrolModel, 2, { id: 200001, value: 0 });
  // Takes the first map out of its slot again, which is why the last message lists slot 400002
  // alone.
  player.send(AutopatrolModel, 3, { id: 400001 });
  const told = await player.all(AutopatrolModel, 4);
  expect(told.at(-1)).toMatchObject({ jiHuo: 1, setType: ['200001#1'], setPatrolMap: ['400002#500201'] });
});

const ESCORT_ROAD = 121003;
const FIRST_CART = 1;
const COINS = 1;

/** Follows the cart as the client does. Gives what became of it. */
async function follow(each: (cart: Cart) => void = () => {}): Promise<{ isSuccess: boolean }> {
  // The limit of 700 seconds ends the loop even if the cart never arrives. Normally it ends
  // sooner, when no cart is left in the hero's place.
  for (let seconds = 0; seconds < 700; seconds += 2) {
    const [cart] = [...(hero().place?.things ?? [])].filter((thing) => thing instanceof Cart);
    if (!cart) break;
    // The guard is put where the cart is before time goes on, so he stays beside it all the way.
    hero().place!.move(hero(), cart.x, cart.y);
    hero().restore();
    each(cart);
    await player.pass(2000);
  }
  // Several results may have come; the last one belongs to the cart just followed.
  return (await player.all(EscortModel, 3)).at(-1)!;
}

test('a cart waits for its guard, is set upon on the way, and pays when it arrives', async () => {
  player.send(EscortModel, 1, { cartId: FIRST_CART });
  expect((await player.all(EscortModel, 2)).at(-1)).toMatchObject({
    localCfgId: FIRST_CART,
    auto: 1,
    count: 0,
  });
  await player.pass(3000);
  expect((await player.all(MapModel, 39)).at(-1)).toBe(0);
  player.send(EscortModel, 7, { type: 1 });
  await player.arrive();
  expect(hero().place?.id).toBe(ESCORT_ROAD);

  // Counted after the cart was sent and before it arrives, so that the difference is what the
  // journey paid.
  const coins = hero().bag.count(COINS);
  let robbers = 0;
  let health = 1;
  const { isSuccess } = await follow((cart) => {
    // Robbers come and go, so the most seen at once within reach is kept, while `health` ends as
    // the share at the last step before the cart went.
    robbers = Math.max(robbers, cart.place!.near(Robber, cart, 9).length);
    health = cart.hp / cart.maxHp;
  });
  expect([isSuccess, robbers]).toEqual([true, 3]);
  // The cart must have been hurt, yet be far from destroyed: the bounds leave room for changes in
  // the fight's numbers.
  expect(health).toBeGreaterThan(0.2);
  expect(health).toBeLessThan(0.95);
  expect(hero().bag.count(COINS) - coins).toBeGreaterThanOrEqual(5000);
  expect((await player.all(EscortModel, 2)).at(-1)).toMatchObject({ localCfgId: 0, count: 1 });
});

test('a cart that is destroyed pays little', async () => {
  player.send(EscortModel, 1, { cartId: FIRST_CART });
  player.send(EscortModel, 7, { type: 1 });
  await player.arrive();
  // `lose` takes the health and `feel` then lets the blow have its consequences, so they come in
  // this order. The cart is its own striker here, which leaves any robber out of it.
  const { isSuccess } = await follow((cart) => {
    cart.lose(cart.hp);
    cart.feel(1, cart);
  });
  expect(isSuccess).toBe(false);
});

test('whoever is robbed hears by whom, and may strike him down for it', async () => {
  player.send(EscortModel, 1, { cartId: FIRST_CART });
  player.send(EscortModel, 7, { type: 1 });
  await player.arrive();
  const thief = new Walker(sandbox.world, 20);
  const { place, x, y } = hero();
  place!.add(thief, x, y);
  const [cart] = place!.near(Cart, hero(), 9);
  // Drops what the journey has brought so far, so that the warning about the thief can be expected
  // as the sole prompt.
  player.forget();
  // Nobody is robbed while his connection is lost.
  const isSpared = [1, 0].map((awaySince) => {
    hero().awaySince = awaySince;
    return cart!.isSpared;
  });
  expect(isSpared).toEqual([true, false]);
  // Two blows bring one warning: the owner isn't told again at the second.
  for (const _blow of ['first', 'second']) cart!.feel(1, thief);
  expect(await player.all(PromptModel, 2)).toEqual([`${thief.name}在劫你的银箱车`]);
  thief.lose(thief.hp);
  thief.feel(1, hero());
  // Striking down somebody who robbed the cart earns no punishment.
  expect(hero().punishment).toBe(0);
});

test('a whale of the clouds is counted apart from the carts', async () => {
  const whale = 7;
  player.send(EscortModel, 1, { cartId: whale });
  // Reads the newest state at each call, as every step below changes it.
  const told = async () => (await player.all(EscortModel, 2)).at(-1);
  expect(await told()).toMatchObject({ type: 2, localCfgId: 0, crossCfgId: whale });
  player.send(EscortModel, 6, { type: 2 });
  // The finished whale raises `crossCount` and leaves `count` at 0, so the two allowances are kept
  // apart.
  expect(await told()).toMatchObject({ type: 2, count: 0, crossCount: 1, crossCfgId: 0 });
  // Who is under way at midnight loses none of the new day's.
  player.send(EscortModel, 1, { cartId: whale });
  expect(await told()).toMatchObject({ crossCfgId: whale });
  // The whale sent just before sets out on the old day and ends on the new one, where `crossCount`
  // must remain 0.
  obey(sandbox.world, { do: 'day', count: 1 });
  await player.pass(100);
  player.send(EscortModel, 6, { type: 2 });
  expect(await told()).toMatchObject({ crossCount: 0, crossCfgId: 0 });
});

test('who robs a cart takes a part of its load, four times a day', async () => {
  const other = await TestPlayer.connect(sandbox);
  const robber = sandbox.world.find(await other.enter('bob'))!;
  obey(sandbox.world, { do: 'level', level: 30 });
  const gains: number[] = [];
  const nextCart = async () => {
    player.send(EscortModel, 1, { cartId: FIRST_CART });
    await player.pass(100);
    return [...sandbox.world.places.get(ESCORT_ROAD)!.things].find((thing) => thing instanceof Cart);
  };
  for (let day = 0; gains.length < 5; day++) {
    // The dawn is for the owner alone: he gets new carts at passes 0 and 3, while the robber's day
    // goes on and his robberies add up to the limit.
    if (day % 3 === 0) happened('dawned', hero(), 1);
    const cart = await nextCart();
    const coins = robber.bag.count(COINS);
    // The robber's blow is the one that is felt after the health is gone, so the share of the load
    // goes to him.
    cart!.lose(cart!.hp);
    cart!.feel(1, robber);
    gains.push(robber.bag.count(COINS) - coins);
  }
  // The fifth robbery happens like the others but gives nothing.
  expect(gains).toEqual([4000, 4000, 4000, 4000, 0]);
  // He hears it before he has done the damage.
  await player.pass(61_000);
  (await nextCart())!.feel(1, robber);
  expect((await other.all(PromptModel, 2)).at(-1)).toContain('分不到东西');
});

test('a look at a hidden map ends after ten minutes, once a day, a stay by ticket after an hour', async () => {
  const [hidden, ticket] = [177001, 17700101];
  const home = hero().place!.id;
  // The message holds the server second at which the stay ends; less the present second, that is
  // the time left.
  const endsIn = async () => (await player.all(RoleModel, 81)).at(-1)![0]!.value - sandbox.world.seconds();
  obey(sandbox.world, { do: 'go', map: hidden, x: 21, y: 22 });
  await player.arrive();
  expect(await endsIn()).toBe(600);
  hero().gain(ticket, 1);
  player.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: ticket, count: 1 });
  // Without this the end told on arrival could be mistaken for the one that the ticket has set.
  player.forget();
  player.send(RoleModel, 80, {});
  expect(await endsIn()).toBe(3600);
  // One second past the ten minutes of the free look: the hero is still there, so the ticket has
  // replaced that end.
  await player.pass(601_000);
  expect(hero().place?.id).toBe(hidden);
  // Together with the 601 seconds before, 3601 have passed, one more than the ticket's hour.
  await player.pass(3_000_000);
  await player.arrive();
  expect(hero().place?.id).toBe(home);
  expect(refusalOf(hero(), hidden)).toContain('小路票');
  // The look is used up for the day, and the next day opens the map again without a ticket.
  sandbox.world.skip(1);
  await player.pass(500);
  expect(refusalOf(hero(), hidden)).toBeUndefined();
});

test('each task of the demon invasion counts its own kind of demon, and all hear when those fell', async () => {
  const other = await TestPlayer.connect(sandbox);
  await other.enter('bob');
  // The order moves both players, so the second is present without striking anybody.
  obey(sandbox.world, { do: 'go', map: 180001, x: 21, y: 20 });
  await player.arrive();
  await other.arrive();
  for (const { monster } of hero().place!.lairs) {
    // Lairs may be empty, hence the optional calls.
    monster?.lose(monster.hp);
    monster?.feel(1, hero());
  }
  const { taskInfo } = (await player.all(TianmoModel, 2)).at(-1)!;
  expect(taskInfo.map((task) => [task?.key, task?.value])).toEqual([
    [101, 8],
    [102, 8],
    [103, 8],
    [201, 1],
    [202, 3],
    [301, 1],
  ]);
  const { monsterTimeList } = (await other.all(TianmoModel, 4)).at(-1)!;
  // The time follows the "#" in each entry. Less the world's time in milliseconds, 1500 means a
  // second and a half from now.
  const fell = monsterTimeList.map((entry) => Number(entry.split('#')[1]) - sandbox.world.timeAt());
  expect(fell).toEqual([1500, 1500, 1500, 1500]);
});
