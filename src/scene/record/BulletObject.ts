import type { RowOf } from '#config/tables';
import { EntityKind } from '../EntityKind';
import { GameObject } from './GameObject';

/** The data of something that flies over the map. */
export class BulletObject extends GameObject {
  config: RowOf<'bullet'> | undefined;
  toX = 0;
  toY = 0;
  /** Milliseconds of the flight. */
  time = 0;

  constructor() {
    super(EntityKind.BULLET);
  }
}
