import type { TextRun } from '#platform/ui/text/format';
import { cm } from '#registry';
import { Capability } from './Capability';
import { colours, ITEM_COLORS_ARR } from './html/colours';
import { escapeMarkup, parseMarkup, shorten } from './html/markup';
import { withoutPaymentWords } from './html/payment';
import { shortNumber } from './html/shortNumber';

/** Marked-up texts: making them, and turning them into the runs of a rich-text label. */
export const Html = {
  ...colours,
  ITEM_COLORS_ARR,

  /** The text in a colour, underlined as a link is, in a size. */
  str(text: string | number, colour: number, underline = false, size?: number): string {
    const shown = underline ? `<u>${text}</u>` : text;
    return `<font color="${hex(colour)}"${size ? ` size="${size}"` : ''}>${shown}</font>`;
  },

  /** The text in a style of the text-style table. */
  str1(text: string | number, styleId?: number): string {
    if (!styleId) return `<font>${text}</font>`;
    const own = Capability.mobileUI ? cm.textstyle2 : cm.textstyle;
    const style = own[styleId] ?? cm.textstyle[styleId] ?? own[4007] ?? cm.textstyle[4007];
    if (!style) return `<font>${text}</font>`;
    const stroke = style.stroke
      ? ` stroke="${style.stroke}" strokecolor="#${style.strokeColor || '000000'}"`
      : '';
    let shown = String(text);
    if (style.underline) shown = `<u>${shown}</u>`;
    if (style.bold) shown = `<b>${shown}</b>`;
    return `<font color="#${style.textColor}" size="${style.size || 16}"${stroke}>${shown}</font>`;
  },

  toEle(markup: string | number | null | undefined): TextRun[] {
    return markup === null || markup === undefined ? [] : parseMarkup(withoutPaymentWords(String(markup)));
  },

  getHTML(text: string | number, colour: number, underline = false): TextRun[] {
    return Html.toEle(Html.str(text, colour, underline));
  },

  /** The same for a place that has room for so many characters. */
  short: (markup: string, most: number): TextRun[] => shorten(Html.toEle(markup), most),

  /** A player's own words, made harmless in marked-up text. */
  escape: escapeMarkup,

  numToWan: shortNumber,
};

const hex = (colour: number): string => `#${colour.toString(16).padStart(6, '0')}`;
