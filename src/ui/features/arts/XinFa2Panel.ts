/*
 * Draws the five main arts through the list, step and figure of FigurePage, and adds two side arts
 * by hand. Pictures and taps of the side arts are set once at creation, while drawKey repaints
 * their levels and hints. A tap on one opens window 381 with its type and group, which
 * XinFa2LevelUpPop reads back from its opening data. Page and window take levels from gd.xinfa2
 * and the upgrade from artStep, so both follow the same rules for raising an art.
 */
import { XinfanewModel } from '#net/models/XinfanewModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { artName, artPicture, artStep, MAIN, SIDE, tierOfArts } from './mentalArts';

const SIDE_ART = 381;
const levelOf = (type: number, group: number): number => gd.xinfa2.getXinFa2LvByType(type, group);

/** Five mental arts that make tiers together, and two beside them. */
export class XinFa2Panel extends skinned(FigurePage, 'XinFa2PanelSkin') {
  protected override subjects = () => [gd.xinfa2, gd.bag, gd.player];
  /**
   * Groups count from 1, as artName and artPicture expect; a 0 here would give an empty name.
   */
  protected override keys = () => [1, 2, 3, 4, 5];

  protected override myCreated(): void {
    super.myCreated();
    [this.img_icon5, this.img_icon6].forEach((icon, i) => {
      icon.source = artPicture(SIDE, i + 1);
      // The array index is one less than the group: the first icon opens type 2, group 1. The data
      // is built at the tap, and picture and label share the same handler.
      const open = () => uim.showOrHide(SIDE_ART, new UIData({ type1: SIDE, type2: i + 1 }));
      for (const part of [icon, [this.txt_desc5, this.txt_desc6][i]!]) onTap(part, open);
    });
  }

  override refr(): void {
    XinfanewModel.ins().send1();
  }

  protected override lineOf(group: number): GrowthLine {
    return {
      name: artName(MAIN, group),
      level: `${levelOf(MAIN, group)}级`,
      icon: artPicture(MAIN, group),
      dot: gd.xinfa2.getXinFa2RedState(MAIN, group),
    };
  }

  protected override stepOf(group: number): Step | undefined {
    return artStep(MAIN, group);
  }

  protected override figureOf(group: number): Figure {
    // The tier depends on the sum of levels and not on the chosen art, so this text is the same
    // for all five.
    const { level, text } = tierOfArts();
    return {
      name: artName(MAIN, group),
      stage: `${levelOf(MAIN, group)}级`,
      picture: artPicture(MAIN, group),
      text: `${level}\n${text}`,
    };
  }

  protected override drawKey(group: number): void {
    super.drawKey(group);
    const sides = [
      { icon: this.img_icon5, label: this.txt_desc5 },
      { icon: this.img_icon6, label: this.txt_desc6 },
    ];
    // Level 0 means not yet gained: the label reads 未激活 and the icon is drawn at half strength.
    // Level 3 gives lv3 at full strength.
    sides.forEach(({ icon, label }, i) => {
      const level = levelOf(SIDE, i + 1);
      label.text = level > 0 ? `lv${level}` : '未激活';
      label.textStyle = level > 0 ? 'good' : 'bad';
      icon.alpha = level > 0 ? 1 : 0.5;
      this.updateHint(icon, gd.xinfa2.getXinFa2RedState(SIDE, i + 1));
    });
  }
}

/** One of the arts beside the five. */
export class XinFa2LevelUpPop extends skinned(
  PopUpBase<{ type1: number; type2: number }>,
  'XinFa2LevelUpPopSkin',
) {
  protected override subjects = () => [gd.xinfa2, gd.bag, gd.player];

  protected override draw(): void {
    // Opened without data, the window falls back to the first side art.
    const { type1: type, type2: group } = this.opd.data ?? { type1: SIDE, type2: 1 };
    const level = levelOf(type, group);
    this.txt_title.text = artName(type, group);
    this.img_icon.source = artPicture(type, group);
    this.txt_nowLv.text = level > 0 ? `${level}级` : '无';
    const step = artStep(type, group);
    // artStep gives undefined for an art without a config row. The step is then hidden and not
    // filled, since show needs a real step.
    this.step.visible = !!step;
    if (step) this.step.show(step, `${type} ${group}`);
  }
}
