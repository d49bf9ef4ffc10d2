/** What the player lacks for something that NPCs offer; nothing when he may have it. Options tell it before the tap. */
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel, getOpenLevelConfig } from '#logic/conditions/openLevel';
import { getDiscontentCondition } from '#logic/conditions/show';
import type { Joined } from '#logic/text/joined';
import { gd } from '#registry';

/** A place, which may have words of its own for its condition. */
export function barrierOf(place: { condition: Joined; showText?: string } | undefined): string | undefined {
  const { condition = '', showText } = place ?? {};
  return checkCondition(condition) ? undefined : showText || getDiscontentCondition(condition);
}

export const windowBarrier = (window: number, page = 0): string | undefined =>
  checkOpenLevel(window, page) ? undefined : getOpenLevelConfig(window, page)?.tips;

export const guildBarrier = (): string | undefined => (gd.union.haveUnion ? undefined : '需要先加入行会');
