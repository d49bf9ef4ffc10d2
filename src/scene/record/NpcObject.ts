import type { RowOf } from '#config/tables';
import { EntityKind } from '../EntityKind';
import { GameObject } from './GameObject';

/** The data of an NPC in view. */
export class NpcObject extends GameObject {
  npcid = 0;
  /** Row of `mapnpc`, 0 for one that has no fixed place. */
  mapNpcId = 0;
  config: RowOf<'npc'> | undefined;

  constructor() {
    super(EntityKind.NPC);
  }
}
