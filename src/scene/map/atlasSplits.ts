import type { GridCell } from '#config/mapFiles';

/** Areas by the number of pictures that their atlas files hold; 0 is the unnumbered area. */
const areas = {
  Objects: {
    50: [55],
    100: [20, 21, 22, 23, 24, 25, 27, 50],
    200: [0, 1, 7],
    300: [6, 8, 9, 10, 13, 14, 16, 17, 18, 30, 31, 32, 33, 34, 35, 36],
    500: [3, 4, 5, 51, 53, 54, 56, 57, 60],
    800: [2],
    1000: [52],
  },
  Tiles: {
    100: [50, 53, 54],
    200: [12, 55, 61],
    300: [2],
    500: [3, 4, 5, 6, 7, 8, 10],
    1000: [0, 1],
  },
  smtiles: {
    300: [2],
    500: [55, 60],
    800: [9],
    1000: [0, 1, 3, 4, 5, 6, 7, 8, 12, 13, 20, 50],
  },
} satisfies Record<string, Record<number, number[]>>;
export type AtlasKind = keyof typeof areas;

/** The atlas and the frame that show a picture of an area, or nothing for an area without atlases. */
export function atlasFrame(
  kind: AtlasKind,
  area: number,
  image: number,
): { atlas: string; frame: string } | null {
  const number = area > 0 ? area + 1 : 0;
  const [split] = Object.entries(areas[kind]).find(([, members]) => members.includes(number)) ?? [];
  if (!split) return null;
  return {
    atlas: `${kind}/${kind}${number || ''}_${Math.floor(image / Number(split)) + 1}`,
    frame: `${String(image).padStart(6, '0')}.png`,
  };
}

/** The atlases that show a cell. */
export function atlasesOf(cell: GridCell): string[] {
  const pictures = [
    ['Tiles', cell.TilesArea, cell.BkImg],
    ['smtiles', cell.SmTilesArea, cell.MidImg],
    ['Objects', cell.Area, cell.FrImg],
  ] as const;
  return pictures.flatMap(([kind, area, image]) =>
    image < 0 ? [] : (atlasFrame(kind, area, image)?.atlas ?? []),
  );
}
