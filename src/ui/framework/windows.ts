import type { WindowTable } from './windowLines';
import { BuffSmallTips } from './tips/BuffSmallTips';
import { LoadingPop } from './windows/LoadingPop';
import { LowHpPop } from './windows/LowHpPop';
import { ReliveDialog } from './windows/ReliveDialog';
import { ServerNoticePop } from './windows/ServerNoticePop';

/** What may be needed before the features have come. */
export const windows: WindowTable = {
  11: { create: LoadingPop, layer: 'topLayer' },
  850: LowHpPop,
  856: { create: BuffSmallTips, layer: 'tipLayer' },
  992: { create: ReliveDialog, layer: 'alertLayer', esc: false },
  2000: { create: ServerNoticePop, layer: 'topLayer', esc: false },
};
