import { SlaveModel, PetCommand } from '#net/models/SlaveModel';
import { Companion } from './Companion';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

type Nature = ConstructorParameters<typeof Companion>[1];

/** Milliseconds until a dead companion comes back. */
const AWAY = 30_000;

interface Summons {
  /** Nothing: the hero walks alone. */
  nature?: Nature;
  creature?: Companion | undefined;
  command: number;
  /** Clock time at which it lives again. */
  livesAt: number;
}

/** What a hero has at his side: one creature at a time. */
const summons = ofHero((): Summons => ({ command: PetCommand.FIGHT, livesAt: 0 }));

function tell(hero: Hero): void {
  const { nature, command } = summons(hero);
  hero.send(SlaveModel, 2, { state: nature ? command : 0, endTime: 0 });
}
when('entered', tell);

/** Brings the creature to its master's side, unless it rests or is dead. */
function bring(hero: Hero): void {
  const called = summons(hero);
  const { nature, command, livesAt } = called;
  const { place, world } = hero;
  called.creature?.place?.remove(called.creature);
  called.creature = undefined;
  if (!nature || !place || command === PetCommand.REST || world.clock.now < livesAt) return;
  const creature = new Companion(hero, nature, () => {
    if (called.creature !== creature) return;
    called.livesAt = world.clock.now + AWAY;
    hero.send(SlaveModel, 4, Math.ceil(world.timeAt(called.livesAt) / 1000));
    world.clock.after(AWAY, () => {
      if (called.creature === creature) bring(hero);
    });
  });
  creature.command = command;
  called.creature = creature;
  place.add(creature, ...place.roomAt(hero.x, hero.y, 2));
}
when('arrived', bring);

/** Calls a creature in place of the one before. */
export function summon(hero: Hero, nature: Nature): void {
  const called = summons(hero);
  called.nature = nature;
  if (called.command === PetCommand.REST) called.command = PetCommand.FIGHT;
  called.livesAt = 0;
  bring(hero);
  tell(hero);
}

/** Tells the creature what to do. */
export function command(hero: Hero, order: number): void {
  const called = summons(hero);
  if (!called.nature || !Object.values<number>(PetCommand).includes(order)) return;
  const wasAway = called.command === PetCommand.REST;
  called.command = order;
  if (called.creature) called.creature.command = order;
  if (wasAway || order === PetCommand.REST) bring(hero);
  tell(hero);
}
