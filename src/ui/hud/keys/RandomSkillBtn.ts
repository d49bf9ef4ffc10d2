import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { CooldownSweep } from '../units/CooldownSweep';

/** The round button of a skill that somebody lends to the hero, with a text below it. */
export class RandomSkillBtn extends skinned(Component, 'RandomSkillBtnSkin') {
  protected readonly cdEff = new CooldownSweep({ size: this.img_shovel.width, round: true });

  constructor() {
    super();
    this.addChildAt(this.cdEff, this.getChildIndex(this.img_shovel) + 1);
    this.cdEff.position.set(this.img_shovel.x, this.img_shovel.y);
  }

  /** Ends the countdown and its shade. */
  clearMaskCd(): void {
    this.cdEff.stop();
  }
}
