/*
 * Adds fixed lists of slot numbers to the hero's identity data, so one object offers both.
 */
import { slots } from '#logic/items';
import { PlayerIdentity } from './PlayerIdentity';

/**
 * Keeps a place without a slot: in equipIndex_8 it fills index 0, so 8 stands at index 1.
 */
const GAP = null;

/** The equipment slots that windows lay out together. */
export class PlayerSlots extends PlayerIdentity {
  readonly equipIndex_8 = [GAP, 8, 81, 321, 3, 10, 2, 9];
  readonly equipIndex_4 = [322, 7, 800, 6, 323];
  readonly tejieEquipIndex_4 = slots(91901, 91904);
  readonly tejieEquipIndex_6 = [...slots(41, 44), 324, 325];
  readonly houTianLingBaoEquipIndex_6 = slots(801, 806);
  readonly xianTianLingBaoEquipIndex_6 = slots(811, 816);
  readonly hunDunLingBaoEquipIndex_6 = slots(821, 826);
  /**
   * Two nested groups, unlike the flat lists around it: index the group first, then the slot.
   */
  readonly yiHuoEquipIndex_8_2 = [slots(752, 759), slots(750, 751)];
  readonly mijiEquipIndex_12 = slots(159, 170);
  readonly juejiEquipIndex_30 = [...slots(211, 239), ...slots(250, 256)];
}
