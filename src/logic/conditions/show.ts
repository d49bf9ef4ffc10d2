import { cm, gd } from '#registry';
import { Lang } from '../Lang';
import { fields, type Joined } from '../text/joined';
import { checkACondition, splitCondition } from './check';

const ATTACK_WORDS = ['攻击', '魔法', '道术'];

/** What one condition asks, as a text; empty without a row. */
export function getConditionShow(id: number | string): string {
  const row = cm.conditions[id];
  if (!row) return '';
  const { conditionType: type, conditionParam, show, txt } = row;
  if (type === 73 && show) return Lang.getId(show, ATTACK_WORDS[gd.player.career - 1] ?? '', conditionParam);
  if (type === 3 || type === 4 || !show) return txt || '';
  return Lang.getId(show, conditionParam);
}

function unmet(condition: Joined): string[] {
  const [first = []] = splitCondition(condition) ?? [];
  return first
    .map((item) => fields(item)[0] ?? '')
    .filter((id) => cm.conditions[id] && !checkACondition(cm.conditions[id]))
    .map(getConditionShow)
    .filter((text) => text !== '');
}

/** What is missing for a condition, one thing a line. */
export function getConditionListShow(condition: Joined): string {
  return unmet(condition).join('\n');
}

/** The first thing that is missing for a condition. */
export function getDiscontentCondition(condition: Joined): string {
  return unmet(condition)[0] ?? '';
}
