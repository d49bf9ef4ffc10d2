import type { WindowTable } from '#ui/framework/windowLines';
import { TuLuBag, TuLuRecyclePop, TuLuTotleAttr, TuLuUpgrade } from './cardPops';

/** The cards of the codex. */
export const windows: WindowTable = {
  497: TuLuTotleAttr,
  498: TuLuUpgrade,
  499: TuLuRecyclePop,
  500: TuLuBag,
};
