import { Notif } from '#data/Notif';
import { isOn, Setting } from '#logic/settings';
import type { PointData } from 'pixi.js';
import { ShortcutType } from '#data/player/ShortcutsData';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import { onDrag, swallowTap, type TouchEvent } from '#platform/ui/touch';
import type { Picture } from '#platform/ui/Picture';
import { gd } from '#registry';
import { H5Shortcutkey, H5ShortcutkeyLarge } from '../keys/H5Shortcutkey';
import type { HudUnit } from '../units/HudUnit';
import { TargetSwipe } from './TargetSwipe';

const AIMED = 501;
const NOT_AIMED = 502;

/** Places of the keys around the main one: a fan of two arcs, or one long arc that turns. */
const FAN: readonly Place[] = [
  [50, 190],
  [70, 120],
  [116, 60],
  [192, 35],
  [-30, 190],
  [-8, 110],
  [40, 40],
  [100, -20],
  [180, -42],
];
const ARC: readonly Place[] = [
  [50, 190],
  [70, 120],
  [116, 60],
  [192, 35],
  [278, 30],
  [357, 50],
  [416, 116],
  [457, 192],
  [136, 270],
];
type Place = readonly [number, number];
/** The middle of the long arc, and how far a key is from the next on it. */
const MIDDLE = { x: 284, y: 267 };
const STEP = Math.PI / 7;
const DRAG = 12;
/** The middle of the main key, and how far from it a thumb is after keys, not after the ground. */
const THUMB = { x: 250, y: 218, reach: 300 };
/** Keys without a skill step back behind the world. */
const EMPTY = 0.35;

/** The skills under the right thumb: a large key, by which targets are chosen too, and nine around it. */
export class SkillRing extends Component implements HudUnit {
  declare readonly grp_skills: Group;
  declare readonly grp_skillBtn0: Group;
  declare readonly img_m: Picture;
  declare readonly img_p: Picture;
  private readonly cells = new Map<number, H5Shortcutkey>();
  private readonly swipe: TargetSwipe;
  private turns = false;

  constructor(skinName = 'SkillRingSkin') {
    super(skinName);
    this.swipe = new TargetSwipe(this.img_m, this.img_p);
    this.grp_skills.origin.copyFrom(MIDDLE);
    this.eventMode = 'static';
    this.followTurning();
  }

  /** A thumb that misses the keys doesn't send the hero out of the fight. Where there is none it means whom it taps. */
  override containsPoint({ x, y }: PointData): boolean {
    const isSafe = gd.map.config.safe === 1 || gd.arpgInst.issafe;
    return !isSafe && Math.hypot(x - THUMB.x, y - THUMB.y) < THUMB.reach;
  }

  refr(): void {
    for (const cell of this.cells.values()) cell.dispose();
    this.cells.clear();
    const { mSkillHandKeyStartIndex: first, mSkillHandCount, mSkillHandDic } = gd.shortcuts;
    for (let slot = first; slot < first + mSkillHandCount; slot++) {
      const shortcut = mSkillHandDic[slot];
      if (!shortcut || gd.skill.shieldSkillid(shortcut.param)) continue;
      const isMain = slot === first;
      const host = isMain ? this.grp_skillBtn0 : this.grp_skills;
      const cell = host.addChild(isMain ? new H5ShortcutkeyLarge(host) : new H5Shortcutkey(host));
      if (isMain) this.swipe.follow(cell);
      this.cells.set(slot, cell);
    }
    gd.shortcuts.isfirstHandyKey = false;
    this.place();
    this.fill();
  }

  update(id: number, data?: unknown): void {
    if (id === Notif.SHORTCUTS) this.fill();
    else if (id === Notif.SETTINGS) {
      this.place();
      this.fill();
    } else if (id === Notif.SHORTCUT_USED) this.cool((data as { param: number }).param);
    else if (id === AIMED || id === NOT_AIMED) this.shine(String(data), id === AIMED);
  }

  /** Skill data names a key by its kind and its skill. */
  private shine(name: string, on: boolean): void {
    for (const cell of this.cells.values()) {
      if (`${ShortcutType.SKILL}${cell.skillId}` !== name) continue;
      if (on) cell.showSelectEff();
      else cell.hideSelectEff();
    }
  }

  private fill(): void {
    for (const [slot, cell] of this.cells) {
      const shortcut = gd.shortcuts.mSkillHandDic[slot];
      if (!shortcut) continue;
      cell.setInfo(shortcut);
      cell.alpha = cell.skillId ? 1 : EMPTY;
      cell.visible = slot === gd.shortcuts.mSkillHandKeyStartIndex || isOn(Setting.SKILL_KEYS);
    }
  }

  private cool(used: number): void {
    for (const cell of this.cells.values()) {
      if (cell.skillId === used) cell.startOwnCD();
      else if (cell.skillId) cell.startShareCD();
    }
  }

  private place(): void {
    const setting = gd.setting.settingDic[Setting.TURNING_SKILLS];
    this.turns = !!setting?.state;
    Tween.removeTweens(this);
    this.turned = 0;
    const places = this.turns ? ARC : FAN;
    for (const [slot, cell] of this.cells) {
      const place = places[slot - gd.shortcuts.mSkillHandKeyStartIndex - 1];
      if (place) cell.position.set(...place);
    }
  }

  /** How far the ring is turned; the pictures stay upright. */
  get turned(): number {
    return this.grp_skills.rotation;
  }

  set turned(angle: number) {
    this.grp_skills.rotation = angle;
    for (const cell of this.cells.values()) cell.updateByChangePos();
    if (this.turns) this.pinLast(angle);
  }

  /** The last key stands inside the arc and stays there, in reach. */
  private pinLast(angle: number): void {
    const { mSkillHandKeyStartIndex: first, mSkillHandCount: count } = gd.shortcuts;
    const cell = this.cells.get(first + count - 1);
    const [left, top] = ARC.at(-1)!;
    if (!cell) return;
    const half = cell.width / 2;
    const x = left + half - MIDDLE.x;
    const y = top + half - MIDDLE.y;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    cell.position.set(MIDDLE.x - half + x * cos + y * sin, MIDDLE.y - half + y * cos - x * sin);
  }

  /** A finger on the long arc turns it; released, it comes to rest with a key in every place. */
  private followTurning(): void {
    const ring = this.grp_skills;
    let from = 0;
    let start = 0;
    const angleOf = ({ global }: TouchEvent): number => {
      const { x, y } = this.toLocal(global);
      return Math.atan2(y - ring.y - MIDDLE.y, x - ring.x - MIDDLE.x);
    };
    onDrag(ring, {
      start: (event) => {
        if (!this.turns) return false;
        Tween.removeTweens(this);
        from = angleOf(event);
        start = this.turned;
        return true;
      },
      move: (event, { x, y }) => {
        if (Math.hypot(event.global.x - x, event.global.y - y) < DRAG) return;
        swallowTap(event);
        this.turned = Math.max(-Math.PI, Math.min(0, start + angleOf(event) - from));
      },
      end: () => {
        const rest = Math.round(this.turned / STEP) * STEP;
        Tween.get<SkillRing>(this, { replace: true }).to({ turned: rest }, 120);
      },
    });
  }
}
