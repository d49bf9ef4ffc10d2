import { Group79Model } from '#net/models/Group79Model';
import { Long } from '#platform/Long';
import { FightMode } from '#scene/relations';
import { content } from '../../content';
import { Battlefield } from '../../world/Battlefield';
import { Buff } from '../../world/buffKinds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofEach, ofHero } from '../../world/ofHero';
import type { Place } from '../../world/Place';
import { strikesThere } from '../../world/relations';
import { Walker } from '../../world/Walker';
import { sendMail } from '../mail';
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
  const here = field.best(hero.world).filter(({ place }) => place === hero.place);
  const ranks = here.map((one, i) => ({
    rank: i + 1,
    name: one.name,
    score: field.of(one).score,
    self: Number(one === hero),
  }));
  const { score, kills } = field.of(hero);
  hero.send(Group79Model, 4, ranks);
  hero.send(Group79Model, 7, { rank: ranks.find(({ self }) => self)?.rank ?? 0, score });
  hero.send(Group79Model, 13, kills);
}

const Side = { RED: 1, BLUE: 2 } as const;
const names: Readonly<Record<number, string>> = { [Side.RED]: '红方', [Side.BLUE]: '蓝方' };

/** The last battle, and whether the hero is in it. */
const battles = ofHero((): { last?: Place; side: number; fights?: boolean } => ({ side: 0 }));
strikesThere(({ place }) => (place?.id === FIELD ? FightMode.LEAGUE : undefined));

const membersOf = (place: Place | undefined, side: number): Hero[] =>
  [...(place?.heroes() ?? [])].filter((hero) => hero.side === side);
const pointsOf = (place: Place | undefined, side: number): number =>
  membersOf(place, side).reduce((sum, hero) => sum + field.of(hero).score, 0);

/** Who has fought in a battle, and whether those who didn't see its end are paid. */
const fighters = ofEach((_place: Place) => ({ all: new Set<Hero>(), isPaid: false }));

/** Half of them on each side. */
function join(hero: Hero, place: Place): void {
  const battle = battles(hero);
  // Points count in one battle. Who comes back to his own has them still, and his side.
  if (battle.last !== place) {
    field.forget(hero);
    battle.side =
      membersOf(place, Side.RED).length > membersOf(place, Side.BLUE).length ? Side.BLUE : Side.RED;
  }
  battle.last = place;
  fighters(place).all.add(hero);
  hero.side = battle.side;
  battle.fights = true;
  hero.inform(`你在${names[hero.side]}`);
  const [groupOne, groupTwo] = [Side.RED, Side.BLUE].map((side) =>
    membersOf(place, side).map(({ lid }) => lid),
  );
  for (const other of place.heroes())
    other.send(Group79Model, 9, { groupOne: groupOne ?? [], groupTwo: groupTwo ?? [] });
}

function leave(hero: Hero): void {
  const battle = battles(hero);
  if (battle.fights) hero.side = 0;
  battle.fights = false;
}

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

const rewardOf = (score: number): string =>
  Object.values(content.tables.biqiReward)
    .filter(({ type }) => type === FOR_POINTS)
    .findLast(({ needPoints }) => needPoints <= score)?.reward ?? '';

/** Who has fallen or lost his connection before the end has earned his points all the same. */
function mailAbsent(place: Instance): void {
  const { all, isPaid } = fighters(place);
  if (isPaid) return;
  fighters(place).isPaid = true;
  const { name } = place.rules;
  for (const hero of all) {
    const { score } = field.of(hero);
    const items = rewardOf(score);
    const isGone = hero.spot?.place !== place && battles(hero).last === place;
    if (!isGone || hero instanceof Walker || !items) continue;
    const content = `${name}打完了，您得了${score}分，这一份是您的。`;
    sendMail(hero, { title: `${name}奖励`, content, items });
  }
}

/**
 * Whoever is there at the end is paid for his points, and sees the ranking. The side with more points has won, whether the
 * last monster has fallen or the time is up.
 */
function end(hero: Hero): void {
  if (hero.place instanceof Instance) mailAbsent(hero.place);
  const others = hero.side === Side.RED ? Side.BLUE : Side.RED;
  const [own, theirs] = [hero.side, others].map((side) => pointsOf(hero.place, side)) as [number, number];
  const { score } = field.of(hero);
  const rows = Object.values(content.tables.biqiReward);
  const winner = names[own < theirs ? others : hero.side];
  if (own + theirs > 0) hero.inform(own === theirs ? '红蓝两方打成平手' : `${winner}获胜`);
  if (own > 0 && own >= theirs)
    for (const { type, reward } of rows) if (type !== FOR_POINTS) hero.gainAll(reward);
  hero.gainAll(rewardOf(score));
  hero.send(Group79Model, 12, undefined);
  // Nobody fights any more: its clock stops, and the panel tells how long he may stay.
  hero.send(Group79Model, 10, hero.world.seconds());
}
onInstance(SIDES, (row) => ({
  company: 'all',
  won(hero) {
    payOut(hero, row, true);
    end(hero);
  },
  lost: end,
}));

when('arrived', (hero) => {
  const { place } = hero;
  if (place?.id !== FIELD) return leave(hero);
  join(hero, place);
  tell(hero);
  if (place instanceof Instance && !place.isOver) hero.send(Group79Model, 10, place.lastSecond);
  awaitBlessing(hero);
});
