import { isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

/** A piece of which only the first drops count. */
type SingleDrop = Sent<78>;
type Recycled = Sent<66>;

/** Puts an entry into the place of the one with its key. */
function replace<T, K extends keyof T>(list: readonly (T | null)[], key: K, entry: T): T[] {
  const others = present(list).filter((one) => one[key] !== entry[key]);
  return [...others, entry];
}
type FirstDrop = NonNullable<Sent<301>[number]>;
const FIRST_DROPS = 408001;

/** What players find first and hand in: rewards for first drops and for gear that is given back. */
export class DropsData extends EventData {
  /** Handed-in items, first drops with their rewards, and what others have handed in. */
  RecycleArr?: readonly (Recycled | null)[];
  singleLimitArr?: readonly (SingleDrop | null)[];
  recycleLog: Sent<72> = [];

  setRecycleInfo = (items: Sent<64>): void => this.keep('RecycleArr', items, 160);
  setSingleLimitInfo = (drops: Sent<65>): void => this.keep('singleLimitArr', drops, 160);
  getRecycleLog = (log: Sent<72>): void => this.keep('recycleLog', log, 163);

  changeRecycle(item: Recycled): void {
    this.keep('RecycleArr', replace(this.RecycleArr ?? [], 'recycleCfgId', item), 160);
  }

  changeSingleLimitInfo(drop: SingleDrop): void {
    this.keep('singleLimitArr', replace(this.singleLimitArr ?? [], 'recycleCfgId', drop), 161);
    this.sendNotif(531);
  }
  zhuangBeiShouBao?: Sent<301>;
  zhuangBeiShouBaoTips?: Sent<304>;

  // Equipment whose first drops are rewarded.

  updateZhuangBeiShouBaoData = (drops: Sent<301>): void =>
    this.keep('zhuangBeiShouBao', drops, Notif.FIRST_DROPS);

  zhuangBeiShouBaoTipsBaoData(shown: Sent<304>): void {
    this.zhuangBeiShouBaoTips = shown;
  }

  getZhuangBeiShouBaoData(activityId: number): FirstDrop[] {
    const rowOf = ({ cfgId }: FirstDrop) => cm.zhuangbeishoubao[cfgId];
    return present(this.zhuangBeiShouBao)
      .filter((drop) => {
        const row = rowOf(drop);
        return (
          row?.activityId === activityId && row.count > drop.serverCount && checkCondition(row.condition)
        );
      })
      .sort(
        (a, b) => this.checkLingQu(a) - this.checkLingQu(b) || (rowOf(a)?.sort ?? 0) - (rowOf(b)?.sort ?? 0),
      );
  }

  /** 0 with rewards waiting, 1 without, 2 once the player has had all of his. */
  checkLingQu({ cfgId, personalCount, personalRewardCount }: FirstDrop): number {
    if (personalCount === cm.zhuangbeishoubao[cfgId]?.personalCount) return 2;
    return personalRewardCount === 0 ? 1 : 0;
  }

  zhuangBeiShouBaoRedPoint(): boolean {
    if (!isRunning(FIRST_DROPS)) return false;
    return present(this.zhuangBeiShouBao).some(
      ({ cfgId, serverCount, personalCount, personalRewardCount }) => {
        const row = cm.zhuangbeishoubao[cfgId];
        return (
          !!row && personalRewardCount > 0 && personalCount < row.personalCount && serverCount < row.count
        );
      },
    );
  }

  isApparelShouBaoItem(itemId: number): boolean {
    return gd.bag.equipList.some((piece) => piece.itemId === itemId);
  }
}
