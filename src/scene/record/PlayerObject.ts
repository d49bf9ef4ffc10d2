import { EntityKind } from '../EntityKind';
import type { LooksBean } from './beans';
import { FighterObject } from './FighterObject';

/** The looks of somebody who wears nothing. */
export const BARE: LooksBean = {
  sex: 1,
  weapon: 0,
  clothes: 0,
  shield: 0,
  headgear: 0,
  wing: 0,
  relic: 0,
  weaponId: 0,
  fashionId: 0,
  douliId: 0,
  titleId: 0,
  fazhenId: 0,
  zujiId: 0,
  mount: 0,
};

/** The data of a player in view. */
export class PlayerObject extends FighterObject {
  career = 1;
  /** Worn pieces that show, and the rows of `title` that replace their look. */
  looks: LooksBean = { ...BARE };
  /** The side in a battle of two sides, 0 none. */
  league = 0;
  asuramName = '';
  /** Buffs that never end. */
  foreverBuffer: readonly number[] = [];
  punishmentNum = 0;
  shenBingVipLevel = 0;
  chuanshuo = 0;
  fenghao = 0;
  weiWangLevel = 0;
  tequan = 0;
  /** The ore that the player carries; 0 none. */
  kuangmai = 0;
  /** Whom the player helps against a boss. */
  assistName = '';
  /** Only the player and friends see the figure, half transparent. */
  invisible = false;

  constructor() {
    super(EntityKind.PLAYER);
  }
}
