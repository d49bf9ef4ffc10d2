import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { XinfaModel } from '#net/models/XinfaModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { showSource } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { NeedCell } from '#ui/units/recipes/NeedCell';
import { askForStonesBeside } from '#ui/units/recipes/stonesBeside';

interface Upgrade {
  /** The slot whose socket holds it. */
  sub: number;
  cfg: RowOf<'xinfacfg'>;
  /** 0 gems, 1 soul stones. */
  type: number;
  /** The socket; none for a stone of the bag. */
  index?: number;
}

/** Makes a better stone of several. For one in a socket, those beside it count, too. */
export class XinfaUpAlert extends skinned(PopUpBase<Upgrade>, 'XinfaUpAlertSkin') {
  protected override subjects = () => [gd.bag, gd.xinfa];
  /** What was made last time it was drawn. */
  private product = 0;

  protected override createBlackRect(): void {
    this.addBackdrop(0.6);
  }

  protected override myCreated(): void {
    this.stones.itemRenderer = NeedCell;
  }

  override refr(): void {
    this.product = 0;
  }

  protected override draw(): void {
    const { sub = 0, cfg, type = 0, index } = this.opd.data ?? {};
    const sockets = (type === 0 ? gd.xinfa.baoshiInfo : gd.xinfa.xinfaInfo)[sub] ?? {};
    // The stone in the socket may be a better one by now.
    const stone = index === undefined ? cfg : cm.xinfacfg[sockets[index]?.lingShiId ?? 0];
    if (this.product && stone?.itemid === this.product) celebrate(this, 'succeed/shengji');
    if (!stone?.product) return this.closeUI();
    this.product = stone.product;

    const [material, ...others] = entries(stone.material);
    const { itemId = 0, count: needed = 0 } = itemCount(material) ?? {};
    const beside = index === undefined ? [] : Object.values(sockets);
    const inSockets = beside.filter(({ lingShiId }) => lingShiId === itemId).length;
    this.txt_name.text = nameOf(stone.product);
    const held = gd.bag.getCount(itemId) + inSockets;
    this.stones.show([
      { item: GridFactory.createItemGridVo(itemId, null, 1), held, needed },
      { item: GridFactory.createItemGridVo(stone.product, null, 1) },
    ]);
    const run = (): void => {
      if (index === undefined) XinfaModel.ins().send6(0, 0, stone.itemid, stone.type);
      else
        askForStonesBeside({ itemId, count: needed }, inSockets, () =>
          XinfaModel.ins().send6(sub, index, 0, stone.type),
        );
      if (held < needed) showSource({ price: material });
    };
    this.deal.show({ caption: '升 级', price: others.join('&'), dot: false, run });
  }
}
