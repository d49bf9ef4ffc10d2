/*
 * Shows the schools as tabs and the skills of the chosen one as a list, and lets the hero learn
 * skills, choose a school or change it. Opening the page selects a tab and asks the server for the
 * current state. Redraws follow changes in the skill and player data, and compare them with what
 * the last draw remembered, to follow a new school and to celebrate a newly learned skill.
 */
import { Html } from '#logic/Html';
import { JinjieModel } from '#net/models/JinjieModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { SkillPopRadio } from '#logic/states';
import { cm, gd, uim } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ViewHint } from '#ui/framework/ViewHint';
import { dressButton } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { explainSkill } from './explainSkill';
import { changeSchool, mayLearn, schoolPicture, type SchoolRow, schools } from './schools';

const ABOUT = 3334;
const [SKILLS, CHOOSE_SCHOOL] = [504, 3530];
/** Frames beyond the last stand without a line to the one before. */
const LAST_FRAME = 5;

/**
 * A tab carries what its skin shows beyond a common choice. `draw` builds these anew each time, so
 * a tab keeps no state of its own.
 */
interface School extends Choice {
  picture: string;
  isOwn: boolean;
}

class SchoolTab extends skinned(ChoiceTab, 'SchoolTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { picture, isOwn } = this.data as School;
    this.img_own.visible = isOwn;
    this.picture.source = picture;
  }
}

/** A skill of a school: what it takes, and the button that learns it. */
class SchoolSkill extends skinned(ItemRenderer<SchoolRow>, 'SchoolSkillSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    onTap(this.btn_buy, () => this.learn());
    onTap(this.img_skill_icon, () => this.data && explainSkill(this.data.skill, this.img_skill_icon));
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    const { data: row } = this;
    if (!row) return;
    const isLearned = gd.skillJinJieData.checkLearnSkillById(row.skill);
    this.img_icon_bg.source = `quality_${row.backGround}`;
    // The line leads to the row before, so the first row has none, and neither has a row with
    // frame 5 or above.
    this.img_arr.visible = row.backGround < LAST_FRAME && this.itemIndex > 0;
    this.img_skill_icon.source = skillIcon(row.skill);
    this.img_skill_icon.alpha = isLearned ? 1 : 0.6;
    this.txt_name.text = cm.skill[row.skill]?.name ?? '';
    this.txt_condition.textFlow = Html.toEle(
      Html.str1(row.conditionText, checkCondition(row.condition) ? 4013 : 4012),
    );
    this.txt_cost.text = `进阶点数：${row.cost}`;
    // `run` is empty because the handler set in the constructor does the learning. Putting the
    // request here as well could send it twice.
    dressButton(this.btn_buy, isLearned ? { caption: '已学习' } : { caption: '学习', run: () => {} });
    this.dots.updateHint(this.btn_buy, gd.skillJinJieData.checkHintBySkillConfig(row));
  }

  /**
   * `mayLearn` decides before anything is sent. Nothing is marked as learned here; the row changes
   * when the data does.
   */
  private learn(): void {
    const { data: row } = this;
    if (row && mayLearn(row)) JinjieModel.ins().send3(row.id);
  }
}

/** The schools of the hero's career, with the skills that their followers learn. */
export class AdvancementPage extends skinned(UIBase, 'AdvancementPageSkin') {
  protected override subjects = () => [gd.skillJinJieData, gd.player];
  /**
   * The count of learned skills at the last draw, or -1 while no data had come. The -1 keeps the
   * first data from being taken for new learning.
   */
  private learned = -1;
  /**
   * The school at the last draw, with 0 for none.
   */
  private ownSchool = 0;

  protected override myCreated(): void {
    this.tabs.itemRenderer = SchoolTab;
    this.tabs.onChoose(() => this.draw());
    this.list.itemRenderer = SchoolSkill;
    onTap(this.btn_cz, () => {
      // Who only looks what will come chooses nothing for good.
      if (!checkOpenLevel(SKILLS, SkillPopRadio.jinjie, true)) return;
      // A hero with a school changes it, while one without is sent to the choice window, which
      // starts at the tab looked at here.
      if (gd.skillJinJieData.getMySkillType()) changeSchool(this.tabs.chosen ?? 0);
      else uim.show(CHOOSE_SCHOOL, new UIData(null, this.tabs.chosen));
    });
  }

  override refr(): void {
    this.txt_tips.textFlow = Html.toEle(cm.lang[ABOUT]);
    this.ownSchool = gd.skillJinJieData.getMySkillType();
    // Without a school the first type is shown.
    this.tabs.chosen = this.ownSchool || 1;
    JinjieModel.ins().send1();
  }

  protected override draw(): void {
    const { skillJinJieData: data } = gd;
    const own = data.getMySkillType();
    const all = schools();
    // Whoever follows another school sees it.
    if (own && own !== this.ownSchool) this.tabs.chosen = own;
    // Remembering the school makes the jump above happen once per change. If it goes from 0 to 2,
    // tab 2 is selected, but a later redraw finds 2 again and leaves a tab chosen by hand alone.
    this.ownSchool = own;
    const tabs = all.map(({ type, rows }): School => {
      const [first] = rows;
      return {
        key: type,
        name: first?.name ?? '',
        picture: first ? schoolPicture(first) : '',
        isOwn: type === own,
        dot: rows.some((row) => data.checkHintBySkillConfig(row)),
      };
    });
    this.tabs.show(tabs);
    // A chosen type that matches no school gives an empty list and blank texts.
    const rows = all.find(({ type }) => type === this.tabs.chosen)?.rows ?? [];
    this.txt_title.text = rows[0]?.name ?? '';
    this.txt_desc.text = rows[0]?.desc ?? '';
    this.list.show(rows);
    this.txt_point.text = String(data.getSkillPoint());
    // The button is marked only while points lie unused for want of a school.
    this.updateHint(this.btn_cz, !own && data.getSkillPoint() > 0);
    this.btn_cz.label = own ? '进阶重修' : '选择进阶';
    const learned = data.info?.leanSkill.length ?? 0;
    // The comparison has to come before the new count is stored. Going from 3 to 4 celebrates;
    // going from 4 to 0 does not, nor does a redraw with the same count.
    if (this.learned >= 0 && learned > this.learned) celebrate(this.list, 'celebrate/burst');
    this.learned = data.info ? learned : -1;
  }
}
