/*
 * Fills a growth page with one entry per awakening skill. `GrowthPage` is given the keys, the line
 * for each, the step to pay for and the drawing of the chosen one, and all of these read the level
 * from `gd.skill`. A skill that is not learned yet offers its book in place of an awakening. The
 * server is asked for the state when the page is refreshed.
 */
import { SkillModel } from '#net/models/SkillModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, TipsManager } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { normalTips, tipOn } from '#ui/framework/tipOn';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';
import { bookOf, learn } from './books';
import { suitText } from './suitText';

const RULES = 2750;

/**
 * `text` is the full description. The row shows only a part of it and keeps the whole for the tip.
 */
interface Milestone {
  level: number;
  text: string;
  reached: boolean;
}

/** A level at which an awakening does something of its own. */
class MilestoneRow extends skinned(ItemRenderer<Milestone>, 'MilestoneRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { level, text, reached } = this.data;
    this.img_bg.source = reached ? 'row_selected' : 'row';
    this.img_star.source = reached ? 'star_6' : 'star_0';
    this.txt_lv.textStyle = reached ? 'good' : 'hint';
    this.txt_text.textStyle = reached ? 'text' : 'hint';
    this.txt_lv.text = `${level}级`;
    // What follows the last full-width colon is shown, so "A：B" becomes "B". A text without a
    // colon stays whole.
    this.txt_text.text = text.split('：').at(-1) ?? '';
    normalTips(this, text);
  }
}

/** Each learned skill awakens step by step. */
export class AwakeningPage extends skinned(GrowthPage, 'AwakeningPageSkin') {
  protected override subjects = () => [gd.skill, gd.bag];
  protected override keys = () => gd.skill.skillJueXin.map(({ skill }) => skill);

  protected override myCreated(): void {
    super.myCreated();
    this.milestones.itemRenderer = MilestoneRow;
    rules(this.btn_gz, RULES);
    tipOn(this.btn_info, ({ xx, yy, x }) => {
      TipsManager.Instance.showTips(0, { text: suitText(), xx, yy }, 3, x);
    });
  }

  override refr(): void {
    SkillModel.ins().send8();
  }

  /**
   * A skill without an entry counts as level 0.
   */
  private levelOf(skillId: number): number {
    return gd.skill.skillJueXin.find(({ skill }) => skill === skillId)?.lv ?? 0;
  }

  protected override lineOf(skillId: number): GrowthLine {
    const level = this.levelOf(skillId);
    const isLearned = gd.skill.checkSkillIsLearn(skillId);
    return {
      name: cm.skill[skillId]?.name ?? '',
      level: isLearned ? `觉醒等级：${level}` : '未学习',
      icon: skillIcon(skillId),
      faint: !isLearned,
      dot: gd.skill.checkSKillJueXinHint(skillId, level),
    };
  }

  /**
   * The price stands in the row of the present level: at level 3, row 3 holds the cost of reaching
   * level 4. Past the last row `next` is undefined.
   */
  protected override stepOf(skillId: number): Step {
    const level = this.levelOf(skillId);
    const now = cm.skillawareness[skillId]?.[level];
    const awaken = { caption: '觉醒', price: now?.cost, run: () => SkillModel.ins().send10(skillId, 1) };
    // `learn` is tried only if there is a book for the skill. The message appears when there is
    // none or when `learn` reports failure.
    const read = (): false => {
      if (!bookOf(skillId) || !learn(skillId)) ncm.err('请先学习该技能');
      return false;
    };
    return {
      now,
      next: cm.skillawareness[skillId]?.[level + 1],
      deal: gd.skill.checkSkillIsLearn(skillId) ? awaken : { caption: '去学习', run: read },
    };
  }

  protected override drawKey(skillId: number): void {
    const level = this.levelOf(skillId);
    this.img_icon.source = skillIcon(skillId);
    this.txt_name.text = cm.skill[skillId]?.name ?? '';
    this.txt_level.text = `觉醒等级：${level}`;
    // Only rows with a special text become milestones, and the row's key is the level. With such
    // rows at 3 and 6, a skill at level 5 has reached the first but not the second. A skill
    // without rows gives an empty list.
    const milestones = Object.entries(cm.skillawareness[skillId] ?? {}).flatMap(([at, row]) =>
      row?.special_information
        ? [{ level: Number(at), text: row.special_information, reached: level >= Number(at) }]
        : [],
    );
    this.milestones.show(milestones);
    this.txt_total.text = `觉醒总等级：${gd.skill.getSkillJueXinTotleLv()}`;
  }
}
