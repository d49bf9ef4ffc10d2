import { Capability } from '#logic/Capability';
import type { GridData } from '#logic/items/GridData';
import { onLongPress } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import type { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { placeBeside, tipOn } from '#ui/framework/tipOn';

/**
 * Lets a view whose tap means something else explain its item: while the pointer rests on it, on phones while a finger
 * does.
 */
export function explains(view: View, item: () => GridData | null | undefined): void {
  const tell = (place = placeBeside(view)): void => {
    const shown = item();
    if (shown) openCellTip(shown, place);
  };
  if (Capability.mobileUI) onLongPress(view, () => tell());
  else tipOn(view, tell);
}

/** Puts a cell into a view that is tapped as a whole: the cell only explains itself. */
export function quietCell<C extends BagEquipRender>(place: View, cell: C): C {
  place.addChild(cell);
  cell.interactiveChildren = false;
  explains(place, () => cell.data);
  return cell;
}
