/*
 * Gathers the guild's pages under one set of tabs. Players without a guild get only the list of
 * guilds, and members get all pages and start on the guild's information. The names, the pages and
 * the dots belong together by index, so a page that is added or moved has to change in all three.
 */
import { mayLead } from '#logic/guild/camp';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UnionAct } from './UnionAct';
import { UnionListInfo } from './UnionListInfo';
import { UnionPopInfo } from './UnionPopInfo';
import { UnionPopMember } from './UnionPopMember';

const [LIST, INFO] = [0, 1];

/** The guild: who has none finds the list of them. */
export class UnionInfoPop extends PopCommon {
  override radioName = ['行会列表', '行会信息', '行会活动', '行会成员'];
  override pages = [UnionListInfo, UnionPopInfo, UnionAct, UnionPopMember];
  override tabDots = {
    [INFO]: () => !!gd.rewardDots.yaoqianshuHint || gd.task.hasGuildReward(),
    2: () =>
      gd.rewardDots.union_active === 1 ||
      gd.rewardDots.union_redpackage === 1 ||
      gd.union.CanUpShenhuang() ||
      gd.baodi.hasFreeTurn(),
    3: () => mayLead() && (gd.union.applyList.length > 0 || gd.rewardDots.union_apply === 1),
  };
  protected override subjects = () => [gd.union, gd.angler, gd.task, gd.bag, gd.baodi];

  override checkAddItem(page: number): boolean {
    return page === LIST || gd.union.haveUnion;
  }

  /**
   * A first argument of 0 counts as missing here, so a member who opens the window with 0 lands on
   * INFO, while 2 leads to the activities.
   */
  protected override askedPage(): unknown {
    // Phones ask for the first page; members turn to the list themselves.
    return gd.union.haveUnion ? this.opd.args[0] || INFO : LIST;
  }
}
