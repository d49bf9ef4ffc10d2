import { numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { GradbossModel } from '#net/models/GradbossModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

/** The seconds that each boss has, "#"-joined, and the pause after it. */
const DURATIONS = 16901;
const PAUSE = 5;
/** Classes of maps whose boss loses its health by the clock. */
const TRIAL_MAP = 69;
const GUILD_BOSS_MAP = 87;

/** The guild's trial: three bosses, one after another, each with its time. */
export class GuildTrialData extends DataBase {
  /** The server millisecond at which the current boss is gone. */
  unionLzDieTime = 0;
  /** Milliseconds that it had left when the server last told. */
  serSetDieTime = 0;
  /** 0 to 2. */
  bossType = 0;

  setUnionLzInfo(trial?: Reply<typeof GradbossModel, 8>): void {
    if (!trial) return;
    const { continueTime, boss1dieTime, boss2dieTime, boss3dieTime } = trial;
    const left = [boss1dieTime, boss2dieTime, boss3dieTime];
    let end = 0;
    for (const [boss, duration] of this.durations().entries()) {
      end += duration;
      if (continueTime < end) {
        this.bossType = boss;
        return this.setEnd(left[boss] || this.serSetDieTime);
      }
      end += PAUSE;
      if (continueTime < end && boss < left.length - 1) return this.setEnd(0);
    }
  }

  /** The health that a timed boss shows. */
  getUnionBossTrueHp(maxHp: number, mapClass: number): number {
    const { createTime, endTime } = gd.running;
    let [seconds, end] = [0, 0];
    if (mapClass === TRIAL_MAP) [seconds, end] = [this.durations()[this.bossType] ?? 0, this.unionLzDieTime];
    else if (mapClass === GUILD_BOSS_MAP) [seconds, end] = [endTime - createTime, endTime * 1000];
    const left = end - serverNow();
    return left > 0 && seconds > 0 ? (maxHp * left) / (seconds * 1000) : 0;
  }

  private setEnd(left: number): void {
    this.serSetDieTime = left;
    this.unionLzDieTime = serverNow() + left;
  }

  private durations(): number[] {
    return numbers(cm.global[DURATIONS]?.value).slice(0, 3);
  }
}
