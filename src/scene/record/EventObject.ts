import { EntityKind } from '../EntityKind';
import { GameObject } from './GameObject';

/** The data of a map event. */
export class EventObject extends GameObject {
  effectId = 0;

  constructor() {
    super(EntityKind.EVENT);
  }
}
