import { checkCondition } from '#logic/conditions/check';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

/** Ranks and the guide. */
export class LiLianData extends DataBase {
  /** The level of the military rank. */
  junxian_lev = 0;
  /** The rank of fief that is held; 0 for none. */
  curFengHaoId = 0;
  /** The player has something to see in the rank window. */
  firstLogin = false;

  /** Whether the guide has an entry to be seen that was not opened yet. */
  checkZnHint(): boolean {
    return Object.values(cm.zn).some(
      ({ id, prompt, conditions }) =>
        prompt && !gd.rewardDots.onceRedDic[id - 1] && checkCondition(conditions),
    );
  }
}
