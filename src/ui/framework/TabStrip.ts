import type { ArrayCollection } from '#platform/controls/ArrayCollection';
import { DataGroup } from '#platform/controls/DataGroup';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { Group } from '#platform/ui/Group';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { RadioButton } from '#platform/ui/RadioButton';
import type { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';
import { TabScroller } from './scrolling/TabScroller';

/** A tab of a window. */
export interface TabItem {
  group: RadioButtonGroup;
  /** The page that it stands for. */
  value: number;
  showDesc: string;
  /** False: the page is not open to the player yet; its tab is grey. */
  open: boolean;
}

/** Down the right side, or along the top. */
export type TabPlace = 'side' | 'top';

/** The tab of a page, as windows show it unless they bring a row of their own. */
export class radioButtom extends ItemRenderer<TabItem> {
  readonly radio: RadioButton;

  constructor(skinName = 'SideTabSkin') {
    super();
    this.radio = this.addChild(new RadioButton(skinName));
  }

  protected override dataChanged(): void {
    const { data, radio } = this;
    if (!data) return;
    radio.value = data.value;
    radio.group = data.group;
    radio.label = data.showDesc;
    this.filters = data.open ? [] : [FilterUtil.FILTER_GRAY()];
  }
}

class TopTab extends radioButtom {
  constructor() {
    super('TabButtonSkin');
  }
}

/** Pixels between a tab's name and its edge at least. */
const NAME_ROOM = 8;

const looks = {
  side: { row: radioButtom, layout: () => new ColumnLayout({ gap: 4 }), at: { right: 0, top: 66 } },
  top: { row: TopTab, layout: () => new RowLayout({ gap: 1 }), at: { left: 10, top: 70 } },
};

const middleOf = ([from, to]: readonly [number, number]): number => (from + to) / 2;

/** The tabs of a window or page. Its children carry `radio`, whose `value` is the page. */
export class TabStrip extends DataGroup<TabItem> {
  declare readonly children: radioButtom[];
  /** Tells which tabs have a red dot. */
  isLit: (tab: radioButtom) => boolean = () => false;
  private scroller: TabScroller | undefined;

  constructor(items: ArrayCollection<TabItem>, place: TabPlace) {
    const { row, layout, at } = looks[place];
    super(layout());
    this.itemRenderer = row;
    this.dataProvider = items;
    Object.assign(this, at);
  }

  private get isRow(): boolean {
    return this.layout instanceof RowLayout;
  }

  /** Keeps to a length: the tabs shrink as far as their names allow, and what still is too long scrolls. */
  fitInto(room: number): void {
    const length = this.isRow ? 'width' : 'height';
    const { gap } = this.layout as ColumnLayout;
    const share = Math.floor((room + gap) / Math.max(1, this.dataProvider?.length ?? 1)) - gap;
    this.settle();
    const tabs = this.children.flatMap(({ radio }) => {
      return radio ? [{ radio, least: (radio.labelDisplay?.[length] ?? 0) + 2 * NAME_ROOM }] : [];
    });
    // What long names take beyond their share is missing to the others.
    const short = tabs.filter(({ least }) => least <= share).length;
    const beyond = tabs.reduce((sum, { least }) => sum + Math.max(0, least - share), 0);
    const rest = share - Math.ceil(beyond / Math.max(1, short));
    for (const { radio, least } of tabs) {
      if (radio[length] > rest) radio[length] = Math.max(rest, least);
    }
    if (this[length] > room) this.scrollIn(room);
  }

  private scrollIn(room: number): void {
    const { parent, left, right, top, isRow } = this;
    if (!(parent instanceof Group)) return;
    // In a group of its own the strip keeps all its tabs: their red dots count.
    const content = new Group();
    const scroller = parent.addChild(new TabScroller());
    const [width, height] = isRow ? [room, this.height] : [this.width, room];
    Object.assign(scroller, { direction: isRow ? 'horizontal' : 'vertical' });
    Object.assign(scroller, { left, right, top, width, height });
    Object.assign(this, { left: undefined, right: undefined, top: undefined, x: 0, y: 0 });
    content.addChild(this);
    scroller.viewport = content;
    scroller.lit = () =>
      this.children.filter((tab) => this.isLit(tab)).map((tab) => middleOf(this.reach(tab)));
    this.scroller = scroller;
    this.own(() => scroller.dispose());
  }

  /** From where to where a tab reaches along the strip. */
  private reach({ x, y, width, height }: radioButtom): [from: number, to: number] {
    return this.isRow ? [x, x + width] : [y, y + height];
  }

  /** Scrolls to a page's tab when it is out of sight. */
  reveal(value: number): void {
    const tab = this.tabOf(value);
    if (tab) this.scroller?.reveal(...this.reach(tab));
  }

  /** A red dot has come or gone. */
  dotsChanged(): void {
    this.scroller?.follow();
  }

  /** Another window covers the tabs: they hide, with what leads to more of them. */
  set covered(isCovered: boolean) {
    this.renderable = !isCovered;
    if (this.scroller) this.scroller.renderable = !isCovered;
  }

  /** The tab of a page, when there is one. */
  tabOf(value: number): radioButtom | undefined {
    this.settle();
    return this.children.find(({ radio }) => radio?.value === value);
  }
}
