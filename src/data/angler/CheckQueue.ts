import { clock } from '#platform/services/Clock';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

const MINUTE_PASSED = 94;
const FULL_CHECK_GAP = 1000;

/**
 * Queued checks run a few a frame, and windows redraw their red dots once at the end: a full check in one go would hold up
 * a frame, and every message about the bag asks for one.
 */
export abstract class CheckQueue extends DataBase {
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

  /** Queues all checks. */
  abstract prepareCheckAll(): void;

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

  protected tell(notify: boolean): void {
    if (!notify) return;
    if (this.isChecking) this.hasChanged = true;
    else this.updateAnglerChange();
  }

  /** Checks run all the time: what is wrong with one is told once. */
  protected complain(text: string, error?: unknown): void {
    if (this.complaints.has(text)) return;
    this.complaints.add(text);
    if (error) console.error(text, error);
    else console.warn(text);
  }

  protected enqueue(name: string, run: () => void): void {
    if (!this.checkFuncQueue.has(name)) this.checkFuncQueue.set(name, run);
    this.endFrames ??= clock.onFrame(() => this.runSome(this.checkNums), this);
  }

  /** Runs the next checks of the queue; one that fails is told once and holds up none of the others. */
  protected runSome(most: number): void {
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
    if (this.hasChanged) this.updateAnglerChange();
    this.hasChanged = false;
  }
}
