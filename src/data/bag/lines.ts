import { Html } from '#logic/Html';
import { getCol } from '#logic/text/colour';

const GAIN_STYLE = 50;
const SPEND_STYLE = 49;

/** What a change of the bag tells the player. */
export interface BagLine {
  gain: boolean;
  text: string;
}

export function writeLine({ gain, text }: BagLine): string {
  const [word, style] = gain ? ['获得 ', GAIN_STYLE] : ['消耗 ', SPEND_STYLE];
  return Html.str(word, getCol(style)) + text;
}

/** A name with its count, unless that is 1. */
export const counted = (name: string, count: number): string => (count > 1 ? `${name}*${count}` : name);
