import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { TaskState } from '#logic/states';
import type { Reply } from '#net/defineModel';
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

const ARENA_WINDOW = 318;
const ACHIEVEMENTS = 3;

/** Achievements in the arena: tasks, and a reward for each level that they raise. */
export class XiuLuoAchievementData extends DataBase {
  level = 0;
  count = 0;
  /** Levels whose reward was taken. */
  receiveRec: number[] = [];
  receiveDic: Record<number, boolean> = {};
  rewardRedHint = false;

  override sendLoginReq(): void {
    XiuluozhanchangcjModel.ins().send1();
  }

  updateData({ level, count, receiveRec }: Reply<typeof XiuluozhanchangcjModel, 2>): void {
    this.level = level;
    this.count = count;
    this.receiveRec = receiveRec;
    this.receiveDic = Object.fromEntries(receiveRec.map((taken) => [taken, true]));
    this.rewardRedHint = inOrder(cm.xiuluochengjiulevel).some(
      (row) => row.level > 0 && row.level <= level && !this.receiveDic[row.level],
    );
    this.sendNotif(691);
  }

  /** The tasks: those that can be claimed first, those that were last. */
  getTaskList() {
    const order = (state: number) => (state === TaskState.Committed ? 0 : state);
    return present(Object.values(gd.task.dailyTaskDic))
      .flatMap((info) => {
        const cfg = cm.xiuluochengjiu[info.id];
        return cfg ? [{ cfg, info }] : [];
      })
      .sort((a, b) => order(b.info.state) - order(a.info.state));
  }

  getAchievementPanelRedHint(): boolean {
    return this.rewardRedHint || this.getTaskList().some(({ info }) => info.state === TaskState.Finish);
  }

  /** The same for the main screen: only once the page is open. */
  getAchievementPanelRedHint_2(): boolean {
    return checkOpenLevel(ARENA_WINDOW, ACHIEVEMENTS) && this.getAchievementPanelRedHint();
  }
}
