import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { usableCount } from '#logic/items/usable';
import { Html } from '#logic/Html';
import type { ItemCount } from '#logic/text/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { ViewHint } from '#ui/framework/ViewHint';

/** An item that a recipe takes or gives. */
export interface Need {
  /** None: the place is empty. */
  item?: GridData | undefined;
  /** How many are held and asked for; none: only its count shows. */
  held?: number | undefined;
  needed?: number;
  /** What belongs into an empty place. */
  hint?: string;
  /** A dot asks for something to be put there. */
  dot?: boolean;
  /** Stands below it. */
  name?: string;
}

/** What a recipe takes, with what the hero has of it: also on him, unless `worn` says otherwise. */
export function needOf({ itemId, count }: ItemCount, worn = true): Need {
  const held = usableCount(itemId, worn);
  return { item: GridFactory.createItemGridVo(itemId, null, count), held, needed: count };
}

/** An item in a recipe: green when enough of it is held, else red. */
export class NeedCell extends skinned(ItemRenderer<Need>, 'NeedCellSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { item, held, needed = item?.count ?? 0, hint = '', dot = false, name = '' } = this.data;
    this.dots.updateHint(this, dot, 8, 2);
    this.item.data = item ? Object.assign(cloneItem(item), { count: 1, showeff: false }) : null;
    this.img_add.visible = !item && hint !== '';
    const text = Html.numToWan(needed);
    const colour = (held ?? 0) >= needed ? Html.New101 : Html.New106;
    this.txt_count.textFlow = Html.toEle(
      !item
        ? hint
        : held === undefined
          ? needed > 1
            ? text
            : ''
          : `${Html.str(Html.numToWan(held), colour)}/${text}`,
    );
    this.img_count.visible = this.txt_count.text !== '';
    this.txt_name.text = name;
  }
}
