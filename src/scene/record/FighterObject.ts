import { Long } from '#platform/Long';
import type { ARpgBuffVO } from '../fight/ARpgBuffVO';
import { GameObject } from './GameObject';

/**
 * The data of whoever can fight. `true...` is the server's value; `delay...` follows when the hit is drawn, and is what
 * the player sees.
 */
export class FighterObject extends GameObject {
  level = 0;
  truehp = 0;
  delayhp = 0;
  maxHp = 0;
  trueInner = 0;
  delayInner = 0;
  maxInner = 0;
  shield = 0;
  /** 1 while it lies dead. */
  isDead = 0;
  /** Running buffs by the text of their id. */
  arpgBuffList: Record<string, ARpgBuffVO> = {};
  unionId = Long.Zero;
  unionName = '';
  camp = 0;
}
