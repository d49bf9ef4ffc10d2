import { Group79Model } from '#net/models/Group79Model';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { Battlefield } from '../../world/Battlefield';
import { Buff } from '../../world/buffKinds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import type { Place } from '../../world/Place';
import { onInstance, payOut } from './entries';

/** The battle of two sides. */
const SIDES = 4;
const FIELD = 2232;
/** Rows that pay for points; the others pay the side that wins. */
const FOR_POINTS = 1;
/** Milliseconds until the next blessing, and seconds until the boss. */
const BLESSING = 90_000;
const BOSS = 120;

const field = new Battlefield(
  (mapId) => mapId === FIELD,
  (hero) => {
    for (const other of hero.place!.heroes()) tell(other);
  },
);

function tell(hero: Hero): void {
  const ranks = field.heroes(hero.world).map(({ hero: one, rank }) => ({
    rank,
    name: one.name,
    score: field.of(one).score,
    self: Number(one === hero),
  }));
  const { score, kills } = field.of(hero);
  hero.send(Group79Model, 4, ranks);
  hero.send(Group79Model, 7, { rank: ranks.find(({ self }) => self)?.rank ?? 0, score });
  hero.send(Group79Model, 13, kills);
}

const battles = ofHero((): { last?: Place } => ({}));

/** Again and again, as long as the hero stays. */
function awaitBlessing(hero: Hero): void {
  const { place, world } = hero;
  hero.send(Group79Model, 14, { bossref: BOSS, buffref: Long.fromNumber(world.timeAt() + BLESSING) });
  world.clock.after(BLESSING, () => {
    if (hero.place !== place) return;
    hero.addBuff(Buff.SHIELD);
    awaitBlessing(hero);
  });
}

/** Whoever is there at the end is paid for his points, and sees the ranking. */
function end(hero: Hero): void {
  const { score } = field.of(hero);
  const steps = Object.values(content.tables.biqiReward).filter(({ type }) => type === FOR_POINTS);
  hero.gainAll(steps.findLast(({ needPoints }) => needPoints <= score)?.reward ?? '');
  hero.send(Group79Model, 12, undefined);
}
onInstance(SIDES, (row) => ({
  company: 'all',
  won(hero) {
    payOut(hero, row, true);
    for (const { type, reward } of Object.values(content.tables.biqiReward))
      if (type !== FOR_POINTS) hero.gainAll(reward);
    end(hero);
  },
  lost: end,
}));

when('arrived', (hero) => {
  const { place } = hero;
  if (place?.id !== FIELD) return;
  // Points count in one battle. Who comes back to his own has them still.
  if (battles(hero).last !== place) field.forget(hero);
  battles(hero).last = place;
  tell(hero);
  awaitBlessing(hero);
});
