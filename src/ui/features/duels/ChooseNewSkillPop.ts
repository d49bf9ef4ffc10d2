/*
 * Lets each fighter pick a skill before a fight and shows both sides with their picks. `draw`
 * sorts the fighters into friends and foes by camp and fills the list of skills on offer. A tap on
 * a skill only explains it; `choose` sends it, by the button or when the time runs out. The window
 * closes on the message that the choice was taken, or when the instance is over.
 */
import { Html } from '#logic/Html';
import { numberAt } from '#logic/text/joined';
import { CHOOSING, GamepvpModel } from '#net/models/GamepvpModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, TipsManager } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type TipPlace, tipOn } from '#ui/framework/tipOn';
import { isInstanceOver } from '#logic/maps/instances';

type Choice = NonNullable<typeof gd.honourbattle.myBuffPanelInfo>;

/** The own choice was taken. */
const CHOSEN = 302;
const SIDE = 3;
/** A choice must have reached the server before the fight begins: the time to choose ends so many seconds earlier. */
const ON_ITS_WAY = 2;

/**
 * A choice is a row of `buffchoose`, not a skill: its first skill id is what gives the icon, name
 * and text.
 */
const skillOf = (choice: number): number => numberAt(cm.buffchoose[choice]?.skillId, 0);

function explain(choice: number, { xx, yy }: TipPlace): void {
  const skill = skillOf(choice);
  if (skill) TipsManager.Instance.showTips(2, skill, undefined, xx, yy);
}

/** A fighter and the skill that he has chosen. */
class FighterRow extends skinned(ItemRenderer<Partial<Choice>>, 'SkillFighterSkin') {
  constructor() {
    super();
    // The data is read when the tip is asked for, so it fits the fighter whom the row shows by
    // then.
    tipOn(this.img_skill, (place) => explain(this.data?.select ?? 0, place));
  }

  protected override dataChanged(): void {
    const { roleName, select = 0, rId } = this.data ?? {};
    const skill = skillOf(select);
    this.txt_name.text = roleName ?? '虚位以待';
    this.txt_name.textStyle = rId?.equals(gd.player.uid) ? 'good' : 'text';
    // Three cases: no name yet means still connecting, a name without a known skill means still
    // choosing, otherwise the skill's name is shown.
    this.txt_state.text = roleName ? (cm.skill[skill]?.name ?? '选择中…') : '正在连接';
    this.img_skill.source = skill ? skillIcon(skill) : '';
  }
}

/** A skill to choose. */
class SkillChoice extends skinned(ItemRenderer<number>, 'SkillChoiceSkin') {
  constructor() {
    super();
    this.cursor = 'pointer';
  }

  protected override dataChanged(): void {
    const skill = skillOf(this.data ?? 0);
    this.img_skill.source = skillIcon(skill);
    this.txt_name.text = cm.skill[skill]?.name ?? '';
  }
}

/** Before a fight between servers each fighter chooses a skill for it, and sees what the others take. */
export class ChooseNewSkillPop extends skinned(PopUpBase, 'ChooseNewSkillPopSkin') {
  protected override subjects = () => [gd.honourbattle, gd.running];

  protected override myCreated(): void {
    super.myCreated();
    for (const list of [this.friends, this.foes]) list.itemRenderer = FighterRow;
    this.choices.itemRenderer = SkillChoice;
    // Nothing is chosen at first, so that running out of time doesn't send a skill that the player
    // hasn't picked.
    this.choices.selectedIndex = -1;
    this.choices.onChange(() => this.explainChosen());
    onTap(this.btn_xz, () => this.choose());
    // When the time ends, a skill that was tapped but not confirmed is sent; without one nothing
    // happens, not even the error that the button would give.
    this.txt_time.over = () => this.chosen && this.choose();
  }

  override update(id: number): void {
    if (id === CHOSEN || isInstanceOver()) this.closeUI();
  }

  private get chosen(): number {
    // With nothing selected the index is -1, which finds no entry and gives 0; callers take 0 for
    // no choice.
    return gd.honourbattle.myBuffPanelInfo?.cfgId[this.choices.selectedIndex] ?? 0;
  }

  private explainChosen(): void {
    this.txt_about.textFlow = Html.toEle(cm.skill[skillOf(this.chosen)]?.text ?? '点一个技能，看看它的本事');
  }

  private choose(): void {
    const { chosen: choice } = this;
    if (choice) GamepvpModel.ins().send39(gd.running.cfgId, choice);
    else ncm.err('请先选择技能');
  }

  protected override draw(): void {
    const { myBuffPanelInfo: own, allBuffPanelInfo } = gd.honourbattle;
    // The ids are objects, so they are compared with `equals`; the own entry is taken out here to
    // be put first among the friends.
    const others = Object.values(allBuffPanelInfo).filter((one) => !own || !one.rId.equals(own.rId));
    // Fills a side up to three rows: two fighters give two rows and an empty one, which is drawn
    // as a free place. Further fighters are cut off.
    const side = (fighters: readonly Partial<Choice>[]) =>
      Array.from({ length: SIDE }, (_, i) => fighters[i] ?? {});
    const friends = others.filter(({ camp }) => camp === own?.camp);
    this.friends.show(side(own ? [own, ...friends] : friends));
    this.foes.show(side(others.filter(({ camp }) => camp !== own?.camp)));
    this.choices.show(own?.cfgId ?? []);
    this.explainChosen();
    // The countdown ends 2 seconds before the server's time is up, which leaves room for the
    // message sent by `over`.
    this.txt_time.until(gd.running.createTime + CHOOSING - ON_ITS_WAY);
  }
}
