import type { Reply } from '#net/defineModel';
import type { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { DataBase } from '../DataBase';

/** The tile-matching game: its window hears of every move; only the rewards are kept. */
export class SheepData extends DataBase {
  rewardInfo?: Reply<typeof YanglegeyangModel, 5>;

  updateReward(rewards: Reply<typeof YanglegeyangModel, 5>): void {
    this.rewardInfo = rewards;
    this.sendNotif(827);
  }
}
