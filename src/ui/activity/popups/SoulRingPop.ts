import { PopCommon } from '#ui/framework/PopCommon';
import { SoulRingPage } from './SoulRingPage';

/** The cutting of soul rings alone; members have it among their pages. */
export class SoulRingPop extends PopCommon {
  override radioName = ['切割魂环'];
  override pages = [SoulRingPage];
  protected override subjects = () => [];
}
