import type { RowOf } from '#config/tables';
import { checkLinkOpen2 } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { CheckBox } from '#platform/ui/CheckBox';
import { BY_KEY, onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { cm, gd, NpcDialogManager, uim } from '#registry';
import { ArrowsFactory } from './ArrowsFactory';
import { findControl, hidingList, isPopUp, reveal, tabBefore, TOOLTIP, windowOf } from './findControl';

const GuideStatus = { Idle: 0, Running: 1, Closed: 2 } as const;
const Force = { GoOn: 1, Pause: 3 } as const;

const LOOK_EVERY = 150;
/** A step that nobody follows for so long ends the guide. */
const PATIENCE = 60_000;
/** The step after which the talk with an NPC is over. */
const ENDS_TALK = 56;
/** In place of a window: the player's way to grow stronger opens at once. */
const StrongerWay = { Row: 4, Plain: 39, Folding: 40 } as const;
const FOLD_COLUMNS = 92;

/** A guide: its steps, and how far the player has followed them. */
export class GuideBase {
  _status: number = GuideStatus.Idle;
  _curStep = 0;
  curActivedTimes = 0;
  private done: boolean[] = [];
  private tapsLeft = 0;
  /** The last step that has darkened the screen round its control: each does so once. */
  private shaded = -1;
  private control: View | undefined;
  private stopListening = (): void => {};
  private stopTimers = (): void => {};

  /** Below 0 it may start without end. */
  constructor(
    readonly _type: number,
    private readonly _steps: readonly RowOf<'guideStepCfg'>[],
    private readonly canActiveTimes = -1,
  ) {}

  /** Starts after the steps that are done. */
  active(): void {
    if (this._status === GuideStatus.Closed || this._steps.length === 0) return;
    console.log(`开始引导：${this._type}`);
    const { curActivedTimes: times, canActiveTimes: limit } = this;
    if (limit >= 0 && times >= limit) {
      console.log(`guide:${this._type}触发次数为${times}超过${limit},触发失败`);
      return;
    }
    this.curActivedTimes += 1;
    this._status = GuideStatus.Running;
    this._curStep = this.done.filter(Boolean).length;
    this.showCurStepView();
  }

  private showCurStepView(): void {
    this.singleOverActive();
    const step = this._steps[this._curStep]!;
    this.tapsLeft = Math.max(1, step.taps);
    if (this.skinOpenPopGuide(step.window)) return;
    const timers = [
      clock.every(LOOK_EVERY, () => this.look()),
      clock.after(PATIENCE, () => this.cancelGuide()),
    ];
    this.stopTimers = () => timers.forEach((stop) => stop());
    this.look();
  }

  /** Controls move, come and go: the arrows follow. */
  private look(): void {
    this.followWindows();
    const { window, page, control: path, word } = this._steps[this._curStep]!;
    const tab = tabBefore(window, page);
    const [root, control] = [this.windowAt(this._curStep), tab ?? findControl(window, path)];
    // A tap would take the tick away again.
    if (control !== this.control && control instanceof CheckBox && control.selected)
      return this.tiaoguoGuide();
    if (control !== this.control) {
      this.stopListening();
      this.control = control;
      if (control) reveal(control);
      // The window's own answer to the tap may have led on already.
      if (control && !tab) this.listenTo(control);
    }
    if (!control || !root || hidingList(control)) return ArrowsFactory.ins.dispose();
    ArrowsFactory.ins.point(control, root, this.shaded < this._curStep, tab ? '' : word);
    this.shaded = Math.max(this.shaded, this._curStep);
  }

  private listenTo(control: View): void {
    const followed = (): void => {
      if (this.control === control) this.onTouch();
    };
    const stop = onTap(control, followed);
    control.on(BY_KEY, followed);
    this.stopListening = () => {
      stop();
      control.off(BY_KEY, followed);
    };
  }

  /** The open window of a step; a tooltip only when it tells of the item that the step before has named. */
  private windowAt(step: number): View | null {
    const { window } = this._steps[step]!;
    const root = windowOf(window);
    const named = numberAt(this._steps[step - 1]?.control, 1);
    const { data } = (root ?? {}) as { data?: { itemId?: number } | null };
    return window === TOOLTIP && named && data?.itemId !== named ? null : root;
  }

  /** What opens a window is done when that is open, however it was opened, and comes again when it is closed. */
  private followWindows(): void {
    const [first, steps] = [this._curStep, this._steps];
    const opens = (i: number): boolean => {
      const next = steps[i + 1]?.window;
      return i >= 0 && next !== undefined && next !== steps[i]?.window && isPopUp(next);
    };
    while (opens(this._curStep) && this.windowAt(this._curStep + 1)) this.done[this._curStep++] = true;
    while (opens(this._curStep - 1) && !this.windowAt(this._curStep)) this.done[--this._curStep] = false;
    if (this._curStep !== first) this.tapsLeft = Math.max(1, steps[this._curStep]!.taps);
  }

  /** The control was touched. */
  onTouch(): void {
    if (--this.tapsLeft > 0) return;
    console.log(`引导id${this._type} 事件完成`);
    const { id } = this._steps[this._curStep]!;
    const isLast = this.complete();
    if (isLast && id === ENDS_TALK) NpcDialogManager?.Instance.closeTip();
  }

  /** Skips the current step. */
  tiaoguoGuide(): void {
    this.complete();
  }

  /** Goes on with the next step. Says whether there was none. */
  private complete(): boolean {
    const { force } = this._steps[this._curStep]!;
    this.done[this._curStep] = true;
    this.singleOverActive();
    if (this._curStep === this._steps.length - 1) {
      console.log('引导完成');
      this.onComplete();
      if (force === Force.GoOn) goOnWithTask();
      return true;
    }
    if (force === Force.Pause) {
      console.log('暂时引导完成');
      this._status = GuideStatus.Idle;
    }
    if (this._status !== GuideStatus.Running) return false;
    this._curStep += 1;
    this.showCurStepView();
    console.log('进入下一步引导');
    return false;
  }

  /** Steps that stand for a way to grow stronger open it instead of pointing. Says whether this is one. */
  skinOpenPopGuide(window: number): boolean {
    if (window !== StrongerWay.Plain && window !== StrongerWay.Folding) return false;
    this.tiaoguoGuide();
    checkLinkOpen2(cm.taskRecommend[StrongerWay.Row]?.event);
    if (window === StrongerWay.Folding) gd.player.sendNotif(FOLD_COLUMNS, false);
    return true;
  }

  /** The end of a step: nothing points any more. */
  private singleOverActive(): void {
    this.stopTimers();
    this.stopListening();
    this.control = undefined;
    ArrowsFactory.ins.dispose();
  }

  /** The end of the guide: started again, it begins at its first step. */
  private onComplete(): void {
    this._status = GuideStatus.Idle;
    this.resetGuide();
  }

  /** Stops; the steps that are done stay so. */
  cancelGuide(): void {
    if (this._status !== GuideStatus.Running) return;
    this._status = GuideStatus.Idle;
    this.singleOverActive();
  }

  /** Forgets how far the player was. */
  resetGuide(): void {
    this.cancelGuide();
    if (this._status !== GuideStatus.Closed) this._status = GuideStatus.Idle;
    this._curStep = 0;
    this.done = [];
    this.shaded = -1;
  }

  /** It never starts again. */
  close(): void {
    this.cancelGuide();
    this._status = GuideStatus.Closed;
  }
}

function goOnWithTask(): void {
  const { currentMainTask } = gd.task;
  if (!currentMainTask) return;
  gd.questing.gotask(currentMainTask);
  while (uim.closeTopmost());
}
