/** Guilds fight each other for a castle: people who play by themselves come for as long as a player is there. */
import { FightMode } from '#scene/relations';
import { isRunning } from '../../world/calendar';
import { rivalOf } from '../../world/crowd';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { fightsAs } from '../../world/relations';
import { Walker } from '../../world/Walker';

const RALLY = 15_000;
/** So many members of other guilds stand against a player. */
const RIVALS = 2;

/** Who is of one's guild, or of one that stands by it. */
const isAlly = (hero: Hero, other: Hero): boolean => !!hero.guild?.standsBy(other.guild);

/** He looks for members of other guilds. */
function oppose(walker: Walker): void {
  walker.foes = [...(walker.place?.heroes() ?? [])].filter((other) => !isAlly(walker, other));
  walker.huntFor((2 * RALLY) / 1000);
}

export function besiege(isCastle: (mapId?: number) => boolean, hours: number): void {
  /** How he fights elsewhere, and until when others are on their way to him. */
  const besiegers = ofHero((): { mode?: number | undefined; ralliesUntil: number } => ({ ralliesUntil: 0 }));

  const join = (hero: Hero): void => {
    besiegers(hero).mode ??= hero.fightMode;
    fightsAs(hero, hero.guild?.allies.size ? FightMode.ALLIANCE : FightMode.GUILD);
    if (hero instanceof Walker) oppose(hero);
    rally(hero);
  };

  const leave = (hero: Hero): void => {
    const { mode } = besiegers(hero);
    if (mode === undefined) return;
    besiegers(hero).mode = undefined;
    fightsAs(hero, mode);
    if (hero instanceof Walker) hero.foes = [];
  };

  /** Whoever has fallen or gone home comes again. */
  const rally = (hero: Hero): void => {
    const { place, world } = hero;
    const { now } = world.clock;
    if (!hero.client || now < besiegers(hero).ralliesUntil) return;
    if (!place || !isCastle(place.id) || !isRunning(world, hours)) return;
    besiegers(hero).ralliesUntil = now + RALLY;
    const walkers = [...place.heroes()].flatMap((one) => (one instanceof Walker && !one.isDead ? one : []));
    for (const walker of walkers) oppose(walker);
    const rivals = walkers.filter((walker) => !isAlly(hero, walker));
    if (rivals.length < RIVALS) rivalOf(hero).hurryTo(hero);
    world.clock.after(RALLY, () => rally(hero));
  };

  when('arrived', (hero) => {
    if (isCastle(hero.place?.id) && isRunning(hero.world, hours)) join(hero);
    else leave(hero);
  });
  const all = (world: Hero['world'], tell: (hero: Hero) => void): void => {
    for (const hero of world.heroes) if (isCastle(hero.place?.id)) tell(hero);
  };
  when('began', (world, eventId) => eventId === hours && all(world, join));
  when('over', (world, eventId) => eventId === hours && all(world, leave));
}
