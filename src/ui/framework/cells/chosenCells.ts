import type { GridData } from '#logic/items/GridData';
import { judge9 } from '#logic/gear/holyGear';
import { BagEquipRender } from './BagEquipRender';
import { ViewHint } from '../ViewHint';

/** A cell with a frame while it is the chosen row of its list. */
export class XuYuanEquipRender extends BagEquipRender {
  override get selected(): boolean {
    return super.selected;
  }

  override set selected(selected: boolean) {
    super.selected = selected;
    this.mark('bg_selected_1', selected);
  }
}

/** A cell of equipment lists: a piece, or an empty slot, which may have a red dot. */
export class BagEquipRenderBgSelect extends XuYuanEquipRender {
  private readonly hints = new ViewHint();

  protected override dataChanged(): void {
    super.dataChanged();
    const { bool } = (this.data ?? {}) as { bool?: boolean };
    this.hints.updateHint(this.touchGroup, !!bool);
  }
}

/** A bag cell of holy gear: an arrow marks what is better than the worn piece of the record's set. */
export class BagShengZhuangEquipRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const item = this.item as (GridData & { shenjiangIndex?: number }) | null;
    this.powerChange.visible = !!item && judge9(item.itemId, item.shenjiangIndex ?? 1);
  }
}

/** A prize that may have been taken. */
export class JianZhongItemRender extends BagEquipRender {
  showImg(on: boolean): void {
    this.mark('common_gou4', on);
  }
}
