import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { callsForPay } from '#logic/items/costs';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { FreevipModel } from '#net/models/FreevipModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Level = RowOf<'freevip'>;
type State = Reply<typeof FreevipModel, 2>;

interface LevelEntry {
  cfg: Level;
  /** Reached, or the next one. */
  unlocked: boolean;
  exp: number;
  /** 0 not reached, 1 to be had, 2 taken or bought. */
  freegiftState: number;
  paygiftState: number;
}

/** The free membership: levels that experience items fill, each with a gift and another one to buy. */
export class FreeVipData extends DataBase {
  data: LevelEntry[] = [];
  dataMsg?: State;
  /** The highest level reached has its gift to claim. */
  isHint = false;

  override sendLoginReq(): void {
    FreevipModel.ins().send1();
  }

  refreshData(message: State): void {
    const state = { ...message, cfgId: Math.max(1, message.cfgId) };
    const { cfgId, exp, freeVipFreeGift, freeVipPayGift } = state;
    const levels = inOrder(cm.freevip).filter(({ lv }) => lv > 0);
    const stateOf = (id: number, taken: readonly number[]) => {
      if (taken.includes(id)) return 2;
      return id <= cfgId ? 1 : 0;
    };
    this.dataMsg = state;
    this.data = levels
      .sort((a, b) => a.lv - b.lv)
      .map((cfg) => ({
        cfg,
        unlocked: cfg.id <= cfgId + 1,
        exp,
        freegiftState: stateOf(cfg.id, freeVipFreeGift),
        paygiftState: stateOf(cfg.id, freeVipPayGift),
      }));
    this.isHint = this.data.findLast(({ freegiftState }) => freegiftState > 0)?.freegiftState === 1;
    this.noticeUpdateFreeVip();
  }

  noticeUpdateFreeVip(): void {
    this.sendNotif(733);
  }

  /** The level that is filled now. */
  getCurLvConfig(): Level | undefined {
    return this.dataMsg && cm.freevip[this.dataMsg.cfgId + 1];
  }

  getCurVipLevel(): number {
    return cm.freevip[this.dataMsg?.cfgId ?? 0]?.lv ?? 0;
  }

  /** The items held would fill a level. */
  canUpgrade(levelId: number): boolean {
    const level = this.data.find(({ cfg }) => cfg.id === levelId);
    return !!level && gd.bag.getCount(level.cfg.item) + level.exp >= level.cfg.showNum;
  }

  /** A red dot asks for the gift of a level: it can be bought, and not with money alone. */
  asksForGift({ paygiftState, cfg }: LevelEntry): boolean {
    return paygiftState === 1 && callsForPay(cfg.costGift) && checkCondition(cfg.buyCondition);
  }

  getAllFreeVipRedPoint(): boolean {
    return this.data.some((level) => this.asksForGift(level));
  }

  checkRedHint(): boolean {
    if (this.getAllFreeVipRedPoint()) return true;
    if (!gd.countData.checkUseTeQuanCard()) return false;
    return this.isHint || (!!this.dataMsg && this.canUpgrade(this.dataMsg.cfgId + 1));
  }
}
