/*
 * Lists the skills the hero has learned and those that books can teach him, and lets him learn,
 * read about or drag them. `ownSkills` picks and sorts the ids, the page keeps their places steady
 * while it is open, and each row looks up level and texts by its id. The rows hold only ids, so a
 * redraw picks up new levels by itself. The same test, `mayRead`, decides whether a row looks like
 * a link and whether a tap on it learns.
 */
import { ShortcutType } from '#data/player/ShortcutsData';
import { Capability } from '#logic/Capability';
import { inOrder } from '#logic/rows';
import { BEST_SKILL_LEVEL, SkillPopRadio } from '#logic/states';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { DragManager } from '#ui/framework/DragManager';
import { skillIcon } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { tipOn } from '#ui/framework/tipOn';
import { bookOf, learn } from './skills/books';
import { explainSkill } from './skills/explainSkill';

const SKILLS = 504;
const FROM_SKILLS = 20;

/**
 * Level 0 stands for a skill not learned, which the tests below rely on.
 */
const levelOf = (skillId: number): number => gd.skill.roleSkillObject.skillDic[skillId]?.level ?? 0;

/** Books teach a skill, and more of them make it stronger. */
const mayRead = (skillId: number): boolean => levelOf(skillId) < BEST_SKILL_LEVEL && bookOf(skillId) > 0;

/** The skills of the hero's career: what he has learned, and what books can teach him. */
function ownSkills(): number[] {
  // Career 0 fits everybody.
  const isOwn = (career: number): boolean => career === 0 || career === gd.player.career;
  // A learned skill stays whatever its career; an unlearned one needs the right career and a book.
  // Learned ones come first, then lower levels before higher, so a learned skill of level 30
  // stands above an unlearned one of level 7.
  return inOrder(cm.skill)
    .filter(({ id, career }) => levelOf(id) > 0 || (isOwn(career) && bookOf(id) > 0))
    .sort((a, b) => Number(levelOf(b.id) > 0) - Number(levelOf(a.id) > 0) || a.level - b.level)
    .map(({ id }) => id);
}

/** A skill: learned ones are dragged to a key by their picture. */
class SkillRow extends skinned(ItemRenderer<number>, 'RolePop_jnRenderSkin') {
  constructor() {
    super();
    // Starts on touching down, not on a finished tap, so that the picture can be pulled away at
    // once.
    onTouch(this.img_skill, Touch.Down, () => this.startDrag());
    tipOn(Capability.mobileUI ? this.grp_skill : this.img_skill, () => {
      if (this.data) explainSkill(this.data, this);
    });
    // Asks again at the tap, because the same text also stands there when nothing can be read. A
    // row without data does nothing.
    onTap(this.grp_state, () => this.data && mayRead(this.data) && learn(this.data));
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const level = levelOf(data);
    const { name = '', passive = 0, level: needed = 0 } = cm.skill[data] ?? {};
    this.img_skill.source = skillIcon(data);
    this.grp_skill.alpha = level > 0 ? 1 : 0.5;
    this.txt_name.text = name;
    // `level` of the row is what the hero needs to learn the skill, not the level he has it at.
    this.txt_lv.text = level > 0 ? `Lv.${level}${passive ? '  被动' : ''}` : `${needed}级可学`;
    const isLink = mayRead(data);
    // Level 0 is tested first, so an unlearned skill never reads as learned, with or without a
    // book. From level 1 on the book decides between the other two texts.
    this.txt_state.text = level === 0 ? '去学习' : isLink ? '再精进' : '已学习';
    this.txt_state.underline = isLink;
    this.txt_state.textStyle = isLink ? 'good' : 'hint';
  }

  private startDrag(): void {
    const { data } = this;
    // Only learned, active skills can be put on a key; a passive one has nothing to trigger.
    if (!data || !levelOf(data) || cm.skill[data]?.passive) return;
    const record = { type: ShortcutType.SKILL, id: data };
    DragManager.instance.on(this, record, FROM_SKILLS, skillIcon(data));
  }
}

/** The hero's skills. */
export class RolePop_jn extends skinned(UIBase, 'RolePop_jnSkin') {
  /**
   * The ids in the order last shown. `draw` builds on it, `refr` clears it.
   */
  private shown: number[] = [];

  protected override subjects = () => [gd.skill, gd.skillJinJieData];

  protected override myCreated(): void {
    this.list.itemRenderer = SkillRow;
    // On mobile the window opens without a page asked for, elsewhere on `juexin`.
    onTap(this.btn_link, () =>
      uim.show(SKILLS, Capability.mobileUI ? undefined : new UIData(null, SkillPopRadio.juexin)),
    );
  }

  override refr(): void {
    // Forgets the old places, so the next drawing starts from the sorted order again.
    this.shown = [];
  }

  protected override draw(): void {
    const own = ownSkills();
    // What he learns meanwhile stays at its place: his finger is on its way to another one.
    const atPlace = this.shown.filter((id) => own.includes(id));
    // If 3, 5 and 7 are shown and he learns 7, the sorted order becomes 7, 3, 5, yet the list
    // stays 3, 5, 7. New skills are added at the end, and ones no longer his have been dropped.
    this.shown = [...atPlace, ...own.filter((id) => !atPlace.includes(id))];
    this.list.show(this.shown);
    this.updateHint(
      this.btn_link,
      gd.skill.checkSkillJueXinRedHint() || gd.skillJinJieData.checkJinJieHint(),
    );
  }
}
