import type { Reply } from '#net/defineModel';
import type { RoleModel } from '#net/models/RoleModel';
import { ShortcutType } from '#data/player/ShortcutsData';
import { clock } from '#platform/services/Clock';
import { Component } from '#platform/ui/Component';
import type { Picture } from '#platform/ui/Picture';
import { cm, emIns, gd } from '#registry';
import { itemPicture, skillIcon } from '#ui/framework/pictures';
import { celebrate } from '#ui/units/common/celebrate';
import { CooldownSweep } from '../units/CooldownSweep';
import { roundOff } from './roundOff';

/** A slot of the shortcuts: a skill, an item, or nothing yet. */
export type Shortcut = Reply<typeof RoleModel, 33>;

/** A cell that casts a skill or uses an item, and shows how long that cools down. */
export class KeyCell extends Component {
  declare readonly img_icon: Picture;
  mdata: Shortcut | undefined;
  protected readonly sweep: CooldownSweep;

  /** The sweep lies over the icon, below what the skin has on top. */
  constructor(skinName: string, round: boolean) {
    super(skinName);
    const { x, y, width } = this.img_icon;
    this.sweep = new CooldownSweep({ size: width, round, decimals: 1 }, () => this.cooled());
    this.addChildAt(this.sweep, this.getChildIndex(this.img_icon) + 1);
    this.sweep.position.set(x, y);
    if (round) roundOff(this, this.img_icon);
  }

  /** The skill that it shows, 0 for none. */
  get skillId(): number {
    return this.mdata?.type === ShortcutType.SKILL ? this.mdata.param : 0;
  }

  /** A guide doesn't point at a key that does nothing. */
  get isBlank(): boolean {
    return !this.mdata?.param;
  }

  setInfo(shortcut: Shortcut): void {
    const { type, param } = shortcut;
    const isNew = type !== this.mdata?.type || param !== this.mdata.param;
    // The eye finds a skill that was learned just now.
    if (isNew && this.mdata?.param === 0 && type === ShortcutType.SKILL) celebrate(this, 'celebrate/burst');
    this.mdata = shortcut;
    const pictures = { [ShortcutType.SKILL]: skillIcon, [ShortcutType.ITEM]: itemPicture };
    this.img_icon.source = pictures[type as keyof typeof pictures]?.(param) ?? null;
    this.img_icon.visible = param > 0;
    if (isNew) this.resume();
  }

  /** What it shows was used just now. */
  startOwnCD(): void {
    if (this.mdata?.param) this.cool(this.mdata.type === ShortcutType.ITEM ? this.readyAt : this.afterBlow);
  }

  /** Something else was used: most skills have to wait for the next blow. */
  startShareCD(): void {
    const { skillId } = this;
    if (!this.mdata?.param || !emIns.firstPlayer || (skillId && cm.skill[skillId]?.commonCd !== 1)) return;
    this.cool(this.afterBlow);
  }

  /** A shade that has the same end already goes on as it is. */
  private cool(end: number): void {
    if (end !== this.sweep.endTime) this.start(end);
  }

  /** Shows a cooldown that began while nobody saw the cell. */
  resume(): void {
    this.sweep.stop();
    const length = cm.skill[this.skillId]?.cd ?? 0;
    this.start(this.readyAt, length > 0 ? Math.min(clock.now, this.readyAt - length) : clock.now);
  }

  protected start(end: number, from?: number): void {
    this.sweep.start(end, from);
  }

  /** The cooldown is over. */
  protected cooled(): void {}

  /** In engine milliseconds, as all cooldowns. */
  private get readyAt(): number {
    const { type, param = 0 } = this.mdata ?? {};
    return (type === ShortcutType.ITEM ? gd.using.itemCDs[param] : gd.skill.skillCDs[param]) ?? 0;
  }

  private get afterBlow(): number {
    return Math.max(this.readyAt, clock.now + gd.player.attIntval);
  }
}
