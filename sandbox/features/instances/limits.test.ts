/*
 * Raises happenings in one sandbox world with one connected hero, mostly to check that the loot of
 * bosses runs dry within a day; two tests look at the content tables instead. Kills are not
 * fought: 'killed' is raised by hand, and loot is then asked what the monster would still leave.
 * The hero and his counts of the day are shared, so tests that need a fresh day raise 'dawned'
 * first.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { entries } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { Group43Model } from '#net/models/Group43Model';
import { HUNTS } from '#scene/mapChange';
import { content } from '../../content';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { obey } from '../../web/control';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { spawn } from '../../world/Lair';
import { type Loot, loot } from '../../world/loot';
import { Monster } from '../../world/Monster';

let sandbox: Sandbox;
let player: TestPlayer;

beforeAll(async () => {
  sandbox = await stillWorld();
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  obey(sandbox.world, { do: 'level', level: 99 });
});
afterAll(() => sandbox.close());

/**
 * Holds only once beforeAll has let the player enter: until then there is no hero, and the ! would
 * hide an undefined.
 */
const hero = (): Hero => [...sandbox.world.heroes][0]!;

/** The type of those who stand in for players in a duel. */
/** More than any boss leaves a hero in a day. */
const OFTEN = 12;

/** What a boss still leaves who has fallen all day long, besides what tasks ask for. */
function lastLoot(monster: Monster): Loot {
  for (let i = 0; i < OFTEN; i++) happened('killed', hero(), monster);
  // An item without a row has no type text, so it stays in the list and counts as loot.
  return loot(hero(), monster).filter(([itemId]) => itemRow(itemId)?.[ItemColumn.typeText] !== '任务物品');
}

test('a hero who fells the same boss each minute is news once', async () => {
  const { monster } = sandbox.world.places.get(210_001)!.lairs.find(({ isBoss }) => isBoss)!;
  const told = async () => (await player.all(Group43Model, 23)).length;
  const before = await told();
  happened('killed', hero(), monster!);
  const first = (await told()) - before;
  happened('killed', hero(), monster!);
  // Both counts are taken from the same start, so 1 and 1 mean that the second kill added no news.
  expect([first, (await told()) - before]).toEqual([1, 1]);
});

test('no boss who returns leaves a hero things all day long', () => {
  const bosses = [...sandbox.world.places.values()].flatMap(({ lairs }) =>
    lairs.filter(({ isBoss }) => isBoss),
  );
  // Without this, a world with no bosses would give an empty list below and pass.
  expect(bosses.length).toBeGreaterThan(100);
  const endless = bosses.filter((lair) => lastLoot(lair.monster!).length > 0);
  expect(endless.map(({ place, monster }) => `${place.id} ${place.row.name}: ${monster?.name}`)).toEqual([]);
});

test('the beasts around the bosses take nothing of what these leave in a day', () => {
  // The test before has used up the bosses for today; without a new day this one would have
  // nothing left to show.
  happened('dawned', hero(), 1);
  const { lairs } = sandbox.world.places.get(210_001)!;
  const boss = lairs.find(({ isBoss }) => isBoss)!.monster!;
  const beast = lairs.find(({ isBoss, monster }) => !isBoss && !monster?.isPlant)!.monster!;
  lastLoot(beast);
  expect(loot(hero(), boss)).not.toEqual([]);
});

test('whoever comes where monsters or shadows have to fall in time sets about them', () => {
  const { duplicate, monsterWave, monster } = content.tables;
  const isFought = (wave: string): boolean => {
    const beast = monster[monsterWave[wave]?.mid ?? 0];
    return !!beast && !beast.gather;
  };
  const idle = Object.values(duplicate).filter(
    ({ mWaveid, duplicateType }) => entries(mWaveid).some(isFought) && !HUNTS.includes(duplicateType),
  );
  expect(idle.map(({ name }) => name)).toEqual([]);
});

test('a boss who is called to another map leaves no more than at home', () => {
  happened('dawned', hero(), 1);
  const { place, x, y } = hero();
  const [CORPSE, TOWN] = [6102, 1001];
  expect(place?.id).toBe(TOWN);
  const called = spawn(place!, CORPSE, { x, y, range: 2 });
  // Loot on a fresh day proves that the empty list after it comes from the kills, not from a boss
  // with nothing to give.
  expect(loot(hero(), called)).not.toEqual([]);
  expect(lastLoot(called)).toEqual([]);
});

test('whatever instance can be entered from outside is open so many times a day, or takes something', () => {
  const { deliver, duplicate, npc } = content.tables;
  // Both columns are cut at every separator and compared as text: a deliver of 12|13 and a
  // duplicateId of 5 give 12, 13 and 5.
  const offered = Object.values(npc).flatMap((row) => `${row.deliver}#${row.duplicateId}`.split(/[#|&]/));
  const doors = new Set([...offered, ...Object.keys(deliver)]);
  // A daily limit needs both limitTimes and groupId: a row with just one of them still counts as
  // free unless it needs items.
  const free = Object.values(duplicate).filter(
    ({ id, mWaveid, showRewards, limitTimes, groupId, needitems }) =>
      doors.has(String(id)) && (mWaveid || showRewards) && !(limitTimes && groupId) && !needitems,
  );
  expect(free.map(({ id, name }) => `${id} ${name}`)).toEqual([]);
});

test('the city of divine weapons leaves more to whoever has paid for its privilege', async () => {
  const [CITY, LEADER, PRIVILEGE] = [30201, 302001, 46084];
  player.send(DuplicateModel, 2, { duplicateId: CITY });
  await player.arrive();
  await player.pass(3000);
  const leader = hero()
    .place!.near(Monster, hero(), 99)
    .find(({ monsterId }) => monsterId === LEADER)!;
  // Begins a new day, so the count before the payment takes nothing from the one after it. Loot is
  // asked before each kill, and the loop ends only when it runs dry.
  const times = (): number => {
    happened('dawned', hero(), 1);
    let count = 0;
    for (; loot(hero(), leader).length > 0; count++) happened('killed', hero(), leader);
    return count;
  };
  const before = times();
  happened('paid', hero(), Number(content.tables.global[PRIVILEGE]?.value));
  expect([before, times()]).toEqual([5, 7]);
});
