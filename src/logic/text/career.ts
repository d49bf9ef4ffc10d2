import { gd } from '#registry';
import { fields, type Joined } from './joined';

/** How a text names the careers' parts: which part a career takes when the text has not one for each. */
export type CareerRule = 'orFirst' | 'strict' | 'orWhole';

/**
 * The part that belongs to the player's career. `orFirst`: the career's part if it has one, else the first;
 * `strict`: only of three parts, else the first; `orWhole`: only of three parts, else the whole text.
 */
export function careerPart(
  text: Joined,
  separator: '&' | '|' = '&',
  rule: CareerRule = 'orFirst',
  career: number = gd.player.career,
): string {
  const parts = fields(text, separator);
  if (rule !== 'orFirst' && parts.length !== 3)
    return (rule === 'orWhole' ? String(text ?? '') : parts[0]) ?? '';
  return parts[career - 1] || (parts[0] ?? '');
}
