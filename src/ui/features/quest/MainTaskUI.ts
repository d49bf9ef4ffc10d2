/*
 * Shows the main line as a list of chapters beside the texts, goals and rewards of the chosen
 * task. Refreshing finds the current task and announces it as chosen through gd.task; the notice
 * comes back through update() and leads to showTask(). The choice lives in gd.task.selectId, so
 * the list and this view share it. Claiming sends a request, and the later task notice decides
 * whether the chapters are listed anew.
 */
import { Notif } from '#data/Notif';
import { ResUrl } from '#config/ResUrl';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { Html } from '#logic/Html';
import { groupBy, rowsWith } from '#logic/rows';
import { TaskState, TaskType } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';
import { currentRow, currentTask, orderOf, reachedOf, type TaskRow } from './mainLine';
import { TaskBigTabRender } from './TaskBigTabRender';
import { type Goal, TaskGoalRender } from './TaskGoalRender';

const BOOK = 301;
const BANNER = 67;
/** The page of the offline rewards, for which the list of goals makes room. */
const IDLE = [526, 3] as const;
/** Pixels that chapters and tasks take in their list. */
const CHAPTER_STEP = 45;
const TASK_STEP = 46;
/** With more goals than this, those still to reach come first. */
const SHORT_LIST = 4;

/** The main line, chapter by chapter: what its tasks ask and give. */
export class MainTaskUI extends skinned(UIBase, 'MainTaskUISkin') {
  /**
   * Pairs of chapter id and rows, sorted by id and built once for each instance.
   */
  private readonly chapters = [
    ...groupBy(rowsWith(cm.task, 'type', TaskType.MainUiTask), ({ taskgroupid }) => taskgroupid),
  ].sort(([a], [b]) => a - b);
  private curTaskId = 0;
  private _prizeGetting = false;

  protected override myCreated(): void {
    this.list.itemRenderer = TaskBigTabRender;
    this.goal_list.itemRenderer = TaskGoalRender;
    // The goals get the lower height of 180 while the page of offline rewards is open to the hero
    // and they aren't activated yet.
    this.scr_goal.height = checkOpenLevel(...IDLE) && !gd.guaji.liXianGuaJiInfo?.activited ? 180 : 202;
    this.addAutoEventListener(() => this.claim(), this.btn_receive);
  }

  override refr(): void {
    gd.task.unfoldDic = {};
    this.bindSubject(gd.task, gd.angler);
    this.listChapters();
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.TASK_CHOSEN) this.showTask(data as number);
    else if (id === Notif.RED_DOTS) this.showState();
    else if (id === Notif.BOOK_TASK) {
      // Read before the flag is cleared. After a claim, or when the notice is about another task,
      // the whole list is renewed and jumps to the current task; otherwise the chosen task is just
      // redrawn, which keeps the player's place.
      const isOther = this._prizeGetting || (data as { id: number }).id !== this.curTaskId;
      this._prizeGetting = false;
      if (isOther) this.listChapters();
      else this.showTask(gd.task.selectId);
    }
  }

  private listChapters(): void {
    const row = currentRow();
    // Without a current row there is nothing to list, so the whole book closes.
    if (!row) return uim.hide(BOOK);
    // The last row decides for its chapter: if that one is hidden, the chapter is left out.
    const shown = this.chapters.filter(([, rows]) => rows.at(-1)?.hide !== 1);
    this.list.dataProvider = shown.map(([, rows]) => rows);
    // A hidden row can't be chosen in the list, so the one before it stands in.
    this.curTaskId = row.hide === 1 ? row.prev : row.id;
    gd.task.sendNotif(Notif.TASK_CHOSEN, this.curTaskId);
    const chapter = shown.findIndex(([id]) => id === row.taskgroupid);
    // Counts the tasks of the chapter below the current level. Two chapters and three tasks ahead
    // scroll to 45 × 2 + 46 × 3 = 228.
    const place = shown[chapter]?.[1].filter(({ level }) => level < row.level).length ?? 0;
    clock.after(0, () => this.scro.scrollTo({ v: CHAPTER_STEP * chapter + TASK_STEP * place }), this);
  }

  /** The row whose texts and rewards a task shows. */
  private get shownRow(): TaskRow | undefined {
    // A task can borrow the texts of another row through tab; without one, or if that row doesn't
    // exist, its own are used.
    const row = cm.task[gd.task.selectId];
    return (row?.tab && cm.task[row.tab]) || row;
  }

  private get isCurrent(): boolean {
    return gd.task.selectId === currentTask()?.id;
  }

  private showTask(taskId: number): void {
    gd.task.selectId = taskId;
    const row = this.shownRow;
    if (!row) return;
    this.txt_desc.textFlow = Html.toEle(row.describe);
    this.img_title.source = row.banner ? ResUrl.url(row.banner, BANNER) : null;
    this.txt_title.text = row.name;
    this.item_reward.data = rewardCells(row.itemId)[0] ?? null;
    this.item_reward.visible = !!row.itemId;
    this.goal_list.dataProvider = this.goalsOf(row);
    this.reward_list.show(rewardCells(row.rewards));
    const { finish, total } = gd.task.getMainUiTaskProgress(taskId);
    this.txt_task_progress.text = `(${finish}/${total})`;
    this.showState();
  }

  /** Later tasks don't tell their goals yet. */
  private goalsOf(row: TaskRow): Goal[] {
    const isDone = orderOf(row) < 0;
    const goals = numbers(row.goals, '&').flatMap((id): Goal[] => {
      const cfg = cm.goals[id];
      // Done tasks show their goals as full and the current one shows what is reached. Later ones
      // give undefined, which drops the goal below.
      const count = cfg && (isDone ? cfg.count : this.isCurrent ? reachedOf(cfg) : undefined);
      return cfg && count !== undefined ? [{ cfg, count }] : [];
    });
    const isOpen = ({ cfg, count }: Goal): boolean => count < cfg.count;
    // The sort is stable: of five goals with the second and fourth open, the order becomes 2, 4,
    // 1, 3, 5. The array was made above, so sorting it in place touches no shared data.
    return goals.length > SHORT_LIST ? goals.sort((a, b) => Number(isOpen(b)) - Number(isOpen(a))) : goals;
  }

  private showState(): void {
    const row = this.shownRow;
    // A task before the current one is claimed by its place alone; the current one has to be
    // Committed.
    const isClaimed =
      !!row && (orderOf(row) < 0 || (this.isCurrent && currentTask()?.state === TaskState.Committed));
    this.btn_receive.visible = !isClaimed;
    this.img_state.visible = isClaimed;
    const isReady = this.isCurrent && gd.rewardDots.txdyHint;
    this.btn_receive.currentState = isReady ? 'up' : 'disabled';
    this.updateHint(this.btn_receive, isReady);
  }

  private claim(): void {
    if (!this.isCurrent) return;
    if (currentTask()?.state !== TaskState.Finish) return ncm.err('请先完成所有任务!');
    // Set before sending, so that the notice about the answer finds it and update() renews the
    // list.
    this._prizeGetting = true;
    TaskModel.ins().send2(gd.task.selectId, 1);
  }
}
