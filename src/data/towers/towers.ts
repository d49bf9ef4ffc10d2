import { checkCondition } from '#logic/conditions/check';
import { rowsWith } from '#logic/rows';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';

type Floor = (typeof cm.tongtian)[number];

interface Tower {
  name: string;
  window: number;
  /** The window of its investment plan. */
  plan: number;
  /** Its floors are rows behind this number. */
  first: number;
  /** The row of `duplicate` that they are fought in. */
  instance: number;
}

/** The climbing towers by their type. */
export const TOWERS: Readonly<Record<number, Tower | undefined>> = {
  1: { name: '玲珑塔', window: 703, plan: 356, first: 100_000, instance: 2101 },
  2: { name: '异火塔', window: 896, plan: 898, first: 200_000, instance: 2102 },
};

/** The floor to which the hero has climbed in a tower; 0 while it isn't known. */
export const floorIn = (tower: number): number => gd.tongtianroad.getLayernum(tower);

/** The floor that comes next in a tower; at the top it is the last one. */
export function nextFloor(tower: number): { floor: Floor | undefined; isTop: boolean } {
  const beaten = cm.tongtian[gd.tongtianroad.climbOf(tower)?.configId ?? 0];
  const next = beaten && cm.tongtian[beaten.nextId];
  if (beaten) return { floor: next ?? beaten, isTop: !next };
  return { floor: cm.tongtian[(TOWERS[tower]?.first ?? 0) + 1], isTop: false };
}

/** Whether a floor is open: its land is reached, and its own condition holds. */
export const isFloorOpen = ({ mapConditions, condition }: Floor): boolean =>
  checkCondition(mapConditions) && checkCondition(String(condition || ''));

/** So many floors share what a day gives. */
export const BAND = 50;

/** What the floors reached in a tower give every day, band by band. */
export function dailyBands(tower: number): Claim[] {
  const count = Math.ceil(rowsWith(cm.tongtian, 'type', tower).length / BAND);
  return Array.from({ length: count }, (_, place) => bandClaim(tower, place * BAND + 1));
}

function bandClaim(tower: number, from: number): Claim {
  const floor = floorIn(tower);
  const to = from + BAND - 1;
  const claim: Claim = {
    key: `floors ${tower} ${from}`,
    reward: cm.tongtian[(TOWERS[tower]?.first ?? 0) + to]?.dayRewards,
    title: `${from}-${to}层`,
    state: 'ahead',
    word: '暂未到达',
    claim: () => TongtianroadModel.ins().send3(tower),
  };
  if (floor < from) return claim;
  if (floor > to) return { ...claim, state: 'closed', word: '已通关' };
  const isClaimed = gd.tongtianroad.climbOf(tower)?.receive !== 0;
  return { ...claim, word: undefined, state: isClaimed ? 'claimed' : 'ready' };
}
