import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { inOrder } from '#logic/rows';
import { fields } from '#logic/text/joined';
import type { IObserver } from '#platform/Subject';
import { launchSettings } from '#platform/Vars';
import { cm, gd, type TutorialGuides } from '#registry';
import { GuideBase } from './GuideBase';
import { Reminder } from './Reminder';

/** The row of `global` with the tasks whose guides start whatever their count. */
const ALWAYS = 188;
const Layout = { Desktop: 1, Phone: 2 } as const;

/** Shows new players what to tap: starts guides when tasks or windows ask for them, one at a time. */
export class GuideManager implements IObserver, TutorialGuides {
  readonly guideDic: Record<number, GuideBase | undefined> = {};
  /** The rows of `guideCfg` by task and its state. */
  private readonly guideCfgDic: Record<number, Record<number, RowOf<'guideCfg'>>> = {};
  private running = 0;
  /** The guide that a task has started last. */
  private last = 0;
  private readonly reminder = new Reminder(this);
  protected readonly layout: number = Layout.Desktop;

  /** Reads the tables, and listens to the tasks, which are new at every login. */
  init(): void {
    for (const row of inOrder(cm.guideCfg)) {
      const steps = inOrder(cm.guideStepCfg).filter(
        ({ guide, layout }) => guide === row.id && (!layout || layout === this.layout),
      );
      this.guideDic[row.id] ??= new GuideBase(row.id, steps, row.times);
      if (row.typeparam) (this.guideCfgDic[row.typeparam] ??= {})[row.state] = row;
    }
    gd.task.addObserver(this);
    if (!this.isOff) this.reminder.start();
  }

  /** The running guide; 0 for none. */
  get nowType(): number {
    return this.guideDic[this.running]?._status === 1 ? this.running : 0;
  }

  protected get isOff(): boolean {
    return Capability.mobileUI;
  }

  /** A guide by its id, or the one that belongs to what a task has come to. */
  update(id: number, data?: unknown): void {
    if (id !== Notif.MAIN_TASK || this.isOff || launchSettings().guide || !data) return;
    if (typeof data === 'number') {
      if (this.guideDic[data]) this.startForTask(data);
      return;
    }
    const task = data as { id: number; state: number };
    const row = this.guideCfgDic[task.id]?.[task.state];
    // What it showed for an earlier task or state is done.
    if (this.last !== row?.id && cm.guideCfg[this.last]?.typeparam) this.cancelGuide(this.last);
    if (!row) return;
    if (!fields(cm.global[ALWAYS]?.value).includes(String(task.id))) {
      if (row.num === 0) return;
      if (row.num > 0) row.num -= 1;
    }
    this.startForTask(row.id);
  }

  calc20AchiGuide(): void {
    this.update(Notif.MAIN_TASK, gd.task.currentMainTask);
  }

  private startForTask(id: number): void {
    this.active(id);
    if (this.last !== id) this.deleteLastlGuide(this.last);
    this.last = id;
  }

  /** The tasks have gone on: an earlier guide is of no use any more. */
  deleteLastlGuide(id: number): void {
    this.guideDic[id]?.close();
  }

  active(id: number): void {
    const guide = this.guideDic[id];
    if (!guide) return;
    if (this.running !== id) this.cancelNowGuide();
    this.running = id;
    guide.active();
  }

  cancelGuide(id: number): void {
    this.guideDic[id]?.cancelGuide();
  }

  cancelNowGuide(): void {
    this.cancelGuide(this.running);
  }

  resetGuide(id: number): void {
    this.guideDic[id]?.resetGuide();
  }
}

/** The guides of the touch layout. */
export class MobileGuideManager extends GuideManager {
  protected override readonly layout = Layout.Phone;

  protected override get isOff(): boolean {
    return false;
  }
}
