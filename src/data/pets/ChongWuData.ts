import { checkOpenLevel } from '#logic/conditions/openLevel';
import { nextRow } from '#logic/rows';
import { ChongwuModel } from '#net/models/ChongwuModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

/** The pet that the player chose, and its level. */
export class ChongWuData extends DataBase {
  /** The pet's row; 0 without a pet. */
  cfgId = 0;

  override sendLoginReq(): void {
    ChongwuModel.ins().send5();
  }

  updateChongWu(cfgId: number): void {
    this.cfgId = cfgId;
    gd.player.chongWuLV = this.getChongWuLevel();
    this.sendNotif(627);
  }

  getChongWuLevel(): number {
    return cm.chongWu[this.cfgId]?.level ?? 0;
  }

  /** A first pet can be chosen. */
  getSelectHit(): boolean {
    return (
      this.cfgId === 0 &&
      checkOpenLevel(296, 0) &&
      Object.values(cm.chongWu).some((row) => row.level === 0 && canStep(row.cost))
    );
  }

  getLevelUpHint(): boolean {
    const row = cm.chongWu[this.cfgId];
    return checkOpenLevel(296, 0) && !!nextRow(cm.chongWu, row) && canStep(row?.costitem);
  }
}
