/** The soils of each kind of map, in its own colours. */
import { rgb } from '../paint/colors';
import { type Texture, type Rgb, blend } from './carving';
import { ice, snow, stalks, trodden } from './frost';
import { grass, pebbles, earth, stones, crag, lava } from './soils';

/**
 * Terrain turns the name of a ground kind straight into one of these through a cast, so the
 * compiler won't notice a missing entry: a new soil painted that way must be added here too. Water
 * and void have none, because water is mixed from the bed and void is a flat colour.
 */
export type TextureName =
  | 'grass'
  | 'flowers'
  | 'path'
  | 'flagstones'
  | 'sand'
  | 'ash'
  | 'planks'
  | 'rock'
  | 'cliff'
  | 'wall'
  | 'walltop'
  | 'lava'
  | 'bed';

export type LookName = 'town' | 'meadow' | 'cave' | 'scorched' | 'snow';

/**
 * Each pair runs from the darker to the brighter tone. The colours are taken apart by position, so
 * swapping two would turn light and shade around.
 */
interface Palette {
  grass: [string, string];
  flowers: string[];
  path: [string, string];
  /**
   * Darker tone, brighter tone, then the joint between the stones.
   */
  stone: [string, string, string];
  rock: [string, string];
  /**
   * Cave and scorched go without: flagstones and walls then get no moss option at all, and the
   * rock is handed undefined.
   */
  moss?: string;
  sand: [string, string];
}

const palettes: Record<LookName, Palette> = {
  town: {
    grass: ['#2f3d1d', '#7d8a3c'],
    flowers: ['#d9c766', '#c9584a', '#e6e0cc'],
    sand: ['#96784e', '#d0b488'],
    path: ['#5b4630', '#9a7d56'],
    stone: ['#5c564c', '#96907f', '#2b2620'],
    rock: ['#3d3a33', '#8a8471'],
    moss: '#4a5528',
  },
  meadow: {
    grass: ['#37431b', '#9a9440'],
    flowers: ['#e3d36e', '#c9783c', '#e8e4d4', '#d96a4a'],
    sand: ['#94784c', '#ccb084'],
    path: ['#5f4a30', '#a3855a'],
    stone: ['#57564c', '#8d8a78', '#27261e'],
    rock: ['#3f3d33', '#948d74'],
    moss: '#47592a',
  },
  cave: {
    grass: ['#1f2b26', '#42584a'],
    flowers: ['#5ad1c2', '#4a9ad4'],
    sand: ['#35333a', '#615e62'],
    path: ['#2e2a2c', '#5a5254'],
    stone: ['#36343c', '#67646e', '#141318'],
    rock: ['#1f1d25', '#55515f'],
  },
  scorched: {
    grass: ['#2f2a1c', '#6a5a34'],
    flowers: ['#a83a1c', '#d9782e'],
    sand: ['#4a3428', '#8c6446'],
    path: ['#3a2a22', '#75543c'],
    stone: ['#3c3330', '#6f5f56', '#171110'],
    rock: ['#241d1c', '#66534a'],
  },
  snow: {
    grass: ['#8ea3bf', '#eef4fb'],
    flowers: ['#8a7446', '#b59a62', '#6e5c3c'],
    sand: ['#5f8fa8', '#cfe6ee'],
    path: ['#5c534c', '#a59a90'],
    stone: ['#5a5f69', '#a3a9b2', '#2a2e36'],
    rock: ['#33373f', '#868c96'],
    moss: '#dfe8f2',
  },
};

export function drawTextures(look: LookName): Record<TextureName, Texture> {
  const p = palettes[look];
  // Mapping a tuple gives an array of unknown length, so the cast restores it. That holds as long
  // as Palette fixes how many colours each entry has.
  const [dark, bright] = p.grass.map(rgb) as [Rgb, Rgb];
  const [low, high] = p.path.map(rgb) as [Rgb, Rgb];
  const [sandLow, sandHigh] = p.sand.map(rgb) as [Rgb, Rgb];
  const [stoneLow, stoneHigh, joint] = p.stone.map(rgb) as [Rgb, Rgb, Rgb];
  const [rockLow, rockHigh] = p.rock.map(rgb) as [Rgb, Rgb];
  const moss = p.moss ? rgb(p.moss) : undefined;
  // For the other looks this is false, and spreading false adds no keys. On snow, these five soils
  // take the place of the usual ones, and everything else comes from the common set.
  const frozen = look === 'snow' && {
    grass: snow(dark, bright, 11),
    flowers: stalks(snow(dark, bright, 21), p.flowers.map(rgb), 22),
    path: trodden(pebbles(earth(low, high, 31), high, 900, 32), bright, 33),
    ash: trodden(pebbles(earth([52, 55, 62], [112, 116, 124], 61), [120, 124, 132], 1700, 62), bright, 63),
    sand: ice(sandLow, sandHigh, 51),
  };
  // The frozen soils must be spread last, since later keys win; put first, they would be
  // overwritten by the plain ones. Planks, lava and bed take no colour from the palette, nor does
  // ash.
  return {
    grass: grass(dark, bright, 11),
    flowers: grass(dark, bright, 21, p.flowers.map(rgb)),
    path: pebbles(earth(low, high, 31), high, 1500, 32),
    flagstones: stones(
      blend(stoneLow, stoneHigh, 0.15),
      blend(stoneLow, stoneHigh, 0.8),
      blend(joint, stoneLow, 0.45),
      { wide: 64, tall: 37, seed: 41, relief: 1.15, wavy: 3, ...(moss && { moss }) },
    ),
    sand: pebbles(earth(sandLow, sandHigh, 51, 1.8), sandHigh, 300, 52, 2),
    ash: pebbles(earth([30, 27, 27], [92, 82, 76], 61), [90, 78, 72], 1300, 62),
    planks: stones([66, 45, 27], [128, 92, 56], [24, 15, 9], { wide: 256, tall: 16, seed: 71, wavy: 1 }),
    rock: crag(rockLow, rockHigh, 81, false, moss),
    cliff: crag(blend(rockLow, [0, 0, 0], 0.2), rockHigh, 91, true),
    wall: stones(blend(stoneLow, [0, 0, 0], 0.15), stoneHigh, joint, {
      wide: 34,
      tall: 15,
      seed: 101,
      ...(moss && { moss }),
    }),
    walltop: stones(stoneLow, blend(stoneHigh, [255, 244, 220], 0.12), joint, {
      wide: 42,
      tall: 26,
      seed: 111,
    }),
    lava: lava(),
    bed: pebbles(earth([38, 52, 50], [104, 112, 92], 121), [112, 116, 100], 1500, 122, 5),
    ...frozen,
  };
}
