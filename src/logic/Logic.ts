import { cm } from '#registry';
import { checkCondition } from './conditions/check';
import { checkOpenLevel, checkShowPageBtn } from './conditions/openLevel';
import { getConditionShow, getDiscontentCondition } from './conditions/show';
import { openPay, toPay } from './host/pay';
import { checkCostItems } from './items/costs';
import { deliverToFindNpc } from './maps/travel';

const WHITE = 0xffffff;

/** The rules that most windows ask. Each stands in a room beside this file, with those that fewer need. */
export const Logic = {
  checkCondition,
  getConditionShow,
  getDiscontentCondition,
  checkOpenLevel,
  checkShowPageBtn,
  checkCostItems,
  deliverToFindNpc,
  openPay,
  toPay,

  /** The colour of a text style; white without one. */
  getCol(styleId: number | string): number {
    const colour = Number.parseInt(cm.textstyle[styleId]?.textColor ?? '', 16);
    return Number.isNaN(colour) ? WHITE : colour;
  },
};
