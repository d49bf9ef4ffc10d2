import type { RowOf } from '#config/tables';
import type { Gains } from '#ui/units/growth/Gains';
import { checkCondition } from '#logic/conditions/check';
import { fields } from '#logic/text/joined';
import { inOrder } from '#logic/rows';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

export const REBIRTH = 300;
/** The pages of the rebirth window. */
export const Page = { REBIRTH: 0, TRIALS: 1, REFINING: 2, DRAGONS: 3 } as const;
/** The group of activities that give gifts for a rebirth. */
export const GIFT_GROUP = 66;

/** Turns the open rebirth window to a page. */
export function turnTo(page: number): void {
  if (uim.getUI(REBIRTH)) uim.show(REBIRTH, new UIData(null, page));
}

/** The row of the hero's rebirth. */
export const heldRow = (): RowOf<'zhuanshengtype'> | undefined => cm.zhuanshengtype[gd.zhuansheng.cfgId];

/** The next reward of the envoy. */
export const envoyRow = (): RowOf<'zhuanshengtype'> | undefined =>
  inOrder(cm.zhuanshengtype).find(
    ({ rewardCcondition }) => rewardCcondition && !checkCondition(rewardCcondition),
  );

/** From this level on heroes ascend. */
export const ASCENSION = 100;

/** How a level of rebirth is called. */
export function lifeName(level: number): string {
  if (level < ASCENSION) return `${level}转`;
  return level > ASCENSION ? `化圣${level - ASCENSION}阶` : '化圣';
}

export const gainsOf = (row: RowOf<'zhuanshengtype'> | undefined): Gains | undefined =>
  row && { attribute: row.showattr, extra: fields(row.describe).join('\n') };
