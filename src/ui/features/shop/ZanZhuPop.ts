/*
 * Shows four tabs whose order is fixed by Tab, so radioName, pages and the keys of tabDots must
 * keep the same positions. Each refresh requests the goods of the sponsor shop. The two tabs of
 * drops appear while their activities exist and are open, and the shop when gd.store allows it.
 */
import { StoreData } from '#data/trade/StoreData';
import { isOpen } from '#logic/activities/running';
import { StoreModel } from '#net/models/StoreModel';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { OWN_DROPS, OwnDropsPage, TIMED_DROPS, TimedDropsPage } from './DropsPages';
import { ShopPage } from './ShopPage';
import { TakeBackPage } from './TakeBackPage';

const Tab = { TAKE_BACK: 0, TIMED_DROPS: 1, OWN_DROPS: 2, SHOP: 3 } as const;

/** What is done for sponsors. */
export class ZanZhuPop extends PopCommon {
  override radioName = ['赞助回收', '限时首爆', '个人首爆', '赞助商店'];
  override pages = [TakeBackPage, TimedDropsPage, OwnDropsPage, ShopPage];
  override tabDots = {
    [Tab.TAKE_BACK]: () => gd.zanZhu.getHuiShouRedHint(),
    [Tab.OWN_DROPS]: () => gd.zanZhu.getGeRenShouBaoHint(OWN_DROPS),
  };
  protected override subjects = () => [
    gd.worn,
    gd.zanZhu,
    gd.bag,
    gd.store,
    gd.insure,
    gd.skill,
    gd.task,
    gd.countData,
  ];

  override refr(): void {
    super.refr();
    StoreModel.ins().send2(StoreData.Store_zanzhu);
  }

  override checkAddItem(page: number): boolean {
    // Pages without an activity look up id 0; the answers for the shop and the take-back tab don't
    // depend on what that finds.
    const activity = cm.activitys[{ [Tab.TIMED_DROPS]: TIMED_DROPS, [Tab.OWN_DROPS]: OWN_DROPS }[page] ?? 0];
    if (page === Tab.SHOP) return gd.store.getBuyZanZhuStore();
    return page === Tab.TAKE_BACK || (!!activity && isOpen(activity));
  }

  override pageData(page: number): WindowArgs | null {
    return page === Tab.SHOP ? new UIData(StoreData.Store_zanzhu) : null;
  }
}
