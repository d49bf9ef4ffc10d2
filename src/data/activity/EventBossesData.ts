import { BOSS_COMING_PAGE } from '#logic/activities/hurry';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { globalNumber } from '#logic/globals';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { minutesToday, serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

/** The row of `global` with the seconds that the special boss lives. */
const SPECIAL_BOSS_LIFE = 38601;
/** How often its end is looked for, at most. */
const LOOK = 10_000;
/** The minutes of the day between which the holiday boss is there. */
const Holiday = { from: 18 * 60, to: 18 * 60 + 30 } as const;
const FEAST_STAGES = 5;
const BOSS_COMING = 21165;
const Emperor = { NONE: 0, CAME: 1, ENDED: 2 } as const;

/** Bosses that events bring: when they come, and who has beaten them. */
export class EventBossesData extends EventData {
  /** Server seconds. */
  specialActivityBossBornTime?: number;
  specialActivityBossEndTime = 0;
  private endLook?: (() => void) | undefined;
  renHuangJiSiData?: Sent<214>;
  /** Offerings by altar. */
  renHuangJiSiCoutDic: Record<number, number> = {};
  renHuangBossState: number = Emperor.NONE;
  bossShenYan?: Sent<290>;
  private _checkJiaRiBossH = false;
  private endHoliday?: () => void;

  /** The holiday boss has come and its page was not looked at. */
  get checkJiaRiBossH(): boolean {
    return this._checkJiaRiBossH;
  }

  set checkJiaRiBossH(on: boolean) {
    if (this._checkJiaRiBossH === on) return;
    this._checkJiaRiBossH = on;
    gd.angler.updateAnglerChange();
  }

  /** Calls for attention while the holiday boss is there today. */
  awaitHolidayBoss(): void {
    const now = minutesToday();
    this.endHoliday?.();
    this.checkJiaRiBossH = Holiday.from <= now && now < Holiday.to;
    const next = Object.values(Holiday).find((minute) => minute > now);
    if (next) this.endHoliday = clock.after((next - now) * 60_000, () => this.awaitHolidayBoss(), this);
  }

  updateSpecialBoss(bornTime: Sent<125>): void {
    this.specialActivityBossBornTime = bornTime;
    const life = globalNumber(SPECIAL_BOSS_LIFE);
    this.specialActivityBossEndTime = bornTime ? bornTime + life : 0;
    this.specialBossCountDown();
    this.sendNotif(537);
  }

  get specialActivityBossAlive(): boolean {
    return serverNow() < this.specialActivityBossEndTime * 1000;
  }

  private specialBossCountDown(): void {
    this.endLook?.();
    this.endLook = undefined;
    if (!this.specialActivityBossAlive) {
      this.sendNotif(537);
      return;
    }
    const left = this.specialActivityBossEndTime * 1000 - serverNow();
    this.endLook = clock.after(Math.min(LOOK, left), () => this.specialBossCountDown(), this);
  }

  updateRenHuangJiSiData(sacrifice: Sent<214>): void {
    for (const { order, count } of present(sacrifice.taskInfo)) this.renHuangJiSiCoutDic[order] = count;
    this.keep('renHuangJiSiData', sacrifice, 679);
  }

  getRenHuangJiSiCount(order: number): number {
    return this.renHuangJiSiCoutDic[order] ?? 0;
  }

  updateRenHuangBossAlive = ({ isAlive }: Sent<235>): void => this.setRenHuangBossState(isAlive);

  setRenHuangBossState(state: number): void {
    if (state === this.renHuangBossState) return;
    this.renHuangBossState = state;
    if (state === Emperor.CAME) this.sendNotif(718, '人皇BOSS已经出现 请少侠们做好准备');
    if (state === Emperor.ENDED) this.sendNotif(719);
    this.sendNotif(705);
  }

  updateBossShenYan = (feast: Sent<290>): void => this.keep('bossShenYan', feast, 775);

  /** The pool of the boss feast is full enough for its next stage. */
  checkBossSyRed(): boolean {
    const feast = this.bossShenYan;
    if (!feast || feast.jinDuList.length >= FEAST_STAGES) return false;
    const next = inOrder(cm.lfboss).find(({ id }) => !feast.jinDuList.includes(id));
    return !!next && feast.kaoShang >= next.sub;
  }

  /** A boss of the event lives: of an activity that the player can travel to, or of the first that runs. */
  checkBossComingHint(row?: ActivityRow): boolean {
    const counts = gd.xuanShang.typeNumData[cm.bossTiaoZhan[BOSS_COMING]?.type ?? 0];
    const lives = !!present(counts)[0]?.count;
    if (!row)
      return lives && rowsWith(cm.activitys, 'showType', BOSS_COMING_PAGE).some((one) => isRunning(one));
    const way = cm.deliver[toNumber(row.link)];
    return lives && isRunning(row) && !!way && checkCondition(way.condition);
  }
}
