import type { EquipGridData } from '#logic/grid/EquipGridData';
import { Logic } from '#logic/Logic';
import { cm, gd } from '#registry';

/** Rings and bracelets are worn in two slots. */
const TWINS: Readonly<Record<number, number>> = { 2: 9, 3: 10 };

const powerOf = ({ itemId, bestAttBean, jiPinBean }: EquipGridData): number =>
  Logic.getAllPower(cm.item[itemId], bestAttBean, jiPinBean);

/** The worn piece that one for a slot would replace: of two the weaker. While a second slot is free there is none. */
export function rivalOf(slot: number): EquipGridData | undefined {
  const worn = gd.player.equipInfo[slot];
  const twinSlot = TWINS[slot];
  const twin = gd.player.equipInfo[twinSlot ?? 0];
  if (!worn || !twinSlot) return worn;
  return twin && powerOf(worn) > powerOf(twin) ? twin : twin && worn;
}
