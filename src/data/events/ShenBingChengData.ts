import type { Reply } from '#net/defineModel';
import { ShenbingchengModel } from '#net/models/ShenbingchengModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

type Privilege = Reply<typeof ShenbingchengModel, 3>;

/** The number of the player that keeps the day on which he saw the offer. */
const SEEN = 10;

/** The privilege of the city of divine weapons: bought once, it gives a reward a day. */
export class ShenBingChengData extends DataBase {
  /** 1 for bought, and for today's reward taken. */
  info?: Privilege;

  override sendLoginReq(): void {
    ShenbingchengModel.ins().send2();
  }

  updateShenBingChengData(info: Privilege): void {
    this.info = info;
    this.sendNotif(817);
  }

  isOpenShenBingTeQuan(): boolean {
    return this.info?.privilege === 1;
  }

  isReceiveReward(): boolean {
    return this.isOpenShenBingTeQuan() && this.info?.reward !== 1;
  }

  /** The offer was not looked at today. */
  get isUnseen(): boolean {
    return !!this.info && !this.isOpenShenBingTeQuan() && gd.kept.getClientSet(SEEN) !== gd.serv.openDay;
  }
}
