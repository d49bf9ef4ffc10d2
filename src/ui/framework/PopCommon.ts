import type { Container } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { specialUI } from '#logic/windows';
import type { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { PopUpBase } from './PopUpBase';
import { tabbed } from './tabbed';
import type { TabItem, TabPlace, TabStrip } from './TabStrip';

/**
 * A window with tabs. A new one states the names and pages and nothing else:
 *
 * ```ts
 * export class ZhenFaPop extends PopCommon {
 *   override radioName = ['阵法', '足迹'];
 *   override pages = [ZhenFaPage, ZuJiPage];
 * }
 * ```
 *
 * It opens on the page that `args[0]` asks for, else on the first with a red dot, else on the first.
 */
export class PopCommon extends tabbed(skinned(PopUpBase, 'PopCommonSkin')) {
  /** Where the tabs stand. */
  protected tabPlace: TabPlace = 'side';
  /** How far below the window's upper edge they begin; their place has a usual one. */
  protected tabsTop: number | undefined;
  /** Another such window lies right upon it, between whose tabs its own would stick out. */
  private covered = false;

  protected override createBlackRect(): void {
    if (Capability.mobileUI && !specialUI(this.uiType)) this.addBackdrop(0);
  }

  override refr(): void {
    super.refr();
    if (Capability.mobileUI && !specialUI(this.uiType)) uim.hideWithshowOrHide(false, this.uiType);
  }

  protected override closed(): void {
    super.closed();
    uim.hideWithshowOrHide(true, this.uiType);
    PopCommon.coverTabs(this.parent);
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    PopCommon.coverTabs(this.parent);
  }

  private static coverTabs(layer: Container | null): void {
    const above: PopCommon[] = [];
    for (const window of layer?.children.toReversed() ?? []) {
      if (!(window instanceof PopCommon) || !window.inView) continue;
      const { x, y, width } = window;
      window.covered = above.some((other) => other.x === x && other.y === y && other.width === width);
      if (window.radioList) window.radioList.covered = window.covered;
      above.push(window);
    }
  }

  protected askedPage(): unknown {
    return this.opd.args[0];
  }

  protected get gate(): number {
    return this.uiType;
  }

  protected makeStrip(items: ArrayCollection<TabItem>): TabStrip {
    const strip = this.createRadio(items, this.tabPlace);
    if (this.tabsTop !== undefined) strip.top = this.tabsTop;
    strip.covered = this.covered;
    return strip;
  }

  setLabelTitle(text: string): void {
    this.txt_title.text = text;
  }
}
