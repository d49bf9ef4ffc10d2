import type { Label } from '#platform/ui/Label';
import type { Layout } from '#platform/ui/layout/Layout';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { ItemRenderer } from './ItemRenderer';
import { List } from './List';

/** A tab that shows its item as text, or the item's `label`. */
class TabButton<T = unknown> extends ItemRenderer<T> {
  declare readonly labelDisplay: Label | undefined;

  constructor(skinName = 'TabButtonSkin') {
    super(skinName);
    this.cursor = 'pointer';
  }

  protected override dataChanged(): void {
    const { data, labelDisplay } = this;
    const label = typeof data === 'object' && data && 'label' in data ? data.label : data;
    if (labelDisplay) labelDisplay.text = `${label ?? ''}`;
  }
}

/** A row of tabs. One is always selected: the first one until told otherwise. */
export class TabBar<T = unknown> extends List<T> {
  constructor(layout: Layout = new RowLayout({ gap: 2 })) {
    super(layout);
    this.itemRenderer = TabButton;
  }
}
