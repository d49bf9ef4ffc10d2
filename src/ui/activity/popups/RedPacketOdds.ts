import { globalNumber } from '#logic/globals';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { entries, numbers } from '#logic/text/joined';
import { Countdown } from '#logic/time/Countdown';
import { clockText } from '#logic/time/countdownText';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const RING = 461001;
const PACKS = 420001;
const [CHAIN_WINDOW, RING_WINDOW] = [764, 622];
const TEXT = 3360;
/** The chance and the multipliers without a ring, and what a packet holds. */
const [CHANCE, MULTIPLIERS, AMOUNT] = [46244, 46245, 46263];
/** Multipliers are counted in ten-thousandths. */
const ONCE = 10_000;

/** The largest multiplier that can come up, of "multiplier#weight&multiplier#weight". */
const best = (list: string | undefined): number =>
  Math.max(
    ONCE,
    ...entries(list).map((entry) => {
      const [multiplier = 0, weight = 0] = numbers(entry);
      return weight > 0 ? multiplier : 0;
    }),
  );

/** How much the red packets of today hold, and how rings make them larger. */
export class RedPacketOdds extends skinned(PopUpBase, 'RedPacketOddsSkin') {
  protected override subjects = () => [gd.ring, gd.recharge, gd.openings];
  private readonly wait = new Countdown(this, (left) => {
    this.txt_next.text = left > 0 ? `${clockText(left)}后可领` : '现在可领';
  });

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_more, () =>
      uim.showOrHide(gd.recharge.checkActivityHasBuyAll(PACKS) ? RING_WINDOW : CHAIN_WINDOW),
    );
  }

  protected override draw(): void {
    const had = gd.ring.hunhuanInfo[RING]?.rewardList ?? [];
    const rings = Object.values(cm.hunhuan_goals[RING] ?? {}).filter(({ id }) => had.includes(id));
    const top = Math.max(best(cm.global[MULTIPLIERS]?.value), ...rings.map(({ mulriple }) => best(mulriple)));
    const chance = rings.reduce((sum, { probability }) => sum + probability, globalNumber(CHANCE));
    // Rings come after the packs, which open later than the red packets.
    this.btn_more.visible =
      gd.recharge.checkActivityHasBuyAll(PACKS) || gd.openings.checkConditionActivityOpen(PACKS);
    this.txt_desc.textFlow = Html.toEle(Lang.getId(TEXT));
    this.txt_amount.text = numbers(cm.global[AMOUNT]?.value).join('-');
    this.txt_left.text = gd.ring.hongBaoLeftCount ?? 0;
    this.txt_next.visible = !!gd.ring.hongBaoLeftCount;
    this.wait.start(gd.ring.nextHongBao);
    this.txt_times.text = top === ONCE ? '1倍' : `1-${top / ONCE}倍`;
    this.txt_chance.text = `${chance / 100}%`;
  }
}
