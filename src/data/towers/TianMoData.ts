import { byKey } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import type { TianmoModel } from '#net/models/TianmoModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

/** The demon invasion: the player's tasks in it and the health of its leaders. */
export class TianMoData extends DataBase {
  tianMoTaskInfo?: Reply<typeof TianmoModel, 2>;
  bossHpInfo?: Reply<typeof TianmoModel, 4>;

  updateTianMoTaskInfo(tasks: Reply<typeof TianmoModel, 2>): void {
    this.tianMoTaskInfo = tasks;
    this.sendNotif(680);
  }

  updateBossHpInfo(bosses: Reply<typeof TianmoModel, 4>): void {
    this.bossHpInfo = bosses;
    this.sendNotif(681);
  }

  /** A task is done and its reward waits. */
  getTianMoRedHint(): boolean {
    const { taskInfo, reward = [] } = this.tianMoTaskInfo ?? {};
    const progress = byKey(taskInfo);
    return inOrder(cm.tianmoTask).some(
      ({ id, rate }) => (progress[id] ?? -1) >= rate && !reward.includes(id),
    );
  }
}
