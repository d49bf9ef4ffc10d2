import { Lang } from '#logic/Lang';
import { entries, numberAt } from '#logic/text/joined';
import { BossModel } from '#net/models/BossModel';
import { cm, gd, ncm } from '#registry';
import type { Allowance } from './AllowanceBar';
import { askToBuy } from './dropAllowance';

/** How many ownerships can be bought a day, what each costs, and the question about it. */
const [LIMIT, PRICES, QUESTION] = [500, 501, 2614];

/** How often the hero may still own a divine-might boss today. */
export function ownerships(): Allowance {
  const { bossAffiliation, buynum } = gd.bossDrops;
  const more = Math.max(0, numberAt(cm.global[LIMIT]?.value, 1) - buynum);
  const price = entries(cm.global[PRICES]?.value)[buynum] ?? '';
  return {
    name: '剩余奖励次数',
    left: Math.max(0, bossAffiliation),
    more,
    buy: () =>
      more > 0
        ? askToBuy(
            price,
            (cost) => Lang.getId(QUESTION, cost),
            () => BossModel.ins().send17(),
          )
        : ncm.err('购买次数已达上限!'),
  };
}
