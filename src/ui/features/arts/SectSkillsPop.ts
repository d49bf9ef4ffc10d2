/*
 * Shows the sect's passive skills as a list, a figure of the chosen one and its upgrade step.
 * Static facts come from cm.menpaiskill, keyed by skill group and then level, and the hero's
 * levels from gd.sectSkill, so a display is always a lookup of one in the other. Opening sends
 * send1, and the upgrade button sends send3 with the group; nothing here raises a level itself, so
 * what is shown follows gd.sectSkill.
 */
import { ItemColumn } from '#config/rows/item';
import { careerPart } from '#logic/text/career';
import { itemCount } from '#logic/text/items';
import { ResUrl } from '#config/ResUrl';
import { SectskillModel } from '#net/models/SectskillModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const SKILL_ICON = 10;

/**
 * The row of level 1 speaks for the whole group: name, icon and place in the list are read there,
 * so a skill still at level 0 has them too.
 */
const firstOf = (group: number) => cm.menpaiskill[group]?.[1];
const nameOf = (group: number): string => careerPart(firstOf(group)?.name);

function iconOf(group: number): string {
  const row = firstOf(group);
  // Careers count from 1 and the array from 0: career 2 takes icon2.
  const icon = row && [row.icon1, row.icon2, row.icon3][gd.player.career - 1];
  return icon ? ResUrl.url(icon, SKILL_ICON) : '';
}

/** What a level does: in words where it has some, else its attributes. */
function gainsOf(group: number, level: number): Gains | undefined {
  const row = cm.menpaiskill[group]?.[level];
  if (!row) return undefined;
  const extra = [row.text1, row.text2, row.text3][gd.player.career - 1];
  return extra ? { extra } : { attribute: row.att };
}

/** The passive skills that the hero's sect teaches. */
class MenPaiSkillPanel extends skinned(FigurePage, 'SectSkillsPageSkin') {
  protected override subjects = () => [gd.sectSkill, gd.bag];
  protected override keys = () =>
    Object.keys(cm.menpaiskill)
      .map(Number)
      .sort((a, b) => (firstOf(a)?.index ?? 0) - (firstOf(b)?.index ?? 0));

  override refr(): void {
    SectskillModel.ins().send1();
  }

  protected override lineOf(group: number): GrowthLine {
    const level = gd.sectSkill.levelOf(group);
    return {
      name: nameOf(group),
      level: `Lv.${level}`,
      icon: iconOf(group),
      faint: level === 0,
      dot: gd.sectSkill.canLevelUp(group),
    };
  }

  protected override stepOf(group: number): Step {
    const level = gd.sectSkill.levelOf(group);
    // A step's price stands in the row of the level it leads to, so from level 0 the need of row 1
    // is paid. Past the last level there is no row, and the price is undefined.
    const price = cm.menpaiskill[group]?.[level + 1]?.need;
    const { itemId = 0, count = 0 } = itemCount(price) ?? {};
    // With a need of 1#5 and an item 1 called 金币 this reads 需要金币*5. An item without a row leaves
    // the name empty.
    const lack = `需要${cm.item[itemId]?.[ItemColumn.name2] ?? ''}*${count}`;
    const run = () => SectskillModel.ins().send3(group);
    return {
      now: gainsOf(group, level),
      next: gainsOf(group, level + 1),
      deal: { caption: '升级', price, lack, run },
    };
  }

  protected override figureOf(group: number): Figure {
    const level = gd.sectSkill.levelOf(group);
    const stage = level > 0 ? `当前技能等级:${level}级` : '未学习';
    return { name: nameOf(group), stage, picture: `sect_${group}`, faint: level === 0 };
  }
}

export class MenPaiSkillPop extends PopCommon {
  override radioName = ['门派技能'];
  override pages = [MenPaiSkillPanel];
}
