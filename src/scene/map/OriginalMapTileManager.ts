import { Container, type Rectangle, Sprite, Texture } from 'pixi.js';
import type { GridCell } from '#config/mapFiles';
import { resources } from '#platform/services/resources/ResourceManager';
import { cm } from '#registry';
import { GameDefine } from '../GameDefine';
import { Layer, sceneLayers } from '../SceneLayers';
import { type AtlasKind, atlasFrame } from './atlasSplits';
import type { MapLayer } from './MapLayer';

const { MAP_GRID_WIDTH: WIDTH, MAP_GRID_HEIGHT: HEIGHT } = GameDefine;
/** Cells around the view that are built: pictures are larger than their cell, and objects rise above it. */
const MARGIN = { left: 4, right: 2, top: 2, bottom: 14 };
const FIGURES = 4;
const FRAME_TIME = 100;
/** The count of an object's frames; the highest bit asks for light. */
const FRAMES = 0x7f;
const LIGHT = 0x80;

interface Picture {
  sprite: Sprite;
  /** Frames of a moving object. */
  count: number;
  frameTime: number;
  image: number;
  release: () => void;
}

/** The ground of a map that is put together cell by cell: floor, small tiles, and objects among the figures. */
export class OriginalMapTileManager implements MapLayer {
  private readonly floor = new Container();
  private readonly details = new Container();
  private readonly built = new Map<number, Picture[]>();
  /** Moving objects with the atlas that holds their frames. */
  private readonly frames = new Map<Picture, Record<string, Texture>>();
  private isRead = false;
  private seen = '';
  private time = 0;

  constructor() {
    sceneLayers.getLayer(Layer.GROUND).addChild(this.floor, this.details);
  }

  /** The grid has been read: there is something to show. */
  get isReaded(): boolean {
    return this.isRead;
  }

  set isReaded(isRead: boolean) {
    this.isRead = isRead;
    this.resize();
  }

  get isReady(): boolean {
    return this.isRead;
  }

  resize(): void {
    this.seen = '';
  }

  update(view: Rectangle, elapsed: number): void {
    if (!this.isRead || this.floor.destroyed) return;
    this.time += elapsed;
    this.animate();
    const left = Math.floor(view.x / WIDTH) - MARGIN.left;
    const right = Math.floor(view.right / WIDTH) + MARGIN.right;
    const top = Math.floor(view.y / HEIGHT) - MARGIN.top;
    const bottom = Math.floor(view.bottom / HEIGHT) + MARGIN.bottom;
    const seen = `${left},${top},${right},${bottom}`;
    if (seen === this.seen) return;
    this.seen = seen;
    const gone = new Set(this.built.keys());
    for (let x = Math.max(0, left); x <= right; x++) {
      const column = cm.originalData[x];
      if (!column) break;
      for (let y = Math.max(0, top); y <= bottom && y < column.length; y++) {
        const key = y * cm.originalData.length + x;
        gone.delete(key);
        if (!this.built.has(key)) this.built.set(key, this.build(column[y]!, x, y));
      }
    }
    for (const key of gone) this.drop(key);
  }

  dispose(): void {
    for (const key of this.built.keys()) this.drop(key);
    this.floor.destroy();
    this.details.destroy();
  }

  private build(cell: GridCell, x: number, y: number): Picture[] {
    const pictures: (Picture | null)[] = [
      this.picture('Tiles', cell.TilesArea, cell.BkImg, this.floor),
      this.picture('smtiles', cell.SmTilesArea, cell.MidImg, this.details),
      this.picture('Objects', cell.Area, cell.FrImg, sceneLayers.getLayer(FIGURES), cell),
    ];
    pictures.forEach((picture, layer) => {
      if (!picture) return;
      const isObject = layer === 2;
      picture.sprite.position.set(x * WIDTH, (isObject ? y + 1 : y) * HEIGHT);
      if (!isObject) return;
      picture.sprite.anchor.set(0, 1);
      picture.sprite.zIndex = (y + 1) * HEIGHT;
    });
    return pictures.filter((picture) => picture !== null);
  }

  private picture(
    kind: AtlasKind,
    area: number,
    image: number,
    parent: Container,
    moving?: GridCell,
  ): Picture | null {
    const place = image >= 0 ? atlasFrame(kind, area, image) : null;
    if (!place) return null;
    const sprite = parent.addChild(new Sprite(Texture.EMPTY));
    if (moving && moving.AniFrame & LIGHT) sprite.blendMode = 'add';
    const picture: Picture = {
      sprite,
      count: moving ? moving.AniFrame & FRAMES : 0,
      frameTime: (1 + (moving?.AniTick ?? 0)) * FRAME_TIME,
      image,
      release: () => {},
    };
    picture.release = resources.hold('sheet', `resource/assets/${place.atlas}.json`, (frames) => {
      if (!sprite.destroyed) sprite.texture = frames?.[place.frame] ?? Texture.EMPTY;
      if (frames && picture.count > 1) this.frames.set(picture, frames);
    });
    return picture;
  }

  private animate(): void {
    for (const [{ sprite, image, count, frameTime }, frames] of this.frames) {
      const frame = image + (Math.floor(this.time / frameTime) % count);
      const texture = frames[`${String(frame).padStart(6, '0')}.png`];
      if (texture && texture !== sprite.texture) sprite.texture = texture;
    }
  }

  private drop(key: number): void {
    for (const picture of this.built.get(key) ?? []) {
      picture.release();
      picture.sprite.destroy();
      this.frames.delete(picture);
    }
    this.built.delete(key);
  }
}
