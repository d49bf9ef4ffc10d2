import { ElitePrivilege, CHEAPER_ELITES } from '#logic/globals';
import { type ItemCount, itemCount } from '#logic/text/items';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { cm, gd } from '#registry';

/** How many times a reward is claimed. */
export const PrizeMultiple = { None: -1, Single: 1, Three: 3, Five: 5 } as const;

/** Which privileges were bought is only known when asked for. */
export const askPrivileges = (): void => ZhuanshengModel.ins().send6(gd.qiyutask.getLianTiPayActivityId());

export function hasPrivilege(privilege: number): boolean {
  const { qiyutask } = gd;
  return qiyutask.isLianTiPayed(qiyutask.getLianTiPayActivityId(), qiyutask.getLianTiPayIdByIndex(privilege));
}

/** What the packs that bring a privilege say of it. */
const told: Readonly<Record<number, string>> = {
  [ElitePrivilege.REFRESH]: '精英挑战免费刷新',
  [ElitePrivilege.FINISH]: '精英挑战免费速成',
  [ElitePrivilege.CHEAPER]: '精英多倍奖励八折',
};

/** The privilege that a pack brings besides; empty for other packs. */
export const privilegeWith = (giftId: number): string =>
  told[Object.values(ElitePrivilege).find((one) => gd.qiyutask.getLianTiPayIdByIndex(one) === giftId) ?? 0] ??
  '';

export const priceOf = (setting: number): ItemCount | undefined => itemCount(cm.global[setting]?.value);

/** What a multiple reward costs the player. */
export function multiplePrice(setting: number): ItemCount | undefined {
  const price = priceOf(setting);
  const rate = hasPrivilege(ElitePrivilege.CHEAPER) ? CHEAPER_ELITES : 1;
  return price && { ...price, count: Math.floor(price.count * rate) };
}

/** A ticket is in the bag. */
export const holdsTicket = (ticket: number): boolean => !!priceOf(ticket) && gd.qiyutask.moneyEnough(ticket);
