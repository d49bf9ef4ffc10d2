import { textFilter } from '#platform/ui/text/filter';
import { numberedStyles } from '#platform/ui/text/format';
import { cm } from '#registry';
import { Capability } from '../Capability';
import { withoutPaymentWords } from '../html/payment';

/** Gives the screen kit the game's text styles, and the filter that every shown text passes. */
export function connectTexts(): void {
  textFilter.pass = withoutPaymentWords;
  numberedStyles.find = (id) => {
    // Phones have rows of their own only for what differs there.
    const row = (Capability.mobileUI && cm.textstyle2?.[id]) || cm.textstyle?.[id];
    if (!row) return undefined;
    return {
      size: row.size || 16,
      textColor: Number.parseInt(row.textColor, 16) || 0,
      bold: row.bold === 1,
      underline: row.underline === 1,
      stroke: row.stroke,
      strokeColor: Number.parseInt(row.strokeColor, 16) || 0,
    };
  };
}
