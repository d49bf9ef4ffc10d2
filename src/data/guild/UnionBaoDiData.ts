import type { Reply } from '#net/defineModel';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { DataBase } from '../DataBase';

/** The guild's treasure land, and the wheel that belongs to it. */
export class UnionBaoDiData extends DataBase {
  data?: Reply<typeof UnionbaodiModel, 4>;
  zhuanPan?: Reply<typeof UnionbaodiModel, 6>;

  override sendLoginReq(): void {
    UnionbaodiModel.ins().send3();
  }

  updateInfo(land: Reply<typeof UnionbaodiModel, 4>): void {
    this.data = land;
    this.sendNotif(726);
  }

  updateZhuanPanInfo(wheel: Reply<typeof UnionbaodiModel, 6>): void {
    this.zhuanPan = wheel;
    this.sendNotif(727);
  }
}
