import type { GridData } from '#logic/items/GridData';

/** An inlay slot as the pages of magic weapons fill it before the player confirms. */
export class magicGridData {
  slotConfigId = 0;
  itemConfigId = 0;
  magicWeaponRate = 0;
  magicWeaponBuffId = 0;
  count = 0;
  unlock = 0;
  equip: GridData | null = null;
}
