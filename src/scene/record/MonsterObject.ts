import type { RowOf } from '#config/tables';
import { Long } from '#platform/Long';
import { EntityKind } from '../EntityKind';
import { FighterObject } from './FighterObject';

/** The data of a monster in view. */
export class MonsterObject extends FighterObject {
  monsterid = 0;
  config: RowOf<'monster'> | undefined;
  bornX = 0;
  bornY = 0;
  /** Server second at which it heals; 0 never. */
  nextRecoverHpTime = 0;
  /** Who first hit it, or whom it serves. */
  ownerName = '';
  ownerId = Long.Zero;
  /** Replaces the model of its row. */
  model = 0;
  /** Row of the table `effect` that it carries; 0 none. */
  effectId = 0;
  canSearchCorpse = false;
  /** The hero has slain it, and may search what he then finds. */
  isOwnKill = false;

  constructor(type: number = EntityKind.MONSTER) {
    super(type);
  }
}
