/*
 * Joins the prize flags held by gd.recharged to the configured rows of the current activity by id,
 * and draws the result as claims. The claims fill the main list, the featured ones also fill a
 * second list, and the days of purchases so far fill a bar. Opening sends a request for the
 * activity, while draw works only from what gd.recharged holds at that moment.
 */
import type { Claim } from '#data/shapes/claims';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const DISCOUNTS = 401_003;
const FEATURED = 1;
/** How a prize stands: not reached, taken, to be had. */
const STATES = ['ahead', 'claimed', 'ready'] as const;

interface Prize extends Claim {
  isFeatured: boolean;
}

function prizes(): Prize[] {
  const rows = Object.values(cm.tehuileiji[gd.recharged.getStoreLeichongActId()] ?? {});
  return (gd.recharged.getStoreLeiJiInfo() ?? []).flatMap(({ id, flag }) => {
    const row = rows.find((one) => one.id === id);
    // A flag whose id has no row in the activity's table is dropped, as there would be no reward
    // or target to show.
    if (!row) return [];
    return {
      key: `days of purchases ${id}`,
      reward: row.reward,
      title: `累购${row.showday}天`,
      state: STATES[flag] ?? 'ahead',
      now: gd.recharged.getStoreLeichongDays(),
      target: row.collection,
      isFeatured: row.display === FEATURED,
      claim: () => ActivityModel.ins().send338(id),
    };
  });
}

/** Prizes for days on which something was bought. */
export class ActivityStoreLeiJiPrizePop extends skinned(PopUpBase, 'ActivityStoreLeiJiPrizePopSkin') {
  protected override subjects = () => [gd.recharged];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send337(DISCOUNTS);
  }

  protected override draw(): void {
    const all = prizes();
    const taken = all.filter(({ state }) => state === 'claimed');
    // Both parts keep their order, so taken prizes sink to the end without mixing the rest.
    this.list_items.show([...all.filter(({ state }) => state !== 'claimed'), ...taken]);
    const featured = all.filter(({ isFeatured }) => isFeatured);
    this.list_haoli.show(featured);
    this.grp_haoli.visible = featured.length > 0;
    // Days count from the first of the group that is shown.
    const first = all[0]?.target ?? 1;
    const last = all.at(-1)?.target ?? 1;
    // With targets 3, 5 and 7 and 4 days of purchases, the bar shows min(4, 7) - 3 + 1 = 2 of 5.
    // Fewer days than the first target would give zero or less, hence the floor of 0.
    const days = Math.max(0, Math.min(gd.recharged.getStoreLeichongDays(), last) - first + 1);
    this.bar.maximum = last - first + 1;
    this.bar.value = days;
  }
}
