import { boolean, string, varInt } from '../fields';

/** A player's membership of the platform. */
export const membership = { level: varInt, isMember: boolean, yearPay: boolean, luxury: boolean };

/** How a player looks on a podium: item ids of the pieces, and of the fashions worn over them. */
export const figure = {
  name: string,
  unionName: string,
  sex: varInt,
  weapon: varInt,
  cloth: varInt,
  dunPai: varInt,
  douLi: varInt,
  fashionWing: varInt,
  fashionCloth: varInt,
  fashionWeapon: varInt,
  douLiFashionId: varInt,
};
