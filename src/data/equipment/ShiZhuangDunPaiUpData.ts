import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { ShengjieModel } from '#net/models/ShengjieModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

/** The types with the first row of their lines. */
const FASHION = { type: 1, first: 100001 };
const SHIELD = { type: 2, first: 200001 };

/** Steps of the fashion and of the shield. */
export class ShiZhuangDunPaiUpData extends DataBase {
  /** The row reached by each type. */
  curInfoDic: Record<number, number> = {};
  /** The rows by type and level, written one after the other. */
  shengjieDicByType: Record<string, (typeof cm.shengjie)[number][]> = {};

  override sendLoginReq(): void {
    if (checkCondition(cm.shengjie[SHIELD.first]?.conditions)) ShengjieModel.ins().send2();
  }

  updateInfo(steps: Reply<typeof ShengjieModel, 3>): void {
    for (const { type, cfgId } of present(steps)) this.curInfoDic[type] = cfgId;
    this.sendNotif(685);
  }

  initCfg(): void {
    this.shengjieDicByType = {};
    for (const row of inOrder(cm.shengjie))
      (this.shengjieDicByType[`${row.type}${row.level}`] ??= []).push(row);
  }

  shiZhuangCostEnough(): boolean {
    return this.costEnough(FASHION);
  }

  duiPaiCostEnough(): boolean {
    return this.costEnough(SHIELD);
  }

  /** A step that the server has not told of is asked for as soon as the line is open. */
  private costEnough({ type, first }: typeof FASHION): boolean {
    const row = cm.shengjie[this.curInfoDic[type] ?? 0];
    if (!row && checkCondition(cm.shengjie[first]?.conditions)) ShengjieModel.ins().send2();
    return canStep(row?.cost);
  }
}
