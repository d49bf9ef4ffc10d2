/** Donations for the castle, and its treasury, which opens for those who give much. */
import type { RowOf } from '#config/tables';
import { Drawn } from '#data/bag/drawn';
import { itemCounts } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { weekOf } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import { promised } from '../../world/promised';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { sendLeftovers } from '../mail';
import { paysPlaces } from '../podium';

const ACTIVITY = 86;
const MONEY = 2;
/** The row of `global` with the least that the first donation of a round has. */
const LEAST = 42967;
/** What a draw from the treasury takes, and how many there are. */
const DRAW = 10_000;
const DRAWS = 18;
const MERGES = 0;
/** The types of rows: what a place is worth, and what a sum. */
const Row = { PLACE: 1, SUM: 2 } as const;

/** What a hero has given in a week and in all, and what he has drawn. Some of the others have been generous. */
const donors = ofHero((hero) => {
  const given = hero instanceof Walker && hero.level >= 15 ? hero.level * 300 : 0;
  return {
    week: weekOf(hero.world),
    given,
    inAll: given,
    time: hero.world.seconds(),
    drawn: [] as number[],
  };
});

/** Who has given in a week, also if he is away. Those who play by themselves were generous before. */
const ranking = (world: World, week = weekOf(world)): Hero[] =>
  [...new Set([...world.heroes, ...world.players])]
    .filter((one) => donors(one).given > 0 && (one instanceof Walker || donors(one).week === week))
    .sort((a, b) => donors(b).given - donors(a).given);

/** The week whose gifts are counted. */
const rounds = ofEach((world: World) => ({ week: weekOf(world) }));

const rowsOfType = (wanted: number) =>
  Object.values(content.tables.shaChengJuanXian).filter(({ type }) => type === wanted);

/** With the week a round ends. */
paysPlaces((world) => {
  const round = rounds(world);
  const { week } = round;
  if (week === weekOf(world)) return [];
  round.week = weekOf(world);
  const prizeOf = (place: number): string =>
    fields(rowsOfType(Row.PLACE).find(({ rank }) => rank === place)?.show4)
      .map((itemId) => `${itemId}#1`)
      .join('&');
  return [{ title: '王城捐献榜', ranked: ranking(world, week), prizeOf }];
});
when('dawned', (hero) => {
  const week = weekOf(hero.world);
  if (hero instanceof Walker || donors(hero).week === week) return;
  const won: string[] = [];
  for (let prize = draw(hero); prize; prize = draw(hero)) won.push(prize.itemId);
  sendLeftovers(hero, '王城宝库', won.join('&'));
  Object.assign(donors(hero), { week, given: 0, drawn: [] });
  tell(hero);
});

/** What a hero has given in all makes him stronger for good. */
boon((hero) => {
  const sum = hero instanceof Walker ? 0 : donors(hero).inAll;
  const best = rowsOfType(Row.SUM)
    .filter(({ goal }) => goal <= sum)
    .toSorted((a, b) => b.goal - a.goal)[0];
  return [promised(content.tables.buff[best?.buffid ?? 0]?.txt, hero.career)];
});

function tell(hero: Hero): void {
  const { given, inAll, drawn } = donors(hero);
  hero.send(ShachengjuanxianModel, 3, {
    count: given,
    oldcount: inAll,
    mergeCount: MERGES,
    shaChengJuanXianBean: ranking(hero.world).map((one, place) => ({
      uid: one.lid,
      name: one.name,
      count: donors(one).given,
      time: donors(one).time,
      rank: place + 1,
    })),
    baoKuReward: drawn,
  });
}
on(ShachengjuanxianModel, 2, tell);

on(ShachengjuanxianModel, 1, (hero, { activityId, amount }) => {
  const donor = donors(hero);
  const least = donor.given > 0 ? 1 : Number(setting(LEAST));
  if (activityId !== ACTIVITY || amount <= 0) return;
  if (amount < least) return hero.warn(`第一次至少捐赠${least}灵符`);
  if (!hero.bag.take(MONEY, amount)) return hero.warn('灵符不足');
  rounds(hero.world);
  donor.given += amount;
  donor.inAll += amount;
  hero.refresh();
  donor.time = hero.world.seconds();
  tell(hero);
});

/** What a hero draws, as long as he has draws left. */
function draw(hero: Hero): RowOf<'shachengbaoku'>[number] | undefined {
  const { given, drawn } = donors(hero);
  const prizes = Object.values(content.tables.shachengbaoku[MERGES] ?? {});
  const left = prizes.filter(({ id }) => !drawn.includes(id));
  const draws = Math.min(DRAWS, Math.floor(given / DRAW)) - drawn.length;
  if (draws <= 0 || left.length === 0) return undefined;
  const prize = hero.world.pick(left);
  drawn.push(prize.id);
  return prize;
}

on(ShachengjuanxianModel, 4, (hero, { activityId }) => {
  const prize = activityId === ACTIVITY ? draw(hero) : undefined;
  if (!prize) return hero.warn('没有可用的抽奖次数！');
  for (const { itemId, count } of itemCounts(prize.itemId)) hero.gain(itemId, count);
  hero.bag.action = Drawn.TREASURY;
  tell(hero);
});
