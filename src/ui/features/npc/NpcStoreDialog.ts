import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { nameOf } from '#logic/items';
import { BoxUtil } from '#logic/items/BoxUtil';
import { StoreModel } from '#net/models/StoreModel';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { GoodsRow, type NpcOption } from './OptionRow';

const BUY_WINDOW = 711;

/** A shopkeeper: the goods of the shop whose number is `param`. */
export class NpcStoreDialog extends NpcTextDialog {
  protected override myCreated(): void {
    super.myCreated();
    this.list_option.itemRenderer = GoodsRow;
    StoreModel.ins().send2(this.shop);
  }

  private get shop(): number {
    return Number(this.opd.data?.param);
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.store, gd.bag);
    super.refresh(npc);
  }

  override update(id: number): void {
    if ([Notif.GOODS, Notif.BOUGHT, Notif.COINS].includes(id)) this.offer(this.options());
  }

  /** A question about its goods ends with the talk. */
  protected override closed(): void {
    super.closed();
    uim.hide(BUY_WINDOW);
  }

  protected override options(): NpcOption[] {
    return (gd.store.getStroeListById(this.shop) ?? [])
      .filter(({ showCondition }) => checkCondition(showCondition))
      .map(offer);
  }
}

function offer(row: RowOf<'store'>): NpcOption {
  const [item] = BoxUtil.getItem(row.itemId);
  const price = gd.store.getStoreItemPrice(row);
  return {
    caption: row.showText || nameOf(item?.itemId ?? 0),
    hint: `${price}${nameOf(row.moneyType)}`,
    isOpen: gd.bag.getCount(row.moneyType, true) >= price,
    ...(item && { item }),
    run: () => void uim.show(BUY_WINDOW, new UIData({ storeId: row.id, initNum: row.count || 1 })),
  };
}
