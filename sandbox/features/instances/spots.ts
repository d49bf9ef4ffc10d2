/** The square of the party spots: whoever stands in a ring learns, the better the ring the faster. */
import type { RowOf } from '#config/tables';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofEach } from '../../world/ofHero';
import { onInstance } from './entries';

type Spot = RowOf<'paodianCfg'>;

const SPOTS = 80;
/** Cells around the middle of a ring that belong to it. */
const REACH = 1;
const BEAT = 5000;

/** Who holds each ring of a square: its first guest keeps it as long as he stays. */
const holders = ofEach((_square: Instance) => new Map<Spot, Hero>());

const squareOf = ({ place }: Hero): Instance | undefined =>
  place instanceof Instance && place.rules.duplicateType === SPOTS ? place : undefined;

const isIn = (hero: Hero, square: Instance, { pointX: x, pointY: y }: Spot): boolean =>
  hero.place === square && !hero.isDead && hero.distance({ x, y }) <= REACH;

const tell = (hero: Hero, square: Instance): void =>
  hero.send(
    DuplicateModel,
    76,
    [...holders(square)].map(([{ id }, { name }]) => `${id}#${name}`),
  );

/** Finds out anew who holds which ring, and tells everybody what has changed. */
function look(square: Instance): void {
  const held = holders(square);
  const before = [...held.values()];
  const heroes = [...square.heroes()];
  for (const spot of Object.values(content.tables.paodianCfg)) {
    const last = held.get(spot);
    const holder = last && isIn(last, square, spot) ? last : heroes.find((hero) => isIn(hero, square, spot));
    held.delete(spot);
    if (holder) held.set(spot, holder);
  }
  const now = [...held.values()];
  if (now.length === before.length && now.every((hero, place) => hero === before[place])) return;
  for (const hero of heroes) tell(hero, square);
}

onInstance(SPOTS, () => ({
  company: 'all',
  furnish(square) {
    const beat = (): void => {
      if (square.isOver) return;
      look(square);
      for (const [{ number }, hero] of holders(square)) hero.learn(hero.level * number);
      square.world.clock.after(BEAT, beat);
    };
    square.world.clock.after(BEAT, beat);
  },
}));

function moved(hero: Hero): void {
  const square = squareOf(hero);
  if (square) look(square);
}
when('stepped', moved);
when('died', (hero) => moved(hero));
when('arrived', (hero) => {
  const square = squareOf(hero);
  if (!square) return;
  look(square);
  tell(hero, square);
});
