import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { CooldownSweep } from '../units/CooldownSweep';
import { roundOff } from './roundOff';

/** The round button of a skill that somebody lends to the hero. */
export class RandomSkillBtn extends skinned(Component, 'RandomSkillBtnSkin') {
  protected readonly cdEff = new CooldownSweep({ size: this.img_shovel.width, round: true });

  constructor(private readonly skillId: () => number) {
    super();
    this.addChildAt(this.cdEff, this.getChildIndex(this.img_shovel) + 1);
    this.cdEff.position.set(this.img_shovel.x, this.img_shovel.y);
    roundOff(this, this.img_shovel);
    this.txt_cd.visible = false;
  }

  /** The row of the skill, if there is one. */
  protected get row() {
    return cm.skill[this.skillId()];
  }

  /** Shows the skill as ready. */
  setState(): void {
    this.clearMaskCd();
    this.img_shovel.source = this.row ? skillIcon(this.row.id) : null;
  }

  /** The skill was used. */
  setCD(): void {
    this.clearMaskCd();
    this.cdEff.start(this.readyAt);
  }

  /** In engine milliseconds. */
  protected get readyAt(): number {
    return gd.skill.skillCDs[this.skillId()] ?? 0;
  }

  /** Ends the countdown and its shade. */
  clearMaskCd(): void {
    this.cdEff.stop();
  }
}
