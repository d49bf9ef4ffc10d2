/*
 * Shows a wearer's figure in the emperor's gear, along with two lists of slots. refr decides what
 * is visible and hands both lists their wearer and slots; draw renders the figure and puts the
 * clipping choice on the check button and the effects group. The subclass swaps the wearer and
 * keeps that choice in a field of its own, so looking at another player leaves the hero's stored
 * choice alone.
 */
import { checkCondition } from '#logic/conditions/check';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { type Dressed, hero, inEmperorGear, ownerOf, viewed } from './wearers';

const SCALE = 1.7;
const SECRETS = 540;
const MAY_READ_SECRETS = '90006';
/** The row of `global` whose condition shows the emperor's gear. */
const EMPEROR = 43045;
/** The stored text, and its field, that tell whether looks are clipped. */
const CLIPPED = [2, 3] as const;

/** The emperor's gear and the special rings. */
export class RolePop_tj extends skinned(UIBase, 'RolePop_tjSkin') {
  protected readonly wearer: Dressed = hero;
  private readonly animal = new UIPlayerAnimation(this.roleGro);
  protected override subjects = () => [gd.viewed, gd.player, gd.worn, gd.kept];

  protected override myCreated(): void {
    this.btn_select.onChange((on) => this.setClipped(on));
    onTap(this.btn_miji, () => uim.showOrHide(SECRETS, new UIData(ownerOf(this.wearer))));
  }

  override refr(): void {
    const condition = cm.global[EMPEROR]?.value;
    // Without the row there is no condition to check, and the list stays hidden.
    this.list_equip1.visible = !!condition && checkCondition(condition);
    this.btn_miji.visible = checkCondition(MAY_READ_SECRETS);
    for (const list of [this.list_equip1, this.list_equip2]) list.wearer = this.wearer;
    this.list_equip1.slots = [701, 702];
    this.list_equip2.slots = gd.worn.tejieEquipIndex_6;
  }

  protected override draw(): void {
    this.animal.init(inEmperorGear(this.wearer), SCALE);
    // One read feeds both, so the button can't disagree with what the group does.
    this.btn_select.selected = this.grp_eff.clip = this.isClipped;
  }

  protected get isClipped(): boolean {
    // The same pair that setClipped writes: text 2, field 3.
    return !!gd.kept.getSelectValue(...CLIPPED);
  }

  protected setClipped(on: boolean): void {
    this.grp_eff.clip = on;
    gd.kept.setSelectValue(...CLIPPED, on);
  }
}

/** Those of another player. */
export class OtherRolePop_tj extends RolePop_tj {
  protected override readonly wearer = viewed;
  /**
   * Starts false and lives as long as this object; nothing of it goes to gd.kept.
   */
  private clipped = false;

  protected override get isClipped(): boolean {
    return this.clipped;
  }

  protected override setClipped(on: boolean): void {
    this.clipped = this.grp_eff.clip = on;
  }
}
