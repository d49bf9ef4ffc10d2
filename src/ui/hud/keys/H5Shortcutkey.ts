import { SkillPopRadio } from '#logic/states';
import { DoubleTap } from '#platform/ui/DoubleTap';
import type { Group } from '#platform/ui/Group';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { cm, effects, gd, ncm, uim } from '#registry';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';
import { UIData } from '#ui/framework/UIData';
import { KeyCell, type Shortcut } from './KeyCell';

const SKILL_WINDOW = 504;
/** The aim of skills that strike a target. */
const AT_ENEMY = 1;

/** A skill of the ring on phones. An empty one leads to the skills after two taps. */
export class H5Shortcutkey extends KeyCell {
  /** Shows that a skill can be put here. */
  declare readonly txt_null: View;
  private selectMc: NameMovieClip | undefined;
  private readonly taps = new DoubleTap<object>(
    () => ncm.show('连点两下，挑一个技能放到这里'),
    () => uim.show(SKILL_WINDOW, new UIData(null, SkillPopRadio.skill)),
    this,
  );

  /** `selfParent` is the ring, which may turn. */
  constructor(
    protected readonly selfParent: Group,
    skinName = 'H5ShortcutkeySkin',
  ) {
    super(skinName, true);
    this.origin.set(this.width / 2, this.height / 2);
    onTap(this, () => this.tapped());
  }

  override setInfo(shortcut: Shortcut): void {
    super.setInfo(shortcut);
    this.txt_null.visible = this.isEmpty;
    this.updateSelectEff();
  }

  private get isEmpty(): boolean {
    return !cm.skill[this.skillId];
  }

  private tapped(): void {
    if (this.isEmpty) return this.taps.tap(this);
    effects.playOnce('resource/assets/eff/gameui/h5ShortCut_eff2', this, { x: -14, y: -14 });
    gd.shortcuts.usehandyKey(this.mdata?.index ?? 0);
  }

  /** The ring was laid out anew or has turned: the picture stays upright. */
  updateByChangePos(): void {
    this.rotation = -this.selfParent.rotation;
  }

  /** The skill is being aimed. */
  updateSelectEff(): void {
    if (this.skillId && gd.skill.usingSkillid === this.skillId) this.showSelectEff();
    else this.hideSelectEff();
  }

  showSelectEff(): void {
    if (this.selectMc) return;
    const clip = this.addChild(new NameMovieClip());
    this.selectMc = clip;
    clip.includeInLayout = false;
    clip.eventMode = 'none';
    NameMovieClipResManager.Instance.getMcByRes('resource/assets/eff/gameui/h5ShortCut_eff3', clip);
    clip.position.set((this.width - clip.width) / 2, (this.height - clip.height) / 2);
    clip.play(-1);
  }

  hideSelectEff(): void {
    this.selectMc?.dispose();
    this.selectMc = undefined;
  }
}

/** The large key in the middle: the hero goes on with its skill by himself, as soon as it has cooled down. */
export class H5ShortcutkeyLarge extends H5Shortcutkey {
  constructor(selfParent: Group) {
    super(selfParent, 'H5ShortcutkeyLargeSkin');
  }

  /** The key's own skill, if it strikes a target: what needs none is cast only when the player wants it. */
  get hostSkillId(): number {
    return cm.skill[this.skillId]?.target === AT_ENEMY ? this.skillId : 0;
  }

  protected override start(end: number, from?: number): void {
    super.start(end, from);
    if (this.sweep.running && gd.skill.skillId === this.hostSkillId) gd.skill.skillId = 0;
  }

  /** What the player has asked for meanwhile comes first. */
  protected override cooled(): void {
    gd.skill.skillId ||= this.hostSkillId;
  }
}
