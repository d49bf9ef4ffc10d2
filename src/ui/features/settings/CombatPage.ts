/*
 * Lists the switches of the automatic fight that suit the hero's career and lets the player flip
 * them or pick a skill. The list is built anew on each draw from the skill table, the settings and
 * the career, so a row holds a snapshot and no state of its own. Taps only send settings; the tick
 * and the skill's name change when the page is drawn again.
 */
import { SKILL_CHOICES } from '#data/player/SettingData';
import { sendSetting, Setting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { switchedSkills } from '#scene/fight/chooseSkill';
import { skillIcon } from '#ui/framework/pictures';
import { normalTips } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { openMenu } from '#ui/units/common/openMenu';
import { toggle } from './SettingTick';

/** A switch of the automatic fight: a skill, a choice of skills, or a habit. */
interface Switch {
  id: number;
  text: string;
  tips?: string;
  skill?: number;
  /** The skill is one of several. */
  choice?: boolean;
}

/**
 * A row is shown to its own career alone. The setting's state says whether the choice is on, its
 * value which skill is picked.
 */
const choices: readonly (readonly [setting: number, career: number, text: string])[] = [
  [1214, 2, '单体技能'],
  [1215, 2, '群体技能'],
  [1219, 3, '治疗技能'],
  [1220, 3, '召唤技能'],
  [1221, 3, '单体技能'],
];

const habits: readonly Switch[] = [
  { id: Setting.BASIC_ATTACK, text: '普通攻击', tips: '没有可用的技能时，用普通攻击' },
  { id: Setting.HIDE_MONSTERS, text: '屏蔽怪物', tips: '普通怪物不显示，人多时更流畅' },
  { id: Setting.HIDE_PLAYERS, text: '屏蔽玩家', tips: '其他玩家都不显示' },
  { id: Setting.HIDE_FRIENDS, text: '屏蔽友方', tips: '不显示当前攻击模式下打不了的玩家，和平模式除外' },
  { id: Setting.HIDE_EFFECTS, text: '屏蔽特效', tips: '套装、足迹和光环不显示' },
  { id: Setting.HIDE_PETS, text: '屏蔽宠物', tips: '跟在人身后的宠物都不显示' },
  { id: Setting.GUILD_NAMES, text: '显示行会名', tips: '玩家名字上方显示所在行会' },
  { id: Setting.BUY_STONES, text: '自动购买随机石', tips: '随机石用完时，自动买来补上' },
];

const announcements: readonly Required<Pick<Switch, 'id' | 'text' | 'tips' | 'skill'>>[] = [
  { id: Setting.ANNOUNCE_FIRE, skill: 11061, text: '燎原斩喊话', tips: '出招时在聊天框喊一声' },
  { id: Setting.ANNOUNCE_ARMY, skill: 11081, text: '破军斩喊话', tips: '出招时在聊天框喊一声' },
];

/**
 * Puts the rows in a fixed order: choices, single skills, habits, announcements. With career 2 and
 * only skill 12011 in the table, the first row is setting 1214, as that skill is among its
 * choices. A choice without any skill in the table is left out.
 */
function switches(): Switch[] {
  const { career } = gd.player;
  // A skill that is missing from the table gives undefined here and so belongs to no career.
  const isOwn = (skill: number): boolean => cm.skill[skill]?.career === career;
  return [
    ...choices
      .filter(([id, of]) => of === career && SKILL_CHOICES[id]?.some((skill) => cm.skill[skill]))
      .map(([id, , text]) => ({ id, text, skill: setting(id).value, choice: true })),
    ...switchedSkills(career)
      .filter(([, skill]) => isOwn(skill))
      .map(([id, skill]) => ({ id, skill, text: cm.skill[skill]?.name ?? '' })),
    ...habits,
    ...announcements.filter(({ skill }) => isOwn(skill)).map(({ id, text, tips }) => ({ id, text, tips })),
  ];
}

class SwitchRow extends skinned(ItemRenderer<Switch>, 'CombatSwitchSkin') {
  constructor() {
    super();
    onTap(this.grp_check, () => this.data && toggle(this.data.id));
    onTap(this.btn_skill, () => this.choose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { id, text, tips, skill = 0, choice } = this.data;
    this.img_check.source = setting(id).state ? 'hide_select' : 'hide_unselect';
    this.img_skill.source = skillIcon(skill);
    // Habits and announcements come without a skill, so 0 hides the group for them. A choice shows
    // it even while nothing is picked, and the name then reads 未选择.
    this.grp_skill.visible = skill > 0 || !!choice;
    this.txt_name.text = text;
    this.txt_skill.text = choice ? (cm.skill[skill]?.name ?? '未选择') : '';
    this.txt_skill.visible = !!choice;
    this.btn_skill.visible = !!choice;
    normalTips(this.grp_check, tips);
  }

  private choose(): void {
    const { id = 0 } = this.data ?? {};
    // Choices that the hero has not learned are left out of the menu; with none left, a notice
    // takes its place.
    const learned = (SKILL_CHOICES[id] ?? []).filter((skill) => gd.skill.checkSkillIsLearn(skill));
    if (learned.length === 0) return ncm.err('还没有学会可选的技能');
    const acts = learned.map((skill) => ({
      caption: cm.skill[skill]?.name ?? '',
      // Picking a skill also turns the switch on, whatever it was before.
      run: () => sendSetting(id, { state: true, value: skill }),
    }));
    openMenu(acts, this.btn_skill);
  }
}

/** What the hero does when he fights by himself. */
export class CombatPage extends skinned(UIBase, 'CombatPageSkin') {
  protected override subjects = () => [gd.player, gd.setting, gd.skill];

  protected override myCreated(): void {
    this.list.itemRenderer = SwitchRow;
  }

  protected override draw(): void {
    this.list.show(switches());
  }
}
