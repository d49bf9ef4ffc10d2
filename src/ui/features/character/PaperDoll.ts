import type { EquipGridData } from '#logic/items/EquipGridData';
import type { Group } from '#platform/ui/Group';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import type { TapRule } from '#ui/units/TapRule';
import { wornCell } from '#ui/units/wornCells';

/** The places round the figure, with the slots that are worn there: what is worn over the others comes last. */
const places = {
  weaponGro: [1],
  clothGro: [5],
  headGro: [4, 406, 401],
  dunGro: [402],
  huGro: [319],
} as const;

type Place = keyof typeof places;
/** The slots that show on the figure. */
export const SEEN_SLOTS: readonly number[] = Object.values(places).flat();

/** Takes only what belongs there. */
export class DollCell extends EquipItemRender {
  constructor(readonly slots: readonly [number, ...number[]]) {
    super();
  }

  override dropped(): void {}
}

/** The cells of the pieces that show on a character's figure, in the groups that a skin has for them. */
export class PaperDoll {
  private readonly cells: DollCell[];

  constructor(groups: Readonly<Record<Place, Group>>, taps?: TapRule) {
    this.cells = Object.entries(places).map(([place, slots]) => {
      const cell = groups[place as Place].addChild(new DollCell(slots));
      taps?.watch(cell);
      return cell;
    });
  }

  /** Shows at each place what is seen on the figure. Without arguments it is the hero's own. */
  draw(from?: number, pieces?: Readonly<Record<number, EquipGridData | undefined>>): void {
    for (const cell of this.cells) {
      const worn = cell.slots.map((slot) => wornCell(slot, from, pieces)).filter(({ config }) => config);
      cell.data = Object.assign(worn.at(-1) ?? wornCell(cell.slots[0], from), { wornWith: worn });
    }
  }
}
