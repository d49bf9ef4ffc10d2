import { readMapGrid } from '#config/mapFiles';
import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { resources } from '#platform/services/resources/ResourceManager';
import { Vars } from '#platform/Vars';
import { cm, gd } from '#registry';
import { cellX, cellY, columnOf, rowOf } from '../entity/Walk';
import { GameDefine } from '../GameDefine';
import { atlasesOf } from './atlasSplits';
import type { Cell } from './MapGrid';
import { tilePath } from './tilePath';

const { TILE_WIDTH, TILE_HEIGHT } = GameDefine;
const GATE = 2;
/** A way that ends within so many cells of a gate leads through it. */
const NEAR = 6;
const MINIMAP_KIND = 7;
const GRID_KIND = 60;

export interface Size {
  width: number;
  height: number;
}

/** Loads the ground to which the hero comes next: that behind a gate while he still walks towards it. */
export class NextMap {
  private gate: RowOf<'minimap'>[number] | undefined;
  private releases: (() => void)[] = [];

  /** The hero is on his way to a cell; `view` is how much of a map he sees. */
  look([x, y]: Cell, view: Size): void {
    const gate = cm.minimap[gd.map.curMapId]?.find(
      (point) => point.type === GATE && Math.max(Math.abs(point.x - x), Math.abs(point.y - y)) <= NEAR,
    );
    if (gate === this.gate) return;
    this.release();
    this.gate = gate;
    const way = cm.deliver[gate?.deliver ?? 0];
    const map = cm.map[way?.toMapId ?? 0];
    if (way && map && checkCondition(way.condition)) this.load(map, [way.x ?? 0, way.y ?? 0], view);
  }

  release(): void {
    this.gate = undefined;
    for (const release of this.releases.splice(0)) release();
  }

  /** What is seen on arrival, where the camera stops at the map's border. */
  load(map: RowOf<'map'>, [column, row]: Cell, view: Size): void {
    const start = (middle: number, seen: number, whole: number) =>
      Math.max(0, Math.min(middle - seen / 2, whole - seen));
    const left = start(cellX(column), view.width, map.width);
    const top = start(cellY(row), view.height, map.height);
    const [right, bottom] = [left + view.width, top + view.height];
    if (map.img) this.want(ResUrl.url(map.img, MINIMAP_KIND));
    if (!Vars.newmap || !map.fmap) {
      for (let x = Math.floor(left / TILE_WIDTH); x * TILE_WIDTH < right; x++) {
        for (let y = Math.floor(top / TILE_HEIGHT); y * TILE_HEIGHT < bottom; y++)
          this.want(tilePath(map.data, x, y));
      }
      return;
    }
    const gate = this.gate;
    const read = (file: Uint8Array | null): void => {
      if (!file || gate !== this.gate) return;
      const seen = readMapGrid(file)
        .grid.slice(columnOf(left), columnOf(right) + 1)
        .flatMap((cells) => cells.slice(rowOf(top), rowOf(bottom) + 1));
      for (const atlas of new Set(seen.flatMap(atlasesOf)))
        this.releases.push(resources.hold('sheet', `resource/assets/${atlas}.json`, () => {}));
    };
    this.releases.push(resources.hold('bin', ResUrl.url(map.fmap, GRID_KIND), read));
  }

  private want(path: string): void {
    this.releases.push(resources.use(path, () => {}));
  }
}
