import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { globalNumber } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import type { Wild } from './HongHuangData';
import { bonusOf, canEnter, WILD_WINDOW, WildPage } from './wildPlaces';

type HallRow = (typeof cm.honghuangconfig)[number];

const HALL = 3;
const DemonValue = { BASE: 46208, RECHARGE: 46209, FURNACE: 46211 } as const;

/** The halls of the divine generals, where demon value is collected up to a limit a day. */
export class GeneralHallsData extends DataBase {
  /** The hall that was chosen last. */
  cfgIndex = 0;
  /** The demon value collected today. */
  curXinMoValue = 0;
  private halls?: HallRow[];

  updateXinMoValue(value: Wild<22>): void {
    this.curXinMoValue = value;
    this.sendNotif(802);
  }

  /** Those that show now. */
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

  /** What has grown in the hero's heart closes the halls to him, and the general whom he fights leaves him nothing. */
  isFullAt(mapId: number): boolean {
    const isHall = this.getShenJiangDianTangCfg().some(({ mapCfgId }) => mapCfgId === mapId);
    return isHall && this.curXinMoValue >= this.getMaxXinMoValue();
  }

  /** Something waits in a zone of the wilds. */
  zonesWait(): boolean {
    if (gd.honghuang.checkHint()) return true;
    return checkOpenLevel(WILD_WINDOW, WildPage.ZONES) && this.checkShenJiangHint();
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
}
