import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { Capability } from '#logic/Capability';
import { isRunning } from '#logic/time/dailyEvents';
import { globalNumber } from '#logic/globals';
import { deliverToFindNpc } from '#logic/maps/travel';
import { DeliverModel } from '#net/models/DeliverModel';
import { MapModel } from '#net/models/MapModel';
import { SweepClip } from '#platform/controls/SweepClip';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, emIns, gd, ncm, uim } from '#registry';
import { DirectionUtil } from '#scene/DirectionUtil';
import type { NormalEffect } from '#scene/effect/NormalEffect';
import { EffectLayer, SceneEffectManager } from '#scene/effect/SceneEffectManager';
import { cellX, cellY } from '#scene/entity/Walk';
import { itemPicture } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';

/** A place to dig, and the destination that leads to its map. */
export interface Spot {
  x: number;
  y: number;
  deliverId: number;
}

const State = { IDLE: '点击寻找', WALKING: '寻路中', THERE: '开启宝藏' } as const;
type State = (typeof State)[keyof typeof State];

const TREASURE_MAP = 248;
const BAG = 541;
/** The row of `global` with the usual destination. */
const USUAL_WAY = 46080;
/** The event during which nobody digs. */
const CITY_BATTLE = 9;
const REACH = 4;
const SIGHT = 10;
const MARK = 9203;
const TIME = 4000;
const BUTTON = 72;
const BESIDE = 90;
/** The hero has come to a map, and was moved while he digs. */
const [ARRIVED, DISTURBED] = [231, 381];

/** Where a treasure map leads: the way to the spot, and the digging there. It stays until the treasure is found. */
export class CangBaoTuCtrl extends skinned(UIBase<Spot>, 'CangBaoTuSkin') {
  private state: State = State.IDLE;
  /** The hero goes on to dig once he is there. */
  private digsThen = false;
  private mark: NormalEffect | null = null;
  private readonly shade = this.gro.addChild(new SweepClip(BUTTON, true));
  private endDigging: (() => void) | undefined;

  protected override myCreated(): void {
    this.img_map.source = itemPicture(TREASURE_MAP);
    if (Capability.mobileUI) this.currentState = 'beside';
    // Its words belong to the button: a tap on them must not send the hero there.
    onTap(this, () => this.tapped());
  }

  override refr(): void {
    uim.hide(BAG);
    // On phones the system buttons would lie below it.
    gd.player.sendNotif(Notif.SYSTEM_FACE, false);
    gd.questing.dropPlans();
    this.bindSubject(gd.player, gd.arpgInst);
    this.stop();
    this.turnTo(State.IDLE);
    const { x, y } = this.spot;
    this.txt_place.text = `${cm.map[this.mapId]?.name ?? ''} ${x},${y}`;
    this.look();
  }

  override update(id: number): void {
    if (id === Notif.HERO_CELL) this.look();
    if (id === ARRIVED) this.arrived();
    if (id === DISTURBED && this.endDigging) {
      this.stop();
      ncm.err('挖宝中断');
    }
  }

  private get spot(): Spot {
    return this.opd.data ?? { x: 0, y: 0, deliverId: 0 };
  }

  private get mapId(): number {
    return cm.deliver[this.spot.deliverId]?.toMapId ?? 0;
  }

  /** Cells from the hero to the spot; without end on other maps. */
  private get distance(): number {
    const hero = emIns.firstPlayer?.gameObject;
    if (!hero || gd.map.curMapId !== this.mapId) return Number.POSITIVE_INFINITY;
    return Math.max(Math.abs(this.spot.x - hero.gridX), Math.abs(this.spot.y - hero.gridY));
  }

  private turnTo(state: State): void {
    this.state = this.posLabel.text = state;
    // Phones tell there that the hero is on his way.
    this.grp_words.visible = !Capability.mobileUI || state !== State.WALKING;
    this.img_arrow.visible = state === State.WALKING;
  }

  private tapped(): void {
    if (this.state === State.THERE) return this.dig();
    if (this.state === State.IDLE && isRunning(CITY_BATTLE)) return ncm.err('决战神兵城活动期间无法使用');
    this.go();
  }

  /** Sets out for the treasure. */
  go(): void {
    const { x, y, deliverId } = this.spot;
    this.turnTo(State.WALKING);
    // He would go on with his hunt there.
    gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    if (gd.shenBingCheng.isOpenShenBingTeQuan()) DeliverModel.ins().send5(x, y, this.mapId);
    else if (gd.map.curMapId === this.mapId) this.walk();
    else {
      const usual = globalNumber(USUAL_WAY);
      deliverToFindNpc(cm.deliver[usual]?.toMapId === this.mapId ? usual : deliverId, true);
    }
  }

  /** Whoever falls on the way stands elsewhere: he has to set out anew. */
  private arrived(): void {
    if (gd.map.curMapId !== this.mapId) this.turnTo(State.IDLE);
    if (this.state === State.WALKING) this.walk();
    else this.look();
  }

  private walk(): void {
    const { curMapId } = gd.map;
    this.look();
    const isThere = () => {
      if (!this.digsThen) return;
      gd.arpgInst.setAutoFight(AutoFight.MANUAL);
      this.dig();
    };
    if (this.distance > 0) gd.map.gotoStagePoint(this.spot.x, this.spot.y, curMapId, true, true, isThere);
  }

  /** The arrow shows the way, and the ground the spot. */
  private look(): void {
    const { distance, spot } = this;
    if (distance > SIGHT) this.hideMark();
    else
      this.mark ??= SceneEffectManager.Instance.addEffect(
        MARK,
        null,
        cellX(spot.x),
        cellY(spot.y),
        EffectLayer.BELOW,
        -1,
      );
    if (distance <= REACH) return this.turnTo(State.THERE);
    if (this.state === State.THERE) this.turnTo(State.IDLE);
    const hero = emIns.firstPlayer?.gameObject;
    if (!hero || !Number.isFinite(distance)) return;
    const direction = DirectionUtil.getForwardByGridXY(hero.gridX, hero.gridY, spot.x, spot.y);
    this.img_arrow.angle = direction * 45;
  }

  private dig(): void {
    if (this.endDigging) return;
    if (this.distance > REACH) {
      ncm.err('不在挖宝范围内');
      this.digsThen = true;
      return this.go();
    }
    this.digsThen = false;
    // Whoever went on walking or fighting would leave the spot.
    const { _entityAI: play, gameObject } = emIns.firstPlayer!;
    play?.walkTo([gameObject.gridX, gameObject.gridY]);
    gd.arpgInst.haltAutoFight();
    gd.arpgInst.cbtRunning = true;
    this.gro.visible = true;
    this.shade.duration = TIME;
    this.shade.gotoAndPlay(0, 1);
    this.endDigging = clock.after(TIME, () => this.found(), this);
  }

  private found(): void {
    this.stop();
    MapModel.ins().send47();
    this.closeUI();
    gd.questing.endErrand();
  }

  private stop(): void {
    if (this.endDigging) {
      gd.arpgInst.cbtRunning = false;
      gd.arpgInst.resumeAutoFight();
    }
    this.endDigging?.();
    this.endDigging = undefined;
    this.shade.stop();
    this.gro.visible = false;
  }

  private hideMark(): void {
    this.mark?.dispose();
    this.mark = null;
  }

  protected override closed(): void {
    super.closed();
    this.stop();
    this.hideMark();
    this.digsThen = false;
  }

  override onResize(width: number, height: number): void {
    const free = width - this.width;
    // Phones have keys at the right: it lies beside the hero, clear of what tells below him what he does.
    this.position.set(
      Capability.mobileUI ? Math.floor(free / 2) + BESIDE : free - 350,
      height - this.height - 150,
    );
  }
}
