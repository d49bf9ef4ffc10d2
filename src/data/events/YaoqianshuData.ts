import type { Reply } from '#net/defineModel';
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

type Tree = Reply<typeof YaoqianshuModel, 2>;

/** The money tree: how often it may be shaken, and what its levels gave. */
export class YaoqianshuData extends DataBase {
  yaoqianshuInfo?: Tree;

  override sendLoginReq(): void {
    YaoqianshuModel.ins().send1();
  }

  updateYaoqianshuInfo(tree: Tree): void {
    this.yaoqianshuInfo = tree;
    this.sendNotif(688);
    gd.rewardDots.checkYaoqianshuHint();
    gd.angler.updateAnglerChange();
  }
}
