import { checkOpenLevel } from '#logic/conditions/openLevel';
import { Global } from '#logic/globals';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { TitleModel } from '#net/models/TitleModel';
import type { ZuoqiModel } from '#net/models/ZuoqiModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Mount = Reply<typeof ZuoqiModel, 2>;

/** The pages of the mount window. */
export const ZuoQiPopRadio = { zuoqi: 0, tianfu: 1, qianghua: 2 } as const;

/** The mount: its level, the look shown and what was bought for it. */
export class ZuoQiData extends DataBase {
  zuoqiInfo: Mount = { cfgId: 0, titleId: 0, exp: 0, suitLevel: 0, rechargeList: [] };

  /** The player has got off: his hero goes on foot until he gets on again. */
  staysOff = false;

  /** For a long way the hero gets on by himself. */
  getOn(): void {
    if (this.zuoqiId && !gd.player.zuoqiState && !this.staysOff) TitleModel.ins().send6(this.zuoqiId);
  }

  updateZuoQiInfo(mount: Mount): void {
    this.zuoqiInfo = mount;
    this.sendNotif(686);
  }

  /** The look shown. */
  get zuoqiId(): number {
    return this.zuoqiInfo.titleId;
  }

  /** Whether a card that lifts the mount to a level would lift it at all. */
  checkCanUseDirectUpgradeCard(cfgId: number): boolean {
    return cfgId > this.zuoqiInfo.cfgId;
  }

  isActiveTongLingZhiLi(): boolean {
    return this.zuoqiInfo.rechargeList.includes(numberAt(cm.global[Global.MOUNT_POWER]?.value, 0, '|'));
  }

  canUpgrade(): boolean {
    const row = cm.zuoqi[this.zuoqiInfo.cfgId];
    return !!row?.nextId && !!row.cost && gd.bag.checkEnoughCost(row.cost, false);
  }

  /** Whether the mount has something to do, its books aside. */
  checkHint = (): boolean => checkOpenLevel(596, ZuoQiPopRadio.zuoqi) && this.canUpgrade();
}
