import { escapeMarkup } from '#logic/html/markup';
import { ncm } from '#registry';

/** Says who wants something of the player: the reminder that lights up has no name. */
export const tellAsker = (name: string, wish: string): void => ncm.show(`${escapeMarkup(name)}${wish}`);

/** Says who has come to a list of those who wait for an answer. */
export function tellNewcomer<T>(
  before: readonly T[],
  now: readonly T[],
  wish: string,
  nameOf: (one: T) => string,
): void {
  const newcomer = now.at(-1);
  if (newcomer && now.length > before.length) tellAsker(nameOf(newcomer), wish);
}
