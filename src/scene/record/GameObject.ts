import { Long } from '#platform/Long';
import { DirectionType } from '../DirectionType';

/** The data behind a scene entity. */
export class GameObject {
  id = Long.Zero;
  /** The id as text: the key by which everything finds the entity. */
  uid = '0';
  name = '';
  gridX = 0;
  gridY = 0;
  dir: number = DirectionType.DOWN;
  /** The team that it belongs to. */
  groupId = Long.Zero;
  /** The instance that this very NPC leads to. */
  dupCfgId = 0;

  constructor(readonly type: number) {}
}
