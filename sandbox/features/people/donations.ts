/** Donations for the castle, and its treasury, which opens for those who give much. */
import { Drawn } from '#data/bag/drawn';
import { itemCounts } from '#logic/text/items';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';

const ACTIVITY = 86;
const MONEY = 2;
/** The row of `global` with the least that a first donation has. */
const LEAST = 42967;
/** What a draw from the treasury takes, and how many there are. */
const DRAW = 10_000;
const DRAWS = 18;
const MERGES = 0;

/** What a hero has given, and what he has drawn. Some of the others have been generous. */
const donors = ofHero((hero) => ({
  given: hero instanceof Walker && hero.level >= 15 ? hero.level * 300 : 0,
  time: hero.world.seconds(),
  drawn: [] as number[],
}));

function tell(hero: Hero): void {
  const { given, drawn } = donors(hero);
  const ranked = [...hero.world.heroes].filter((one) => donors(one).given > 0);
  ranked.sort((a, b) => donors(b).given - donors(a).given);
  hero.send(ShachengjuanxianModel, 3, {
    count: given,
    oldcount: given,
    mergeCount: MERGES,
    shaChengJuanXianBean: ranked.map((one, place) => ({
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
  donor.given += amount;
  donor.time = hero.world.seconds();
  tell(hero);
});

on(ShachengjuanxianModel, 4, (hero, { activityId }) => {
  const { given, drawn } = donors(hero);
  const prizes = Object.values(content.tables.shachengbaoku[MERGES] ?? {});
  const left = prizes.filter(({ id }) => !drawn.includes(id));
  const draws = Math.min(DRAWS, Math.floor(given / DRAW)) - drawn.length;
  if (activityId !== ACTIVITY || draws <= 0 || left.length === 0) return hero.warn('没有可用的抽奖次数！');
  const prize = hero.world.pick(left);
  drawn.push(prize.id);
  for (const { itemId, count } of itemCounts(prize.itemId)) hero.gain(itemId, count);
  hero.bag.action = Drawn.TREASURY;
  tell(hero);
});
