import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { XinFa2Panel } from '../arts/XinFa2Panel';
import { BodyPage } from './BodyPage';
import { GodBodyPage } from './GodBodyPage';

/** The body-refining window. */
export class LianTiPop extends PopCommon {
  override radioName = ['五体', '神魔', '心法'];
  override pages = { 0: BodyPage, 1: GodBodyPage, 2: XinFa2Panel };
  override tabDots = {
    0: () => gd.liantiData.anyBodyHint(),
    1: () => gd.shenmo.anyHint(),
    2: () => gd.xinfa2.checkRed(),
  };
  protected override subjects = () => [gd.liantiData, gd.shenmo, gd.xinfa2, gd.bag];
}

/** The forging of the god-demon body in a window of its own. */
export class ShenMoPop extends PopCommon {
  override radioName = ['神魔锻体'];
  override pages = [GodBodyPage];
}
