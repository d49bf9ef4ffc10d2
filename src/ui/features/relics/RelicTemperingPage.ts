/*
 * Supplies the common tempering page with what it needs to melt gear into relics: the materials,
 * the progress of the chosen relic, its gains and the request that feeds it. Progress is kept per
 * relic as a row id and experience; the id leads to a row of cm.shengqi_cuilian, whose `next`
 * leads to the following one. The star track decides whether a relic is active and also enters
 * into the bonus. Feeding sends the relic and the `lid` of each piece handed over.
 */
import { ItemColumn } from '#config/rows/item';
import { RelicTrack } from '#config/rows/shengqi';
import { RecycleKind } from '#data/bag/RecyclingData';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { HallowsModel } from '#net/models/HallowsModel';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { type Tempered, TemperingPage } from '#ui/units/picks/TemperingPage';

const STARS = RelicTrack.STARS;
const RULES = 3323;

/** Old gear is melted into the relics. */
export class RelicTemperingPage extends skinned(TemperingPage, 'RelicTemperingPageSkin') {
  protected readonly kind = RecycleKind.RELIC;
  protected readonly worth = ItemColumn.relicExperience;
  protected readonly suit = '淬炼';
  /**
   * What the player is told, by the reason why nothing can be melted.
   */
  protected readonly refusals = {
    unpicked: '未选择淬炼材料！',
    inactive: '圣器未激活',
    top: '已淬炼至最大等级',
  };
  protected override subjects = () => [gd.recycling, gd.shengqi, gd.bag, gd.worn];
  protected override keys = () => ARTIFACTS.filter((group) => gd.shengqi.rowOf(STARS, group));

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
  }

  /**
   * The present row of a relic. It is undefined when the table lacks the group or the id, and the
   * callers then show level 0 and need 0.
   */
  private levelOf(group: number) {
    return cm.shengqi_cuilian[group]?.[gd.shengqi.GetShengQiCuiLianDataByGroup(group).id];
  }

  protected override lineOf(group: number): GrowthLine {
    const star = gd.shengqi.rowOf(STARS, group);
    const active = gd.shengqi.checkIsActivate(STARS, group);
    return {
      name: star?.name ?? '',
      level: `Lv.${this.levelOf(group)?.level ?? 0}`,
      item: star?.items,
      faint: !active,
    };
  }

  protected tempered(group: number): Tempered {
    const row = this.levelOf(group);
    // The relic is at its top when no row is found under the id in `next`; without an id the
    // lookup goes to 0.
    const next = cm.shengqi_cuilian[group]?.[row?.next ?? 0];
    // Both levels go through the same reckoning with the same star row, so the difference between
    // `now` and `next` comes from the tempering level alone.
    const bonus = (level: typeof row) =>
      gd.shengqi.GetShengQiCuiLianAttbute(level, level?.attributeUp ?? 0, gd.shengqi.rowOf(STARS, group));
    return {
      active: gd.shengqi.checkIsActivate(STARS, group),
      exp: gd.shengqi.GetShengQiCuiLianDataByGroup(group).exp,
      need: row?.exp ?? 0,
      condition: row?.condition ?? '',
      now: bonus(row),
      next: bonus(next),
      top: !next,
    };
  }

  protected materials = () => gd.recycling.getShengQiCuiLianItemList();
  protected total = () => ({ level: gd.shengqi.getShengQiCuiLianLevel(), tiers: cm.shengqi_cuilian_suit });
  protected feed = (group: number, lids: Long[]) => HallowsModel.ins().send7(group, lids);

  protected override drawKey(group: number): void {
    super.drawKey(group);
    const active = gd.shengqi.checkIsActivate(STARS, group);
    this.txt_name.text = gd.shengqi.rowOf(STARS, group)?.name ?? '';
    this.img_relic.source = `relic_${group}`;
    // A relic that isn't active stays visible but pale, and its light is off.
    this.img_relic.alpha = active ? 1 : 0.45;
    this.light.visible = active;
  }
}
