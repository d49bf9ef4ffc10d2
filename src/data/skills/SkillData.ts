import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { rowsWith } from '#logic/rows';
import { lists } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { SkillModel } from '#net/models/SkillModel';
import { cm, gd, ncm } from '#registry';
import { ShortcutType } from '../player/ShortcutsData';
import { DataBase } from '../DataBase';

type Skill = Reply<typeof SkillModel, 2>;
type Awakening = NonNullable<Reply<typeof SkillModel, 9>[number]>;

/** Rows of `global` that list skills which nobody puts on a key of phones: those that pull monsters by themselves, and blocked ones. */
const PULLING = 42996;
const BLOCKED = 46221;
const SKILL_WINDOW = 504;
const AWAKENING_PAGE = 1;
/** The use of books. */
const TEACHES = 3;

/** The skills that the hero has learned, and which he casts. */
export class SkillData extends DataBase {
  roleSkillObject: { skillDic: Record<number, Skill | undefined> } = { skillDic: {} };
  /** When skills are ready, in engine milliseconds; none for ready ones. */
  skillCDs: Record<number, number | undefined> = {};
  /** The skill that the hero casts next; 0 for none. */
  skillId = 0;
  /** A skill of the battle or the map that he has used without having learned it. */
  lentSkill = 0;
  /** The skill that the map hands to him next. */
  arpgNextSkill = 0;
  /** What his skills have called. */
  summonDic: Record<string, unknown> = {};
  skillJueXin: Awakening[] = [];
  private using = 0;

  override sendLoginReq(): void {
    SkillModel.ins().send8();
  }

  /** The skill that is being aimed; its cell hears of it. */
  get usingSkillid(): number {
    return this.using;
  }

  set usingSkillid(id: number) {
    if (id === this.using) return;
    if (this.using) this.sendNotif(502, `1${this.using}`);
    this.using = id;
    if (id) this.sendNotif(501, `1${id}`);
  }

  setSkillList(skills: Reply<typeof SkillModel, 1>): void {
    this.roleSkillObject.skillDic = Object.fromEntries(
      present(skills).map((skill) => [skill.skillId, skill]),
    );
    this.sendNotif(31);
    gd.setting.checkDefaultStting();
  }

  changeSkill(skill: Skill): void {
    const isNew = !this.checkSkillIsLearn(skill.skillId);
    this.roleSkillObject.skillDic[skill.skillId] = skill;
    if (skill.level === 0) this.takeOffKeys(skill.skillId);
    else if (isNew) {
      ncm.show(`学会 ${cm.skill[skill.skillId]?.name ?? ''}`);
      this.placeOnKey(skill.skillId);
    }
    this.sendNotif(31, skill);
    gd.setting.checkDefaultStting();
  }

  /** A newly learned skill goes to the first free key. */
  private placeOnKey(skillId: number): void {
    const { handyKeys, mSkillHandDic } = gd.shortcuts;
    const keys = [...handyKeys, ...Object.values(mSkillHandDic)];
    const isOnKey = keys.some(({ type, param }) => type === ShortcutType.SKILL && param === skillId);
    if (isOnKey || cm.skill[skillId]?.passive !== 0) return;
    const isFree = ({ type }: { type: number }) => type === ShortcutType.EMPTY;
    // The ring of phones has no key for it.
    const ring = this.shieldSkillid(skillId) ? [] : Object.values(mSkillHandDic);
    for (const free of [handyKeys.find(isFree), ring.find(isFree)])
      if (free) gd.shortcuts.put(free.index, ShortcutType.SKILL, skillId);
  }

  /** A skill that was forgotten leaves room for others. */
  private takeOffKeys(skillId: number): void {
    for (const { index, type, param } of [
      ...gd.shortcuts.handyKeys,
      ...Object.values(gd.shortcuts.mSkillHandDic),
    ]) {
      if (type === ShortcutType.SKILL && param === skillId) gd.shortcuts.put(index, ShortcutType.EMPTY, 0);
    }
  }

  checkSkillIsLearn(skillId: number): boolean {
    return (this.roleSkillObject.skillDic[skillId]?.level ?? 0) > 0;
  }

  /** What a book teaches, if the hero has yet to learn that. */
  newSkillIn(book: RowOf<'item'> | undefined): RowOf<'skill'> | undefined {
    const skill =
      book?.[ItemColumn.useKind] === TEACHES ? cm.skill[Number(book[ItemColumn.useParam])] : undefined;
    return skill?.career === gd.player.career && !this.checkSkillIsLearn(skill.id) ? skill : undefined;
  }

  /** Whether a book can teach the hero something new by now. */
  get canLearn(): boolean {
    const books = rowsWith(cm.item, ItemColumn.useKind, TEACHES);
    return books.some((book) => (this.newSkillIn(book)?.level ?? Infinity) <= gd.player.level);
  }

  checkAutoXiguai(skillId: number): boolean {
    return lists(cm.global[PULLING]?.value, skillId);
  }

  shieldSkillid(skillId: number): boolean {
    return lists(cm.global[BLOCKED]?.value, skillId);
  }

  /** The awakenings: learned skills first, then by their place in the list. */
  setSkillJueXin(list: Reply<typeof SkillModel, 9>): void {
    const order = ({ skill }: Awakening) =>
      (this.checkSkillIsLearn(skill) ? 0 : 1e6) + (cm.skillawareness[skill]?.[0]?.priority ?? 0);
    this.skillJueXin = present(list).sort((a, b) => order(a) - order(b));
    this.sendNotif(657);
  }

  getSkillJueXinTotleLv(): number {
    return this.skillJueXin.reduce((sum, { lv }) => sum + lv, 0);
  }

  checkSKillJueXinHint(skillId: number, level: number): boolean {
    const cost = cm.skillawareness[skillId]?.[level]?.cost;
    return this.checkSkillIsLearn(skillId) && callsForPay(cost);
  }

  checkSkillJueXinRedHint(): boolean {
    return (
      checkOpenLevel(SKILL_WINDOW, AWAKENING_PAGE) &&
      this.skillJueXin.some(({ skill, lv }) => this.checkSKillJueXinHint(skill, lv))
    );
  }
}
