import { ItemColumn } from '#config/rows/item';
import type { GridData, ItemRow } from '#logic/items/GridData';
import { present } from '#logic/lists';
import { careerPart } from '#logic/text/career';
import { serverNow } from '#logic/time/server';
import { gd } from '#registry';
import { inStyle } from '../TipColumn';
import { dateText } from '#logic/time/dateText';

const MET = 46;
const PAST = 49;
const TO_COME = 50;
/** Gems and pet equipment: one text a career joined by "|", where others join theirs by "&". */
const CAREER_KINDS = [8, 10];
/** Food of demon pets, which is got in its own window. */
const PET_FOOD = 1003;
/** Treasure maps, which share their hunts of a day. */
const TREASURE_MAP = 15;

interface Goal {
  current: number;
  target: number;
}

/** When the item ends; on a line of its own. */
function expiry(time: number | undefined): string {
  if (!time) return '';
  const style = time < serverNow() / 1000 ? PAST : TO_COME;
  return `\n${inStyle(`${dateText(time * 1000)} 到期`, style)}`;
}

/** What an item is, in words: with its end and the goals that it counts. */
export function descriptionOf({ time, goals }: GridData, row: ItemRow): string {
  const text = row[ItemColumn.description];
  const end = expiry(time);
  const counted = present(goals as Iterable<Goal | null> | null | undefined).map(({ current, target }) =>
    inStyle(`目标进度 : ${current}/${target}`, MET),
  );
  if (counted.length > 0) return [text + end, ...counted].join('\n');
  if (CAREER_KINDS.includes(row[ItemColumn.kind])) return careerPart(text, '|');
  const own = careerPart(text);
  const before = own && careerPart(row[ItemColumn.careerText], '|');
  return (before && `${before}\n`) + filled(own, row) + end;
}

function filled(text: string, row: ItemRow): string {
  if (row[ItemColumn.useKind] === PET_FOOD) {
    return text
      .split('<br>')
      .filter((line) => !line.includes('途径'))
      .join('<br>');
  }
  const limit = row[ItemColumn.dailyUses];
  if (row[ItemColumn.useKind] !== TREASURE_MAP || !limit) return text;
  return text.replace('{d}', () => `${gd.cangbaotu.cbtLeftCount}/${limit}`);
}
