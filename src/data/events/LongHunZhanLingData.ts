import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Pass = Reply<typeof LonghunzhanlingModel, 1>;

/** Token passes: tokens reach levels, and each level has a reward on up to three tracks. */
export class LongHunZhanLingData extends DataBase {
  dataDic: Record<number, Pass | undefined> = {};
  redHintDic: Record<number, boolean | undefined> = {};

  updateLongHunZhanLing(pass: Pass): void {
    this.dataDic[pass.activityId] = pass;
    this.redHintDic[pass.activityId] = this.checkRedHint(pass.activityId);
    this.sendNotif(673);
  }

  getData(activityId: number): Pass {
    return (
      this.dataDic[activityId] ?? {
        activityId,
        zlCount: 0,
        recharge: 0,
        reward1: [],
        reward2: [],
        reward3: [],
      }
    );
  }

  /** The last track that recharging has opened: 0 to 2. */
  getUnlockState(activityId: number): number {
    const amounts = numbers(cm.activitys[activityId]?.param).slice(0, 2);
    return amounts.filter((amount) => this.getData(activityId).recharge >= amount).length;
  }

  /** A level reached is not claimed on an open track. */
  checkRedHint(activityId: number): boolean {
    const { zlCount, reward1, reward2, reward3 } = this.getData(activityId);
    const open = [reward1, reward2, reward3].slice(0, this.getUnlockState(activityId) + 1);
    return (cm.milin[activityId] ?? []).some(
      ({ id, count }) => count <= zlCount && open.some((claimed) => !claimed.includes(id)),
    );
  }

  getRedHint(activityId: number): boolean {
    return this.redHintDic[activityId] ?? false;
  }
}
