import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { BaoshiPanel } from './BaoshiPanel';
import { TeJieCuiLianView } from './TeJieCuiLianView';

const TEMPERING = 1;

/** Gems in secret books, and the tempering of special rings. */
export class BaoshiPop extends PopCommon {
  override radioName = ['宝石', '淬炼'];
  override pages = [BaoshiPanel, TeJieCuiLianView];
  override tabDots = { [TEMPERING]: () => gd.upgrades.teJieCuiLianRed() };
  protected override subjects = () => [gd.worn, gd.player, gd.upgrades, gd.bag];

  /** A second argument of 1 also asks for the tempering. */
  protected override askedPage(): unknown {
    return this.opd.args[1] === TEMPERING ? TEMPERING : this.opd.args[0];
  }
}
