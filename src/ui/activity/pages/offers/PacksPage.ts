import type { Observable } from '#ui/framework/Bindings';
import type { ActivityRow } from '#logic/activities/running';
import { toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { packs } from '#ui/units/offers/packs';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { lasting } from '#ui/activity/lasting';

/** Packs for money, a card each. */
export class PacksPage extends skinned(ActivityPage, 'PacksPageSkin') {
  static readonly showTypes: readonly number[] = [46];
  protected override subjects = (): readonly Observable[] => [];
  /** Its cards, which say their prices as "6元购买" or "￥6". */
  protected get card(): string {
    return 'PackCardSkin';
  }

  /** What the packs bring besides: the page tells how much of it is held. */
  protected get coin(): number {
    return 0;
  }

  /** The activity with the time in which it sells. */
  protected get onSale(): ActivityRow {
    return this.row;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRendererSkinName = this.card;
  }

  protected override tellOf(): void {
    super.tellOf(this.onSale);
  }

  override refr(): void {
    super.refr();
    this.list.show(packs(this.onSale));
  }

  protected override draw(): void {
    const { coin } = this;
    this.held.visible = !!cm.item[coin];
    if (this.held.visible) this.held.show(coin);
  }
}

/** Sells for `showtime` longer than the activity runs. */
export class LongPacksPage extends PacksPage {
  static override readonly showTypes = [588];
  protected override subjects = () => [];

  protected override get card(): string {
    return 'YuanPackCardSkin';
  }

  protected override get onSale(): ActivityRow {
    return lasting(this.row);
  }
}

export class SpringPacksPage extends LongPacksPage {
  static override readonly showTypes = [47];
  protected override subjects = () => [];

  protected override get coin(): number {
    return 128;
  }
}

export class WeekPacksPage extends PacksPage {
  static override readonly showTypes = [49];
  protected override subjects = () => [];

  protected override get card(): string {
    return 'YuanPackCardSkin';
  }

  protected override get coin(): number {
    return toNumber(this.row.remarks) || 94;
  }
}
