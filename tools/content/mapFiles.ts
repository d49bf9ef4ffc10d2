import { ByteWriter } from '../../src/platform/ByteWriter';
import { deflate } from '../../src/platform/services/archive';
import { grounds, thingShapes, type WorldMap } from './maps';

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

const groundNumbers = Object.values(grounds).map(({ kind }) => kind);
const thingNumbers = Object.keys(thingShapes);

/** The packed grid file of a map that is drawn from small tiles, numbered as `grounds` and `thingShapes` list them. */
export function mapGrid({ columns, rows, ground, things }: WorldMap): Uint8Array {
  const grid = new ByteWriter(true);
  grid.writeShort(columns);
  grid.writeShort(rows);
  const thingAt = new Map(things.map(({ kind, x, y }) => [y * columns + x, thingNumbers.indexOf(kind)]));
  for (let cell = 0; cell < columns * rows; cell++) {
    grid.writeShort(groundNumbers.indexOf(ground[Math.floor(cell / columns)]![cell % columns]!));
    grid.writeShort(-1);
    grid.writeShort(thingAt.get(cell) ?? -1);
    // Areas of the three images, then frame and tick of an animation.
    grid.writeBytes(new Uint8Array(5));
  }
  grid.writeByte(1);
  return deflate(grid.bytes);
}
