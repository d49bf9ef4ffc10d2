import { EntityKind } from '../EntityKind';
import { MonsterObject } from './MonsterObject';

/** The data of a pet, a summoned beast or another creature that serves a player. */
export class MinionObject extends MonsterObject {
  constructor() {
    super(EntityKind.MINION);
  }
}
