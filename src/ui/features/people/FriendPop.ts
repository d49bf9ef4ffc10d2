/*
 * Joins four captions to four pages by their position, and lights the tabs' dots from the mail,
 * team and idle data that it names as its subjects.
 */
import { calls } from '#data/social/mails';
import { present } from '#logic/lists';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { GuajiPanel } from '../idle/GuajiPanel';
import { Email } from '../mail/Email';
import { FriendPop_hy } from './FriendPop_hy';
import { TeamPop_zd } from './TeamPop_zd';

/** The window of whoever writes to the player and goes with him. */
export class FriendPop extends PopCommon {
  override radioName = ['邮件', '好友', '队伍', '离线'];
  override pages = [Email, FriendPop_hy, TeamPop_zd, GuajiPanel];
  /**
   * The keys are positions in the two lists above, so reordering the tabs means renumbering these.
   */
  override tabDots = {
    0: () => [...gd.email.emails, ...gd.email.baodians].some(calls),
    2: () => gd.group.applyInfor.length > 0,
    3: () => present(gd.guaji.liXianGuaJiInfo?.rewardList).length > 0,
  };
  protected override subjects = () => [gd.email, gd.group, gd.guaji];
}
