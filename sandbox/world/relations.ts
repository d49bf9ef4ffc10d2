import { MapModel } from '#net/models/MapModel';
import { FightMode } from '#scene/relations';
import type { Fighter } from './Fighter';
import { when } from './happenings';
import { Hero } from './Hero';
import { ofHero } from './ofHero';

/** From this value on a hero is fair game for the righteous. */
const EVIL = 100;

/** Whether a fighter may strike another here and now. */
export function mayStrike(attacker: Fighter, target: Fighter): boolean {
  const [one, other] = [attacker.master, target.master];
  if (one === other || target.isSpared || attacker.place !== target.place) return false;
  // On safe ground monsters leave everybody alone: people talk and trade there.
  if (!(one instanceof Hero)) return other instanceof Hero && !target.place?.isSafe(target.x, target.y);
  if (one.isOut) return false;
  if (!(other instanceof Hero)) return true;
  if (target.place?.isOver || other.isNew) return false;
  const isSafe = [attacker, target].some(({ x, y, place }) => place?.isSafe(x, y));
  return !isSafe && !isFriend(one, other);
}

/** Sets whom a hero may strike, and tells his player. */
export function fightsAs(hero: Hero, mode: number): void {
  hero.fightMode = mode;
  hero.send(MapModel, 30, mode);
}

type Rule = (hero: Hero) => number | undefined;
const rules: Rule[] = [];
/** Says whom a hero strikes where people come to fight each other; nothing elsewhere. */
export const strikesThere = (rule: Rule): void => void rules.push(rule);

const elsewhere = ofHero((): { mode?: number | undefined } => ({}));

/** On such a ground nobody's first blow is lost on a peaceful mind; when he leaves it, he has his own mode again. */
export function adaptMode(hero: Hero): void {
  const wanted = rules.map((rule) => rule(hero)).find((mode) => mode !== undefined);
  const own = elsewhere(hero);
  const mode = wanted ?? own.mode;
  if (mode === undefined) return;
  own.mode = wanted === undefined ? undefined : (own.mode ?? hero.fightMode);
  fightsAs(hero, mode);
}
when('arrived', adaptMode);

/** Those of his guild are spared, and those of its allies. */
export const guildMode = ({ guild }: Hero): number =>
  guild?.allies.size ? FightMode.ALLIANCE : FightMode.GUILD;

function isFriend(hero: Hero, other: Hero): boolean {
  switch (hero.fightMode) {
    case FightMode.PEACE:
      return true;
    case FightMode.GROUP:
      return !!hero.team && hero.team === other.team;
    case FightMode.GUILD:
      return !!hero.guild && hero.guild === other.guild;
    case FightMode.GOOD_AND_EVIL:
      return other.punishment < EVIL;
    case FightMode.ALLIANCE:
      return !!hero.guild?.standsBy(other.guild);
    case FightMode.CAMP:
      return !!hero.guild?.camp && hero.guild.camp === other.guild?.camp;
    case FightMode.LEAGUE:
      return hero.side !== 0 && hero.side === other.side;
    default:
      return false;
  }
}
