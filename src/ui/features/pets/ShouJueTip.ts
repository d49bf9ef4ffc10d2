/*
 * Shows the talent of one lattice over its page, with buttons to take it off and to lock or unlock
 * it. The whole state is the lattice number, with 0 for none; draw() looks the talent up from it
 * and hides the tip when there is none. Taking off, locking and unlocking each send their message
 * first and then close the tip.
 */
import { Html } from '#logic/Html';
import { EquipModel } from '#net/models/EquipModel';
import { Long } from '#platform/Long';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm } from '#registry';
import { factsOf } from '#ui/framework/tips/gear/GearHead';
import { ShownPiece } from '#ui/framework/tips/gear/ShownPiece';
import { canPay, type Deal } from '#ui/units/common/Act';
import { talentCell, talentIn, talentName, talentText } from './talents';

/** What the price of a lock is for. */
const LOCKS = Html.str('锁定后不会误把它取下来，别的不变', 0x9a8a6c);

/** What a worn talent does, over its page: it can be locked there, and taken off. */
export class ShouJueTip extends skinned(Component, 'ShouJueTipSkin') {
  private lattice = 0;

  constructor() {
    super();
    this.visible = false;
    onTap(this.img_block, () => this.show(undefined));
    onTap(this.btn_remove, () => {
      // This must come before show(undefined), which resets the lattice to 0. The talent's own
      // index is sent if it has one, else the lattice number.
      EquipModel.ins().send3(1, Long.Zero, talentIn(this.lattice)?.index ?? this.lattice);
      this.show(undefined);
    });
  }

  show(lattice: number | undefined): void {
    this.lattice = lattice ?? 0;
    this.draw();
  }

  draw(): void {
    // Looked up again on each draw, so the owning panel can call draw() after any change without
    // passing the lattice again.
    const talent = talentIn(this.lattice);
    this.visible = !!talent;
    if (!talent) return;
    this.item.data = talentCell(talent);
    this.txt_name.textFlow = Html.toEle(talentName(talent));
    this.txt_lv.text = talent.level > 0 ? `强化${talent.level}级` : '';
    const piece = ShownPiece.of(talentCell(talent));
    this.txt_text.textFlow = Html.toEle(
      [...(piece ? factsOf(piece) : []), talentText(talent), LOCKS].join('\n'),
    );
    this.btn_lock.show(this.lockDeal());
  }

  private lockDeal(): Deal {
    const { lockArr, lockNum, maxLock, unlockKongwei } = gd.shouJue;
    const { lattice } = this;
    const send = (lock: boolean): void => {
      gd.shouJue.sendLock(lattice, lock);
      this.show(undefined);
    };
    // Unlocking has no price and no limit.
    if (lockArr[lattice]) return { caption: '解 锁', run: () => send(false) };
    // Free places, and the last one, cost nothing.
    const isFree = lockNum < unlockKongwei.length || lockNum + 1 >= maxLock;
    // With 2 free places and a maximum of 5, the first two locks are free, the third and fourth
    // cost lockPrice(3) and lockPrice(4), and the fifth is free again.
    const price = isFree ? '' : lockPrice(lockNum + 1);
    const run = (): boolean => {
      // The limit has to be tested before the price: at the maximum isFree holds as well, so the
      // empty price would let the lock through.
      if (lockNum >= maxLock) ncm.err(`锁定上限为${maxLock}个`);
      else if (!price || canPay(price)) {
        send(true);
        return true;
      }
      return false;
    };
    return { caption: '锁 定', price, dot: false, run };
  }
}

/** The item of that lock, and the numbers of all up to it. */
function lockPrice(count: number): string {
  // If locks 1 to 3 cost 1, 2 and 3 of item 50, lockPrice(3) gives 50#6. The item is taken from
  // the last lock alone, and a sum of 0 gives an empty price, which the caller treats as free.
  const costs = Array.from({ length: count }, (_, i) => gd.shouJue.getLockCost(i + 1));
  const sum = costs.reduce((all, cost) => all + (cost?.itemNum ?? 0), 0);
  return sum > 0 ? `${costs.at(-1)?.itemId ?? 0}#${sum}` : '';
}
