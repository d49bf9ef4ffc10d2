import { Notif } from '#data/Notif';
import { MoveModel } from '#net/models/MoveModel';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { Action } from '../animation/Action';
import { DirectionType } from '../DirectionType';
import { DirectionUtil } from '../DirectionUtil';
import type { Player } from '../entity/Player';
import { EntityFreeFsm, EntityMoveFsm } from '../entity/states';
import { cellX, cellY } from '../entity/Walk';
import { GameDefine } from '../GameDefine';
import type { Cell } from '../map/MapGrid';
import { PathFinder } from '../map/PathFinder';

const RUN = 2;
/** The same cell is reported again only after this time. */
const REPORT_GAP = 1000;
/** Cells by which the hero may differ on his way from what the server says before he is moved. */
const TOLERANCE = 2;
const FARTHEST_GLIDE = 8;
const GLIDE_TIME = 160;
/** So often he tries the way again from a cell to which the server puts him back. */
const TRIES = 3;
/** Where a wall is in the way the hero slips along it. */
const SLIPS = [0, 1, -1];

/** The hero's way: where he is going, step by step, and what the server hears of it. */
export class HeroWalk {
  /** The cells still to walk. */
  path: readonly Cell[] = [];
  /** The direction in which the player steers, or `NONE`. */
  steerDir: number = DirectionType.NONE;
  /** He walks even where he could run: beside a cart. */
  isCalm = false;
  private readonly finder = new PathFinder();
  private arrived: (() => void) | undefined;
  private goal: Cell | null = null;
  /** Where the server last put him back, and how often in a row. */
  private held = { x: -1, y: -1, times: 0 };
  /** Where the server last put the hero while he walked on; his next step tells whether that still counts. */
  private doubt: Cell | null = null;
  private sequence = 0;
  private reported = { x: -1, y: -1, time: -Infinity };

  get isUnderWay(): boolean {
    return this.path.length > 0 || this.steerDir !== DirectionType.NONE;
  }

  private get runs(): boolean {
    return gd.map.autoMoveStep === RUN && !this.isCalm;
  }

  /**
   * Takes a way to a cell, or next to it when nobody can stand there. `arrived` runs at its end, at once when the hero is
   * there already. Says whether there is anything to walk.
   */
  goTo(hero: Player, to: Cell, arrived?: () => void): boolean {
    const { gridX, gridY } = hero.gameObject;
    this.held.times = 0;
    this.arrived = undefined;
    if (this.find(hero, to)) {
      this.arrived = arrived;
      return true;
    }
    if (Math.max(Math.abs(to[0] - gridX), Math.abs(to[1] - gridY)) <= 1) arrived?.();
    return false;
  }

  /** Stays on the cell that the current step leads to. */
  stop(): void {
    this.arrived = undefined;
    this.cutShort();
  }

  /** He is near enough: the way ends with the current step, and what was to follow follows. */
  cutShort(): void {
    this.goal = null;
    if (this.path.length > 0) this.setPath([]);
  }

  /** Goes on, but nothing follows at the end. */
  forgetArrival(): void {
    this.arrived = undefined;
  }

  /** Ends the way early when `isEnough` holds for a cell of it. */
  trim(isEnough: (cell: Cell) => boolean): void {
    const last = this.path.findIndex(isEnough);
    if (last >= 0) this.setPath(this.path.slice(0, last + 1));
  }

  /** Sets out on the next step. Says whether there is one. */
  step(hero: Player): boolean {
    const next = this.steerDir === DirectionType.NONE ? this.nextOnPath(hero) : this.nextSteered(hero);
    if (!next) return this.settleDoubt(hero);
    this.doubt = null;
    const { gameObject, walk } = hero;
    const [x, y] = next;
    this.report(hero, x, y);
    const cells = Math.max(Math.abs(x - gameObject.gridX), Math.abs(y - gameObject.gridY));
    hero.isRunning = this.runs;
    hero.face(x, y);
    walk.add(
      cellX(x),
      cellY(y),
      cells * (hero.isRunning ? GameDefine.RUN_CELL_TIME : GameDefine.WALK_CELL_TIME),
    );
    if (hero.fsm !== EntityMoveFsm.Instance || hero.isRunning !== hero.showsRun) {
      hero.changeFSMState(EntityMoveFsm.Instance);
    }
    this.enterCell(hero, x, y);
    return true;
  }

  /**
   * The server has put the hero on a cell. On his way he is let be as long as he is about there; else he glides, goes on
   * to where he was going, and only from afar he jumps.
   */
  correct(hero: Player, x: number, y: number): void {
    const { gridX, gridY } = hero.gameObject;
    const away = Math.max(Math.abs(x - gridX), Math.abs(y - gridY));
    this.doubt = null;
    if (away === 0) return;
    if (away <= TOLERANCE && hero.walk.isWalking) {
      this.doubt = [x, y];
      return;
    }
    const { goal, arrived, held } = this;
    this.held = { x, y, times: held.x === x && held.y === y ? held.times + 1 : 1 };
    this.reported.time = -Infinity;
    this.stop();
    this.enterCell(hero, x, y);
    if (away > FARTHEST_GLIDE) {
      hero.setPosition(x, y);
      hero.changeFSMState(EntityFreeFsm.Instance);
      return;
    }
    hero.slideTo(x, y, GLIDE_TIME, Action.STAND);
    if (goal && this.held.times <= TRIES && this.find(hero, goal)) this.arrived = arrived;
  }

  /** The hero stands on another cell now. */
  enterCell(hero: Player, x: number, y: number): void {
    hero.gameObject.gridX = x;
    hero.gameObject.gridY = y;
    gd.player.sendNotif(Notif.HERO_CELL);
    // Nobody digs while walking.
    if (gd.arpgInst.cbtRunning) gd.arpgInst.sendNotif(381);
    gd.arpgInst.checkTreasure();
    const isSafe = gd.map.config.safe === 1 || gd.map.grid.isSafe(x, y);
    if (isSafe !== gd.arpgInst.issafe) {
      gd.arpgInst.issafe = isSafe;
      gd.player.sendNotif(525, isSafe);
    }
    gd.arpgInst.checkRing();
  }

  /** The way has ended: whoever waits for it is told. */
  finish(): void {
    const { arrived } = this;
    this.arrived = undefined;
    this.goal = null;
    arrived?.();
  }

  /** Tells the server of a step; charges are its own doing. */
  private report(hero: Player, x: number, y: number): void {
    if (hero.isCharging) return;
    const { reported } = this;
    if (reported.x === x && reported.y === y && clock.now - reported.time < REPORT_GAP) return;
    const { gridX, gridY } = hero.gameObject;
    const isLong = Math.abs(x - gridX) >= 2 || Math.abs(y - gridY) >= 2;
    const moves = MoveModel.ins();
    if (isLong) moves.send2(x, y, this.sequence);
    else moves.send1(x, y, this.sequence);
    this.sequence++;
    this.reported = { x, y, time: clock.now };
  }

  /** One cell, or two in a row while running. */
  private nextOnPath(hero: Player): Cell | undefined {
    const { gridX, gridY } = hero.gameObject;
    const [first, second] = this.path;
    if (!first) return undefined;
    const isStraight =
      !!second && second[0] - first[0] === first[0] - gridX && second[1] - first[1] === first[1] - gridY;
    const runs = isStraight && this.runs;
    this.path = this.path.slice(runs ? 2 : 1);
    return runs ? second : first;
  }

  /** Always a single cell, so that a turn of the joystick shows at once. */
  private nextSteered(hero: Player): Cell | undefined {
    const { gridX, gridY } = hero.gameObject;
    const slip = SLIPS.find((turn) => gd.map.grid.canStep(gridX, gridY, (this.steerDir + turn + 8) % 8));
    return slip === undefined
      ? undefined
      : DirectionUtil.addNode(gridX, gridY, (this.steerDir + slip + 8) % 8);
  }

  /** The last step was refused when nothing has come after the server's word. */
  private settleDoubt(hero: Player): boolean {
    if (!this.doubt) return false;
    this.correct(hero, ...this.doubt);
    return true;
  }

  private find(hero: Player, to: Cell): boolean {
    const { gridX, gridY } = hero.gameObject;
    this.setPath(this.finder.find(gd.map.grid, [gridX, gridY], to));
    this.goal = to;
    return this.path.length > 0;
  }

  private setPath(path: readonly Cell[]): void {
    this.path = path;
    gd.player.sendNotif(Notif.ROUTE, path);
  }
}
