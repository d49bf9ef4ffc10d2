import { type Container, type PointData, Rectangle } from 'pixi.js';
import { GameDefine } from '../GameDefine';
import { sceneLayers } from '../SceneLayers';

/** Milliseconds in which the camera makes up for most of its distance. */
const SOFTNESS = 90;
/** Farther off it jumps: the hero was moved, he did not walk. */
const JUMP = 600;
const SHAKE_TIME = 260;
const SHAKE_WIDTH = 7;
/** What the main screen covers at the edges: who stands at the end of a map is seen beside it, at the top with his names. */
const COVERED = { left: 420, right: 400, top: 310, bottom: 330 } as const;

/**
 * On screens lower than this the buttons at the top come down to the middle: there the hero stands so much below it, with
 * his title, and a little lower when his names would reach the `news` below the buttons all the same, as those of riders do.
 */
const LOW = { height: 600, below: 26, news: 168, most: 40 } as const;

/** Follows a point of the map with the view, as far as something shows there. */
export class Camera {
  /** The part of the map that is seen, in map pixels. */
  readonly view = new Rectangle();
  private x = 0;
  private y = 0;
  private zoom = 1;
  private stageWidth = 1;
  private stageHeight = 1;
  private shaking = 0;
  private mapWidth = Infinity;
  private mapHeight = Infinity;
  private beyond = 0;

  constructor(private readonly world: Container) {}

  get scale(): number {
    return this.zoom;
  }

  set scale(zoom: number) {
    this.zoom = zoom;
    this.place();
  }

  resize(width: number, height: number): void {
    this.stageWidth = width;
    this.stageHeight = height;
    this.place();
  }

  /** Whether the ground goes on beyond the map's borders. */
  enter(mapWidth: number, mapHeight: number, goesOn = false): void {
    this.beyond = Number(goesOn);
    this.mapWidth = mapWidth;
    this.mapHeight = mapHeight;
  }

  jump(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.place();
  }

  /** The ground trembles. */
  shake(): void {
    this.shaking = SHAKE_TIME;
  }

  follow(x: number, y: number, elapsed: number): void {
    if (this.shaking > 0) {
      this.shaking = Math.max(0, this.shaking - elapsed);
      this.place();
    }
    const dx = x - this.x;
    const dy = y - this.y;
    if (dx === 0 && dy === 0) return;
    const distance = Math.hypot(dx, dy);
    if (distance > JUMP || distance < 0.3) return this.jump(x, y);
    const share = 1 - Math.exp(-elapsed / SOFTNESS);
    this.jump(this.x + dx * share, this.y + dy * share);
  }

  /** Where to look for a hero whose names end so far above his feet. */
  over({ x, y }: PointData, names: number): [x: number, y: number] {
    const middle = y - GameDefine.MAP_GRID_HEIGHT;
    if (this.stageHeight >= LOW.height) return [x, middle];
    const top = this.stageHeight / 2 + LOW.below + (GameDefine.MAP_GRID_HEIGHT - names) * this.zoom;
    return [x, middle - Math.min(Math.max(0, LOW.news - top), LOW.most) / this.zoom];
  }

  private place(): void {
    const { view, zoom, world } = this;
    view.width = this.stageWidth / zoom;
    view.height = this.stageHeight / zoom;
    const share = this.beyond / zoom;
    const { left, right, top, bottom } = COVERED;
    view.x = within(this.x - view.width / 2, -left * share, this.mapWidth - view.width + right * share);
    const middle = view.height / 2 + (this.stageHeight < LOW.height ? LOW.below / zoom : 0);
    view.y = within(this.y - middle, -top * share, this.mapHeight - view.height + bottom * share);
    world.scale.set(zoom);
    // Whole pixels keep the ground from shimmering.
    const tremble = Math.sin(this.shaking / 14) * SHAKE_WIDTH * (this.shaking / SHAKE_TIME);
    world.position.set(Math.round(-view.x * zoom + tremble), Math.round(-view.y * zoom + tremble / 2));
  }
}

/** A map smaller than the view stands in its middle. */
function within(start: number, first: number, last: number): number {
  return last < first ? (first + last) / 2 : Math.min(Math.max(start, first), last);
}

/** The one camera, which looks at the world. */
export const camera = new Camera(sceneLayers.world);
