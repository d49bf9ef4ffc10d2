import { cm, gd } from '#registry';

interface Tower {
  name: string;
  /** The window of its investment plan. */
  plan: number;
  /** Its floors are rows behind this number. */
  first: number;
}

/** The climbing towers by their type. */
export const TOWERS: Readonly<Record<number, Tower | undefined>> = {
  1: { name: '玲珑塔', plan: 356, first: 100_000 },
  2: { name: '异火塔', plan: 898, first: 200_000 },
};

/** Whether the data tells of this tower: it holds the one that the server told of last. */
export const isKnown = (tower: number): boolean => gd.tongtianroad.svdataInfo?.type === tower;

/** The floor to which the hero has climbed in a tower; 0 while it isn't known. */
export function floorIn(tower: number): number {
  const floor = cm.tongtian[gd.tongtianroad.cfgId];
  return floor?.type === tower ? floor.num : 0;
}
