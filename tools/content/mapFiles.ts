import { ByteWriter } from '../../src/platform/ByteWriter';
import { deflate } from '../../src/platform/services/archive';
import { cellPictures } from './cells';
import type { WorldMap } from './maps';

/** The map pack before packing: for each map its id, the length of its block, and the block. */
export function mapPack(maps: readonly WorldMap[]): Uint8Array {
  const pack = new ByteWriter();
  pack.writeShort(maps.length);
  for (const { id, columns, rows, cells } of maps) {
    pack.writeInt(id);
    pack.writeInt(4 + cells.length);
    pack.writeShort(columns);
    pack.writeShort(rows);
    pack.writeBytes(cells);
  }
  return pack.bytes;
}

/** The packed grid file of a map that is put together from cells of one area's atlases. */
export function mapGrid(map: WorldMap, area: number): Uint8Array {
  const grid = new ByteWriter(true);
  grid.writeShort(map.columns);
  grid.writeShort(map.rows);
  for (const { floor, small, object, frames, tick } of cellPictures(map)) {
    for (const image of [floor, small, object]) grid.writeShort(image);
    grid.writeBytes(new Uint8Array([area, area, area, frames, tick]));
  }
  grid.writeByte(1);
  return deflate(grid.bytes);
}
