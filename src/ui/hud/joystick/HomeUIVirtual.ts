import type { PointData } from 'pixi.js';
import { Notif } from '#data/Notif';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onDrag, type TouchEvent } from '#platform/ui/touch';
import { Vars } from '#platform/Vars';
import { emIns, gd } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { DirectionUtil } from '#scene/DirectionUtil';
import { GameSceneManager } from '#scene/GameSceneManager';
import { UIBase } from '#ui/framework/UIBase';
import { type PcKey, PcKeyBoardManager, PcKeyCode } from '../keys/keyboard';
import { leftEdge } from '../units/leftEdge';

/** Nearer to the middle no direction is meant. */
const DEAD_ZONE = 5;
/** A finger that is further to the right or above belongs to something else. */
const TOO_FAR = 200;
const RESUME = 70;
const RUN = 2;
const RESTING = 0.55;
/** What a pressed key counts as the knob's way from the middle. */
const KEY_WAY = 50;

/** The joystick: the pad jumps under the finger, and the hero walks where the knob points. */
export class HomeUIVirtual extends skinned(UIBase, 'HomeUIVirtualSkin') {
  readonly circleRadius = 55;
  /** The middle of the pad in the control. */
  readonly initMainX = 150;
  readonly initMainY = 150;
  /** Steering by keyboard, for trying things out. */
  isUseQick = false;
  private rest: PointData = { x: 0, y: 0 };
  private oldAngle: number = DirectionType.NONE;
  /** A stroke is under way; it has moved; it steers. */
  private isBegin = false;
  private isMoveing = false;
  private balldown = false;
  private stopResuming: (() => void) | undefined;
  private readonly _debugDir = { x: 0, y: 0 };

  protected override myCreated(): void {
    this.own(
      onDrag(this.rect_vir, {
        start: ({ global }) => this.ballbegin(global),
        move: (event) => this.touchMoved(event),
        end: () => this.touchEnd(),
      }),
    );
    this.own(PcKeyBoardManager.on('keydown', (event) => this.onPCKeyHandler(event, true)));
    this.own(PcKeyBoardManager.on('keyup', (event) => this.onPCKeyHandler(event, false)));
  }

  override refr(): void {
    this.bindSubject(gd.arpgInst, gd.player, gd.shortcuts);
    this.updateMoveState();
  }

  override update(id: number): void {
    if (id === Notif.PACE) this.updateMoveState();
    else if (id === Notif.SHORTCUTS) this.ballEnd();
  }

  private updateMoveState(): void {
    this.img_moveState.source = gd.map.autoMoveStep === RUN ? 'icon_runmodel_1' : 'icon_runmodel_0';
  }

  moveByVirtual(direction: number): void {
    emIns.firstPlayer?._entityAI?.steer(direction);
  }

  /** With a place it stands there and can be seen well; without one it goes to rest. */
  private changePosAndAlpha(place?: PointData): void {
    const { x, y } = place ?? this.rest;
    this.position.set(x, y);
    this.grp_container.alpha = place ? 1 : RESTING;
    if (!place) this.placeBall(0, 0);
  }

  private placeBall(angle: number, distance: number): void {
    const way = Math.min(distance, this.circleRadius);
    const { grp_ball } = this;
    grp_ball.position.set(
      Math.cos(angle) * way - grp_ball.width / 2,
      Math.sin(angle) * way - grp_ball.height / 2,
    );
  }

  private ballbegin(finger: PointData): void {
    gd.player.sendNotif(Notif.SYSTEM_FACE, false);
    this.balldown = this.isBegin = true;
    this.oldAngle = DirectionType.NONE;
    const { x, y } = this.parent?.toLocal(finger) ?? finger;
    this.changePosAndAlpha({ x: x - this.initMainX, y: y - this.initMainY });
  }

  private touchMoved({ global }: TouchEvent): void {
    if (!this.isBegin) return;
    this.isMoveing = true;
    this.ballMove(global);
    this.stopResuming ??= clock.every(RESUME, () => this.resume(), this);
  }

  private ballMove(finger: PointData): void {
    if (!this.balldown) return;
    const pad = this.grp_container.toGlobal({ x: 0, y: 0 });
    const way = { x: finger.x - pad.x, y: finger.y - pad.y };
    if (way.x > TOO_FAR || way.y < -TOO_FAR) return;
    this.point(way);
  }

  /** Lets the knob point somewhere, and the hero walk there. */
  private point({ x, y }: PointData): void {
    const angle = Math.atan2(y, x);
    const distance = Math.hypot(x, y);
    this.placeBall(angle, distance);
    if (distance > DEAD_ZONE) this.steer(DirectionUtil.getDirByAngle((-angle * 180) / Math.PI));
  }

  private steer(direction: number): void {
    gd.map.joyEnd = true;
    this.oldAngle = direction;
    this.moveByVirtual(direction);
    const scene = GameSceneManager.Instance.curInstance;
    if (scene) scene.leftDown = false;
  }

  private touchEnd(): void {
    this.isMoveing = this.isBegin = false;
    this.stopResuming?.();
    this.stopResuming = undefined;
    this.ballEnd();
    this.changePosAndAlpha();
  }

  /** Stops the hero. A finger that is still down takes over again after a moment. */
  private ballEnd(): void {
    if (!this.isInit() || !this.balldown) return;
    this.balldown = gd.map.joyEnd = false;
    this.moveByVirtual(DirectionType.NONE);
  }

  private resume(): void {
    if (this.balldown || !this.isMoveing || !this.isBegin) return;
    this.balldown = true;
    this.steer(this.oldAngle);
  }

  private onPCKeyHandler({ keyCode, repeat }: PcKey, pressed: boolean): void {
    if (!Vars.debug || !this.isUseQick || repeat) return;
    const { _debugDir: dir } = this;
    const axes = {
      [PcKeyCode.A]: ['x', -1],
      [PcKeyCode.D]: ['x', 1],
      [PcKeyCode.W]: ['y', -1],
      [PcKeyCode.S]: ['y', 1],
    } as const;
    const [axis, sign] = axes[keyCode as keyof typeof axes] ?? [];
    if (!axis) return;
    // The opposite key takes a pressed one back.
    if (pressed) dir[axis] = dir[axis] === -sign ? 0 : sign;
    else if (dir[axis] === sign) dir[axis] = 0;
    this.balldown = true;
    this.changePosAndAlpha();
    if (dir.x === 0 && dir.y === 0) return this.ballEnd();
    this.grp_container.alpha = 1;
    this.point({ x: KEY_WAY * dir.x, y: KEY_WAY * dir.y });
  }

  override onResize(_width: number, height: number): void {
    this.rest = { x: leftEdge(this), y: height - this.height + 10 };
    if (!this.isBegin) this.changePosAndAlpha();
  }

  protected override closed(): void {
    this.touchEnd();
  }
}
