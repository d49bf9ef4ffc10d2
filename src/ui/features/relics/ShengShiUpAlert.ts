/*
 * Combines several stones into the next better one, starting from a stone in a socket or from one
 * in the bag. Each draw finds the stone, reads its recipe, counts what is held and sets up the
 * button, so the pop-up follows changes in the bag and the sockets. It closes itself when the
 * stone has no better one. The presence of `index` decides the way throughout: which stone is
 * read, whether neighbours count and which request is sent.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { XinfaModel } from '#net/models/XinfaModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { askForStonesBeside } from '#ui/units/recipes/stonesBeside';

/** The stone to make better: in a socket of an owner, or in the bag when it has no `index`. */
export interface StoneToRaise {
  /**
   * The owner's key in xinfaInfo or baoshiInfo; `type` chooses between the two.
   */
  sub: number;
  /**
   * Used for a stone in the bag. With an `index` the socket is read instead.
   */
  cfg: RowOf<'xinfacfg'>;
  /** 1 stones, 0 gems. */
  type: number;
  index?: number;
}

/** Makes stones into a better one; those that sit beside it count. */
export class ShengShiUpAlert extends skinned(PopUpBase<StoneToRaise>, 'ShengShiUpAlertSkin') {
  protected override subjects = () => [gd.bag, gd.xinfa];
  /**
   * Made once, in the order from and to; `draw` fills them by that order.
   */
  private readonly cells = [this.grp_from, this.grp_to].map((group) =>
    group.addChild(new BagEquipRenderBg()),
  );

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /** The sockets of the stone's owner. */
  private get sockets() {
    const { sub = 0, type } = this.opd.data ?? {};
    return (type === 1 ? gd.xinfa.xinfaInfo : gd.xinfa.baoshiInfo)[sub] ?? {};
  }

  protected override draw(): void {
    const { sub = 0, cfg: given, index } = this.opd.data ?? {};
    // The socket is read at each draw, because the stone in it changes once it is raised. An empty
    // or missing socket looks up 0.
    const cfg = index === undefined ? given : cm.xinfacfg[this.sockets[index]?.lingShiId ?? 0];
    // The first entry is the stone itself, the others are the price. The material 71#3&61#1 asks
    // for three of stone 71 and the price 61#1.
    const [first, ...others] = entries(cfg?.material);
    const needed = itemCount(first);
    if (!cfg?.product || !needed) return this.closeUI();
    const { itemId, count } = needed;
    // The stone being raised sits in one of these sockets too, so it counts itself. Two in the
    // sockets and one in the bag make 3 held.
    const beside =
      index === undefined ? [] : Object.values(this.sockets).filter(({ lingShiId }) => lingShiId === itemId);
    const held = gd.bag.getCount(itemId) + beside.length;
    [itemId, cfg.product].forEach((shown, i) => {
      this.cells[i]!.data = GridFactory.createItemGridVo(shown, null, 1);
    });
    this.txt_count.text = `${held}/${count}`;
    this.txt_count.textColor = held >= count ? 0x01f801 : 0xff3b30;
    this.deal.show({
      caption: '合 成',
      price: others.join('&'),
      dot: false,
      // A stone from the bag is named by its item, with 0 for owner and socket; one in a socket is
      // named by owner and index, with 0 for the item. The second way first passes through
      // askForStonesBeside, since neighbouring stones may be used up.
      run: () =>
        index === undefined
          ? XinfaModel.ins().send6(0, 0, cfg.itemid, cfg.type)
          : askForStonesBeside(needed, beside.length, () => XinfaModel.ins().send6(sub, index, 0, cfg.type)),
    });
  }
}
