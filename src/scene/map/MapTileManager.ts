import { Container, Graphics, type Rectangle, Sprite, Texture } from 'pixi.js';
import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { Capability } from '#logic/Capability';
import { clock } from '#platform/services/Clock';
import { resources } from '#platform/services/resources/ResourceManager';
import { GameDefine } from '../GameDefine';
import { Layer, sceneLayers } from '../SceneLayers';
import type { MapLayer } from './MapLayer';
import { tilePath } from './tilePath';

const { TILE_WIDTH, TILE_HEIGHT } = GameDefine;
const LOADS_AT_ONCE = 4;
/** Milliseconds for which the ground around the view leaves the line to the figures of a new map. */
const FIGURES_FIRST = 4000;
/** Milliseconds in which a tile appears over the coarse picture of the map. */
const FADE_TIME = 200;
const MINIMAP_KIND = 7;
const BEYOND = 0x8a8a8a;
/**
 * The shade falls on the last pixels of the map in so many steps, until it is as dark as beyond. There wider steps lead into the
 * dark, before the reflection shows what can be made out.
 */
const SHADE = { steps: 18, width: 10, most: 0.46, beyond: 24 } as const;

interface Tile {
  column: number;
  row: number;
  sprite: Sprite | null;
  isLoading: boolean;
  release: () => void;
}

/**
 * The ground of a map in picture tiles. They load by view, the nearest first, over a coarse picture of the whole map,
 * so that nothing is ever bare; the farthest go when too many are kept.
 */
export class MapTileManager implements MapLayer {
  private readonly container = new Container();
  private readonly shade = new Graphics();
  private readonly tiles = new Map<number, Tile>();
  private readonly columns: number;
  private readonly rows: number;
  private readonly releaseBase: () => void;
  /** The coarse picture is there, or can't be had. */
  private hasBase: boolean;
  private base: Sprite | null = null;
  private fading: Sprite[] = [];
  private loading = 0;
  private isSettled = false;
  private readonly cancelSettling = clock.after(FIGURES_FIRST, () => {
    this.isSettled = true;
    this.startLoads();
  });
  /** What the last look was at; the next one is due when it differs. */
  private seen = '';
  private seenTiles: readonly number[] = [];

  constructor(
    private readonly map: RowOf<'map'>,
    /** Size of the map in pixels. */
    private readonly width: number,
    private readonly height: number,
  ) {
    this.columns = Math.ceil(width / TILE_WIDTH);
    this.rows = Math.ceil(height / TILE_HEIGHT);
    if (map.light) this.container.tint = map.light;
    sceneLayers.getLayer(Layer.GROUND).addChild(this.container, this.shade);
    this.hasBase = !map.img;
    this.releaseBase = map.img
      ? resources.use(ResUrl.url(map.img, MINIMAP_KIND), (texture) => this.showBase(texture))
      : () => {};
  }

  get isReady(): boolean {
    return this.hasBase && this.seenTiles.every((key) => this.tiles.get(key)?.sprite);
  }

  update(view: Rectangle, elapsed: number): void {
    this.fade(elapsed);
    if (!this.map.data) return;
    const left = Math.floor(view.x / TILE_WIDTH);
    const top = Math.floor(view.y / TILE_HEIGHT);
    const right = Math.floor((view.right - 1) / TILE_WIDTH);
    const bottom = Math.floor((view.bottom - 1) / TILE_HEIGHT);
    const seen = `${left},${top},${right},${bottom}`;
    if (seen === this.seen) return;
    this.seen = seen;
    this.load(view, { left, top, right, bottom });
  }

  resize(): void {
    this.seen = '';
  }

  dispose(): void {
    this.cancelSettling();
    this.releaseBase();
    for (const tile of this.tiles.values()) this.drop(tile);
    this.tiles.clear();
    this.container.destroy({ children: true });
    this.shade.destroy();
  }

  private load(view: Rectangle, area: { left: number; top: number; right: number; bottom: number }): void {
    const distance = (column: number, row: number) =>
      Math.abs((column + 0.5) * TILE_WIDTH - view.x - view.width / 2) +
      2 * Math.abs((row + 0.5) * TILE_HEIGHT - view.y - view.height / 2);
    // A ring around the view comes along as far as there is room, so that walking finds it ready.
    const ring = Capability.loadAllMap ? Infinity : 1;
    const wanted: { column: number; row: number; distance: number; isSeen: boolean }[] = [];
    const last = (edge: number, count: number) => Math.min(edge + ring, count - 1);
    for (let row = Math.max(0, area.top - ring); row <= last(area.bottom, this.rows); row++) {
      for (let column = Math.max(0, area.left - ring); column <= last(area.right, this.columns); column++) {
        const isSeen = column >= area.left && column <= area.right && row >= area.top && row <= area.bottom;
        wanted.push({ column, row, distance: distance(column, row), isSeen });
      }
    }
    wanted.sort((a, b) => Number(b.isSeen) - Number(a.isSeen) || a.distance - b.distance);
    this.seenTiles = wanted
      .filter(({ isSeen }) => isSeen)
      .map(({ column, row }) => row * this.columns + column);
    const room = Capability.loadAllMap ? Infinity : Math.max(this.seenTiles.length, Capability.MAX_MAP_CACHE);
    for (const { column, row } of wanted.slice(0, room)) this.want(column, row);
    const farthest = [...this.tiles.values()].sort(
      (a, b) => distance(b.column, b.row) - distance(a.column, a.row),
    );
    for (const tile of farthest.slice(0, Math.max(0, this.tiles.size - room))) {
      this.drop(tile);
      this.tiles.delete(tile.row * this.columns + tile.column);
    }
    this.coverBase();
    this.startLoads();
  }

  private want(column: number, row: number): void {
    const key = row * this.columns + column;
    const known = this.tiles.get(key);
    // Asked for again, it takes its new place in the line.
    if (known && !known.isLoading && !known.sprite) this.tiles.delete(key);
    if (!this.tiles.has(key)) {
      this.tiles.set(key, { column, row, sprite: null, isLoading: false, release: () => {} });
    }
  }

  private startLoads(): void {
    for (const tile of this.tiles.values()) {
      if (this.loading >= LOADS_AT_ONCE) return;
      if (tile.isLoading || tile.sprite) continue;
      // What lies around the view, or did once, can wait for all that is in it.
      const isSeen = this.seenTiles.includes(tile.row * this.columns + tile.column);
      if (!isSeen && (!this.isReady || !this.isSettled)) continue;
      tile.isLoading = true;
      this.loading++;
      const path = tilePath(this.map.data, tile.column, tile.row);
      tile.release = resources.use(path, (texture) => this.show(tile, texture));
    }
  }

  private show(tile: Tile, texture: Texture | null): void {
    if (tile.isLoading) this.loading--;
    tile.isLoading = false;
    tile.sprite = new Sprite({
      texture: texture ?? Texture.EMPTY,
      x: tile.column * TILE_WIDTH,
      y: tile.row * TILE_HEIGHT,
      alpha: 0,
    });
    this.container.addChild(tile.sprite);
    if (texture) this.fading.push(tile.sprite);
    this.startLoads();
  }

  private showBase(texture: Texture | null): void {
    this.hasBase = true;
    if (!texture || this.container.destroyed) return;
    this.base = new Sprite(texture);
    this.base.setSize(this.width, this.height);
    this.container.addChildAt(this.base, 0);
    this.showBeyond(texture);
  }

  /** Around the map lies its reflection, in the shade: nobody stands at the edge of nothing. */
  private showBeyond(texture: Texture): void {
    const { width, height } = this;
    for (const column of [-1, 0, 1])
      for (const row of [-1, 0, 1]) {
        if (column === 0 && row === 0) continue;
        const side = new Sprite({ texture, anchor: 0.5, tint: BEYOND });
        side.setSize(width, height);
        if (column !== 0) side.scale.x *= -1;
        if (row !== 0) side.scale.y *= -1;
        side.position.set((column + 0.5) * width, (row + 0.5) * height);
        this.container.addChildAt(side, 0);
      }
    const { steps, width: step, most, beyond } = SHADE;
    const ring = (from: number, wide: number, alpha: number): void => {
      const inset = from + wide / 2;
      this.shade
        .rect(inset, inset, width - 2 * inset, height - 2 * inset)
        .stroke({ width: wide, color: 0, alpha });
    };
    for (let i = 0; i < steps; i++) {
      ring(i * step, step, most * (1 - i / steps) ** 2);
      ring(-(i + 1) * beyond, beyond, i / steps);
    }
    ring(-steps * beyond - width, width, 1);
  }

  private fade(elapsed: number): void {
    if (this.fading.length === 0) return;
    for (const sprite of this.fading) sprite.alpha = Math.min(1, sprite.alpha + elapsed / FADE_TIME);
    this.fading = this.fading.filter((sprite) => sprite.alpha < 1);
    this.coverBase();
  }

  /** Drawing the ground twice would cost as much as all the rest. */
  private coverBase(): void {
    if (!this.base) return;
    this.base.visible = this.seenTiles.some((key) => (this.tiles.get(key)?.sprite?.alpha ?? 0) < 1);
  }

  private drop(tile: Tile): void {
    if (tile.isLoading) this.loading--;
    tile.isLoading = false;
    tile.release();
    tile.sprite?.destroy();
    this.fading = this.fading.filter((sprite) => sprite !== tile.sprite);
  }
}
