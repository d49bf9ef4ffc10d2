import { BoxUtil } from '#logic/items/BoxUtil';
import { clockText } from '#logic/time/countdownText';
import { numberAt, numbers, toNumber } from '#logic/text/joined';
import { Countdown } from '#logic/time/Countdown';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { BagEquipRender48 } from '#ui/framework/cells/variants';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { belowHero } from '../units/belowHero';
import type { ShownBuff } from '../units/BuffRender';
import { BuffSource } from './buffSource';
import { TargetView } from './TargetView';

const OWNERS_CHANGED = 222;
const RECOVERY_CHANGED = 527;
/** The monsters of this kind have names of their own. */
const NAMED = 6;
/** Maps where the guild's boss loses health by the clock. */
const GUILD_BOSS_CLASSES = [69, 87];
const ABOVE_BOTTOM = 260;
const GAP = 8;

/** The chosen monster: health, buffs, whose it is, and what it may drop. */
export class BossBloodView extends skinned(TargetView, 'BossBloodViewSkin') {
  protected override readonly source = BuffSource.MONSTER;
  private stopGuildBoss: (() => void) | undefined;
  private readonly bossName = new ScrollerLabel(this.txt_name, this.rect);
  /** The seconds before a recovery in which the player is told of it. */
  private warning = 0;
  private readonly recovery = new Countdown(this, (left) => {
    this.remind_grp.visible = left > 0 && left <= this.warning;
    this.txt_remind.text = `首领将在${clockText(left, 'minutes')}后恢复生命`;
  });

  protected override myCreated(): void {
    this.item_grp.visible = this.remind_grp.visible = false;
    this.item_list.itemRenderer = BagEquipRender48;
    this.addAutoEventListener(() => this.onLook(), this.img_look);
    this.addAutoEventListener(() => this.initBuffDetails(), this.buffGro);
    this.addAutoEventListener(() => this.initBuffDetails(this.buffGrp), this.buffGrp);
  }

  override setselect(target: Entity): void {
    if (!this.isTarget(target.uid)) this.stopTimers();
    this.item_grp.visible = false;
    super.setselect(target);
    // What the monster always carries.
    this.buffGrp.show(numbers(target.monsterObject?.config?.buff).map((buffId) => ({ buffId })));
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    if (id === OWNERS_CHANGED) this.setowner();
    else if (id === RECOVERY_CHANGED) this.setHeadiInfo();
  }

  override setHeadiInfo(): void {
    const monster = this.headentity?.monsterObject;
    const config = monster?.config;
    if (!monster || !config) return;
    const name = config.type === NAMED ? monster.name : config.name;
    // A long one runs: blows must not start it anew.
    const isNew = name !== this.txt_name.text;
    if (isNew) this.txt_name.text = name;
    this.txt_lv.text = config.showLevel ? `lv${config.showLevel}` : '';
    this.img_look.visible = config.bossDrop > 0;
    const { maxHp } = monster;
    const health = this.guildBossHealth(maxHp) ?? monster.truehp;
    this.showHealth(health, maxHp, `${maxHp > 0 ? Math.ceil((health / maxHp) * 100) : 0}%`);
    this.warning = numberAt(config.fightRec, 1);
    this.recovery.start(monster.nextRecoverHpTime);
    this.setowner(isNew);
  }

  /** Drawn again every second until it is gone. */
  private guildBossHealth(maxHp: number): number | undefined {
    const { cls } = gd.map.config;
    if (!GUILD_BOSS_CLASSES.includes(cls)) return undefined;
    const health = gd.guildTrial.getUnionBossTrueHp(maxHp, cls);
    if (health > 0) this.stopGuildBoss ??= clock.every(1000, () => this.setHeadiInfo(), this);
    else this.endGuildBoss();
    return health;
  }

  private setowner(isNew = false): void {
    const owner = this.headentity && gd.arpgInst.ownerDic[this.headentity.uid];
    this.txt_owner.text = owner ? `归属：${owner.name}` : '';
    this.placeName(isNew);
  }

  /** The boss's name stands in the middle; beside a long one of his owner it takes what is left, and runs if it must. */
  private placeName(isNew = false): void {
    const { txt_lv, txt_name, txt_owner, grp_name, width } = this;
    const from = txt_lv.x + txt_lv.width + GAP;
    const to = width - txt_lv.x - (txt_owner.text ? txt_owner.width + GAP : 0);
    const middle = 2 * Math.min(width / 2 - from, to - width / 2);
    const [x, room] = txt_name.width <= middle ? [(width - middle) / 2, middle] : [from, to - from];
    if (!isNew && grp_name.x === x && grp_name.width === room) return;
    grp_name.x = x;
    grp_name.width = this.rect.width = room;
    this.bossName.text = txt_name.text;
  }

  protected override shownBuffs(): ShownBuff[] {
    return Object.values(this.headentity?.monsterObject?.arpgBuffList ?? {});
  }

  /** Shows what the boss may drop, or hides it. */
  private onLook(): void {
    const box = toNumber(this.headentity?.monsterObject?.config?.bossDrop);
    this.item_grp.visible = !this.item_grp.visible;
    if (this.item_grp.visible) this.item_list.dataProvider = BoxUtil.getBoxList(box);
  }

  private endGuildBoss(): void {
    this.stopGuildBoss?.();
    this.stopGuildBoss = undefined;
  }

  private stopTimers(): void {
    this.recovery.stop();
    this.endGuildBoss();
  }

  override onResize(_width: number, height: number): void {
    this.placeName();
    // The panel stands lower while something else is above it.
    const top = this.parent?.y ?? 0;
    this.remind_grp.y = belowHero(height, ABOVE_BOTTOM) - this.remind_grp.height - top;
  }

  protected override closed(): void {
    this.stopTimers();
  }

  override dispose(): void {
    this.stopTimers();
    super.dispose();
  }
}
