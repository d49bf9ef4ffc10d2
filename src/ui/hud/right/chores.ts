import { quickGetItem } from '#logic/items/quickGet';
import { challenge } from '#logic/links';
import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';

const MATERIAL_BOSSES = [28001, 28002, 28003, 28004];

/** How often the bosses of materials can still be fought today. */
export const materialBossesLeft = (): number =>
  MATERIAL_BOSSES.reduce((sum, key) => sum + toNumber(gd.bossMaps.materialbossdic[key]), 0);

interface Chore {
  /** What is left today; none while nothing is known of it. */
  left(): number | undefined;
  /** The tracker doesn't tell the number. */
  silent?: true;
  /** What a tap does in place of following the row's link. */
  run?(): void;
}

/** Treasure maps in the order in which they are used up. */
const TREASURE_MAPS = [109, 110, 111, 248, 249];

/** Goes on to the treasure of the last map, follows another one of the hero's, or tells where to get one. */
function useTreasureMap(): void {
  const { treasure } = gd.cangbaotu;
  if (treasure) return treasure.go();
  const held = TREASURE_MAPS.find((itemId) => gd.bag.getCount(itemId, true) > 0);
  if (held) gd.using.sendReqUseItem(1, held);
  else quickGetItem(TREASURE_MAPS.find((itemId) => itemId in cm.item) ?? 0);
}

/** A boss of the valley where carts are robbed, by its row of `bossTiaoZhan`. */
const valleyBoss = (row: number): Chore => ({
  left: () => gd.bossDrops.getYsValleyCount(row),
  run: () => void challenge(cm.bossTiaoZhan[row]?.deliver, toNumber(cm.bossTiaoZhan[row]?.showid)),
});

/** Daily chores by the kinds that the table `taskguide` names. Other kinds count nothing. */
export const chores: Readonly<Record<number, Chore | undefined>> = {
  1: { left: () => gd.cangbaotu.cbtLeftCount, run: useTreasureMap },
  2: { left: () => gd.yabiao.emsMaxNum - gd.yabiao.emsNum },
  4: { left: () => gd.boss.arpgMapInfo[1]?.curNum },
  8: { left: () => gd.boss.arpgMapInfo[6]?.curNum },
  9: { left: () => gd.boss.arpgMapInfo[7]?.curNum },
  10: { left: () => gd.yabiao.emsMaxNumKf - gd.yabiao.emsNumKf },
  11: { left: () => gd.bossMaps.kelbindupNum, silent: true },
  14: { left: materialBossesLeft },
  20: valleyBoss(401),
  21: valleyBoss(402),
};
