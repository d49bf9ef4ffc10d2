/*
 * Puts the three service pages into one window and decides which are offered. The numbers in
 * MEMBERS, CODE and CHANNEL index both the titles and the pages, so their order must agree.
 */
import { cm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { FuliPopKey } from './FuliPopKey';
import { FuliPopSuperMember } from './FuliPopSuperMember';
import { VipKefuPage } from './VipKefuPage';

const [MEMBERS, CODE, CHANNEL] = [0, 1, 2];

/** The service of the operator: his care for members, and gift codes. */
export class VipKefuPanel extends PopCommon {
  override radioName = ['超级会员', '激活码', '专属客服'];
  override pages = { [MEMBERS]: VipKefuPage, [CODE]: FuliPopKey, [CHANNEL]: FuliPopSuperMember };

  override checkAddItem(page: number): boolean {
    if (page === MEMBERS) return !!cm.vipkeFu?.show;
    // The code page is always offered; the channel's page needs a row whose money isn't zero.
    return page !== CHANNEL || !!FuliPopSuperMember.row()?.money;
  }
}
