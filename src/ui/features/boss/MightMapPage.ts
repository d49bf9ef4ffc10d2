/*
 * Shows bosses by map together with the daily hours in which they can be fought. One pair of
 * minutes, read through hours, feeds both the line above the boss and the refusal, so the two
 * agree.
 */
import { clockText } from '#logic/time/countdownText';
import { minutesToday } from '#logic/time/server';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import { MapBossPage } from '#ui/units/bosses/MapBossPage';

/** When their maps are open: minutes of the day. */
const HOURS = 43019;

/** Divine-might bosses by their maps, which are open for some hours a day. */
export class MightMapPage extends skinned(MapBossPage, 'MightMapPageSkin') {
  protected readonly family = 11;
  protected override subjects = () => [gd.inst, gd.serv, gd.bossDrops, gd.goalVipData, gd.xuanShang];

  private get hours(): { from: number; to: number; text: string } {
    // A missing bound falls back to the start or end of the day. The first may not exceed the
    // second, or every minute would be refused.
    const [from = 0, to = 1440] = numbers(cm.global[HOURS]?.value);
    return { from, to, text: `${clockText(60 * from).slice(0, 5)}-${clockText(60 * to).slice(0, 5)}` };
  }

  protected override drawBoss(): void {
    this.txt_more.text = `开启时间：${this.hours.text}`;
  }

  protected override refusal(): string | undefined {
    const { from, to, text } = this.hours;
    const now = minutesToday();
    // Both bounds count as open: with 600 and 720, minute 720 still passes.
    return now < from || now > to ? `每日开启时间：${text}` : undefined;
  }

  protected override allowanceOf(): Allowance {
    const more = cm.killVip[gd.goalVipData.lv]?.bosstimes ?? 0;
    const note = more > 0 ? `（法器额外次数+${more}）` : undefined;
    // The extra count appears only in the note and is not added here; a negative remainder shows
    // as 0.
    return { name: '今日剩余奖励次数', left: Math.max(0, gd.bossDrops.bossAffiliation), note };
  }
}
