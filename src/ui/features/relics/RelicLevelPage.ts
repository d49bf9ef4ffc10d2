/*
 * Fills the growth page for relic levels with one line per relic, the step to the next level and a
 * figure with its stage and light. Two tracks of gd.shengqi are read side by side: the star track
 * tells whether a relic is activated, the level track how far it has been strengthened. Lines and
 * figures start from those of the parent page, and the level fields are spread over them. The
 * button sends a request and changes nothing here; the new level shows once gd.shengqi holds it.
 */
import { RelicTrack } from '#config/rows/shengqi';
import { type ArtifactRow } from '#data/relics/ShengQiBase';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { careerPart } from '#logic/text/career';
import { entries, numbers } from '#logic/text/joined';
import { HallowsModel } from '#net/models/HallowsModel';
import { cm, gd } from '#registry';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { RelicPage } from './RelicPage';

const { LEVELS, STARS } = RelicTrack;
/** The row of `global` with a light for each relic. */
const LIGHTS = 43231;

/**
 * No row gives no gains, which is how a step past the last level is told. Career text is worked
 * out only for a row without attributes, so the two never show together.
 */
const gainsOf = (row: ArtifactRow | undefined): Gains | undefined =>
  row && {
    title: `强化+${row.level}`,
    attribute: row.attribute,
    extra: row.attribute ? undefined : careerPart(row.attributeShow, '|'),
  };

/** Activated relics are strengthened level by level. */
export class RelicLevelPage extends RelicPage {
  protected override lineOf(group: number): GrowthLine {
    const has = gd.shengqi.checkIsActivate(LEVELS, group);
    const dot = gd.shengqi.canLevel(group);
    return { ...super.lineOf(group), dot, level: has ? `+${gd.shengqi.rowOf(LEVELS, group)?.level}` : '' };
  }

  protected override stepOf(group: number): Step | undefined {
    const row = gd.shengqi.rowOf(LEVELS, group);
    if (!row) return undefined;
    const isActive = gd.shengqi.checkIsActivate(STARS, group);
    const has = isActive && gd.shengqi.checkIsActivate(LEVELS, group);
    // A row is found even before the first strengthening, and then it is itself the step to take:
    // the page shows +0 and +1. Once the track is active the row is the present level, and the
    // target comes from nextLevel.
    const next = has ? gd.shengqi.nextLevel(group) : row;
    const condition = gd.shengqi.levelCondition(group);
    // Stays undefined while the condition holds. A relic without stars shows the call to activate
    // it instead, whatever this says.
    const unmet = checkCondition(condition) ? undefined : getDiscontentCondition(condition);
    return {
      now: has ? gainsOf(row) : { title: '强化+0' },
      next: gainsOf(next),
      closed: isActive ? unmet : '激活圣器后可以强化',
      end: '敬请期待',
      deal: {
        caption: '强 化',
        price: next?.cost,
        lack: '道具不足！',
        run: () => HallowsModel.ins().send3(LEVELS, group),
      },
    };
  }

  protected override figureOf(group: number): Figure {
    const row = gd.shengqi.rowOf(LEVELS, group);
    const has = gd.shengqi.checkIsActivate(LEVELS, group);
    // `pos` counts from one and the list from zero, so a row with `pos` 2 takes the second entry
    // and of that the first number. A missing table row or entry ends in effect 0.
    const [effect = 0] = numbers(entries(cm.global[LIGHTS]?.value, '|')[(row?.pos ?? 1) - 1]);
    return { ...super.figureOf(group), stage: `强化+${has ? row?.level : 0}`, effect };
  }
}
