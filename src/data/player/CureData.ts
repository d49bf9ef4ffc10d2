import type { Reply } from '#net/defineModel';
import type { CureModel } from '#net/models/CureModel';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

type Cooldowns = Reply<typeof CureModel, 3>;

/** When healing is possible again: by the healer, by his second offer, and by the artifact. Seconds left. */
export class CureData extends DataBase {
  private cooldowns: Cooldowns = { cureCd: 0, cureCd2: 0, bagShenQiCureCd: 0 };
  private since = 0;
  private used = false;

  get cureCd(): number {
    return this.left('cureCd');
  }

  get cureCd2(): number {
    return this.left('cureCd2');
  }

  get bagShenQiCureCd(): number {
    return this.left('bagShenQiCureCd');
  }

  private left(which: keyof Cooldowns): number {
    return Math.max(0, Math.ceil(this.cooldowns[which] - (clock.now - this.since) / 1000));
  }

  updateCureCd(cooldowns: Cooldowns): void {
    this.cooldowns = cooldowns;
    this.since = clock.now;
    // After the first healing the warning of low health may come again.
    if (!this.used && cooldowns.cureCd > 0) {
      this.used = true;
      gd.arpgInst.hpRemindBol = true;
    }
    this.sendNotif(462);
  }
}
