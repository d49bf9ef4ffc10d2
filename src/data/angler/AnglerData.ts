import { gd } from '#registry';
import { ActivityDots } from './ActivityDots';
import { entered } from './GearDots';

/** Checks that take nothing but whether to tell. */
type CheckName = {
  [K in keyof ActivityDots]: ActivityDots[K] extends (notify?: boolean) => unknown ? K : never;
}[keyof ActivityDots];

/** The checks of a full pass, in their order. */
const FULL_PASS: readonly CheckName[] = [
  // The pages of activities show what can be handed in.
  'checkActivityRecycle',
  'checkActivityAngler',
  'checkActivitySingle',
  'checkActivityZhuanshu',
  'checkUnionAngler',
  'checkRoleSkillAngle',
  'checkZsLevelUp',
  'checkZiZhiLingWu',
  'checkEquipFuhun',
  'checkEquipShenShiFuhun',
  'checkEquipHunDunXiangQian',
  'checkEquipStrangeFire',
  'checkHasItemCanBeUse',
  'checkEmailRead',
  'checkBaoDianRead',
  'checkFuliQDAngler',
  'checkFirstCharge',
  'checkDailyCharge',
  'checkFashionAnger',
  'checkBagHCAngler',
  'checkXinfaHint',
  'checkBaoshiHint',
  'checkHolyLandHint',
  'checkSevenDayLuxury',
  'checkRongyaobaozangHint',
  'checkTxdyHint',
  'checkFengHaoHint',
  'checkShenbingduanzaoHint',
  'checkFashionduanzaoHint',
  'checkKuafuHint',
  'checkRuneEquipHint',
  'checkDiShaTaskHint',
  'checkXingGuanTaskHint',
  'checkYaoqianshuHint',
  'checkGuajiHint',
  'checkEquipJueXingHint',
  'checkZhuangBeiShenZhuHint',
];

const TOWERS = 354;
/** A page of a window as one number. */
export const pageKey = (windowId: number, page: number): number => (windowId + page) << 10;

const towerHint = (): boolean => gd.milestones.checkAllHint() || gd.tongtianroad.checkDailyHint();
const realmHint = (): boolean => gd.zhenfamijing.checkAllHint();

/** Window pages, and whole windows, with a red dot. */
const redFunc: Record<number, () => boolean> = {
  [pageKey(TOWERS, 0)]: towerHint,
  [pageKey(TOWERS, 1)]: realmHint,
  [TOWERS]: () => towerHint() || realmHint(),
};

/**
 * All red dots: which buttons, tabs and icons have something to claim, raise or use. Data objects ask for a check when what
 * they hold has changed; windows read the flags and redraw on notification 93.
 */
export class AnglerData extends ActivityDots {
  /** By `pageKey` or window id. */
  readonly hintMap: Record<number, boolean> = {};

  prepareCheckAll(): void {
    this.forgetCompounds();
    this.prepareCheck(...FULL_PASS);
    this.enqueue('checkAllUIHint', () => this.checkAllUIHint());
  }

  /** Puts checks into the queue; one that waits already keeps its place. */
  prepareCheck(...names: CheckName[]): void {
    for (const name of names) this.enqueue(name, () => this[name]());
  }

  checkHintById(key: number, notify = true): boolean {
    if (!entered()) return false;
    const test = redFunc[key];
    if (!test) {
      this.complain(`没有对应检测方法 ${key}`);
      return false;
    }
    const hint = test();
    const changed = hint !== (this.hintMap[key] ?? false);
    this.hintMap[key] = hint;
    this.tell(notify && changed);
    return changed;
  }

  checkAllUIHint(): void {
    if (!entered()) return;
    for (const key of Object.keys(redFunc)) this.checkHintById(Number(key), false);
    this.tell(true);
  }

  /** Whether a page, or one of several, has a red dot. */
  getHint(key: number | readonly number[]): boolean {
    return [key].flat().some((each) => this.hintMap[each]);
  }
}
