/*
 * Puts several activities on one page, with a tab for each and the chosen one's own page below.
 * `hosts` says which parts a host has, and `parts` pairs them by position with the rows of the
 * activities that belong to it. A refresh draws the tabs, picks the one asked for and calls
 * `turn`, which closes the old inner page and opens the new. Later changes of data redraw the tabs
 * and leave the inner page in place.
 */
import { type ActivityRow, withCompanions } from '#logic/activities/running';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { PageClass } from '#ui/framework/tabbed';
import type { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ActivityPage } from '../ActivityPage';
import { FundPart, HeroFundPart, OpeningFundPart } from '#ui/activity/pages/funds/FundPage';
import { CoinGiftsPage, GiftsPage, RebirthGiftsPage } from '#ui/activity/pages/offers/GiftsPage';
import { GoalsPart, SurprisePart } from '#ui/activity/pages/goals/GoalsPart';

interface Part {
  page: PageClass;
  dot(activity: number): boolean;
  /** It is only to be looked at. */
  unseen?(activity: number): boolean;
}

const fundDot = (id: number): boolean => gd.touziData.getTouZiRedPoint(id);
const fund: Part = { page: FundPart, dot: fundDot };
const openingFund: Part = { page: OpeningFundPart, dot: fundDot };
const heroFund: Part = { page: HeroFundPart, dot: fundDot };
const goals: Part = { page: GoalsPart, dot: (id) => gd.activity.quanMinChongFengRedPoint(id) };
const surprise: Part = { page: SurprisePart, dot: (id) => gd.feasts.getXianShiJingXiTabRedPoint(id) };
const sold: Part = { page: GiftsPage, dot: (id) => gd.gifts.shenBingZhiGouRedPoint(id) };
const soldByLevel: Part = {
  page: RebirthGiftsPage,
  // These packs have no dot; their tab is marked through `unseen` instead.
  dot: () => false,
  unseen: (id) => gd.zhuansheng.isShopUnseen(id),
};
const soldForCoins: Part = { page: CoinGiftsPage, dot: () => false };

const ASCENT = 60001;
/** What stands on the tabs of each host, by the type of its activity. */
const hosts: Readonly<Record<number, readonly Part[]>> = {
  [ASCENT]: [openingFund, goals, soldByLevel, soldForCoins],
  70001: [surprise, surprise, heroFund, sold],
  70201: [surprise, fund, sold],
  70301: [surprise, fund, sold],
  70601: [surprise, fund, sold, sold],
};

/** Several activities on one page, a tab each. */
export class HostPage extends skinned(ActivityPage, 'HostPageSkin') {
  static readonly showTypes = Object.keys(hosts).map(Number);
  protected override subjects = () => [
    gd.kept,
    gd.feasts,
    gd.hubs,
    gd.activity,
    gd.touziData,
    gd.gifts,
    gd.angler,
    gd.player,
    gd.zhuansheng,
  ];
  page: UIBase | null = null;

  /**
   * The part at place `i` belongs to the id at place `i`, so the order in `hosts` must match that
   * of the ids. For 70601 the fourth part needs a fourth id. A part whose activity has no row is
   * left out, and the later ones still keep their own places.
   */
  private get parts() {
    const { id, showType } = this.row;
    const ids = showType === ASCENT ? gd.hubs.daluActivityids : withCompanions(id);
    return (hosts[showType] ?? []).flatMap((part, i) => {
      const row = cm.activitys[ids[i] ?? 0];
      return row ? { ...part, row } : [];
    });
  }

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.turn());
  }

  override refr(): void {
    super.refr();
    this.drawTabs();
    const asked = cm.activitys[withCompanions(this.row.id)[this.asked] ?? 0];
    // Chosen after the tabs are drawn and before `turn` reads the choice. If the activity asked
    // for has no tab here, the choice is left as it was.
    if (this.parts.some(({ row }) => row === asked)) this.tabs.chosen = asked?.id;
    this.turn();
  }

  private get chosen() {
    return this.parts.find(({ row }) => row.id === this.tabs.chosen);
  }

  /** The time, the texts and the pictures are those of the tab. */
  protected override tellOf(row: ActivityRow): void {
    // Callers may pass the host's row: it is exchanged here for that of the chosen tab, and serves
    // itself while no tab is chosen.
    super.tellOf(this.chosen?.row ?? row);
    // The name is that of the row passed in, and it gives way to a banner when there is one.
    this.txt_name.text = this.img_banner.source ? '' : row.name;
  }

  private drawTabs(): void {
    this.tabs.show(
      this.parts.map(({ row: { id, name }, dot, unseen }) => ({
        key: id,
        name,
        dot: dot(id),
        unseen: !!unseen?.(id),
      })),
    );
  }

  /**
   * The old page is dropped first, even when no tab is chosen, so two inner pages never stand at
   * once. The host's texts are told again at the end, because they depend on the tab.
   */
  private turn(): void {
    this.drop();
    const { chosen } = this;
    if (!chosen) return;
    this.page = this.grp_page.addChild(new chosen.page());
    this.page.show(new UIData(chosen.row));
    this.tellOf(this.row);
  }

  protected override draw(): void {
    this.drawTabs();
  }

  /**
   * The field is emptied before the page is closed, so a second call finds null and does nothing.
   */
  private drop(): void {
    const { page } = this;
    this.page = null;
    page?.preDis();
  }

  /**
   * The inner page was opened by the host, so the host must close it as well.
   */
  protected override closed(): void {
    super.closed();
    this.drop();
  }
}
