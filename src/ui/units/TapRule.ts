import { Capability } from '#logic/Capability';
import type { GridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { DragManager } from '#ui/framework/DragManager';
import { explainAgain, placeBeside } from '#ui/framework/tipOn';

const RIGHT_BUTTON = 2;

/**
 * What taps on items do: the right button, or a second tap within 400 ms, acts; a single one opens the tooltip, also
 * where the pointer rests on the cell and the press has closed it. `list.onItemTap(({ item, row }) => taps.tap(item, row))`.
 */
export class TapRule {
  private tapped = '';
  private cancel = (): void => {};

  /** `tipMode` is that of the tooltip, where the cell's own doesn't fit. */
  constructor(
    private readonly owner: View,
    private readonly act: (item: GridData) => void,
    private readonly tipMode?: number,
  ) {}

  tap(item: GridData, cell: View): void {
    if (!item.config) return;
    const lid = keyOf(item.lid);
    const isRight = gd.arpgInst.clickType === RIGHT_BUTTON;
    const isSecond = this.tapped === lid;
    if (isRight) DragManager.instance.stopEvent();
    else if (!this.tapped && DragManager.instance._touchStatus) return;
    this.forget();
    if (isRight || isSecond) return this.act(item);
    this.tapped = lid;
    this.cancel = clock.after(DOUBLE_TAP, () => this.explain(item, cell), this.owner);
  }

  /** Follows the taps on a cell that stands alone. */
  watch(cell: BagEquipRender): void {
    const { touchGroup } = cell;
    onTap(touchGroup, () => cell.data && this.tap(cell.data, cell));
    onTouch(touchGroup, Touch.RightTap, () => cell.data?.config && this.act(cell.data));
  }

  private explain(item: GridData, cell: View): void {
    this.forget();
    if (Capability.mobileUI) openCellTip(item, placeBeside(cell), this.tipMode);
    else if (cell instanceof BagEquipRender) explainAgain(cell.touchGroup);
  }

  private forget(): void {
    this.cancel();
    this.tapped = '';
  }
}
