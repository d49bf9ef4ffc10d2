import { backlog } from '#net/backlog';
import { cm, gd, ncm } from '#registry';
import { entries, fields, type Joined } from '../text/joined';
import { featureTests } from './features';
import { itemTests } from './items';
import { offerTests } from './offers';
import { type ConditionRow, type ConditionTests, Param } from './Param';
import { playerTests } from './player';
import { serverTests } from './server';

/** Between the groups of which one has to hold. No shipped text uses it; "|" parts lists of whole texts. */
const OR = ';';

/** The kind that lists other rows, which must all hold. */
const ALL_OF = 246;
/** The kinds that tell the player what is missing. */
const TELLING = new Set([1, 3, 9, 105, 219, 250, 258, 273, 292, 310, 323, 324, 331, 334, 337]);

/** Tests that ask further conditions. */
const nestedTests: ConditionTests = {
  337: ({ text, p2: flag }) => {
    if (!text) return '';
    const activityTime = cm.kuafuzhanchang[6]?.activityTime;
    if (flag !== 1 && !(activityTime && checkCondition(activityTime))) return '不在活动时间内';
    const [, isExtraMap] = gd.inst.getZhanXianCurMonsterData();
    return flag === 1 ? !isExtraMap || '' : isExtraMap;
  },
};

/** The tests by their kind. Some come with the features (`laterTests`). */
export const tests: ConditionTests = {
  ...playerTests,
  ...serverTests,
  ...itemTests,
  ...featureTests,
  ...offerTests,
  ...nestedTests,
};

/** The groups of a condition text, each a list of items that must all hold; nothing for no text. */
export function splitCondition(condition: Joined): string[][] | null {
  const groups = entries(condition, OR).map((group) => entries(group, '&'));
  return groups.length > 0 ? groups : null;
}

/** Tables repeat a few texts in thousands of rows, and red dots ask them all. */
const parsed = new Map<Joined, string[][] | null>([['undefined', null]]);

function rowsOf(condition: Joined): string[][] | null {
  let groups = parsed.get(condition);
  if (groups === undefined) {
    groups = splitCondition(condition)?.map((group) => group.map((item) => fields(item)[0] ?? '')) ?? null;
    parsed.set(condition, groups);
  }
  return groups;
}

/** Whether a condition text holds: no text does, and one that names an unknown row does as a whole. */
export function checkCondition(condition: Joined, showNotice = false): boolean {
  const groups = rowsOf(condition);
  if (!groups) return true;
  for (const group of groups) {
    let holds = true;
    for (const id of group) {
      const row = cm.conditions[id];
      if (!row) {
        console.error(`${id}condition  is null, 配置不对`);
        return true;
      }
      holds = checkACondition(row, showNotice);
      if (!holds) break;
    }
    if (holds) return true;
  }
  return false;
}

/** Whether one row holds. A kind that is not known here does, once all of them are there. */
export function checkACondition(row: ConditionRow | undefined, showNotice = false): boolean {
  if (!row) {
    console.error('condition  is null, 配置不对');
    return true;
  }
  if (row.conditionType === ALL_OF) {
    const rows = fields(row.conditionParam).map((id) => cm.conditions[id]);
    return rows.every((listed) => !!listed && checkACondition(listed, showNotice));
  }
  const answer = ask(row);
  if (answer === true) return true;
  const notice = answer === false && TELLING.has(row.conditionType) ? row.txt : answer;
  if (showNotice && notice) ncm.err(notice);
  return false;
}

const params = new WeakMap<ConditionRow, Param>();

function paramOf(row: ConditionRow): Param {
  let param = params.get(row);
  if (!param) {
    param = new Param(row.conditionParam, row);
    params.set(row, param);
  }
  return param;
}

const broken = new Set<number>();

/** A row that can't be tested is told once and doesn't hold. */
function ask(row: ConditionRow): boolean | string {
  try {
    const test = tests[row.conditionType];
    if (!test) return backlog.isOpen ? '' : true;
    return test(paramOf(row));
  } catch (error) {
    if (!broken.has(row.id)) console.error(`Condition ${row.id} (type ${row.conditionType}) failed:`, error);
    broken.add(row.id);
    return '';
  }
}
