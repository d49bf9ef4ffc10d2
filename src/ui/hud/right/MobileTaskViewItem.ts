import type { TaskInfo } from '#data/tasks/TaskData';
import { isAhead } from '#data/tasks/taskTravel';
import { CallBack3 } from '#logic/CallBack';
import { leave } from '#logic/links';
import { TaskState, TaskType } from '#logic/states';
import { getCol } from '#logic/text/colour';
import { entries } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, emIns, gd, uim } from '#registry';
import { sendHero } from '#scene/errands';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { bountyState, mapElsewhere, type TaskLine, tagOf, taskLines } from './taskLines';

/** A bounty in the place of a task. */
export interface BountyRow {
  type: typeof TaskType.xuanshang;
  /** Its kind. */
  data: number;
}
export type TrackedTask = TaskInfo | BountyRow;

export const isTask = (row: TrackedTask): row is TaskInfo => 'goalDataList' in row;

const HELPERS = 224;
/** The row of `global` with the recommendations for who is too weak for the story. */
const WAYS_UP = 45523;
const QUEST_BOOK = 301;
const BOUNTIES = 1;
const ENCOUNTERS = 436;
const COMPLETE = 322;
const FLY_QUESTION = 110;
const REST = 1000;
const HEAD = 39;
const LINE = 19;
const FOOT = 3;
/** Pixels of a line's foot that nothing is written on. */
const BLANK = 5;
const Colour = { TAG: 28, PROGRESS: 29 } as const;
const lineColours = { open: 4007, done: 4013, lacking: 4012 };

const heightOf = (lines: number): number => HEAD + LINE * Math.max(1, lines) + FOOT;

/** A line of goals is always counted, whether or not it has something to tell. */
export function CalculateRenderHeight(row: TrackedTask): number {
  return heightOf(isTask(row) ? entries(cm.task[row.id]?.goals).length : 1);
}

/** How far down each line of a row ends that starts there. */
export const lineEnds = (y: number, height: number): number[] =>
  Array.from({ length: Math.floor((height - HEAD) / LINE) }, (_, i) => y + HEAD + LINE * (i + 1) - BLANK);

/** How far down a row has something to read. */
export const readableHeight = (row: TrackedTask): number => heightOf(isTask(row) ? taskLines(row).length : 1);

/** Windows that tell more of a task, by its type. */
const PANELS: Readonly<Record<number, number>> = { 1000: 871, 1001: 871, 2: 678, 3: 453 };

/** Opens the window that belongs to a task. Says whether there is one. */
function showpanel(task: TaskInfo): boolean {
  const panel = PANELS[task.type];
  return !!panel && !!uim.show(panel, { data: cm.task[task.id], args: [] });
}

class TaskLineRow extends skinned(ItemRendererBase<TaskLine>, 'TaskLineSkin') {
  protected override toInitDataBase(): void {
    this.txt_line.text = this.data?.text ?? '';
    this.txt_line.textColor = getCol(lineColours[this.data?.state ?? 'open']);
  }
}

/** A task of the tracker. A tap leads to its next step or to the one whose line it is on, or takes the reward. */
export class MobileTaskViewItem extends skinned(ItemRendererBase<TrackedTask>, 'MobileTaskViewItemSkin') {
  /** False for a moment after a tap that leads somewhere. */
  canfly = true;

  protected override toInitUIInfo(): void {
    this.event_list.itemRenderer = TaskLineRow;
    this.event_list.eventMode = 'none';
    onTap(this.bg, ({ global }) => {
      const line = this.event_list.rowAt(global) as TaskLineRow | undefined;
      this.changeTaskPos(line?.data?.goal);
    });
  }

  protected override toInitDataBase(): void {
    const { data } = this;
    if (!data) return;
    this.height = CalculateRenderHeight(data);
    if (isTask(data)) {
      this.titletext.text = tagOf(data);
      this.titletext0.text = cm.task[data.id]?.name ?? '';
      this.showLines(taskLines(data));
    } else this.setOtherTaskInfo(data);
  }

  private setOtherTaskInfo({ data: kind }: BountyRow): void {
    const { total, done, monster } = bountyState(kind);
    this.titletext.text = '[悬赏]';
    this.titletext.textColor = getCol(Colour.TAG);
    this.titletext0.text = `${cm.xuanShang[kind]?.typeName ?? ''} ${done}/${total}`;
    this.titletext0.textColor = getCol(Colour.PROGRESS);
    const target = cm.getMonsterConfig(monster)?.name ?? '';
    this.showLines([done === total ? { text: '领取奖励', state: 'done' } : { text: `击败 ${target}` }]);
  }

  private showLines(lines: TaskLine[]): void {
    if (this.event_list.dataProvider) this.event_list.dataProvider.replaceAll(lines);
    else this.event_list.dataProvider = lines;
  }

  /** `goal`: that of the line which the player has tapped. */
  private changeTaskPos(goal?: number): void {
    const { data } = this;
    if (!this.canfly || !data) return;
    if (!isTask(data)) return void uim.show(QUEST_BOOK, { data: null, args: [BOUNTIES] });
    if (goal) data.chosenGoal = goal;
    if (showpanel(data)) return;
    if (data.type === TaskType.Main && isAhead(data))
      return uim.showOrHide(HELPERS, { data, args: [cm.global[WAYS_UP]?.value] });
    const row = cm.task[data.id];
    if (data.state === TaskState.Accepted && row?.showboss) uim.showOrHide(HELPERS, { data, args: [] });
    const mapId = mapElsewhere(data);
    if (mapId) return this.travel(data, mapId);
    if (data.state === TaskState.Finish) {
      if (data.type === TaskType.QiYu) return void uim.show(ENCOUNTERS);
      if (!row?.tnpc) {
        gd.task.sendNotif(COMPLETE);
        return TaskModel.ins().send2(data.id, 1);
      }
    }
    this.canfly = false;
    clock.after(REST, () => void (this.canfly = true), this);
    this.setOut(data, true);
  }

  /** Windows would cover whom he meets. */
  private setOut(task: TaskInfo, force = false): void {
    leave();
    gd.questing.transForTask(task, force);
  }

  /** The next step is on another map: the story leads there by itself, other tasks ask first. */
  private travel(task: TaskInfo, mapId: number): void {
    if (!gd.questing.h5TaskTouchbol || task.type === TaskType.Main) return this.setOut(task);
    const fly = () => gd.questing.transForTask(task, true);
    const go = (answer: number) => {
      if (answer === AlertDialog.AGREE) this.setOut(task, true);
      else if (answer === AlertDialog.CANCEL && !gd.questing.walkTo(mapId, fly)) fly();
    };
    // He waits for the answer where he is.
    const { gridX, gridY } = emIns.firstPlayer?.gameObject ?? {};
    if (gridX !== undefined && gridY !== undefined) sendHero([gridX, gridY]);
    AlertDialog.showAlertById(FLY_QUESTION, new CallBack3(go), cm.map[mapId]?.name);
  }
}
