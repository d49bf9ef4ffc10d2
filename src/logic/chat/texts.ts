import { cm } from '#registry';
import { escapeMarkup, parseMarkup } from '../html/markup';
import { Lang } from '../Lang';

/** The text of an announcement: the id of its row, then the names that the text has places for. */
export function announcementText([id = '', ...names]: readonly string[]): string {
  return Lang.get(cm.announce[id]?.content ?? '', ...names.map(escapeMarkup));
}

/**
 * What a player says, without what only the game itself may put into the chat: links, which could lead others anywhere,
 * large letters and lines of their own. A text with some loses its tags, which then stand in it as he wrote them.
 */
export function spoken(text: string): string {
  const isForged = parseMarkup(text).some(({ style }) => style?.href || style?.size || style?.stroke);
  const words = isForged ? text.replaceAll('<', '＜') : text.replace(/<br\s*\/?>/gi, ' ');
  return words.replace(/[\n\v\f\r\u0085\u2028\u2029]+/g, ' ');
}
