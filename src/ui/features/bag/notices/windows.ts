import type { WindowTable } from '#ui/framework/windowLines';
import { LongYuanTransPop } from './LongYuanTransPop';
import { QiLinBiUpSuccessPop } from './QiLinBiUpSuccessPop';
import { RecoveryRewardDialog2 } from './RewardsPop';
import { RecoveryRewardDialog3 } from './RecoveryRewardDialog3';
import { BagShenqiDialog, BagShenqiSet } from './ShenqiDialogs';

/** What was gained, and small windows beside the bag. */
export const windows: WindowTable = {
  366: LongYuanTransPop,
  385: RecoveryRewardDialog2,
  671: RecoveryRewardDialog2,
  700: RecoveryRewardDialog2,
  805: BagShenqiDialog,
  806: BagShenqiSet,
  835: RecoveryRewardDialog2,
  860: RecoveryRewardDialog2,
  3531: RecoveryRewardDialog3,
  3532: QiLinBiUpSuccessPop,
};
