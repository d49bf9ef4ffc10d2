/*
 * A window of three tabs: cards, bosses by map, and a shop. PopCommon gets the pages and dots
 * keyed by the numbers in Page, and pageData gives the shop page the store it has to show. The
 * boss page narrows the groups of its base to the maps that the hero's conditions open.
 */
import { StoreData } from '#data/trade/StoreData';
import { checkCondition } from '#logic/conditions/check';
import { entries, fields } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, type WindowArgs } from '#registry';
import { ShopPage } from '#ui/features/shop/ShopPage';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { TuLuInfo } from '../cards/TuLuInfo';
import type { Boss } from '#ui/units/bosses/Boss';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { MapBossPage } from '#ui/units/bosses/MapBossPage';

/** Who sees each map, place by place. */
const GATES = 43086;
/**
 * These numbers follow the order of radioName, so both have to change together.
 */
const Page = { CARDS: 0, BOSSES: 1, SHOP: 2 } as const;

/** The bosses of the handbook, by their maps. */
class BookBossPage extends skinned(MapBossPage, 'BookBossPageSkin') {
  protected readonly family = 12;

  /** The maps follow each other: one that is closed hides those behind it. */
  protected override groups(): readonly Choice[] {
    const gates = entries(cm.global[GATES]?.value, '|');
    const maps = super.groups();
    // Gates and maps are paired by position, and the second field of a gate is the condition. If
    // the third of five maps is the first closed one, the index is 2 and only the first two maps
    // stay, even if the fourth would be open.
    const closed = maps.findIndex((_, i) => !checkCondition(fields(gates[i])[1]));
    return closed === -1 ? maps : maps.slice(0, closed);
  }

  protected override drawBoss(boss: Boss | undefined): void {
    this.txt_about.text = cm.bossTiaoZhan[boss?.key ?? 0]?.txt ?? '';
  }
}

/** The handbook of monsters. */
export class HandBookPop extends PopCommon {
  override radioName = ['图鉴', '挑战', '商店'];
  override pages = { [Page.CARDS]: TuLuInfo, [Page.BOSSES]: BookBossPage, [Page.SHOP]: ShopPage };
  override tabDots = {
    [Page.CARDS]: () => gd.tulu.getTuLuLevelUpHint(),
    [Page.SHOP]: () => gd.store.checkHandbookHint(),
  };
  protected override subjects = () => [gd.angler, gd.tulu, gd.store];

  override pageData(page: number): WindowArgs | null {
    return page === Page.SHOP ? new UIData(StoreData.Store_handbook) : super.pageData(page);
  }
}
