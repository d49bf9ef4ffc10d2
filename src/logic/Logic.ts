import { cm, effects } from '#registry';
import { checkACondition, checkCondition, splitCondition } from './conditions/check';
import { getConditionListShow, getConditionShow, getDiscontentCondition } from './conditions/show';
import { checkCostItems, checkCostItems1, checkCostItems3, checkCostSome } from './items/costs';
import { DateUtil } from './time/DateUtil';
import * as equipment from './gear/equipment';
import { checkRoundPos } from './maps/flagRings';
import { extraValue } from './items/extras';
import { withoutPaymentWords } from './html/payment';
import { checkLinkOpen, checkLinkOpen2 } from './links';
import * as looks from './gear/looks';
import { getColorByPunishmentNum, getColorByUnionId } from './guild/nameColours';
import * as openLevel from './conditions/openLevel';
import { getOperLv } from './host/operator';
import { checkShowRechargeTip, openPay, toPay } from './host/pay';
import { isCurrentPlatform } from './host/platform';
import { checkNbvalue, checkSubType, getAllPower } from './gear/power';
import { changeSubType, checkSubType2, slotFamilies } from './gear/slots';
import * as texts from './text/texts';
import { deliverToFindNpc } from './maps/travel';
import * as windows from './windows';

/** A window id of the layer above all others. */
const TOP_LAYER = 2001;
const WHITE = 0xffffff;

/** The rules that windows share, under one name. Each theme has a file of its own in the rooms beside this one. */
export const Logic = {
  checkCondition,
  checkACondition,
  splitCondition,
  getConditionShow,
  getConditionListShow,
  getDiscontentCondition,
  checkCostItems,
  checkCostItems1,
  checkCostItems3,
  checkCostSome,
  checkLinkOpen,
  checkLinkOpen2,
  deliverToFindNpc,
  openPay,
  toPay,
  checkShowRechargeTip,
  getOperLv,
  platformOpen: isCurrentPlatform,
  getAllPower,
  checkNbvalue,
  checkSubType,
  changeSubType,
  checkSubType2,
  getColorByUnionId,
  getColorByPunishmentNum,
  checkRoundPos,
  getExtraValue: extraValue,
  wxReplaceDangerStr: withoutPaymentWords,
  ...slotFamilies,
  ...openLevel,
  ...equipment,
  ...looks,
  ...texts,
  ...windows,

  /** Plays a word effect over all windows, at a point of the stage. */
  showFontEffect(path: string, x: number, y: number, _unused?: unknown, _count = 1, scale = 1): void {
    effects.playOnce(path, TOP_LAYER, { x, y, scale });
  },

  /** The colour of a text style; white without one. */
  getCol(styleId: number | string): number {
    const colour = Number.parseInt(cm.textstyle[styleId]?.textColor ?? '', 16);
    return Number.isNaN(colour) ? WHITE : colour;
  },

  /** A moment in seconds as a text. */
  getStrDate: (seconds: number) => DateUtil.getTimeStrYMDHM(seconds * 1000),
  getStrDate2: (seconds: number) => DateUtil.getTimeStrYMDHM(seconds * 1000),
};
