import { PopCommon } from '#ui/framework/PopCommon';
import { RankPanel } from './RankPanel';

/** Who is the first in the land. */
export class RankPop extends PopCommon {
  override radioName = ['排行榜'];
  override pages = [RankPanel];
}
