import { DataBase } from '../DataBase';

/** Ranks and the guide. */
export class LiLianData extends DataBase {
  /** The level of the military rank. */
  junxian_lev = 0;
  /** The rank of fief that is held; 0 for none. */
  curFengHaoId = 0;
  /** The player has something to see in the rank window. */
  firstLogin = false;
}
