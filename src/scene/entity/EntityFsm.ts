import type { GameTime } from '../GameTime';
import type { AnimalEntity } from './AnimalEntity';

/** What a figure is doing. Each state is one shared object: whatever belongs to the figure is kept on the figure. */
export interface EntityFsm {
  enter(entity: AnimalEntity): void;
  update(entity: AnimalEntity, time: GameTime): void;
}
