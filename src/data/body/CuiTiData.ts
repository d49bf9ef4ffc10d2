import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { Global } from '#logic/globals';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { inOrder, lastReached, nextRow } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { CuitiModel } from '#net/models/CuitiModel';
import { cm, emIns, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { canStep } from '../shapes/steps';

type Pills = Reply<typeof CuitiModel, 2>;
type Talents = Reply<typeof CuitiModel, 7>;

const LINES = [
  { held: 'tf1', cost: 'cost1' },
  { held: 'tf2', cost: 'cost2' },
  { held: 'perceptionConfigId', cost: 'cost3' },
] as const;

/** The rank of those who have no title yet. */
const NO_TITLE = 1;

/** Body tempering: three talent lines, pills that give points, and the rank of title. */
export class CuiTiData extends DataBase {
  /** Pills that may be used in a day. */
  readonly MAX_USE_COUNT = 20;
  danyaoData?: Pills;
  /** All points: those in pills eaten and the free ones. */
  hasPoint = 0;
  /** Points put up by pill type and not yet sent. */
  tmpUseDanyaoDic: Record<number, number> = {};
  /** The step of the buttons that put points up. */
  choseChangePoint = 1;
  /** The row that each talent line has reached. */
  tianfuLvDic?: Talents;

  override sendLoginReq(): void {
    CuitiModel.ins().send4();
    CuitiModel.ins().send5();
  }

  updateDanyao(pills: Pills): void {
    this.danyaoData = pills;
    this.hasPoint = present(pills.bean).reduce((sum, { count }) => sum + count, pills.remainingPoints);
    this.resetDanyao();
    this.sendNotif(599);
    gd.angler.sendNotif(Notif.RED_DOTS);
    emIns.firstPlayer?.showInfo();
  }

  /** The rank of title, as it stands over the hero's head; none for who has not bought one. */
  get titleName(): string {
    const rank = this.danyaoData?.fengHaoId ?? NO_TITLE;
    return rank > NO_TITLE ? (fields(cm.fenghao_fugu[rank]?.nameTop)[gd.player.career - 1] ?? '') : '';
  }

  updateTianfu(talents: Talents): void {
    this.tianfuLvDic = talents;
    this.sendNotif(601);
  }

  updateTianfuOne(result: Reply<typeof CuitiModel, 8>): void {
    this.tianfuLvDic = result;
    this.sendNotif(602, result);
  }

  /** The row reached by a line, 1 to 3. */
  getTianfuLv(line: number): number {
    const talent = LINES[line - 1];
    return (talent && this.tianfuLvDic?.[talent.held]) || 0;
  }

  checkNextCfg(id: number): boolean {
    return cm.cuiticfgs[id + 1] !== undefined;
  }

  getDanyaoByType(type: number): { type: number; count: number } | null {
    return present(this.danyaoData?.bean).find((pill) => pill.type === type) ?? null;
  }

  getChooseDanyaoOne(type: number): number {
    return this.tmpUseDanyaoDic[type] ?? 0;
  }

  get tmpUseCount(): number {
    return Object.values(this.tmpUseDanyaoDic).reduce((sum, count) => sum + count, 0);
  }

  private get freePoints(): number {
    return this.danyaoData && checkOpenLevel(241, 3) ? this.danyaoData.remainingPoints : 0;
  }

  /** Free points that are not put up. */
  getTmpOnlyCount(): number {
    return this.freePoints - this.tmpUseCount;
  }

  /** Puts points up for a pill type, or takes them back; `max` is what the type can hold. */
  setChooseDanyao(type: number, delta: number, max: number): void {
    if (!this.danyaoData?.remainingPoints) return;
    const chosen = this.getChooseDanyaoOne(type);
    const room = Math.min(this.getTmpOnlyCount(), max - chosen - (this.getDanyaoByType(type)?.count ?? 0));
    const change = delta > 0 ? Math.max(0, Math.min(delta, room)) : Math.max(delta, -chosen);
    if (change === 0) return;
    this.tmpUseDanyaoDic[type] = chosen + change;
    this.sendNotif(600);
  }

  resetDanyao(): void {
    this.tmpUseDanyaoDic = {};
  }

  danyaoUp(): void {
    const pills = Object.entries(this.tmpUseDanyaoDic).map(([type, count]) => ({
      type: Number(type),
      count,
    }));
    if (pills.length > 0) CuitiModel.ins().send1(pills);
  }

  /** The tier of bonuses that the points reach. */
  getDanyaoCfg() {
    return lastReached(cm.cuitiDanYaocfgs, (tier) => tier.count <= this.hasPoint);
  }

  getDanyaoNextCfg() {
    const tier = this.getDanyaoCfg();
    return (tier && cm.cuitiDanYaocfgs[tier.id + 1]) ?? null;
  }

  canFengHaoUpLevel(): boolean {
    if (!this.danyaoData || !checkOpenLevel(241, 3)) return false;
    const rank = cm.fenghao_fugu[this.danyaoData.fengHaoId];
    return canStep(nextRow(cm.fenghao_fugu, rank)?.material);
  }

  /** Free points that some pill type can take. Those that are only put up come back when the window closes. */
  getFenghaoTianfuHint(): boolean {
    return this.freePoints > 0 && this.hasRoom();
  }

  private hasRoom(): boolean {
    return inOrder(cm.cuitiPoint).some((pill) => (this.getDanyaoByType(pill.type)?.count ?? 0) < pill.max);
  }

  checkFenghaoUpdateHint(): boolean {
    const talentsOpen = checkCondition(cm.global[Global.TALENTS_OPEN]?.value);
    return this.canFengHaoUpLevel() || (talentsOpen && this.getFenghaoTianfuHint());
  }

  checkDanyaoRed(): boolean {
    return this.getFenghaoTianfuHint();
  }

  /** Ten tries are at hand for some line. */
  checkTianfuRed(): boolean {
    return LINES.some((line, i) => {
      const id = this.getTianfuLv(i + 1);
      const cost = this.checkNextCfg(id) ? itemCount(cm.cuiticfgs[id]?.[line.cost]) : undefined;
      return !!cost && callsForPay(`${cost.itemId}#${10 * cost.count}`);
    });
  }

  checkRed(): boolean {
    return this.checkDanyaoRed() || this.checkTianfuRed();
  }
}
