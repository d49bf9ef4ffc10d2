import { DataBase } from '../DataBase';
/** The currencies that code asks for by name, by item id. */
export const coinFields = {
  1: 'gold',
  499: 'binding_gold',
  2: 'money',
  6: 'binding_money',
  20: 'cqb',
  41: 'bind_cqb',
  3: 'boss_point',
  7: 'union_gx',
  19: 'fame',
  27: 'sheng_wang',
  61: 'xunbao_source',
  107: 'xinfasuipian',
  171: 'tujianJingyan',
  601: 'jingHua1',
  602: 'jingHua2',
  603: 'jingHua3',
  604: 'jingHua4',
  108: 'hunyuCount',
  128: 'shenlongbiCount',
  919: 'liantijingpoCount',
  141: 'rongyu',
  2000069: 'mingwenjinghua',
  610: 'ngJinghua',
  12: 'wing',
  13: 'honour',
  11: 'mxjh',
  86: 'sbb',
  2189: 'ndjh',
  20040012: 'xiuwei',
  45: 'zanZhuDian',
  8: 'huoYue',
  15: 'tili',
  95: 'jianghuling',
  90: 'xiuLuoBi',
  240: 'flyShoes',
  620: 'xmjh_b',
  619: 'xmjh',
  98110001: 'xmjhCount',
  98110002: 'jgzjCount',
  98110005: 'emlpCount',
  98110006: 'kbzxCount',
  98110007: 'sxzhCount',
  39: 'jingjiedian',
} as const;

export type CoinField = (typeof coinFields)[keyof typeof coinFields];

/** Currencies whose changes are told elsewhere. */
export const silentCoins: readonly number[] = [61, 919];

/** A currency and its bound form count together on request. */
const PAIRS: readonly (readonly [number, number])[] = [
  [1, 499],
  [2, 6],
  [20, 41],
  [619, 620],
];

export function coinPair(id: number): readonly number[] {
  return PAIRS.find((pair) => pair.includes(id)) ?? [id];
}

const noCoins = Object.fromEntries(Object.values(coinFields).map((field) => [field, 0]));

/** A data object with a number for each currency that has a name. */
export const WithCoins = class extends DataBase {
  constructor() {
    super();
    Object.assign(this, noCoins);
  }
} as new () => DataBase & Record<CoinField, number>;
