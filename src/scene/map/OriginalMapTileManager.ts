import { isOn, Setting } from '#logic/settings';
import { Container, type Rectangle, Sprite, Texture } from 'pixi.js';
import type { GridCell } from '#config/mapFiles';
import { resources } from '#platform/services/resources/ResourceManager';
import { cm, emIns } from '#registry';
import { GameDefine } from '../GameDefine';
import { Layer, sceneLayers } from '../SceneLayers';
import { type AtlasKind, atlasFrame } from './atlasSplits';
import type { MapLayer } from './MapLayer';

const { MAP_GRID_WIDTH: WIDTH, MAP_GRID_HEIGHT: HEIGHT } = GameDefine;
/** Cells around the view that are built: pictures are larger than their cell, and objects rise above it. */
const MARGIN = { left: 6, right: 5, top: 4, bottom: 14 };
const FIGURES = 4;
const FRAME_TIME = 100;
/** The count of a moving picture's frames; the highest bit asks for light. */
const FRAMES = 0x7f;
const LIGHT = 0x80;
/** The lower left corner: where a picture without a point of its own stands on its cell. */
const CORNER = { x: 0, y: 1 };
/** How much shows of what stands before the hero, and how long it takes to clear. */
const VEIL = 0.45;
const FADE_TIME = 200;
/** It hides him when it reaches so many pixels above his feet; its outer tenths are mostly air. */
const COVER = 40;
const EDGE = 0.1;

interface Picture {
  sprite: Sprite;
  /** It stands among the figures. */
  stands: boolean;
  /** Frames of a moving picture. */
  count: number;
  frameTime: number;
  image: number;
  release: () => void;
}

const NONE: readonly Picture[] = [];

/** The ground of a map that is put together cell by cell: floor, small tiles, and objects among the figures. */
export class OriginalMapTileManager implements MapLayer {
  private readonly floor = new Container();
  private readonly details = new Container();
  private readonly built = new Map<number, readonly Picture[]>();
  /** Moving pictures with the atlas that holds their frames. */
  private readonly frames = new Map<Picture, Record<string, Texture>>();
  private readonly loading = new Set<Picture>();
  private readonly standing = new Set<Picture>();
  private isRead = false;
  private seen = '';
  private time = 0;
  /** Lets the file of its grid go. */
  letGo: () => void = () => {};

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
    return this.built.size > 0 && this.loading.size === 0;
  }

  resize(): void {
    this.seen = '';
  }

  update(view: Rectangle, elapsed: number): void {
    if (!this.isRead || this.floor.destroyed) return;
    this.time += elapsed;
    this.animate();
    this.clearSight(elapsed);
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
    this.letGo();
    for (const key of this.built.keys()) this.drop(key);
    this.floor.destroy();
    this.details.destroy();
  }

  private build(cell: GridCell, x: number, y: number): readonly Picture[] {
    const { BkImg, MidImg, FrImg } = cell;
    if (BkImg < 0 && MidImg < 0 && FrImg < 0) return NONE;
    const bottom = (y + 1) * HEIGHT;
    // The animation is the object's, or the small tile's where there is none.
    const pictures = [
      this.picture('Tiles', cell.TilesArea, BkImg, this.floor),
      this.picture('smtiles', cell.SmTilesArea, MidImg, this.details, FrImg < 0 ? cell : undefined),
      this.picture('Objects', cell.Area, FrImg, sceneLayers.getLayer(FIGURES), cell),
    ].filter((picture) => picture !== null);
    for (const picture of pictures) {
      const { sprite, stands } = picture;
      sprite.position.set(x * WIDTH, stands ? bottom : y * HEIGHT);
      if (!stands) continue;
      sprite.zIndex = bottom;
      this.standing.add(picture);
    }
    return pictures;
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
    const stands = kind === 'Objects';
    if (moving && moving.AniFrame & LIGHT) sprite.blendMode = 'add';
    const picture: Picture = {
      sprite,
      stands,
      count: moving ? moving.AniFrame & FRAMES : 0,
      frameTime: (1 + (moving?.AniTick ?? 0)) * FRAME_TIME,
      image,
      release: () => {},
    };
    this.loading.add(picture);
    picture.release = resources.hold('sheet', `resource/assets/${place.atlas}.json`, (frames) => {
      this.loading.delete(picture);
      if (sprite.destroyed) return;
      show(picture, frames?.[place.frame] ?? Texture.EMPTY);
      if (frames && picture.count > 1) this.frames.set(picture, frames);
    });
    return picture;
  }

  private animate(): void {
    for (const [picture, frames] of this.frames) {
      const frame = picture.image + (Math.floor(this.time / picture.frameTime) % picture.count);
      const texture = frames[`${String(frame).padStart(6, '0')}.png`];
      if (texture && texture !== picture.sprite.texture) show(picture, texture);
    }
  }

  /** What hides the hero lets him shine through. */
  private clearSight(elapsed: number): void {
    const hero = emIns.firstPlayer;
    if (!hero) return;
    const step = elapsed / FADE_TIME;
    const isOpaque = isOn(Setting.OPAQUE);
    for (const { sprite } of this.standing) {
      const { alpha, anchor, width, zIndex } = sprite;
      const left = sprite.x - anchor.x * width;
      const top = sprite.y - anchor.y * sprite.height;
      const isBefore = zIndex > hero.y && top < hero.y - COVER;
      const hides =
        !isOpaque && isBefore && hero.x > left + width * EDGE && hero.x < left + width * (1 - EDGE);
      if (hides && alpha > VEIL) sprite.alpha = Math.max(VEIL, alpha - step);
      else if (!hides && alpha < 1) sprite.alpha = Math.min(1, alpha + step);
    }
  }

  private drop(key: number): void {
    for (const picture of this.built.get(key) ?? NONE) {
      picture.release();
      picture.sprite.destroy();
      this.frames.delete(picture);
      this.loading.delete(picture);
      this.standing.delete(picture);
    }
    this.built.delete(key);
  }
}

/** Objects stand on a point of their picture, or else on its corner; the ground lies from its cell on. */
function show({ sprite, stands }: Picture, texture: Texture): void {
  sprite.texture = texture;
  if (stands) sprite.anchor.copyFrom(texture.defaultAnchor ?? CORNER);
}
