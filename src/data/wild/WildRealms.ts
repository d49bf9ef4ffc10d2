import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { globalNumber } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { numberAt, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { bonusOf, WildRecords } from './WildRecords';

type HallRow = (typeof cm.honghuangconfig)[number];

const WINDOW = 402;
/** The pages of the window of the wild zones. */
export const WildPage = { ZONES: 0, TOWER: 1, REALMS: 2, TRAINING: 3 } as const;
const HALL = 3;
/** Gifts up to this row are further entries to the realm of beasts. */
const LAST_ENTRY = 3;
const REALM_COUNTER = 70;
/** Kinds of training, with the rows of `droplimit` that count them. */
const Training = {
  HALLS: { kind: 1, limitType: 5, limit: 6 },
  TOWER: { kind: 2, limitType: 6, limit: 7 },
} as const;
const Entries = { DAILY: 46250, OF_MOUNT: 46249 } as const;
const DemonValue = { BASE: 46208, RECHARGE: 46209, FURNACE: 46211 } as const;

/** The places of the primordial world that are entered a few times a day: hall, realms and training grounds. */
export class WildRealms extends WildRecords {
  /** The hall that was chosen last. */
  cfgIndex = 0;
  private halls?: HallRow[];

  /** The halls of the divine generals that show now. */
  getShenJiangDianTangCfg(): HallRow[] {
    this.halls ??= inOrder(cm.honghuangconfig).filter(({ type }) => type === HALL);
    return this.halls.filter(({ showCondition }) => checkCondition(showCondition));
  }

  getShenJiangTabIndex(mapId: number): number {
    this.cfgIndex = this.getShenJiangDianTangCfg().findIndex(({ mapCfgId }) => mapCfgId === mapId);
    return this.cfgIndex;
  }

  /** A hall is open, and there is demon value to collect. */
  checkShenJiangHint(): boolean {
    const isOpen = this.getShenJiangDianTangCfg().some(({ mapCfgId }) => canEnter(mapCfgId));
    return isOpen && this.curXinMoValue < this.getMaxXinMoValue();
  }

  /** Today's recharge raises the demon value that can be collected. */
  isRechargeXinMo(): boolean {
    return gd.recharge.dayTotalRecharge / 100 >= numberAt(cm.global[DemonValue.RECHARGE]?.value, 0);
  }

  isLianYaoHuPrivilege(): boolean {
    return gd.lianyaohuData.data?.lianYaoHuPrivilege === 1;
  }

  getMaxXinMoValue(): number {
    const ofRecharge = this.isRechargeXinMo() ? bonusOf(DemonValue.RECHARGE) : 0;
    const ofFurnace = this.isLianYaoHuPrivilege() ? bonusOf(DemonValue.FURNACE) : 0;
    return globalNumber(DemonValue.BASE) + ofRecharge + ofFurnace;
  }

  // The realm of beasts.

  getWanShouMiJingMaxBuyTimes(): number {
    return entryRows().reduce((sum, { time }) => sum + time, 0);
  }

  getWanShouMiJingBuyTimes(): number {
    return entryRows().reduce((sum, { id }) => sum + (this.hhGiftData[id] ?? 0), 0);
  }

  /** The row of the next entry that can be bought; none when all were. */
  getWanShouMiJingBuyConfig(): (typeof cm.honghuangtehui)[number] | undefined {
    const bought = this.getWanShouMiJingBuyTimes();
    let sum = 0;
    return entryRows().find(({ time }) => {
      sum += time;
      return sum > bought;
    });
  }

  getWanShouMijingDailyTimes(): number {
    return globalNumber(Entries.DAILY);
  }

  /** The entries that the mount's power adds every day. */
  entriesOfMount = (): number => bonusOf(Entries.OF_MOUNT);

  getWanShouMiJingMaxTimes(): number {
    const ofMount = gd.zuoqi.isActiveTongLingZhiLi() ? this.entriesOfMount() : 0;
    return this.getWanShouMijingDailyTimes() + this.getWanShouMiJingBuyTimes() + ofMount;
  }

  // The realms of fairies.

  /** The boss of a realm can be summoned, and a challenge is left. */
  checkXianLingMiJingCanTiaoZhan(id: number): boolean {
    const row = cm.xianlingmijing[id];
    if (!row || !checkCondition(row.condition)) return false;
    const { call, progress } = this.getXianLingMiJiangMonsterDataByConfigId(id);
    return this.realmTries(id).left > 0 && call && progress >= 100;
  }

  /** How often a realm can still be entered today, and how often in all: more once a counter has reached a value. */
  realmTries(id: number): { left: number; total: number } {
    const { times = 0, times2 = '' } = cm.xianlingmijing[id] ?? {};
    const [needed = 0, , more = 0] = numbers(times2);
    const counted = gd.countData.countMap[REALM_COUNTER]?.countNum ?? 0;
    const total = times + (counted >= needed ? more : 0);
    return { total, left: total - this.getXianLingMiJiangDataById(id).value };
  }

  checkXianLingMiJingHint(): boolean {
    const ids = Object.keys(cm.xianlingmijing).map(Number);
    return (
      checkOpenLevel(WINDOW, WildPage.REALMS) && ids.some((id) => this.checkXianLingMiJingCanTiaoZhan(id))
    );
  }

  // The training grounds.

  getGongFaDianCount(): number {
    return this.trainings(Training.HALLS.limitType);
  }

  getChuanGongTaCount(): number {
    return this.trainings(Training.TOWER.limitType);
  }

  private trainings(limitType: number): number {
    const row = inOrder(cm.droplimit).find(({ type }) => type === limitType);
    if (!row) return 0;
    return row.freeCount + (this.privilegeTime > 0 ? numberAt(row.conditionCount, 1) : 0);
  }

  /** A training ground that the hero may enter; some take the privilege. */
  isOpenGround({ deliverId, tequan }: { deliverId: number; tequan: number }): boolean {
    return canEnter(cm.deliver[deliverId]?.toMapId ?? 0) && (!tequan || this.privilegeTime > 0);
  }

  /** A visit is left to grounds of a kind that has an open one. */
  chuanGongAllRedPoint(): boolean {
    return (
      checkOpenLevel(WINDOW, WildPage.TRAINING) &&
      Object.values(Training).some(
        ({ kind, limitType, limit }) =>
          this.trainings(limitType) > gd.bossChallengeData.getDropDataById(limit).dropNum &&
          (cm.chuangong[kind] ?? []).some((ground) => this.isOpenGround(ground)),
      )
    );
  }
}

function canEnter(mapId: number): boolean {
  const map = cm.map[mapId];
  return !!map && checkCondition(map.condition);
}

const entryRows = () => inOrder(cm.honghuangtehui).filter(({ id }) => id <= LAST_ENTRY);
