import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import type { Layout } from '#platform/ui/layout/Layout';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { ncm } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';

export interface Choice {
  key: number;
  name: string;
  dot?: boolean;
  /** It was never looked at: a quiet mark says so where no dot is. */
  unseen?: boolean;
  /** Why it can't be chosen yet. */
  closed?: string;
}

/** A tab of a choice. Its skin has `labelDisplay`. */
export class ChoiceTab extends skinned(ItemRenderer<Choice>, 'TabButtonSkin') {
  protected readonly dots = new ViewHint();

  constructor() {
    super();
    this.cursor = 'pointer';
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, dot = false, unseen = false, closed } = this.data;
    this.labelDisplay.text = name;
    this.filters = closed ? [FilterUtil.FILTER_GRAY()] : [];
    // Inside the tab: lists cut off what stands over their edge.
    this.dots.updateHint(this, dot || unseen, 8, 2, dot ? 'h_hint' : 'h_new');
  }
}

/**
 * Tabs inside a page, in a row unless its skin says otherwise. The choice is kept by its key; when it is gone, the first
 * that is open takes its place. `draw` reads `chosen`; only the player's choice calls `onChoose`.
 */
export class ChoiceTabs extends List<Choice> {
  /** Why nothing else can be chosen just now, told at a tap: a draw runs. */
  locked: (() => string | undefined) | undefined;
  private key: number | undefined;

  constructor(layout: Layout = new RowLayout({ gap: 2 })) {
    super(layout);
    this.itemRenderer = ChoiceTab;
    this.onItemTap(({ item }) => this.choose(item));
  }

  override show(choices: readonly Choice[]): void {
    super.show(choices);
    const isThere = choices.some(({ key }) => key === this.key);
    if (!isThere) this.key = (choices.find(({ closed }) => !closed) ?? choices[0])?.key;
    this.mark();
  }

  /** The key of what is chosen; none without choices. */
  get chosen(): number | undefined {
    return this.key;
  }

  set chosen(key: number | undefined) {
    this.key = key;
    this.mark();
  }

  /** Returns the way to stop listening. */
  onChoose(handler: (key: number) => void): () => void {
    this.on('choose', handler);
    return () => void this.off('choose', handler);
  }

  private choose({ key, closed }: Choice): void {
    const isOther = key !== this.key;
    const refusal = closed ?? (isOther ? this.locked?.() : undefined);
    if (refusal) ncm.err(refusal);
    else this.key = key;
    this.mark();
    if (isOther && !refusal) this.emit('choose', key);
  }

  private mark(): void {
    this.selectedIndex = this.dataProvider?.source.findIndex(({ key }) => key === this.key) ?? -1;
  }
}
