import { ByteReader } from '#platform/ByteReader';
import { inflate } from '#platform/services/archive';

/** Reads the map pack: a block of bytes by map id. What a short file lacks is left out. */
export function readMapPack(bytes: Uint8Array): Record<number, Uint8Array> {
  const input = new ByteReader(bytes);
  const blocks: Record<number, Uint8Array> = {};
  for (let left = input.bytesAvailable < 2 ? 0 : input.readShort(); left > 0; left--) {
    if (input.bytesAvailable < 8) return cut(blocks, left);
    const id = input.readInt();
    const length = input.readInt();
    if (length < 0 || length > input.bytesAvailable) return cut(blocks, left);
    blocks[id] = input.readBytes(length).slice();
  }
  return blocks;
}

function cut<T>(blocks: T, left: number): T {
  console.warn(`The map pack ends early: ${left} maps are missing`);
  return blocks;
}

/** A cell of a map that is drawn from small tiles; a negative image number is none. */
export interface GridCell {
  BkImg: number;
  MidImg: number;
  FrImg: number;
  TilesArea: number;
  SmTilesArea: number;
  Area: number;
  AniFrame: number;
  AniTick: number;
}

export interface MapGridFile {
  /** By column, then row. */
  grid: GridCell[][];
  version: number;
}

/** Reads a packed map grid file. Cells beyond the end of a short file are missing. */
export function readMapGrid(packed: Uint8Array): MapGridFile {
  const input = new ByteReader(inflate(packed), true);
  const columns = Math.max(0, input.readShort());
  const rows = Math.max(0, input.readShort());
  const grid: GridCell[][] = Array.from({ length: columns }, () => []);
  for (let i = 0; i < columns * rows && input.bytesAvailable >= 11; i++) {
    grid[i % columns]!.push({
      BkImg: input.readShort(),
      MidImg: input.readShort(),
      FrImg: input.readShort(),
      TilesArea: input.readByte(),
      SmTilesArea: input.readByte(),
      Area: input.readByte(),
      AniFrame: input.readUnsignedByte(),
      AniTick: input.readUnsignedByte(),
    });
  }
  return { grid, version: input.bytesAvailable ? input.readUnsignedByte() : 0 };
}
