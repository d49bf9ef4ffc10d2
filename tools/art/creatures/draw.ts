/** Draws the animation sheet of a monster, a boss or a pet. */
import type { Drawing } from '../jobs';
import { Action } from '../figures/motions';
import { type Clip, shoot } from '../paint/shoot';
import { beast } from './beasts/beast';
import { boar, horse, qilin, squirrel, tiger, warBoar, wolf } from './beasts/shapes';
import { bat } from './bat';
import { chest } from './chest';
import { chicken } from './chicken';
import { flame } from './flame';
import { herb } from './herb';
import { snake } from './snake';
import { spider } from './spider';
import type { Creature, Look } from './Creature';
import { emberKing, frostQueen, general } from './lords';
import { golem } from './golem';
import { skeleton } from './skeleton';
import { tombstone } from './tombstone';
import { treeDemon } from './treeDemon';
import { kun } from './kun';
import { wagon } from './wagon';
import { zombie } from './zombie';

/**
 * Turns a creature's kind and colours into its animation sheet. The kind picks a builder from this
 * table, the builder returns meshes and poses, and drawCreature times those poses as clips for
 * shoot. Seven kinds share beast and differ in the shape passed to it. The satisfies check keeps
 * the literal keys, so a new entry here also becomes a valid kind.
 */
export const kinds = {
  wolf: (look) => beast(wolf, look),
  boar: (look) => beast(boar, look),
  warBoar: (look) => beast(warBoar, look),
  squirrel: (look) => beast(squirrel, look),
  horse: (look) => beast(horse, look),
  tiger: (look) => beast(tiger, look),
  qilin: (look) => beast(qilin, look),
  chest,
  chicken,
  snake,
  spider,
  bat,
  flame,
  herb,
  skeleton,
  zombie,
  treeDemon,
  golem,
  general,
  emberKing,
  frostQueen,
  wagon,
  kun,
  tombstone,
} satisfies Record<string, (look: Look) => Creature>;

export interface CreatureInput extends Look {
  id: number;
  kind: keyof typeof kinds;
  scale?: number;
}

/**
 * Hands the builder the colours and nothing else, so a scale in the input has no effect on the
 * model.
 */
export const creatureOf = ({ kind, colors }: Omit<CreatureInput, 'id'>): Creature => kinds[kind]({ colors });

export function drawCreature({ id, scale = 1, ...input }: CreatureInput): Promise<Drawing> {
  const { meshes, rest, rates = {}, hit = 2, ...moves } = creatureOf(input);
  const walk: Clip = { poses: moves.walk, rate: rates.walk ?? 8 };
  const attack: Clip = { poses: moves.attack, rate: rates.attack ?? 10, hit };
  // Standing plays forward and then back without repeating either end: four poses give 0 1 2 3 2
  // 1. For a single pose still - 2 is -1, which Math.max turns into no way back.
  const still = moves.stand.length;
  const clips: Record<number, Clip> = {
    [Action.stand]: {
      poses: moves.stand,
      rate: rates.stand ?? 5,
      order: [
        ...moves.stand.keys(),
        ...Array.from({ length: Math.max(0, still - 2) }, (_, i) => still - 2 - i),
      ],
    },
    [Action.walk]: walk,
    [Action.run]: walk,
    [Action.attack]: attack,
    [Action.cast]: attack,
    [Action.hurt]: { poses: moves.hurt, rate: 6 },
    [Action.die]: { poses: moves.die, rate: 8 },
  };
  // Room never drops below 190: a scale of 0.5 keeps 190, while 1.5 asks for 285.
  return shoot({
    id,
    drawn: meshes.map((mesh) => ({ mesh })),
    rest,
    clips,
    scale,
    room: Math.round(190 * Math.max(1, scale)),
  });
}
