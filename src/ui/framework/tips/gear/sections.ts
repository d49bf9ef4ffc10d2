/*
 * Holds the ordered list of tooltip sections and runs it for one piece. The drawing functions
 * share a signature, so an entry is just a function and, where needed, the modes it is limited to.
 * Position in the list is position in the tooltip.
 */
import type { TipColumn } from '../TipColumn';
import { Mode } from '../Mode';
import * as own from './ownSections';
import type { ShownPiece } from './ShownPiece';
import * as slot from './slotSections';

/** A part of the tooltip. It draws nothing when it has nothing to tell. */
export interface Section {
  draw(piece: ShownPiece, column: TipColumn): void;
  /** Where the piece must be shown for it; everywhere without. */
  modes?: readonly number[];
}

const worn = [Mode.worn];
const wornByAnyone = [Mode.worn, Mode.viewed];
/**
 * Modes in which the strengthening and stone sections run; a preview in another mode skips them.
 */
const slotKnown = [Mode.bag, Mode.worn, Mode.viewed];

/** The sections of the equipment tooltip from above. */
export const sections: readonly Section[] = [
  { draw: own.baseAttributes },
  { draw: own.holyGearStrengthening },
  { draw: own.appraisal },
  { draw: own.petStrengthening },
  { draw: own.magicWeaponBuff },
  { draw: own.description },
  { draw: slot.infusion, modes: wornByAnyone },
  { draw: own.element },
  { draw: own.spiritTreasure },
  { draw: slot.refinement },
  { draw: slot.dragonSouls },
  { draw: slot.casting, modes: worn },
  { draw: slot.beastSouls },
  { draw: slot.beastInfusion },
  { draw: own.beastSkill },
  { draw: slot.strengthening, modes: slotKnown },
  { draw: slot.soulStones, modes: slotKnown },
  { draw: slot.gems, modes: slotKnown },
  { draw: own.skill },
  { draw: slot.exclusiveSoul },
  { draw: slot.spirit },
  { draw: slot.strangeFire },
  { draw: slot.spiritFire },
  { draw: slot.inscriptions, modes: wornByAnyone },
  { draw: own.exclusiveAttributes },
  { draw: slot.awakening, modes: wornByAnyone },
  { draw: own.origin },
  { draw: own.promotion },
  { draw: own.recycling },
];

export function drawSections(piece: ShownPiece, column: TipColumn): void {
  for (const { draw, modes } of sections) {
    // An entry without modes runs in every mode, though some of those functions, such as the one
    // for beast souls, check the mode themselves.
    if (modes && !piece.isIn(...modes)) continue;
    // The section is opened before it is known whether draw will write anything.
    column.section();
    draw(piece, column);
  }
}
