/*
 * Ties window number 738 to the warning about the letter box.
 */
import type { WindowTable } from '#ui/framework/windowLines';
import { MailFullPop } from './MailFullPop';

export const windows: WindowTable = {
  738: MailFullPop,
};
