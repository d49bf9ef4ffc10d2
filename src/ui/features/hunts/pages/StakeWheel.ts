/*
 * Runs a wheel on which each draw costs the next stake from a configured list and pays back a
 * multiple. The server's state gives the draws left, the rounds played and the rewards so far;
 * `roundTimes` is the index of the stake due. `ready` checks that stake before a draw, and
 * `drawPurse` shows the same stake with its cost marked as covered or not.
 */
import { openPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import type { Prize } from '#ui/units/draws/Prize';
import { paysHunt } from '../hunting';
import { WheelPage } from '../WheelPage';

/** What the wheel pays back. */
const TALISMAN = 6;

/** Every draw takes a stake, more each time, and gives a multiple of it back. */
export class StakeWheel extends skinned(WheelPage, 'StakeWheelSkin') {
  static readonly showTypes = [100050];
  protected override subjects = () => [gd.draws, gd.bag];

  /**
   * The activity row's `remarks` is the key of a `global` row, whose value lists the stakes in
   * order of play.
   */
  private get stakes(): ItemCount[] {
    return itemCounts(cm.global[this.row.remarks]?.value);
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_recharge, () => openPay());
    this.img_won.source = itemPicture(TALISMAN);
  }

  /**
   * Each place shows the item of the first stake and differs by its note: a `returncost` of 150
   * reads ×1.5. A place with `remake` set stays open even after it was won. Without stakes there
   * are no prizes.
   */
  protected prizes(): Prize[] {
    const [first] = this.stakes;
    const won = gd.draws.fuliWheelInfo[this.row.id]?.alreadyExtractIndex ?? [];
    if (!first) return [];
    return Object.entries(cm.fuliwheel[this.row.id] ?? {}).map(([key, { returncost, remake }]) => ({
      key: Number(key),
      item: `${first.itemId}#1`,
      note: returncost ? `×${returncost / 100}` : '',
      taken: !remake && won.includes(Number(key)),
    }));
  }

  /** The server decides whether draws are left. */
  protected refusal(): undefined {
    return undefined;
  }

  /**
   * With no draws left, or no stake for this round, the request is let through unpaid and the
   * server answers it. Otherwise the stake must be payable.
   */
  protected override ready(): boolean {
    const { canDrawCount = 0, roundTimes = 0 } = gd.draws.fuliWheelInfo[this.row.id] ?? {};
    const stake = this.stakes[roundTimes];
    return canDrawCount === 0 || !stake || paysHunt(`${stake.itemId}#${stake.count}`);
  }

  protected drawPurse(): void {
    const state = gd.draws.fuliWheelInfo[this.row.id];
    const { canDrawCount = 0, extraRechargeCount = 0, roundTimes = 0, reward = [] } = state ?? {};
    // Other rewards may be in the list, so only talismans go into the total won.
    const talismans = present(reward).filter(({ itemId }) => itemId === TALISMAN);
    this.updateHint(this.btn_go, gd.draws.checkStakeWheelHint(this.row), -8, 8);
    this.txt_num.text = `剩余次数：${canDrawCount}次`;
    this.txt_getMoney.tell(String(talismans.reduce((sum, { count }) => sum + count, 0)));
    // Needs the state to be there: before it arrives, the zeros mean unknown and not finished, and
    // the recharge button stays.
    const isOver = !!state && !extraRechargeCount && !canDrawCount;
    // Rounded up so that the sum named is enough: 650 cents still needed reads 7元, not 6.5.
    this.txt_money.text = extraRechargeCount
      ? `再充${Math.ceil(extraRechargeCount / 100)}元，可多转一次`
      : isOver
        ? '次数已经用完，感谢您的参与'
        : '';
    this.btn_recharge.visible = !isOver;
    const stake = this.stakes[roundTimes];
    this.gro_cost.visible = !!stake;
    // Past the last stake the cost group is hidden, and there is nothing to fill in.
    if (!stake) return;
    this.img_icon.source = itemPicture(stake.itemId);
    this.txt_cost.text = stake.count;
    this.txt_cost.textStyle = gd.bag.getCount(stake.itemId, true) >= stake.count ? 'good' : 'bad';
  }
}
