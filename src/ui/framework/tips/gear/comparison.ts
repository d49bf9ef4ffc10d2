import type { EquipGridData } from '#logic/items/EquipGridData';
import { getAllPower } from '#logic/gear/power';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { cm, gd } from '#registry';

const powerOf = ({ itemId, bestAttBean, jiPinBean }: EquipGridData): number =>
  getAllPower(cm.item[itemId], bestAttBean, jiPinBean);

/** The worn piece that one for a slot would replace: of two the weaker. While a second slot is free there is none. */
export function rivalOf(slot: number): EquipGridData | undefined {
  const worn = gd.worn.equipInfo[slot];
  const twinSlot = SECOND_SLOTS[slot];
  const twin = gd.worn.equipInfo[twinSlot ?? 0];
  if (!worn || !twinSlot) return worn;
  return twin && powerOf(worn) > powerOf(twin) ? twin : twin && worn;
}
