/*
 * Builds the growth page of the divine weapons: a list line, a figure and the next paid step for
 * the weapon type in hand. Levels come from `gd.zhenfa2`, and the matching table row supplies
 * names, prices and effects. Paying sends a message; the page changes when a subject reports new
 * data. `suitText` adds which tier the sword and the blade have reached together.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { entries, numberAt } from '#logic/text/joined';
import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import { canPay } from '#ui/units/common/Act';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { type Tier, tierText } from '#ui/units/growth/tierText';

/** The two weapons that make a suit. */
const [SWORD, BLADE] = [1007, 1008];
/**
 * The order counts: `needsOf` matches the first condition of a tier to the sword and the second to
 * the blade.
 */
const SUIT = [
  { type: SWORD, name: '倚天剑' },
  { type: BLADE, name: '屠龙刀' },
];
const STARS = 10;
const [MET, MISSING] = [0x28ef01, 0xff0500];

type Row = NonNullable<RowOf<'wxsb'>[number]>;
const levelOf = (type: number): number => gd.zhenfa2.getShenBingData(type)?.level ?? 0;
/**
 * The result is indexed by level, with row 0 for a weapon not yet activated. An unknown type gives
 * an empty list, so lookups in it yield undefined.
 */
const rowsOf = (type: number): Row[] =>
  gd.zhenfa2.initShenBingCfg().find(([row]) => row?.type === type) ?? [];

/** Divine weapons, each with its levels. */
export class ShenBingPanel extends skinned(FigurePage, 'ShenBingPanelSkin') {
  protected override rules = 3348;
  protected override suit = { text: suitText };
  protected override subjects = () => [gd.zhenfa2, gd.player, gd.bag];
  protected override keys = () => gd.zhenfa2.initShenBingCfg().flatMap(([row]) => (row ? [row.type] : []));

  override refr(): void {
    Magiccircle2Model.ins().send1();
  }

  private hintOf = (type: number): boolean => gd.zhenfa2.checkShenBingHint(this.keys().indexOf(type), type);

  /**
   * The name is taken from row 1 at whatever level, whereas `figureOf` reads it from the row of
   * the current level.
   */
  protected override lineOf(type: number): GrowthLine {
    const level = levelOf(type);
    return {
      name: rowsOf(type)[1]?.name2 ?? '',
      level: level ? `${rowsOf(type)[level]?.showlevel ?? level}阶` : '未激活',
      icon: `blade_${type}`,
      faint: !level,
      dot: this.hintOf(type),
    };
  }

  protected override stepOf(type: number): Step | undefined {
    const now = rowsOf(type)[levelOf(type)];
    // The message goes out only if the price can be paid, and the result tells the caller whether
    // it did.
    const run = (): boolean => {
      const isPaid = canPay(now?.costitem);
      if (isPaid) Magiccircle2Model.ins().send2(type);
      return isPaid;
    };
    // No current row means no step. On the last row `next` is undefined.
    return (
      now && {
        now,
        next: rowsOf(type)[now.level + 1],
        deal: { caption: now.level ? '升 级' : '激 活', price: now.costitem, dot: this.hintOf(type), run },
      }
    );
  }

  protected override figureOf(type: number): Figure {
    const level = levelOf(type);
    const row = rowsOf(type)[level];
    // Suit weapons and weapons at level 0 show no stars. For the others, level 13 gives 3 stars
    // and level 20 gives 10, because `||` replaces a remainder of 0.
    const isOfSuit = type === SWORD || type === BLADE;
    return {
      name: row?.name2 ?? '',
      stage: level ? `${row?.showlevel ?? level}阶` : '未激活',
      stars: isOfSuit || !level ? undefined : level % STARS || STARS,
      starsOf: STARS,
      picture: `blade_${type}`,
      effect: row?.effects,
      faint: !level,
    };
  }
}

/** The levels that a tier asks for, and whether both weapons have them. */
function needsOf({ condition }: RowOf<'wxsbSuit'>): { text: string; isMet: boolean } {
  const needs = entries(condition).map((id, i) => {
    const need = numberAt(cm.conditions[Number(id)]?.conditionParam, 1);
    // A tier may hold at most as many conditions as `SUIT` has entries; one more would throw here.
    const { type, name } = SUIT[i]!;
    return { text: `${name}升至(${need}阶)`, isMet: levelOf(type) >= need };
  });
  return {
    text: needs.map(({ text, isMet }) => Html.str(text, isMet ? MET : MISSING)).join(' '),
    isMet: needs.every(({ isMet }) => isMet),
  };
}

export function suitText(): string {
  const tiers = inOrder(cm.wxsbSuit);
  // The highest tier that is met counts, even if a lower one is not. With none met this is -1, so
  // `reached + 1` points to the first tier.
  const reached = tiers.findLastIndex((row) => needsOf(row).isMet);
  const tierOf = (row: RowOf<'wxsbSuit'> | undefined): Tier | undefined =>
    row && { name: row.name, text: `${careerPart(row.desc, '|')}\n${needsOf(row).text}` };
  const next = tierOf(tiers[reached + 1]);
  // Between the first and the last tier the state is empty, and `filter` below then drops it
  // together with its line break.
  const state = reached < 0 ? Html.str('未激活', MISSING) : next ? '' : Html.str('已满级', MET);
  return [state, tierText(tierOf(tiers[reached]), next)].filter(Boolean).join('\n');
}
