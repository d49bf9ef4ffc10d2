import type { WindowTable } from '#ui/framework/windowLines';
import { Paimai } from './Paimai';
import { PaimaiJingPaiAlert } from './PaimaiJingPaiAlert';
import { PaimaiPutOnAlert2 } from './PaimaiPutOnAlert2';
import { PaimaiRecordPop } from './PaimaiRecordPop';
import { PaimaiXiajiaAlert } from './PaimaiXiajiaAlert';

/** The auction house and its dialogs. */
export const windows: WindowTable = {
  591: Paimai,
  615: PaimaiPutOnAlert2,
  619: PaimaiXiajiaAlert,
  645: PaimaiRecordPop,
  3550: PaimaiJingPaiAlert,
};
