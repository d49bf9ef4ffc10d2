import { SlaveModel, PetCommand } from '#net/models/SlaveModel';
import { Companion } from './Companion';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

type Nature = ConstructorParameters<typeof Companion>[1];

/** Milliseconds until a dead companion comes back. */
const AWAY = 30_000;

interface Called {
  nature: Nature;
  creature?: Companion | undefined;
  /** Clock time at which it lives again. */
  livesAt: number;
}

/** What a hero has at his side: one creature of each kind, which obey the same command. */
const summons = ofHero(() => ({ called: new Map<number, Called>(), command: PetCommand.FIGHT as number }));

/** The second at which the first comes back, 0 while one of them lives. */
function tellReturn(hero: Hero): void {
  const { clock } = hero.world;
  const times = Array.from(summons(hero).called.values(), ({ livesAt }) => livesAt);
  const areDead = times.length > 0 && times.every((time) => time > clock.now);
  hero.send(SlaveModel, 4, areDead ? Math.ceil(hero.world.timeAt(Math.min(...times)) / 1000) : 0);
}

function tell(hero: Hero): void {
  const { called, command } = summons(hero);
  hero.send(SlaveModel, 2, { state: called.size > 0 ? command : 0, endTime: 0 });
  tellReturn(hero);
}
when('entered', tell);

/** Brings a creature to its master's side, unless it rests or is dead. */
function bring(hero: Hero, one: Called): void {
  const { command } = summons(hero);
  const { place, world } = hero;
  one.creature?.place?.remove(one.creature);
  one.creature = undefined;
  if (!place || command === PetCommand.REST || world.clock.now < one.livesAt) return;
  const creature = new Companion(hero, one.nature, () => {
    if (one.creature !== creature) return;
    one.creature = undefined;
    one.livesAt = world.clock.now + AWAY;
    tellReturn(hero);
    hero.inform(`${creature.name}倒下了，${AWAY / 1000}秒后回到你身边`);
    // Its master may travel meanwhile, or call another one.
    world.clock.after(AWAY, () => {
      const isHis = summons(hero).called.get(one.nature.monsterId) === one;
      if (isHis && !one.creature) bring(hero, one);
    });
  });
  creature.command = command;
  one.creature = creature;
  place.add(creature, ...creature.besideMaster(place));
}

function bringAll(hero: Hero): void {
  for (const one of summons(hero).called.values()) bring(hero, one);
}
when('arrived', bringAll);

/** Calls a creature in place of the one of its kind before. */
export function summon(hero: Hero, nature: Nature): void {
  const state = summons(hero);
  const one = { nature, livesAt: 0, creature: state.called.get(nature.monsterId)?.creature };
  state.called.set(nature.monsterId, one);
  if (state.command === PetCommand.REST) {
    state.command = PetCommand.FIGHT;
    bringAll(hero);
  } else bring(hero, one);
  tell(hero);
}

/** A creature that its master can't call any more leaves him. */
export function dismiss(hero: Hero, monsterId: number): void {
  const { called } = summons(hero);
  const one = called.get(monsterId);
  if (!one) return;
  called.delete(monsterId);
  one.creature?.place?.remove(one.creature);
  one.creature = undefined;
  tell(hero);
}

export const companionOf = (hero: Hero, monsterId: number): Companion | undefined =>
  summons(hero).called.get(monsterId)?.creature;

/** Tells the creatures what to do. */
export function command(hero: Hero, order: number): void {
  const state = summons(hero);
  if (state.called.size === 0 || !Object.values<number>(PetCommand).includes(order)) return;
  const wasAway = state.command === PetCommand.REST;
  state.command = order;
  for (const { creature } of state.called.values()) if (creature) creature.command = order;
  if (wasAway || order === PetCommand.REST) bringAll(hero);
  tell(hero);
}
