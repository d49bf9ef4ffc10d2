/*
 * Supplies the shared figure page with six fates: their list lines, the large figure, and the step
 * that raises the chosen one. Levels and rows are read from `gd.tianming` at each call and nothing
 * is stored here; raising a fate only sends a request. `tierText` adds what the sum of all levels
 * gives.
 */
import { getAttrByDisplay3 } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { nextRow } from '#logic/rows';
import { FateModel } from '#net/models/FateModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const NAMES: Readonly<Record<number, string>> = {
  1: '天命',
  2: '地命',
  3: '人命',
  4: '阳命',
  5: '阴命',
  6: '星命',
};
const [HEAD, LIT, GOOD, PLAIN] = [4004, 4047, 4013, 4007];
/** Below this sum the first tier has nothing to tell. */
const FIRST_SUM = 6;

/** Six fates, each raised level by level; all levels together reach tiers. */
export class FatePage extends skinned(FigurePage, 'FatePageSkin') {
  protected override subjects = () => [gd.tianming, gd.bag];
  protected override suit = { text: tierText };
  protected override keys = () => Object.keys(NAMES).map(Number);

  override refr(): void {
    FateModel.ins().send5();
  }

  protected override lineOf(type: number): GrowthLine {
    const level = gd.tianming.levelOf(type);
    return {
      name: NAMES[type] ?? '',
      level: `Lv.${level}`,
      icon: `fate_${type}`,
      faint: level === 0,
      dot: gd.tianming.hint(type),
    };
  }

  /**
   * Without a row for the fate there is no step to offer. At the last row `next` is missing while
   * the deal is still passed on.
   */
  protected override stepOf(type: number): Step | undefined {
    const now = gd.tianming.rowOf(type);
    const run = () => FateModel.ins().send6(type);
    return now && { now, next: nextRow(cm.fate, now), deal: { caption: '升 级', price: now.cost, run } };
  }

  protected override figureOf(type: number): Figure {
    const level = gd.tianming.levelOf(type);
    return {
      name: NAMES[type] ?? '',
      stage: `Lv.${level}`,
      picture: `fate_${type}`,
      faint: level === 0,
    };
  }
}

/** What all levels together give, and the next tier. */
export function tierText(): string {
  const tier = cm.fatenum[gd.tianming.cfgData?.suitConfigId ?? 0];
  const sum = gd.tianming.sumLv();
  const total = Html.str1(`天命等级：Lv.${sum}`, HEAD);
  // With no tier, or a sum still below its level, only the total is told.
  if (!tier || sum < tier.lv) return total;
  const next = nextRow(cm.fatenum, tier);
  const now = [total + Html.str1('  已激活', LIT), getAttrByDisplay3(tier.attribute, { colour: GOOD })];
  const ahead = next && [
    Html.str1(`下阶属性：Lv.${next.lv}`, HEAD) + Html.str1('  未激活', PLAIN),
    getAttrByDisplay3(next.attribute, { colour: PLAIN }),
  ];
  // With a sum of 3 and a tier ahead, only the next tier is shown, and the total line is left out
  // together with the current one. At the last tier nothing lies ahead, so the current one is
  // shown whatever the sum.
  return [...(ahead && sum < FIRST_SUM ? [] : now), ...(ahead ?? [])].filter(Boolean).join('\n');
}
