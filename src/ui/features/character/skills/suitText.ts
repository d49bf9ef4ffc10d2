/*
 * Writes the text on the summed awakening levels: the highest tier reached, lit, and below it the
 * next one, unlit. Either is left out where there is none.
 */
import { getAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';

const [HEAD, LIT, UNLIT, GAINS] = [4061, 4047, 4007, 50];

/** What all awakenings together give: what is reached, and what comes next. */
export function suitText(): string {
  const total = gd.skill.getSkillJueXinTotleLv();
  const tiers = inOrder(cm.skillawarenesssuit).filter(({ attribute }) => attribute);
  const write = (tier: (typeof tiers)[number], reached: boolean): string =>
    [
      Html.str1(`觉醒总等级：${numberAt(tier.lv, 0)}`, HEAD) +
        Html.str1(reached ? '  已激活' : '  未激活', reached ? LIT : UNLIT),
      getAttr(tier.attribute, { colour: reached ? GAINS : UNLIT }),
    ].join('\n');
  // Both searches count on levels that rise with the row order. With tiers at 5 and 10, a total of
  // 7 takes 5 as reached and 10 as next.
  const now = tiers.findLast(({ lv }) => numberAt(lv, 0) <= total);
  const next = tiers.find(({ lv }) => numberAt(lv, 0) > total);
  return [now && write(now, true), next && write(next, false)].filter(Boolean).join('\n');
}
