/*
 * Shows whether an escort succeeded and the goods it brought, then offers another round. The reply
 * decides the pictures and which reward of the cart is listed, doubled if it says so. Closing
 * reports to the server first, and with escorts left it asks whether the player wants to go on;
 * agreeing takes him to the npc for that type of escort.
 */
import type { RowOf } from '#config/tables';
import { CallBack3 } from '#logic/CallBack';
import { deliverToFindNpc } from '#logic/maps/travel';
import type { Reply } from '#net/defineModel';
import { EscortModel } from '#net/models/EscortModel';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** The ways to those who give out what is escorted. */
const Npc = { own: 20002, betweenServers: 20004 } as const;
const LOWEST_GRADE = 1;
const BETWEEN_SERVERS = 2;
/** Asks whether it shall be another round. */
const Again = { own: 63, betweenServers: 140 } as const;

/** How an escort has ended, and what it brought. */
export class YaBiaoResult extends skinned(PopUpBase<Reply<typeof EscortModel, 3>>, 'YaBiaoResultSkin') {
  override readonly showsGains = true;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn0);
  }

  override refr(): void {
    // Without a reply the end counts as a failure, with nothing doubled.
    const { isSuccess = false, isDouble = false } = this.opd.data ?? {};
    // The spelling goes into the names of three pictures, so it has to match them.
    const end = isSuccess ? 'sucess' : 'fail';
    this.img_bg.source = `bg_challenge_${end}`;
    this.img_word.source = `word_challenge_${end}`;
    this.img_word1.source = `word_escort_${end}`;
    const cart = this.cart();
    const cells = rewardCells((isSuccess ? cart?.reward : cart?.failreward) ?? '');
    // Doubling also holds for a failed escort: 10 coins become 20.
    for (const cell of cells) if (isDouble) cell.count *= 2;
    this.reward_list.show(cells);
  }

  override closeUI(): void {
    EscortModel.ins().send11(0);
    super.closeUI();
    // The offer is made just when an escort of the same type is left.
    if (this.tally.left <= 0) return;
    const way = gd.yabiao.emsType === BETWEEN_SERVERS ? 'betweenServers' : 'own';
    AlertDialog.showAlertById(
      Again[way],
      new CallBack3((answer) => answer === AlertDialog.AGREE && deliverToFindNpc(Npc[way])),
    );
  }

  private get tally() {
    return gd.yabiao.tally(gd.yabiao.emsType === BETWEEN_SERVERS);
  }

  /** The cart that was escorted, else the plainest that the player may have. */
  private cart(): RowOf<'biaoche'> | undefined {
    const { yabiao } = gd;
    const plain = () =>
      yabiao.cartsOf(yabiao.getBiaoCheGroup()).findLast(({ biaolv }) => biaolv === LOWEST_GRADE);
    return cm.biaoche[this.tally.cartId] ?? plain();
  }
}
