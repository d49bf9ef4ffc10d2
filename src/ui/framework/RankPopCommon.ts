import { PopCommon } from './PopCommon';

/** A window of rankings: its tabs stand down the left side. */
export class RankPopCommon extends PopCommon {
  protected override tabPlace = 1 as const;
}
