import { Capability } from '#logic/Capability';
import { checkCondition } from '#logic/conditions/check';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { AutoFight } from '#data/world/ArpgInstanceData';

const SUPER_IDLE = 1178;
const PICK_UP_CONDITION = 34401;
const SETTINGS = 579;
const PICK_UP_PAGE = 4;

const FIGHT = '自动战斗中';
const PATROL = '自动巡航中';
const WALK = '自动寻路中';

/** Pixels from the stage's bottom; the patrol's stands higher. */
const ABOVE_BOTTOM = 290;
const places = { desktop: { fight: 310, patrol: 360 }, mobile: { fight: 270, patrol: 320 } };

/** Tells what the hero does by himself, and offers what goes with it. */
export class FightBadge extends skinned(Component, 'FightBadgeSkin') {
  /** The last of `AutoFight` that it was told. */
  fightstate = 0;
  private stageHeight = 0;

  constructor() {
    super();
    this.touchThrough = true;
    this.visible = false;
    onTap(this.btn_fly, () => {
      const task = gd.task.currentMainTask;
      if (task) gd.task.transForTask(task, true);
    });
    onTap(this.btn_pickup, () => uim.show(SETTINGS, { data: null, args: [PICK_UP_PAGE] }));
  }

  place(width: number, height: number): void {
    this.stageHeight = height;
    this.position.set(width / 2 - 110, height - ABOVE_BOTTOM);
  }

  changeState(type: number): void {
    if (type === this.fightstate) {
      // The patrol may have begun or ended meanwhile.
      if (type === AutoFight.FIGHT && this.visible) this.showFight(true);
      return;
    }
    this.fightstate = type;
    gd.yabiao.showAutoMark(type === AutoFight.ESCORT);
    const idle = gd.player.settingDic[SUPER_IDLE];
    this.btn_fly.visible = type === AutoFight.WALK && gd.task.isIngTaskGo && this.mayFly;
    this.btn_pickup.visible =
      type === AutoFight.FIGHT &&
      !!idle &&
      !idle.state &&
      checkCondition(cm.global[PICK_UP_CONDITION]?.value);
    if (type === AutoFight.FIGHT && !idle?.state) this.showFight(false);
    else if (type === AutoFight.WALK) this.show(WALK);
    else this.hide();
  }

  private get mayFly(): boolean {
    const task = gd.task.currentMainTask;
    return !!task && !!cm.task[task.id]?.nofly;
  }

  private showFight(moves: boolean): void {
    const patrols = gd.autopatrol.guajiState;
    this.show(patrols ? PATROL : FIGHT);
    const { fight, patrol } = places[Capability.mobileUI ? 'mobile' : 'desktop'];
    if (moves) this.y = this.stageHeight - (patrols ? patrol : fight);
  }

  private show(text: string): void {
    this.txt_state.text = text;
    this.visible = true;
    const { txt_state } = this;
    Tween.get(txt_state, { replace: true, loop: true, yoyo: true })
      .set({ alpha: 1 })
      .to({ alpha: 0.55 }, 900);
  }

  private hide(): void {
    this.visible = false;
    Tween.removeTweens(this.txt_state);
  }
}
