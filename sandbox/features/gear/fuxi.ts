import { FuxiModel } from '#net/models/FuxiModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon, lastStand } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { ofHero } from '../../world/ofHero';

const pieces = new Ladder({
  rows: (type) => Object.values(content.tables.fuxi[type] ?? {}).flatMap(([row]) => row ?? []),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

const tell = (hero: Hero): void =>
  hero.send(
    FuxiModel,
    3,
    pieces.reached(hero).map(([type, { level }]) => ({ type, level })),
  );
on(FuxiModel, 1, tell);
on(FuxiModel, 2, (hero, { type }) => {
  if (pieces.climb(hero, type)) tell(hero);
});

/** Six pieces of a level make a suit, ten another one. */
const Suit = { SIX: 1, TEN: 2 } as const;
function suitOf(hero: Hero, kind: number) {
  const levels = pieces.reached(hero).map(([, { level }]) => level);
  const suits = Object.values(content.tables.fuxitaozhuang).flatMap((kinds) => kinds[kind]?.[0] ?? []);
  return suits.findLast((suit) => levels.filter((level) => level >= suit.level).length >= suit.num);
}
boon((hero) => Object.values(Suit).map((kind) => suitOf(hero, kind)?.attribute));

/** Who walks with six pieces gets his health back bit by bit. */
const HEALED = 0.003;
when('stepped', (hero) => {
  if (hero.isDead || hero.hp >= hero.maxHp || !suitOf(hero, Suit.SIX)) return;
  hero.heal(hero.maxHp * HEALED);
  hero.tellHealth();
});

/** Ten pieces save him once in a fight. It is another fight when nothing has hurt him for so long. */
const PEACE = 10_000;
const fights = ofHero(() => ({ hurtAt: -Infinity, isSaved: false }));
const fightOf = (hero: Hero) => {
  const fight = fights(hero);
  const { now } = hero.world.clock;
  if (now > fight.hurtAt + PEACE) fight.isSaved = false;
  fight.hurtAt = now;
  return fight;
};
when('hurt', fightOf);
lastStand((hero) => {
  const fight = fightOf(hero);
  if (fight.isSaved || !suitOf(hero, Suit.TEN)) return false;
  fight.isSaved = true;
  hero.inform('十器归一，逃过一劫！');
  return true;
});
