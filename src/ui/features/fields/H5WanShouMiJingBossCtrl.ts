import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { beastVisits } from '#ui/units/bosses/beastVisits';
import type { PanelContent } from '#ui/units/panels/SidePanel';
import { WildBossPanel } from './WildBossPanel';

const OFFERS = 408;

/** The realm of beasts: its bosses, and how often the hero may still challenge one today. */
export class H5WanShouMiJingBossCtrl extends WildBossPanel {
  protected override subjects = () => [gd.xuanShang, gd.honghuang, gd.recharge];

  protected override content(): PanelContent {
    return {
      bar: beastVisits(),
      prizes: () => uim.showOrHide(OFFERS, new UIData(0, 1)),
      lines: this.bossLines(),
    };
  }
}
