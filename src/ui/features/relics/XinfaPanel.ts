/*
 * Shows the special rings as owners of soul stones, on top of the page for holy stones. The keys
 * are slots of worn gear instead of relics, so name, state and picture are found by slot, and a
 * slot without a ring still gets a line. What this page adds is opening a socket for a price:
 * drawing a slot looks up the price of the chosen socket and sets up the button, and a tap either
 * sends the request or opens the quick purchase.
 */
import { ItemColumn } from '#config/rows/item';
import { checkCostItems } from '#logic/items/costs';
import { worn } from '#logic/items';
import { entries } from '#logic/text/joined';
import { XinfaModel } from '#net/models/XinfaModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { HolyStonePage } from './HolyStonePage';

const [SUIT, QUICK_BUY, KEY_ITEM] = [349, 808, 953];
/** The row of `global` with the prices of the second socket, the third ... */
const PRICES = 42785;

/** The ring in a slot, or which of the six belongs there. */
const ringName = (slot: number): string => {
  const ring = worn(slot);
  // The third slot of the six without a ring reads 特戒三. A slot outside the list has index -1 and
  // gets no numeral.
  const place = '一二三四五六'[gd.worn.tejieEquipIndex_6.indexOf(slot)] ?? '';
  return ring ? (cm.item[ring.itemId]?.[ItemColumn.name] ?? '') : `特戒${place}`;
};
const stateOf = (slot: number): string => (worn(slot) ? '' : '未佩戴');

/** Soul stones live in the six sockets of each special ring. */
export class XinfaPanel extends skinned(HolyStonePage, 'XinfaPanelSkin') {
  protected override readonly word = '魂石';
  protected override readonly upgrade = 348;
  protected override suit = { open: () => void uim.show(SUIT) };
  protected override subjects = () => [gd.player, gd.worn, gd.xinfa, gd.bag];
  /**
   * A copy, so that the list in gd.worn can't be changed through the keys.
   */
  protected override keys = () => [...gd.worn.tejieEquipIndex_6];
  protected override refusal = (): undefined => undefined;

  protected override lineOf(slot: number): GrowthLine {
    const ring = worn(slot);
    return {
      name: ringName(slot),
      level: stateOf(slot),
      slot,
      ...(ring && { item: ring }),
      dot: gd.xinfa.checkHunshiSubHint(slot),
    };
  }

  protected override figureOf(slot: number): Figure {
    const ring = worn(slot);
    return { name: ringName(slot), stage: stateOf(slot), picture: `ring_${slot}`, faint: !ring };
  }

  protected override drawKey(slot: number): void {
    super.drawKey(slot);
    // Sockets count from zero and the first has no price, so socket 1 takes entry 0 and socket 0
    // finds none.
    const price = entries(cm.global[PRICES]?.value)[this.socket - 1];
    // Tells the button whether the price was met. If it wasn't, no request goes out and the
    // purchase of the key item opens instead.
    const run = (): boolean => {
      const isPaid = checkCostItems(price, true);
      if (isPaid) XinfaModel.ins().send1(slot, this.socket);
      else uim.show(QUICK_BUY, new UIData(null, KEY_ITEM));
      return isPaid;
    };
    // A socket that is already open gets no deal, so one left from the socket drawn before doesn't
    // stay.
    this.unlock.show(this.isOpen ? undefined : { caption: '解 锁', price, run });
  }
}
