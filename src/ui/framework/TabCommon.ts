import type { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { tabbed } from './tabbed';
import { type TabItem, TabStrip } from './TabStrip';
import { UIBase } from './UIBase';

/** A page with tabs of its own, along the top. It opens on the sub-page that `args[1]` asks for. */
export class TabCommon extends tabbed(skinned(UIBase, 'TabCommonSkin')) {
  /** The window whose gates and title are meant; 0: all tabs show, and no title changes. */
  parentType = 0;

  protected askedPage(): unknown {
    return this.opd.args[1];
  }

  protected get gate(): number {
    return this.parentType;
  }

  protected makeStrip(items: ArrayCollection<TabItem>): TabStrip {
    const strip = this.addChild(new TabStrip(items, 'top'));
    strip.left = strip.top = 0;
    strip.fitInto(this.width);
    return strip;
  }

  setLabelTitle(text: string): void {
    const window = uim.getUI(this.parentType);
    if (window && 'setLabelTitle' in window) (window as TabCommon).setLabelTitle(text);
  }
}
