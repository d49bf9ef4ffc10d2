import { emIns } from '#registry';
import type { Monster } from '../entity/Monster';

/** A boss whom the hero has slain, and may search. */
export const isOwnCorpse = ({ monsterObject }: Monster): boolean =>
  !!monsterObject?.isDead && monsterObject.isOwnKill;

export const hasCorpse = (): boolean => Object.values(emIns.getAllMonster()).some(isOwnCorpse);
