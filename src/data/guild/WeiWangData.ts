import { checkOpenLevel } from '#logic/conditions/openLevel';
import { Global } from '#logic/globals';
import { TaskState } from '#logic/states';
import { fields, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { WeiwangModel } from '#net/models/WeiwangModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

const CAMP_WINDOW = 723;
const PRESTIGE_PAGE = 1;

/** The player's prestige in the camp of his guild; without a camp it has nothing to offer. */
export class WeiWangData extends DataBase {
  /** `isRequired`: the reward of the level was taken. */
  weiWangInfo?: Reply<typeof WeiwangModel, 2>;

  override sendLoginReq(): void {
    WeiwangModel.ins().send1();
  }

  updateWeiWangInfo(prestige: Reply<typeof WeiwangModel, 2>): void {
    this.weiWangInfo = prestige;
  }

  getWeiWangLevel(): number {
    return this.weiWangInfo?.level ?? 0;
  }

  /** A task of the camp is done and not handed in. */
  getTaskHint(): boolean {
    if (!gd.zhenying.chooseZhenYing) return false;
    return numbers(cm.global[Global.CAMP_TASKS]?.value).some((id) => {
      const task = gd.task.dailyTaskDic[cm.task[id]?.type ?? 0];
      return task?.id === id && task.state === TaskState.Finish;
    });
  }

  /** The reward of the level waits. */
  getLingQuHint(): boolean {
    return !!gd.zhenying.chooseZhenYing && this.weiWangInfo?.isRequired === false;
  }

  /** The next level can be paid. */
  getLevelUpHint(): boolean {
    if (!this.weiWangInfo || !gd.zhenying.chooseZhenYing) return false;
    const cost = cm.weiWangRank[this.getWeiWangLevel() + 1]?.cost;
    const isWhole = !fields(cost, '&').includes('');
    return checkOpenLevel(CAMP_WINDOW, PRESTIGE_PAGE) && isWhole && canStep(cost);
  }
}
