import type { WindowTable } from '#ui/framework/windowLines';
import { AssisKfSbktTip } from './AssisKfSbktTip';
import { AssistTip } from './AssistTip';

/** Others call the hero to them. */
export const windows: WindowTable = {
  328: AssisKfSbktTip,
  329: AssistTip,
};
