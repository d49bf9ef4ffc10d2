/** Guilds fight each other for a castle: people who play by themselves come for as long as a player is there. */
import { isRunning } from '../../world/calendar';
import { rivalOf } from '../../world/crowd';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { adaptMode, guildMode, strikesThere } from '../../world/relations';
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
  /** Whether he is there to fight, and until when others are on their way to him. */
  const besiegers = ofHero(() => ({ fights: false, ralliesUntil: 0 }));
  const isAtWar = ({ place, world }: Hero): boolean => isCastle(place?.id) && isRunning(world, hours);
  strikesThere((hero) => (isAtWar(hero) ? guildMode(hero) : undefined));

  const join = (hero: Hero): void => {
    besiegers(hero).fights = true;
    if (hero instanceof Walker) oppose(hero);
    rally(hero);
  };

  const leave = (hero: Hero): void => {
    if (besiegers(hero).fights && hero instanceof Walker) hero.foes = [];
    besiegers(hero).fights = false;
  };

  /** Whoever has fallen or gone home comes again. */
  const rally = (hero: Hero): void => {
    const { place, world } = hero;
    const { now } = world.clock;
    if (!hero.client || now < besiegers(hero).ralliesUntil) return;
    if (!place || !isAtWar(hero)) return;
    besiegers(hero).ralliesUntil = now + RALLY;
    const walkers = [...place.heroes()].flatMap((one) => (one instanceof Walker && !one.isDead ? one : []));
    for (const walker of walkers) oppose(walker);
    const rivals = walkers.filter((walker) => !isAlly(hero, walker));
    if (rivals.length < RIVALS) rivalOf(hero).hurryTo(hero);
    world.clock.after(RALLY, () => rally(hero));
  };

  const begin = (hero: Hero): void => (isAtWar(hero) ? join(hero) : leave(hero));
  when('arrived', begin);
  for (const change of ['began', 'over'] as const)
    when(change, (world, eventId) => {
      if (eventId !== hours) return;
      for (const hero of world.heroes) {
        if (!isCastle(hero.place?.id)) continue;
        adaptMode(hero);
        begin(hero);
      }
    });
}
