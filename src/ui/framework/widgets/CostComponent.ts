/*
 * Draws a cost into a container as a row of icons and counts, and tells whether the player can pay
 * it. setCost empties the container and adds the entries from left to right, with a running offset
 * that each added text or icon moves on. Callers may append more with addTxt and addIcon
 * afterwards, and getWidth gives the sum so far. The next setCost removes those additions too.
 */
import type { Container } from 'pixi.js';
import { ItemColumn } from '#config/rows/item';
import { ResUrl } from '#config/ResUrl';
import { Html } from '#logic/Html';
import { entries, numbers } from '#logic/text/joined';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import { cm, TipsManager } from '#registry';
import { costState } from '../costState';
import { type TipPlace, tipOn } from '../tipOn';

const STYLE = 4007;
const ITEM_ICON = 9;
const ITEM_TIP = 1;
const FROM_COIN = 5;

export interface CostOptions {
  /** False or 0: without "消耗：" before it. */
  perfix?: boolean | number;
  /** Bound items count too. */
  addAll?: boolean;
  /** "held/needed" in place of the needed count. */
  needShowAll?: boolean;
  /** Counts in short form. */
  isWan?: boolean | number;
  iconSize?: number;
}

/** A cost in one line of a group: icons and counts, green where enough is held. */
export class CostComponent {
  /**
   * Where the next text or icon starts, in pixels.
   */
  private left = 0;

  /**
   * The container should hold nothing else, because setCost destroys all of its children.
   */
  constructor(
    private readonly container: Container,
    private readonly option: CostOptions = {},
  ) {}

  /** Draws a cost ("id#count&id#count") anew and says whether all of it is held. */
  setCost(cost: string | null | undefined): boolean {
    for (const child of this.container.removeChildren()) child.destroy({ children: true });
    this.left = 0;
    if (this.option.perfix !== false && this.option.perfix !== 0) {
      this.addTxt(cost ? '消耗：' : '消耗：无');
    }
    // An empty cost has no entries and so counts as held.
    let enough = true;
    for (const entry of entries(cost)) {
      const [itemId = 0, needed = 0] = numbers(entry);
      // An unknown item is logged and left out, without changing the answer.
      if (!cm.item[itemId]) console.error(`error：item配置表中没有id:${itemId}的配置`);
      else enough = this.addEntry(itemId, needed) && enough;
    }
    return enough;
  }

  private addEntry(itemId: number, needed: number): boolean {
    const { addAll = false, needShowAll, isWan } = this.option;
    const { held, enough, colour } = costState({ itemId, count: needed }, addAll);
    this.addIcon(ResUrl.url(cm.item[itemId]?.[ItemColumn.icon] ?? '', ITEM_ICON), itemId);
    const count = isWan ? Html.numToWan(needed) : `${needed}`;
    const label = this.addTxt(needShowAll ? `${held}/${needed}` : count);
    // The plain text was set first so that its width moved the offset on; this only colours the
    // held part of the same characters.
    if (needShowAll) label.textFlow = Html.toEle(`${Html.str(held, colour)}/${needed}`);
    else label.textColor = colour;
    // Holding none is never enough, even where the needed count is 0.
    return held > 0 && enough;
  }

  /** The width of what is drawn. */
  getWidth(): number {
    return this.left;
  }

  addTxt(text: string): Label {
    const label = this.container.addChild(new Label());
    label.textStyle = STYLE;
    label.text = text;
    label.x = this.left;
    this.left += label.width;
    return label;
  }

  addIcon(address: string, itemId = 0): Picture {
    const { iconSize = 30 } = this.option;
    const icon = this.container.addChild(new Picture(address));
    icon.setSize(iconSize, iconSize);
    // Centres the icon on the text line: with a text size of 16 and an icon of 30, y is -7.
    icon.position.set(this.left, ((cm.textstyle[STYLE]?.size || 16) - iconSize) / 2);
    this.left += iconSize;
    // An icon added without an item id gets no tooltip.
    if (itemId) tipOn(icon, (place) => this.showTips(itemId, place));
    return icon;
  }

  private showTips(itemId: number, { xx, yy, x }: TipPlace): void {
    TipsManager.Instance.showTips(ITEM_TIP, { itemId, config: cm.item[itemId], xx, yy }, FROM_COIN, x);
  }
}
