/*
 * Lists the gifts for a day's recharges, either all at once or in cycles. Both pages take the
 * states from `gd.recharge`, match them with table rows and build claims through `giftClaim`,
 * differing in the title and in the message that claims. For cycles, `openCycles` first decides
 * how far the player has come.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { openPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { RechargeModel } from '#net/models/RechargeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

const FREE = '免费礼包';

function giftClaim(
  gift: { id: number; reward: string },
  title: string,
  state: number | undefined,
  claim: () => void,
): Claim {
  const { id, reward } = gift;
  // Title and id both go into the key. A missing state is read as 0.
  return {
    key: `day gift ${title} ${id}`,
    reward,
    title,
    state: numberedState(state ?? 0),
    claim,
    go: openPay,
  };
}

/** Gifts for the sum of the day's recharges. */
export class DayTotalPage extends skinned(ActivityPage, 'DayTotalPageSkin') {
  static readonly showTypes: readonly number[] = [38001];
  protected override subjects = () => [gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_pay, () => openPay());
  }

  protected override draw(): void {
    const states = gd.recharge.dayPayRewardsNew;
    // Only gifts that the server has told a state for are listed, and ids without a table row drop
    // out.
    const gifts = present(Object.keys(states ?? {}).map((id) => cm.everydaypay[Number(id)]));
    this.list.show(
      gifts.map((gift) => {
        const { id, money } = gift;
        const title = money === 0 ? FREE : `今日累充${money / 100}元`;
        return giftClaim(gift, title, states?.[id]?.state, () => RechargeModel.ins().send107(id));
      }),
    );
    if (states) this.txt_recharge.text = `今日累充：${gd.recharge.dayTotalRechargeNew / 100}元`;
  }
}

type Gift = RowOf<'dailypay'>;

const ANY_KIND = 0;
/**
 * Five gifts make a cycle and there are twelve cycles, so a day spans at most 60 ids.
 */
const [A_CYCLE, CYCLES] = [5, 12];

/** The gifts of the day up to the cycle that the player has come to, each with its cycle. */
export function openCycles(): { gift: Gift; cycle: number }[] {
  const states = gd.recharge.dayPayRewards;
  const ids = Object.keys(states).map(Number);
  if (ids.length === 0) return [];
  const first = Math.min(...ids);
  // The smallest id told marks the start of the day's block: from 101 it takes 101 to 160.
  const day = inOrder(cm.dailypay).filter(({ id }) => id >= first && id < first + A_CYCLE * CYCLES);
  // A gift without a state counts as taken, so it can't hold back the next cycle.
  const isTaken = ({ id }: Gift): boolean => (states[id]?.state ?? 2) === 2;
  let current = 1;
  // Opens one more cycle for each full one: with the first five taken and the sixth not, `current`
  // ends at 2.
  while (current < CYCLES && day.slice(0, current * A_CYCLE).every(isTaken)) current++;
  // The cycle comes from the place before gifts without a state are dropped, so gaps don't shift
  // it. Place 7 gives floor(7 / 5) + 1 = 2.
  return day
    .slice(0, current * A_CYCLE)
    .flatMap((gift, place) => (states[gift.id] ? { gift, cycle: Math.floor(place / A_CYCLE) + 1 } : []));
}

/** Gifts for the day's recharges in cycles: the next one opens when all of the last are taken. */
export class DayCyclePage extends DayTotalPage {
  static override readonly showTypes = [21];
  protected override subjects = () => [gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    RechargeModel.ins().send105(ANY_KIND);
  }

  protected override draw(): void {
    const cycles = openCycles();
    const claims = cycles.map(({ gift, cycle }) => {
      const { id, showmoney } = gift;
      // `showmoney` is already in yuan, unlike `money`.
      const title = showmoney === 0 ? FREE : `本轮累充${showmoney}元可获得（第${cycle}轮）`;
      return giftClaim(gift, title, gd.recharge.dayPayRewards[id]?.state, () => {
        RechargeModel.ins().send5(id);
        gd.recharge.updateDayPayInfo();
      });
    });
    const taken = claims.filter(({ state }) => state === 'claimed');
    // Taken gifts move to the end, and both parts keep their order.
    this.list.show([...claims.filter((claim) => !taken.includes(claim)), ...taken]);
    const paid = gd.recharge.dayTotalRecharge / 100;
    const current = cycles.at(-1);
    // A later cycle counts from the end of the last one.
    const before = current && current.cycle > 1 ? current.gift.money / 100 - current.gift.showmoney : 0;
    // If the last gift has `money` 3000 and `showmoney` 10, the cycle began at 20 yuan; 25 paid
    // then shows 5. The floor of 0 covers a sum below that start.
    const now = before > 0 ? `（本轮${Math.max(0, paid - before)}元）` : '';
    this.txt_recharge.text = `今日已充：${paid}元${now}`;
  }
}
