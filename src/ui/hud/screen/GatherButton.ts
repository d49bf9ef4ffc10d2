import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { emIns, gd, ncm } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { sendToGather } from '#scene/errands';
import { offered } from '#ui/framework/notices/offered';

/** Cells within which it is offered. */
const NEAR = 12;
const LOOK_EVERY = 500;

/** Something near by waits to be gathered, or a corpse to be searched: a tap sends the hero there. */
export class GatherButton extends Button {
  private offered = '';

  constructor() {
    super('GoldButtonS');
    this.width = 120;
    this.visible = false;
    onTap(this, () => this.target && sendToGather(this.target));
    clock.every(LOOK_EVERY, () => this.look(), this);
    this.own(() => void (offered.gathering = false));
  }

  /** Nothing takes the offer back. */
  offer(uid?: Long): void {
    this.offered = uid?.toString() ?? '';
    this.look();
  }

  /** What is offered, unless the hero is at it, or has left it behind. */
  private get target(): Entity | undefined {
    const hero = emIns.firstPlayer?.gameObject;
    const entity = this.offered && !gd.arpgInst.miningTargetUid ? emIns.getEntity(this.offered) : undefined;
    if (!hero || !entity) return undefined;
    const { gridX, gridY } = entity.gameObject;
    return Math.max(Math.abs(gridX - hero.gridX), Math.abs(gridY - hero.gridY)) <= NEAR ? entity : undefined;
  }

  private look(): void {
    const { target } = this;
    this.visible = !!target;
    if (offered.gathering !== this.visible) {
      offered.gathering = this.visible;
      ncm.placeLines();
    }
    this.label = target?.monsterObject?.isDead ? '搜索尸体' : '可采集';
  }
}
