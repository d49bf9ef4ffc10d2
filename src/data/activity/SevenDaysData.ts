import { present } from '#logic/lists';
import { cm } from '#registry';
import { type GoalBean, Reward, type Sent } from './ActivityData';
import { EventData } from './EventData';

type LuxuryDay = Sent<108>;

/** The goals and gifts of the first seven days, and those of the seven-day luxury. */
export class SevenDaysData extends EventData {
  // The first seven days: goals by day, and gifts taken.
  sevenDic: Record<number, (GoalBean | null)[] | undefined> = {};
  sevenGift: readonly number[] = [];

  // The seven-day luxury: its days, and the totals and gifts taken.
  private masterInfo: LuxuryDay[] = [];
  masterTrialGar: readonly number[] = [];
  masterTrialGift: readonly number[] = [];

  setSevenDayInfo({ dayList, rewardList }: Sent<34>): void {
    this.sevenDic = Object.fromEntries(present(dayList).map(({ day, goalBean }) => [day, goalBean]));
    this.keep('sevenGift', rewardList, 157);
  }

  changeSevenGiftInfo = ({ rewardList }: Sent<149>): void => this.keep('sevenGift', rewardList, 157);

  updateMasterInfo(days: Sent<106>): void {
    this.masterInfo = present(days);
    this.sendNotif(70);
  }

  changeMasterInfo(day: LuxuryDay): void {
    const { activityId, group } = day;
    const isSame = (one: LuxuryDay) =>
      one.activityId === activityId && one.day === day.day && one.group === group;
    this.masterInfo = [...this.masterInfo.filter((one) => !isSame(one)), day];
    this.sendNotif(70);
  }

  updateMasterGarInfo = ({ rewardList }: Sent<109>): void => this.keep('masterTrialGar', rewardList, 70);
  updateMasterGiftInfo = ({ rewardList }: Sent<110>): void => this.keep('masterTrialGift', rewardList, 68);

  getDayMasterTrialInfo(activityId: number, day: number, group: number): LuxuryDay[] {
    return this.masterInfo.filter(
      (one) => one.activityId === activityId && one.day === day && one.group === group,
    );
  }

  /** Every day of the luxury is claimed. */
  sevenDayAllReceived(activityId: number): boolean {
    const days = cm.master[activityId] ?? [];
    return (
      days.length > 0 &&
      days.every(({ day, group }) =>
        this.getDayMasterTrialInfo(activityId, day, group).some((one) => one.rewardState === Reward.CLAIMED),
      )
    );
  }
}
