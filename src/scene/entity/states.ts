import { Action } from '../animation/Action';
import type { GameTime } from '../GameTime';
import type { AnimalEntity } from './AnimalEntity';
import type { EntityFsm } from './EntityFsm';

/** Milliseconds that a figure keeps walking on the spot: the next step is usually under way. */
const STEP_PAUSE = 90;
const HURT_TIME = 220;

/** Stands still. */
export class EntityFreeFsm implements EntityFsm {
  static readonly Instance = new EntityFreeFsm();

  enter(entity: AnimalEntity): void {
    entity.endWalk();
    entity.play(Action.STAND);
  }

  update(): void {}
}

/** Walks or runs along its way, and stands when that has ended. */
export class EntityMoveFsm implements EntityFsm {
  static readonly Instance = new EntityMoveFsm();

  enter(entity: AnimalEntity): void {
    entity.stride();
  }

  update(entity: AnimalEntity, time: GameTime): void {
    entity.goOn(time.elapsedGameTime);
    if (entity.walk.isWalking) entity.stateTime = 0;
    else if (entity.stateTime > STEP_PAUSE) entity.changeFSMState(EntityFreeFsm.Instance);
  }
}

/** Strikes or casts once; a step that is still under way is ended meanwhile. */
export class EntityAttackFsm implements EntityFsm {
  static readonly Instance = new EntityAttackFsm();

  enter(entity: AnimalEntity): void {
    entity.beginBlow();
  }

  update(entity: AnimalEntity, time: GameTime): void {
    entity.goOn(time.elapsedGameTime);
    if (entity.stateTime < entity.attackTime) return;
    entity.changeFSMState(entity.walk.isWalking ? EntityMoveFsm.Instance : EntityFreeFsm.Instance);
  }
}

/** Flinches. */
export class EntityHurtFsm implements EntityFsm {
  static readonly Instance = new EntityHurtFsm();

  enter(entity: AnimalEntity): void {
    entity.play(Action.HURT, true);
  }

  update(entity: AnimalEntity): void {
    if (entity.stateTime > HURT_TIME) entity.changeFSMState(EntityFreeFsm.Instance);
  }
}

/** Falls and stays down. */
export class EntityDeadFsm implements EntityFsm {
  static readonly Instance = new EntityDeadFsm();

  enter(entity: AnimalEntity): void {
    entity.walk.stop();
    entity.play(Action.DIE, true);
  }

  update(): void {}
}

/** Charges or is pushed to a cell. The server knows of it, so the hero doesn't report these steps. */
export class EntityYeManFsm implements EntityFsm {
  static readonly Instance = new EntityYeManFsm();

  enter(entity: AnimalEntity): void {
    entity.play(Action.RUN);
  }

  update(entity: AnimalEntity, time: GameTime): void {
    entity.goOn(time.elapsedGameTime);
    if (!entity.walk.isWalking) entity.changeFSMState(EntityFreeFsm.Instance);
  }
}
