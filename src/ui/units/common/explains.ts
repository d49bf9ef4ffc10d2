import { Capability } from '#logic/Capability';
import type { GridData } from '#logic/grid/GridData';
import { onLongPress } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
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
