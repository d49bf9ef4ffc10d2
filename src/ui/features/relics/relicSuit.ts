import { RelicTrack } from '#config/rows/shengqi';
import type { RowOf } from '#config/tables';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { Html } from '#logic/Html';
import { inOrder, rowsWith } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { fields, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

const STARS = RelicTrack.STARS;
const NOT_YET = 0x9a8a6c;
type SuitRow = RowOf<'equipsuit'>;

export interface RelicSuit {
  name: string;
  /** How many relics count, of how many that are needed. */
  count: number;
  need: number;
  pieces: readonly { group: number; name: string; active: boolean }[];
  /** What they give together, as marked-up text. */
  bonus: string;
}

const suitOf = (row: { equipSuit: number } | undefined): SuitRow[] => {
  const suit = cm.equipsuit[row?.equipSuit ?? 0];
  return suit ? [suit] : [];
};

/**
 * The suit that the relics make: the best tier that enough of them have reached, so that one more never takes anything
 * away. Until there are enough it is that of the weakest, named after the highest tier whose star all have reached.
 */
export function relicSuit(): RelicSuit | undefined {
  const active = ARTIFACTS.filter((group) => gd.shengqi.checkIsActivate(STARS, group));
  const best = active
    .flatMap((group) => suitOf(gd.shengqi.rowOf(STARS, group)))
    .toSorted((a, b) => b.level - a.level);
  const whole = best[(best[0]?.num ?? 0) - 1];
  const [first = 0] = ARTIFACTS;
  const suit = whole ?? best.at(-1) ?? suitOf(inOrder(cm.shengqi[STARS]?.[first])[0])[0];
  if (!suit) return undefined;
  const groups = numbers(suit.subType);
  const levels = groups.flatMap((group) => gd.shengqi.rowOf(STARS, group)?.level ?? []);
  const lowest = levels.length > 0 ? Math.min(...levels) : 1;
  const tiers = rowsWith(cm.equipsuit, 'subType', suit.subType).toSorted((a, b) => a.level - b.level);
  const names = fields(suit.name1);
  const count = Math.min(active.length, suit.num);
  const head = Html.str(`${suit.num}件套(${count}/${suit.num})`, count < suit.num ? NOT_YET : Html.New101);
  return {
    name: (whole ?? tiers.findLast(({ level }) => level <= lowest) ?? tiers[0] ?? suit).name,
    count,
    need: suit.num,
    pieces: groups.map((group, i) => ({ group, name: names[i] ?? '', active: active.includes(group) })),
    bonus: `${head}\n${careerPart(suit.desc, '|', 'strict')}`,
  };
}
