import { globalNumber } from '#logic/globals';
import { Lang } from '#logic/Lang';
import { secondsLeft } from '#logic/time/server';
import { emIns, gd, uim } from '#registry';
import { BuffSource } from '../targets/buffSource';
import type { H5BuffInfoDialog } from '../targets/H5BuffInfoDialog';
import type { ShownBuff } from './BuffRender';

const BUFF_LIST = 718;
/** The last ones are his level, his pets and his mount. */
const BUFFS_CHANGED = [261, 262, 263, 264, 265, 266, 267, 358, 423, 429, 430, 470, 20, 233, 686, 687, 902];
const AUTOMATIC_PET = 37901;
/** Up to this level the hero has it easier; the text that says so. */
const BEGINNERS = 20001;
const BEGINNERS_TEXT = 1146;
const GOLD_TEXT = '打金';

/** All that works on the hero: his pet's time, lent powers, buffs, and what lasts for ever. */
export function heroBuffs(): ShownBuff[] {
  const { spBuff, slBuff, petOverTime } = gd.times;
  const { level } = gd.player;
  const hero = emIns.firstPlayer?.playerObject;
  const pet = gd.arpgInst.Slaveinfo;
  const gold = gd.bag.playGold;
  const { operBuffId } = gd.operData;
  const buffs: (ShownBuff | false | undefined)[] = [
    !!pet && secondsLeft(pet.endTime) > 0 && { endTime: pet.endTime },
    // Both lists may name the same buff.
    ...Object.values({ ...spBuff, ...hero?.arpgBuffList }),
    slBuff?.shenlong ? slBuff : undefined,
    ...(hero?.foreverBuffer ?? []).map((buffId) => ({ buffId })),
    gd.times.autoPet() && { buffId: globalNumber(AUTOMATIC_PET), endTime: petOverTime },
    level <= globalNumber(BEGINNERS) && { param: Lang.getId(BEGINNERS_TEXT) },
    operBuffId > 0 && { operBuffId },
    !!gold &&
      secondsLeft(gold.expiredTime) > 0 && {
        param: GOLD_TEXT,
        buffId: gold.itemId,
        endTime: gold.expiredTime,
      },
  ];
  return buffs.filter((buff): buff is ShownBuff => !!buff);
}

/** Opens the list of them, or closes it. */
export const toggleBuffList = (): void =>
  uim.showOrHide(BUFF_LIST, { data: heroBuffs(), args: [BuffSource.SELF] });

/** Brings the open list up to date, unless it shows somebody else's. */
export function followBuffs(id: number): void {
  if (!BUFFS_CHANGED.includes(id)) return;
  const list = uim.getUI(BUFF_LIST) as H5BuffInfoDialog | null;
  if (list?.from === BuffSource.SELF) list.updateInfo(heroBuffs());
}
