import { withAll } from '#net/backlog';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import type { DataObjects } from '../dataTable';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Dots = 'activityDots' | 'gearDots' | 'makingDots' | 'rewardDots';
/** Checks that take nothing but whether to tell. */
type CheckName<D extends Dots> = {
  [K in keyof DataObjects[D]]: DataObjects[D][K] extends (notify?: boolean) => void ? K & string : never;
}[keyof DataObjects[D]];

/** The checks of a full pass, in their order. */
const FULL_PASS: { readonly [D in Dots]: readonly CheckName<D>[] } = {
  activityDots: [
    // The pages of activities show what can be handed in.
    'checkActivityRecycle',
    'checkActivityAngler',
    'checkActivitySingle',
    'checkActivityZhuanshu',
    'checkSevenDayLuxury',
  ],
  gearDots: [
    'checkRoleSkillAngle',
    'checkZsLevelUp',
    'checkZiZhiLingWu',
    'checkEquipFuhun',
    'checkEquipShenShiFuhun',
    'checkEquipHunDunXiangQian',
    'checkEquipStrangeFire',
    'checkFashionAnger',
    'checkXinfaHint',
    'checkBaoshiHint',
    'checkFengHaoHint',
    'checkRuneEquipHint',
    'checkEquipJueXingHint',
    'checkZhuangBeiShenZhuHint',
  ],
  makingDots: [
    'checkHasItemCanBeUse',
    'checkBagHCAngler',
    'checkShenbingduanzaoHint',
    'checkFashionduanzaoHint',
  ],
  rewardDots: [
    'checkUnionAngler',
    'checkEmailRead',
    'checkBaoDianRead',
    'checkFuliQDAngler',
    'checkFirstCharge',
    'checkDailyCharge',
    'checkHolyLandHint',
    'checkRongyaobaozangHint',
    'checkTxdyHint',
    'checkKuafuHint',
    'checkDiShaTaskHint',
    'checkXingGuanTaskHint',
    'checkYaoqianshuHint',
    'checkGuajiHint',
    'checkTowers',
  ],
};

const MINUTE_PASSED = 94;
const FULL_CHECK_GAP = 1000;

/** A page of a window as one number. */
export const pageKey = (windowId: number, page: number): number => (windowId + page) << 10;

/** Before the hero stands in the world there is nothing to hint at. */
export const entered = (): boolean => gd.serv.enterComp;

/**
 * Has all red dots worked out anew, and tells the windows. What they say stands beside it: `gearDots`, `makingDots`,
 * `rewardDots`, `activityDots`. Data objects ask for a check when what they hold has changed; windows observe this object, read
 * the flags and redraw on notification 93.
 *
 * Queued checks run a few a frame, and windows redraw their red dots once at the end: a full check in one go would hold up
 * a frame, and every message about the bag asks for one.
 */
export class AnglerData extends DataBase {
  /** By `pageKey` or window id. */
  readonly hintMap: Record<number, boolean> = {};
  /** How many checks run in a frame. */
  checkNums = 3;
  /** The waiting checks by name, in their order. */
  private readonly checkFuncQueue = new Map<string, () => void>();
  private readonly complaints = new Set<string>();
  private endFrames?: (() => void) | undefined;
  private endGap?: (() => void) | undefined;
  /** A full check was asked for while the last one was fresh. */
  private ifcheckAll = false;
  private isChecking = false;
  private hasChanged = false;

  constructor() {
    super();
    clock.every(60_000, () => this.minutePassed(), this);
  }

  /** A full check at once, and for all further calls within a second one more after it. */
  checkAllAngler(): void {
    if (this.endGap) {
      this.ifcheckAll = true;
      return;
    }
    this.ifcheckAll = false;
    this.endGap = clock.after(FULL_CHECK_GAP, () => this.gapOver(), this);
    this.prepareCheckAll();
  }

  private gapOver(): void {
    this.endGap = undefined;
    if (this.ifcheckAll) this.checkAllAngler();
  }

  /** Time alone lights some dots: an activity begins, a furnace is done, a free gift can be had again. */
  private minutePassed(): void {
    this.sendNotif(MINUTE_PASSED);
    this.checkAllAngler();
  }

  /** Windows redraw their red dots. */
  updateAnglerChange(): void {
    this.sendNotif(Notif.RED_DOTS);
  }

  /** A dot was worked out anew. Windows hear of those of the queue once, at its end. */
  tell(notify: boolean): void {
    if (!notify) return;
    if (this.isChecking) this.hasChanged = true;
    else this.updateAnglerChange();
  }

  /** Checks run all the time: what is wrong with one is told once. */
  complain(text: string, error?: unknown): void {
    if (this.complaints.has(text)) return;
    this.complaints.add(text);
    if (error) console.error(text, error);
    else console.warn(text);
  }

  /** Queues all checks. */
  prepareCheckAll(): void {
    withAll(({ makingDots }) => makingDots.forgetCompounds());
    for (const [dots, names] of Object.entries(FULL_PASS)) this.enqueueAll(dots as Dots, names);
  }

  /** Puts checks into the queue; one that waits already keeps its place. */
  prepareCheck<D extends Dots>(dots: D, ...names: CheckName<D>[]): void {
    this.enqueueAll(dots, names);
  }

  private enqueueAll(dots: Dots, names: readonly string[]): void {
    withAll((all) => {
      const checks = all[dots] as unknown as Record<string, () => void>;
      for (const name of names)
        if (!this.checkFuncQueue.has(name)) this.checkFuncQueue.set(name, () => checks[name]!());
      this.endFrames ??= clock.onFrame(() => this.runSome(this.checkNums), this);
    });
  }

  /** Runs the next checks of the queue; one that fails is told once and holds up none of the others. */
  private runSome(most: number): void {
    this.isChecking = true;
    for (const [name, run] of [...this.checkFuncQueue].slice(0, most)) {
      this.checkFuncQueue.delete(name);
      try {
        run();
      } catch (error) {
        this.complain(`Red dot ${name} failed:`, error);
      }
    }
    this.isChecking = false;
    if (this.checkFuncQueue.size > 0) return;
    this.endFrames?.();
    this.endFrames = undefined;
    this.tellChanges();
  }

  private tellChanges(): void {
    if (this.hasChanged) this.updateAnglerChange();
    this.hasChanged = false;
  }

  /** Does what may work out many dots at once: windows hear of them at its end. */
  together(act: () => void): void {
    this.isChecking = true;
    act();
    this.isChecking = false;
    this.tellChanges();
  }

  /** Whether a page, or one of several, has a red dot. */
  getHint(key: number | readonly number[]): boolean {
    return [key].flat().some((each) => this.hintMap[each]);
  }
}
