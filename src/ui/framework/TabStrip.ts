import type { ArrayCollection } from '#platform/controls/ArrayCollection';
import { DataGroup } from '#platform/controls/DataGroup';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { RadioButton } from '#platform/ui/RadioButton';
import type { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';

/** A tab of a window. */
export interface TabItem {
  group: RadioButtonGroup;
  /** The page that it stands for. */
  value: number;
  showDesc: string;
  /** False: the page is not open to the player yet; its tab is grey. */
  open: boolean;
}

/** 0 down the right side, 1 down the left side, 2 along the top. */
export type TabPlace = 0 | 1 | 2;

/** The tab of a page, as windows show it unless they bring a row of their own. */
export class radioButtom extends ItemRenderer<TabItem> {
  /** 0 for a row that stands for no page. */
  isPageBtn = 1;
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

export class TopTab extends radioButtom {
  constructor() {
    super('TabButtonSkin');
  }
}

const looks = [
  { row: radioButtom, layout: () => new ColumnLayout({ gap: 4 }), at: { right: 0, top: 66 } },
  { row: TopTab, layout: () => new ColumnLayout({ gap: 3 }), at: { left: -111, top: 70 } },
  { row: TopTab, layout: () => new RowLayout({ gap: 1 }), at: { left: 10, top: 70 } },
] as const;

/** The tabs of a window or page. Its children carry `radio`, whose `value` is the page. */
export class TabStrip extends DataGroup<TabItem> {
  declare readonly children: radioButtom[];

  constructor(
    items: ArrayCollection<TabItem>,
    place: TabPlace = 0,
    renderer?: new () => ItemRenderer<TabItem>,
  ) {
    const { row, layout, at } = looks[place];
    super(layout());
    this.itemRenderer = renderer ?? row;
    this.dataProvider = items;
    Object.assign(this, at);
  }

  /** The tab of a page, when there is one. */
  tabOf(value: number): radioButtom | undefined {
    this.settle();
    return this.children.find(({ radio }) => radio?.value === value);
  }
}
