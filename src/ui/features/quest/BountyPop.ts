import { PopCommon } from '#ui/framework/PopCommon';
import { XuanShang } from './XuanShang';

/** The bounties by themselves, behind a button of their own. */
export class BountyPop extends PopCommon {
  override radioName = ['悬赏'];
  override pages = [XuanShang];
}
