/*
 * Lets the hero put skills on the keys of the ring by dragging. Cards and keys start a drag with
 * the same kind of record, and `take` handles the drop by comparing where the drag began with
 * where it ended. Assignments are kept in `gd.shortcuts` and not in the views, so cards and keys
 * look them up again whenever they are drawn.
 */
import { ShortcutType } from '#data/player/ShortcutsData';
import { sendSetting, Setting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { type DragEventData, DragManager } from '#ui/framework/DragManager';
import { skillIcon } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';
import { roundOff } from '#ui/hud/keys/roundOff';
import { onDrop } from '#ui/units/onDrop';
import { explainSkill } from './explainSkill';
import { keyPlaces } from './keyPlaces';

/**
 * Marks drags that start on this page, so that `take` can pass over others.
 */
const FROM_SKILLS = 20;

/** What the hero can put on a key. */
const castable = (): number[] =>
  Object.keys(gd.skill.roleSkillObject.skillDic)
    .map(Number)
    .filter((id) => gd.skill.checkSkillIsLearn(id) && cm.skill[id]?.passive === 0)
    .filter((id) => !gd.skill.checkAutoXiguai(id) && !gd.skill.shieldSkillid(id));

/**
 * The type is checked too, because the same number in `param` may mean something else on a key
 * that holds no skill.
 */
const isOnKey = (skillId: number): boolean =>
  Object.values(gd.shortcuts.mSkillHandDic).some(
    ({ type, param }) => type === ShortcutType.SKILL && param === skillId,
  );

/** A learned skill. It is dragged by its picture, unless it has a key already. */
class SkillCard extends skinned(ItemRenderer<number>, 'SkillCardSkin') {
  constructor() {
    super();
    // Only the picture starts a drag, while a tap anywhere on the card explains the skill.
    onTouch(this.gp_touch, Touch.Down, () => this.startDrag());
    onTap(this, () => this.data && explainSkill(this.data, this));
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.img_icon.source = skillIcon(data);
    this.txt_lv.text = `Lv.${gd.skill.roleSkillObject.skillDic[data]?.level ?? 0}`;
    this.txt_name.text = cm.skill[data]?.name ?? '';
    this.img_ypz.visible = isOnKey(data);
  }

  private startDrag(): void {
    const { data } = this;
    // A skill with a key can be moved only from that key, which keeps a card from putting it on a
    // second one.
    if (!data || isOnKey(data)) return;
    const record = { type: ShortcutType.SKILL, id: data };
    DragManager.instance.on(this, record, FROM_SKILLS, skillIcon(data));
  }
}

/** A key of the ring, as the page shows it. */
class KeyCopy extends skinned(Component, 'SkillKeyCopySkin') {
  /**
   * `index` is the key's number in `gd.shortcuts`, which begins at `mSkillHandKeyStartIndex`, and
   * not its position in the ring.
   */
  constructor(readonly index: number) {
    super();
    roundOff(this, this.img_icon);
    onTouch(this, Touch.Down, () => {
      // The skill is read at the moment of the touch, as the key may have been given another since
      // it was made. An empty key starts no drag.
      const { skillId } = this;
      const record = { type: ShortcutType.SKILL, id: skillId, index };
      if (skillId) DragManager.instance.on(this, record, FROM_SKILLS, skillIcon(skillId));
    });
  }

  /**
   * Zero covers a key without an entry as well as one that holds something other than a skill.
   */
  get skillId(): number {
    const { type, param = 0 } = gd.shortcuts.mSkillHandDic[this.index] ?? {};
    return type === ShortcutType.SKILL ? param : 0;
  }

  draw(): void {
    const { skillId } = this;
    this.img_icon.source = skillIcon(skillId);
    this.txt_name.text = cm.skill[skillId]?.name ?? '';
    this.img_null.visible = !skillId;
  }
}

/** The learned skills, and the keys that they are dragged to. What is dragged off a key leaves it free. */
export class SkillKeysPage extends skinned(UIBase, 'SkillKeysPageSkin') {
  protected override subjects = () => [gd.setting, gd.skill, gd.player, gd.shortcuts];
  /**
   * The number of keys is read once, when the page is made. Their order matters, since `draw`
   * matches places to them by position.
   */
  private readonly keys = Array.from(
    { length: gd.shortcuts.mSkillHandCount },
    (_, i) => new KeyCopy(gd.shortcuts.mSkillHandKeyStartIndex + i),
  );

  protected override myCreated(): void {
    this.list.itemRenderer = SkillCard;
    for (const key of this.keys) this.grp_keys.addChild(key);
    onTap(this.btn_showCircle, () => sendSetting(Setting.TURNING_SKILLS, { state: true }));
    onTap(this.btn_showAll, () => sendSetting(Setting.TURNING_SKILLS, { state: false }));
    onDrop(this, (drop) => this.take(drop));
  }

  protected override draw(): void {
    const turning = !!setting(Setting.TURNING_SKILLS).state;
    // One of the two buttons is visible at a time, the one that leads to the other arrangement.
    this.btn_showCircle.visible = !turning;
    this.btn_showAll.visible = turning;
    this.list.show(castable());
    this.txt_none.visible = this.list.dataProvider?.length === 0;
    // The optional access skips places for which there is no key.
    keyPlaces(turning).forEach(({ x, y }, i) => this.keys[i]?.position.set(x, y));
    for (const key of this.keys) key.draw();
  }

  private take({ from, targetObj, targetData, path }: DragEventData): void {
    if (from !== FROM_SKILLS || targetData.type !== ShortcutType.SKILL) return;
    const target = path.find((view) => view instanceof KeyCopy);
    // A drag from a card has no source key, so only its target is written, and the skill that was
    // there loses its key.
    const source = targetObj instanceof KeyCopy ? targetObj : undefined;
    // This covers a key dropped on itself, and also a card dropped beside the keys, where both are
    // undefined.
    if (source === target) return;
    // Two keys change places.
    const other = target?.skillId ?? 0;
    // `skillId` is looked up in `gd.shortcuts`, so the target's old skill is taken before this
    // write. If one key holds 101 and the other 102, the target gets 101 and the source 102. With
    // an empty target, or none at all, the source gets 0 and becomes free.
    if (target) put(target.index, targetData.id);
    if (source) put(source.index, other);
  }
}

/**
 * Skill 0 is stored with the empty type, which frees the key.
 */
const put = (index: number, skillId: number): void =>
  gd.shortcuts.put(index, skillId ? ShortcutType.SKILL : ShortcutType.EMPTY, skillId);
