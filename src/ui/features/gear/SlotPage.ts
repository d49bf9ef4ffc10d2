import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { FigurePage } from '#ui/units/growth/FigurePage';

/** Why a level can't be reached yet; empty when it can. */
export function levelLacks(condition: string | undefined): string {
  if (checkCondition(condition)) return '';
  return `等级达到${cm.conditions[Number(condition)]?.conditionParam ?? ''}后可继续升级`;
}

/** The equipment slots grow, whatever they hold: the hero stands before the fire, his slots beside him. */
export class SlotPage extends skinned(FigurePage, 'GearSlotPageSkin') {
  protected override rules = 2825;
  private readonly hero = new UIPlayerAnimation(this.grp_hero);

  override refr(): void {
    this.hero.init(gd.player, 1.44);
  }

  protected override draw(): void {
    super.draw();
    if (this.chosen !== undefined) return;
    this.txt_name.text = '请先穿戴装备';
    this.txt_stage.visible = this.stars.visible = this.grp_text.visible = false;
  }

  /** The name of the piece that a slot holds. */
  protected pieceIn(slot: number): string | undefined {
    const row = cm.item[gd.worn.equipInfo[slot]?.itemId ?? 0];
    return row?.[ItemColumn.name2] || row?.[ItemColumn.name];
  }
}
