/*
 * Supplies the souls' side of tempering, in which old gear is turned into experience for a chosen
 * soul. The base class gets the recycling kind, the item column that holds a piece's worth, the
 * refusal texts and the materials from here, and `feed` sends the picked pieces. `tempered` joins
 * two sources: the soul's row for activation, and the tempering row for need, condition and bonus.
 * The soul's level and its tempering level are separate values.
 */
import { ItemColumn } from '#config/rows/item';
import { RecycleKind } from '#data/bag/RecyclingData';
import { JianghunModel } from '#net/models/JianghunModel';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { type Tempered, TemperingPage } from '#ui/units/picks/TemperingPage';

const RULES = 3333;

/** Old gear is melted into the general souls. */
export class SoulTemperingPage extends skinned(TemperingPage, 'SoulTemperingPageSkin') {
  protected readonly kind = RecycleKind.SOUL;
  /**
   * The column and the kind belong together: both must speak of souls, or gear would be valued for
   * another system.
   */
  protected readonly worth = ItemColumn.soulExperience;
  protected readonly suit = '淬灵';
  protected readonly refusals = {
    inactive: '将魂未激活！',
    top: '已淬灵至最大等级',
    unpicked: '未选择淬炼材料！',
  };
  protected override subjects = () => [gd.recycling, gd.jianghunData, gd.bag];
  protected override keys = () => Object.keys(cm.jiang).map(Number);

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
  }

  /**
   * Finds the tempering row by soul type and then by the id in the player's progress. It is
   * undefined when the type or the id has no row, and callers must allow for that.
   */
  private levelOf(type: number) {
    return cm.jianghun_cuiling[type]?.[gd.jianghunData.GetShengQiCuiLianDataByGroup(type).id];
  }

  protected override lineOf(type: number): GrowthLine {
    const row = gd.jianghunData.rowOf(type);
    const level = `Lv：${gd.jianghunData.getJiangHunCuiLingLvByType(type)}`;
    return { name: row?.name ?? '', level, icon: `soul_${type}`, faint: !row?.lv };
  }

  /**
   * Experience comes from the player's progress, the need from the current row. The soul counts as
   * active only with a level above zero, whatever its tempering says.
   */
  protected tempered(type: number): Tempered {
    const soul = gd.jianghunData.rowOf(type);
    const row = this.levelOf(type);
    // The row names its follower by id; when the lookup finds none, `top` becomes true.
    const next = cm.jianghun_cuiling[type]?.[row?.next ?? 0];
    // Current and next bonus are worked out with the same soul row, so their difference comes from
    // the tempering level alone.
    const bonus = (level: typeof row) =>
      gd.jianghunData.GetJianghunCuiLianAttbute(level, level?.attributeUp ?? 0, soul);
    return {
      active: !!soul?.lv,
      exp: gd.jianghunData.GetShengQiCuiLianDataByGroup(type).exp,
      need: row?.exp ?? 0,
      condition: row?.condition ?? '',
      now: bonus(row),
      next: bonus(next),
      top: !next,
    };
  }

  protected materials = () => gd.recycling.getJiangHunCuiLingItems();
  protected total = () => ({
    level: gd.jianghunData.getJiangHunCuiLingLevel(),
    tiers: cm.jianghun_cuiling_suit,
  });
  protected feed = (type: number, lids: Long[]) => JianghunModel.ins().send4(type, lids);

  /**
   * The base draws first, then the soul's own name, picture and light are set over it. An active
   * soul shows its name with its level, an inactive one just the name.
   */
  protected override drawKey(type: number): void {
    super.drawKey(type);
    const soul = gd.jianghunData.rowOf(type);
    this.txt_name.text = soul?.lv ? `${soul.name} ${soul.lv}级` : (soul?.name ?? '');
    this.img_soul.source = `soul_${type}`;
    this.img_soul.alpha = soul?.lv ? 1 : 0.45;
    this.light.visible = !!soul?.lv;
  }
}
