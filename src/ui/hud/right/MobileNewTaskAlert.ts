import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { TaskState, TaskType } from '#logic/states';
import { Rect } from '#platform/ui/Rect';
import { skinned } from '#platform/ui/skin/skinned';
import type { Group } from '#platform/ui/Group';
import type { View } from '#platform/ui/View';
import { cm, gd } from '#registry';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';
import { UIBase } from '#ui/framework/UIBase';
import { chores } from './chores';
import { MobileTaskSecondView } from './MobileTaskSecondView';
import {
  CalculateRenderHeight,
  isTask,
  lineEnds,
  MobileTaskViewItem,
  readableHeight,
  type TrackedTask,
} from './MobileTaskViewItem';
import { bountyState } from './taskLines';

/** Tasks, the story's next goal, encounters, crystals, bounties, treasure maps, escorts, bosses and their drops; a new level opens tasks and chores. */
const LIST_CHANGED = [323, 324, 325, 768, 408, 406, 379, 96, 315, 332, 193, 506, 20];
const CHORE_HEIGHT = 61;
/** The light round a row that is done: pixels of its frames, and how far it reaches beyond the row. */
const COMPLETE = 'resource/assets/eff/gameui/y_task_complete';
const CLIP = { width: 270, height: 80 };
const OVER = 14;
/** What shows of it below the row. */
const EDGE = 3;
/** The arrow that tells of more. */
const MORE = 13;

const isDone = (row: TrackedTask): boolean => {
  if (isTask(row)) return row.state === TaskState.Finish;
  const { total, done } = bountyState(row.data);
  return done === total;
};

/** A chore whose row wants it goes when nothing is left of it; one of which nothing is known yet counts as such. */
const isLeft = ({ disappear, type }: { disappear: number; type: number }): boolean =>
  disappear !== 1 || !chores[type] || (chores[type].left() ?? 0) > 0;

/** The task tracker: a row for each kind of task, and the chores of the day below. */
export class MobileNewTaskAlert extends skinned(UIBase, 'MobileTaskNewAlertSkin') {
  private readonly tasks = new Map<number, MobileTaskViewItem>();
  private readonly guides = new Map<number, MobileTaskSecondView>();
  private readonly lights = new Map<View, NameMovieClip>();
  /** What is left below the last whole line: a finger there scrolls, too. */
  private readonly foot = this.scroller.addChild(new Rect());

  protected override myCreated(): void {
    this.foot.eventMode = 'static';
    this.own(this.scroller.onScroll(() => this.tellOfMore()));
  }

  override refr(): void {
    const { player, task, xuanShang, yabiao, cangbaotu, lilian, group, setting, qiyutask } = gd;
    this.bindSubject(player, task, xuanShang, yabiao, cangbaotu, lilian, group, setting, qiyutask);
    this.bindSubject(gd.boss, gd.bossDrops, gd.bossMaps);
    this.updateTaskList();
  }

  override update(id: number): void {
    if (id === Notif.TASK || LIST_CHANGED.includes(id)) this.updateTaskList();
  }

  private tracked(): TrackedTask[] {
    const { currentMainTask, dailyTaskDic } = gd.task;
    const { minType } = gd.xuanShang;
    const ofSect = gd.task.bossTaskList.filter(
      ({ state }) => state === TaskState.Accepted || state === TaskState.Finish,
    );
    // The last one of its kind stays with its player, the story's for good. Some have a window that lists them.
    const current = [currentMainTask, ...Object.values(dailyTaskDic)].filter(
      (task) => task?.state !== TaskState.Committed && !cm.task[task?.id ?? 0]?.hide,
    );
    const rows: (TrackedTask | undefined)[] = [...current, ...ofSect, gd.qiyutask.getTaken()[0]];
    if (minType && checkCondition(cm.xuanShang[minType]?.condition2))
      rows.push({ type: TaskType.xuanshang, data: minType });
    // What waits for its player stands below the story, in sight.
    const place = (row: TrackedTask): number => (row === currentMainTask ? 0 : isDone(row) ? 1 : 2);
    return rows.filter((row) => row !== undefined).sort((a, b) => place(a) - place(b));
  }

  /** Rows stay with their tasks, so that nothing flickers while the hero fights. */
  private updateTaskList(): void {
    let y = 0;
    const place = (row: View, height: number): void => {
      row.y = y;
      y += height;
    };
    const tracked = this.tracked();
    this.keep(
      this.tasks,
      tracked.map(({ type }) => type),
    );
    for (const task of tracked) {
      const row = rowOf(this.tasks, task.type, MobileTaskViewItem, this.taskPanel1);
      row.data = task;
      place(row, CalculateRenderHeight(task));
      this.light(row, isDone(task) ? readableHeight(task) : 0);
    }
    const shown = inOrder(cm.taskguide)
      .filter((guide) => checkCondition(guide.condition) && isLeft(guide))
      .sort((a, b) => a.index - b.index);
    this.keep(
      this.guides,
      shown.map(({ id }) => id),
    );
    for (const guide of shown) {
      const row = rowOf(this.guides, guide.id, MobileTaskSecondView, this.taskPanel1);
      row.data = guide;
      place(row, CHORE_HEIGHT);
    }
    this.taskPanel1.height = this.eff_group.height = y;
    this.fitLines();
  }

  /** What has no room is scrolled to; the part that shows ends with a whole line, or with the light round it. */
  fitLines(): void {
    const { height, scroller, taskPanel1 } = this;
    const rows = taskPanel1.children as View[];
    const lines = rows.flatMap((row) => lineEnds(row.y, row.height));
    const lights = [...this.lights.values()].map(({ y, scale }) => y + scale.y * CLIP.height - OVER + EDGE);
    const ends = [...lines, ...lights].filter((end) => end <= height - MORE);
    scroller.height = taskPanel1.height <= height ? height : Math.max(...ends);
    this.foot.y = scroller.height;
    this.foot.setSize(this.width, height - scroller.height);
    this.tellOfMore();
  }

  private tellOfMore(): void {
    const { scroller, taskPanel1 } = this;
    this.img_more.visible = Math.ceil(scroller.scrollV) < taskPanel1.height - scroller.height;
  }

  private keep(rows: Map<number, View>, keys: readonly number[]): void {
    for (const [key, row] of rows) {
      if (keys.includes(key)) continue;
      this.light(row, 0);
      row.dispose();
      rows.delete(key);
    }
  }

  /** A row that is done shines, so far down; 0 puts it out. */
  private light(row: View, height: number): void {
    const known = this.lights.get(row);
    if (!height) {
      known?.dispose();
      this.lights.delete(row);
      return;
    }
    const clip = known ?? this.eff_group.addChild(new NameMovieClip());
    clip.position.set(row.x - OVER, row.y - OVER);
    clip.scale.set((row.width + 2 * OVER) / CLIP.width, (height + 2 * OVER) / CLIP.height);
    if (known) return;
    this.lights.set(row, clip);
    clip.eventMode = 'none';
    clip.additive = true;
    NameMovieClipResManager.Instance.getMcByRes(COMPLETE, clip);
    clip.play(-1);
  }
}

function rowOf<T extends View>(rows: Map<number, T>, key: number, Row: new () => T, host: Group): T {
  const row = rows.get(key) ?? host.addChild(new Row());
  rows.set(key, row);
  return row;
}
