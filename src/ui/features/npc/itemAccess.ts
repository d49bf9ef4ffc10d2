import { checkACondition, splitCondition } from '#logic/conditions/check';
import { cm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

const ACCESS_WINDOW = 819;
/** Kinds of conditions that an item can help to meet. */
const BY_ITEM = [1, 3];

/** Shows where to get the item that an NPC's way takes, when that is what is missing. */
export function checkShowNpcPropAccessDialog(conditions: string, npcId: number): void {
  if (!conditions || !cm.zstj[npcId]) return;
  const asked = (splitCondition(conditions) ?? [])
    .flat()
    .map((item) => cm.conditions[Number.parseInt(item, 10)]);
  const missing = asked.find((row) => row && BY_ITEM.includes(row.conditionType) && !checkACondition(row));
  if (missing) uim.show(ACCESS_WINDOW, new UIData({ npcid: npcId, conditionType: missing.conditionType }));
}
