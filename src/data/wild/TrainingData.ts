import { checkOpenLevel } from '#logic/conditions/openLevel';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canEnter, WILD_WINDOW, WildPage } from './wildPlaces';

/** Kinds of training, with the rows of `droplimit` that count them. */
const Training = {
  HALLS: { kind: 1, limitType: 5, limit: 6 },
  TOWER: { kind: 2, limitType: 6, limit: 7 },
} as const;

/** The training grounds, which are visited a few times a day: halls, and floors of a tower. */
export class TrainingData extends DataBase {
  /** Above 0 while their privilege runs. */
  privilegeTime = 0;

  updatePrivilege(time: number): void {
    this.privilegeTime = time;
    this.sendNotif(748);
  }

  getGongFaDianCount(): number {
    return this.trainings(Training.HALLS.limitType);
  }

  getChuanGongTaCount(): number {
    return this.trainings(Training.TOWER.limitType);
  }

  private trainings(limitType: number): number {
    const row = inOrder(cm.droplimit).find(({ type }) => type === limitType);
    if (!row) return 0;
    return row.freeCount + (this.privilegeTime > 0 ? numberAt(row.conditionCount, 1) : 0);
  }

  /** A ground that the hero may enter; some take the privilege. */
  isOpenGround({ deliverId, tequan }: { deliverId: number; tequan: number }): boolean {
    return canEnter(cm.deliver[deliverId]?.toMapId ?? 0) && (!tequan || this.privilegeTime > 0);
  }

  /** A visit is left to grounds of a kind that has an open one. */
  chuanGongAllRedPoint(): boolean {
    return (
      checkOpenLevel(WILD_WINDOW, WildPage.TRAINING) &&
      Object.values(Training).some(
        ({ kind, limitType, limit }) =>
          this.trainings(limitType) > gd.bossChallengeData.getDropDataById(limit).dropNum &&
          (cm.chuangong[kind] ?? []).some((ground) => this.isOpenGround(ground)),
      )
    );
  }
}
