import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { LiantiModel } from '#net/models/LiantiModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

/** The five bodies, and the rows of `global` that say when they show. */
const BODIES: Readonly<Record<number, number>> = {
  101: 46010,
  102: 46011,
  103: 46012,
  104: 46013,
  105: 46014,
};

const isShown = (type: number): boolean => checkCondition(cm.global[BODIES[type] ?? 0]?.value);

/** Body refining: a row by refining type, bosses killed and refining skills learned. */
export class LiantiData extends DataBase {
  lianTiInfo?: Reply<typeof LiantiModel, 2>;
  /** The player has not yet looked where refining skills come from. */
  redHint = true;

  override sendLoginReq(): void {
    LiantiModel.ins().send1();
  }

  setLianTiInfo(info: Reply<typeof LiantiModel, 2>): void {
    this.lianTiInfo = info;
    this.sendNotif(731);
  }

  getLianTiInfo() {
    return this.lianTiInfo;
  }

  /** The type as `key`, its row as `value`. */
  getInfoByType(type: number): { key: number; value: number } | null {
    return present(this.lianTiInfo?.lianTiInfo).find(({ key }) => key === type) ?? null;
  }

  /** Those skills are sold: a quiet mark leads there until he has looked. */
  getSkillRedHint(): boolean {
    return (
      checkOpenLevel(300, 2) &&
      this.lianTiInfo !== undefined &&
      this.lianTiInfo.pack.length < 3 &&
      this.redHint
    );
  }

  checkRedPoint(): boolean {
    if (!checkOpenLevel(300, 2)) return false;
    const row = cm.lianti[this.getInfoByType(1)?.value ?? 1];
    return !!row?.nextId && canStep(row.item || row.showCost);
  }

  /** The bodies that show. */
  get bodies(): number[] {
    return Object.keys(BODIES).map(Number).filter(isShown);
  }

  /** Whether a type can be refined; one never refined stands at its level 0. */
  getRedPoint(type: number): boolean {
    if (!checkOpenLevel(398, 0) || !isShown(type)) return false;
    const held = this.getInfoByType(type);
    const row = held
      ? cm.lianti[held.value]
      : inOrder(cm.lianti).find((first) => first.type === type && first.level === 0);
    return canStep(row?.item);
  }

  /** One of the bodies can be tempered further. */
  anyBodyHint(): boolean {
    return this.bodies.some((type) => this.getRedPoint(type));
  }
}
