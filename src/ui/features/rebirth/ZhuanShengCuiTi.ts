/*
 * Compares the present rebirth with the next and leads on to the trials. The gains come from the
 * held row and the one after it, while the level, condition and stars are drawn from the hero's
 * state in gd.zhuansheng. The deal has no price and begins no rebirth itself: it turns to the
 * trials page if canBeReborn agrees, and otherwise gives a hint.
 */
import { checkCondition } from '#logic/conditions/check';
import { nextRow } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { celebrate } from '#ui/units/common/celebrate';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { gainsOf, heldRow, lifeName, Page, turnTo } from './rebirth';

const NODES = 10;

/** The hero's rebirth: what it gives, what the next one would, and the way to its trials. */
export class ZhuanShengCuiTi extends skinned(GrowthPage, 'ZhuanShengCuiTiSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.bag, gd.player];
  private readonly hero = new UIPlayerAnimation(this.grp_hero);

  override refr(): void {
    this.hero.init(gd.player, 2);
  }

  protected override stepOf(): Step | undefined {
    const row = heldRow();
    if (!row) return undefined;
    const run = () => turnTo(Page.TRIALS);
    return {
      now: gainsOf(row),
      next: gainsOf(nextRow(cm.zhuanshengtype, row)),
      end: '敬请期待',
      deal: {
        caption: '前往试炼',
        ...(gd.zhuansheng.canBeReborn() ? { run } : { hint: '尚不满足转生条件' }),
      },
    };
  }

  protected override drawKey(): void {
    const row = heldRow();
    const { lv } = gd.zhuansheng;
    this.txt_level.text = lifeName(lv);
    // A row without nextId is the last one, so the text says so instead of naming a condition. The
    // text names just the first condition, while the style is chosen by checking the whole string.
    this.txt_condition.text = row?.nextId
      ? (cm.conditions[numberAt(row.conditions, 0)]?.txt ?? '')
      : '当前已满级';
    this.txt_condition.textStyle = checkCondition(row?.conditions) ? 'good' : 'bad';
    const tempered = cm.zhuanshengnew[lv]?.[gd.zhuansheng.getGroupCfgId(lv) ?? 0];
    // The stars show how many nodes are tempered, as serial out of ten. They need both a next
    // rebirth and a tempering row for this level.
    this.stars.visible = !!row?.nextId && !!tempered;
    this.stars.show(tempered?.serial ?? 0, NODES);
  }

  protected override grown(): void {
    celebrate(this.grp_scene, 'lianti/lianti_tupo');
  }
}
