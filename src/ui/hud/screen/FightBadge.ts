import { checkCondition } from '#logic/conditions/check';
import { DeliverModel } from '#net/models/DeliverModel';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, emIns, gd, uim } from '#registry';
import { soughtPlants } from '#scene/ai/taskPrey';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { restoreFlying } from '#ui/features/worldmap/flying';
import { belowHero } from '../units/belowHero';

const SUPER_IDLE = 1178;
const PICK_UP_CONDITION = 34401;
const SETTINGS = 579;
const PICK_UP_PAGE = 3;

const FIGHT = '自动战斗中';
const GATHER = '自动采集中';
const PATROL = '自动巡航中';
const WALK = '自动寻路中';

const CHAT = 204;
const ABOVE_BOTTOM = 290;

/** Until the map window has been opened, nobody has looked how the player left the switch. */
const mayFly = (): boolean => !gd.map.config.banFlyingShoes && (gd.map.isOpenMaTaFeiYan || restoreFlying());

/** Tells what the hero does by himself, and offers what goes with it. */
export class FightBadge extends skinned(Component, 'FightBadgeSkin') {
  /** The last of `AutoFight` that it was told. */
  fightstate = 0;

  constructor() {
    super();
    this.touchThrough = true;
    this.visible = false;
    onTap(this.btn_fly, () => {
      const [x, y] = emIns.firstPlayer?.pathArr.at(-1) ?? [];
      if (x !== undefined && y !== undefined) DeliverModel.ins().send4(x, y, 1);
    });
    onTap(this.btn_pickup, () => uim.show(SETTINGS, { data: null, args: [PICK_UP_PAGE] }));
  }

  /** Below the hero, or beside a tall chat, which would lie on its buttons. */
  place(width: number, height: number): void {
    const y = belowHero(height, ABOVE_BOTTOM);
    const chat = uim.getUI(CHAT);
    const end = chat && chat.y < y + this.height ? chat.x + chat.width : 0;
    this.position.set(Math.max(width / 2 - 110, end), y);
  }

  /** While the patrol is on, it is what the hero does in his own time. */
  changeState(type: number): void {
    const patrols = gd.autopatrol.guajiState && (type === AutoFight.FIGHT || type === AutoFight.MANUAL);
    this.fightstate = type;
    gd.yabiao.showAutoMark(type === AutoFight.ESCORT);
    const idle = gd.setting.settingDic[SUPER_IDLE];
    const fights = patrols || type === AutoFight.FIGHT;
    this.btn_fly.visible = type === AutoFight.WALK && gd.questing.isIngTaskGo && mayFly();
    this.btn_pickup.visible =
      fights && !!idle && !idle.state && checkCondition(cm.global[PICK_UP_CONDITION]?.value);
    if (fights && !idle?.state) this.show(patrols ? PATROL : soughtPlants().length > 0 ? GATHER : FIGHT);
    else if (type === AutoFight.WALK) this.show(WALK);
    else this.hide();
  }

  private show(text: string): void {
    if (this.visible && this.txt_state.text === text) return;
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
