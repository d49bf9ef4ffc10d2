import { cm } from '#registry';
import { escapeMarkup, parseMarkup } from '../html/markup';
import { Lang } from '../Lang';

/** The text of an announcement: the id of its row, then the names that the text has places for. */
export function announcementText([id = '', ...names]: readonly string[]): string {
  return Lang.get(cm.announce[id]?.content ?? '', ...names.map(escapeMarkup));
}

/**
 * What a player says without links of his own making: they could lead others anywhere. A text with some loses its tags,
 * which then stand in it as he wrote them.
 */
export function withoutLinks(text: string): string {
  return parseMarkup(text).some(({ style }) => style?.href) ? text.replaceAll('<', '＜') : text;
}
