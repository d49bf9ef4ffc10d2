/*
 * Three windows built on `PacksPop`, which keeps the tabs, the choice and the offer, while each
 * class here supplies the packs, says which are listed and draws its own extras. The packs come
 * from joining rows of `activitys` with the `purchase` rows stored under the activity's id. The
 * windows differ in what a tab stands for: a single pack in the handbook, a whole activity in the
 * other two.
 */
import type { RowOf } from '#config/tables';
import { isOpen } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import { fields } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { LookPanel } from '#ui/framework/tips/LookPanel';
import { isSoldOut } from '#ui/units/offers/Offer';
import { packOffer } from '#ui/units/offers/packs';
import { type Pack, PacksPop } from './PacksPop';

type Activity = RowOf<'activitys'>;

/** The activities whose packs stand in windows of their own, by their page type. */
const GROUP = 25;
const Page = { BOOKS: 650, LIMITED: 550, LUCK: 750 } as const;
const LUCK = 46;

/**
 * Open activities of one page type within the group, in table order.
 */
const running = (page: number): Activity[] =>
  inOrder(cm.activitys).filter((row) => row.showType === page && row.group === GROUP && isOpen(row));

/** The packs of the continent's handbook, with a text about them. */
export class ActivityDaLuBaoDian extends skinned(PacksPop, 'ActivityDaLuBaoDianSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.views.show([
      { key: 0, name: '礼包' },
      { key: 1, name: '说明' },
    ]);
    this.views.onChoose(() => this.draw());
  }

  /**
   * Tabs are keyed by pack id here, so one activity with two packs gives two tabs.
   */
  protected override packs = (): Pack[] =>
    running(Page.BOOKS).flatMap((activity) =>
      inOrder(cm.purchase[activity.id]).map((pack) => ({
        key: pack.id,
        name: pack.desc,
        offer: packOffer(activity, pack),
      })),
    );

  protected override isListed = ({ offer }: Pack): boolean => !isSoldOut(offer);

  /**
   * The base has just made the offer visible, so the chosen view must hide it again at each draw.
   */
  protected override drawPack({ offer }: Pack): void {
    const isPack = this.views.chosen !== 1;
    this.offer.visible = isPack;
    this.grp_help.visible = !isPack;
    const { activity } = offer;
    const text = typeof activity === 'object' ? activity.description : '';
    // A description that is a key of `cm.lang` is replaced by that text; otherwise it is shown as
    // it stands.
    this.label_description.textFlow = Html.toEle(cm.lang[Number(text)] ?? text);
  }
}

/** One pack of each continent, for a while. */
export class ActivityLimitSur extends skinned(PacksPop, 'ActivityLimitSurSkin') {
  /**
   * Each activity gives one tab that shows its first pack not sold out. If all are sold out the
   * first one stands in, and `isListed` then leaves the tab out at the opening. An activity
   * without packs gives no tab.
   */
  protected override packs = (): Pack[] =>
    running(Page.LIMITED).flatMap((activity) => {
      const offers = inOrder(cm.purchase[activity.id]).map((pack) => packOffer(activity, pack));
      // What is left goes before what is sold out.
      const offer = offers.find((one) => !isSoldOut(one)) ?? offers[0];
      return offer ? { key: activity.id, name: fields(activity.param)[1] ?? '', offer } : [];
    });

  protected override isListed = ({ offer }: Pack): boolean => !isSoldOut(offer);

  protected override drawPack({ name }: Pack): void {
    this.txt_land.text = name;
  }
}

/** Two titles that bring luck, each in a pack. */
export class ActivityQiYunGift extends skinned(PacksPop, 'ActivityQiYunGiftSkin') {
  private readonly titles = [30_002_056, 30_002_057];
  private readonly look = LookPanel.within(this.grp_look);

  /**
   * At most two activities, each with its first pack. Unlike in the other windows, `isOpen` is not
   * asked.
   */
  protected override packs = (): Pack[] =>
    present(
      rowsWith(cm.activitys, 'activityType', LUCK)
        .filter(({ showType }) => showType === Page.LUCK)
        .slice(0, 2)
        .map((activity) => {
          const [pack] = inOrder(cm.purchase[activity.id]);
          return pack && { key: activity.id, name: activity.name, offer: packOffer(activity, pack) };
        }),
    );

  /**
   * Sold out packs are listed too.
   */
  protected override isListed = (): boolean => true;

  protected override drawPack({ key }: Pack): void {
    // The pack's position picks the title: the first pack shows the first of `titles`, the second
    // the other.
    const place = this.packs().findIndex((pack) => pack.key === key);
    const row = cm.item[this.titles[place] ?? 0];
    if (!row || !this.look.draw(row, { ofTitle: true })) this.look.clear();
  }
}
