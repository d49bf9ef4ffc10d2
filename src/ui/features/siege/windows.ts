import type { WindowTable } from '#ui/framework/windowLines';
import { DonationPop } from './DonationPop';
import { SiegeRewardPop } from './SiegeRewardPop';
import { SpoilsPop, SpoilsView } from './SpoilsPop';

/** The siege of the castle: donations for it, and what it brings. */
export const windows: WindowTable = {
  374: DonationPop,
  759: SpoilsView,
  760: SpoilsPop,
  780: SiegeRewardPop,
};
