import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { RoleModel } from '#net/models/RoleModel';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';
import type { HudUnit } from './HudUnit';
import { IconButton } from './IconButton';

/** What may have opened a window to the player. */
const OPENINGS = [20, 93, 324, 607, 608, 623, 642, 767, 789, 813];
const PATROL = 695;
/** The row of `global` with one more condition for the patrol. */
const PATROL_CONDITION = 46230;
const IDLE_WINDOW = 732;
const SUPER_IDLE = 1178;
/** A map where the server fights. */
const WATCHED = 11;
const RING = 80;

/** A button with a ring of light that turns while it is lit. */
class RingButton extends IconButton {
  private ring: NameMovieClip | undefined;

  protected light(on: boolean): void {
    if (on === this.lit) return;
    this.lit = on;
    this.ring?.dispose();
    this.ring = undefined;
    if (!on) return;
    const ring = this.addChild(new NameMovieClip());
    ring.includeInLayout = false;
    ring.eventMode = 'none';
    ring.additive = true;
    const size = this.width * 1.3;
    ring.scale.set(size / RING);
    ring.position.set((this.width - size) / 2, (this.height - size) / 2);
    NameMovieClipResManager.Instance.getMcByRes('resource/assets/eff/gameui/autoFight_eff', ring);
    ring.play(-1);
    this.ring = ring;
  }
}

/** Lets the hero fight by himself. */
export class AutoFightButton extends RingButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => toggleAutoFight());
  }

  refr(): void {
    this.light(gd.arpgInst.autoFightType === AutoFight.FIGHT);
  }

  update(id: number): void {
    if (id === Notif.AUTO_FIGHT) this.refr();
  }
}

const mayPatrol = (): boolean => checkOpenLevel(PATROL) && checkCondition(cm.global[PATROL_CONDITION]?.value);

/** Opens what lets the hero patrol for hours. */
export class AutoPatrolButton extends RingButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => uim.showOrHide(PATROL));
  }

  refr(): void {
    this.visible = mayPatrol();
    this.light(gd.autopatrol.guajiState);
  }

  update(id: number, data?: unknown): void {
    if (id === Notif.PATROL) this.light(data === 1 || data === true);
    else if (OPENINGS.includes(id)) this.visible = mayPatrol();
  }
}

/** Starts the automatic fight, or ends it together with the super idle that goes with it. */
export function toggleAutoFight(): void {
  if (gd.map.config.cls === WATCHED) return ncm.err('当前场景不能操作');
  if (gd.arpgInst.diging) return ncm.err('挖宝中!');
  const type = gd.arpgInst.autoFightType === AutoFight.FIGHT ? AutoFight.MANUAL : AutoFight.FIGHT;
  gd.arpgInst.setAutoFight(type);
  const { safe, mapquit } = gd.map.config;
  if (type === AutoFight.FIGHT && safe && !mapquit) ncm.err('这里没有怪物，到野外才打得起来');
  const idle = gd.setting.settingDic[SUPER_IDLE];
  if (type !== AutoFight.MANUAL || !idle?.state) return;
  RoleModel.ins().send23(SUPER_IDLE, false, null, idle.value, idle.value2);
  if (uim.getUI(IDLE_WINDOW)) uim.hide(IDLE_WINDOW);
}
