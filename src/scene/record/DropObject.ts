import type { RowOf } from '#config/tables';
import { Long } from '#platform/Long';
import { EntityKind } from '../EntityKind';
import { GameObject } from './GameObject';

/** The data of an item on the ground. */
export class DropObject extends GameObject {
  itemId = 0;
  count = 1;
  config: RowOf<'item'> | undefined;
  /** The only one who may take it yet; zero for anybody. */
  ownerId = Long.Zero;
  fromX = 0;
  fromY = 0;
  /** A pillar of light marks it. */
  isShowBeam = false;
  /** Engine time at which it came, in milliseconds. */
  since = 0;

  constructor() {
    super(EntityKind.DROP);
  }
}
