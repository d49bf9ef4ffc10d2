import { cm, gd } from '#registry';
import { PacksPage } from '#ui/activity/pages/offers/PacksPage';
import { packs } from '#ui/units/offers/packs';

/** Each kind of pack for the divine general is a group of its own. */
const GROUPS = [410001, 410002, 410003];

/** Packs for the divine general. */
export class GeneralPacks extends PacksPage {
  static override readonly showTypes = [402005];
  protected override subjects = () => [];

  override refr(): void {
    super.refr();
    const sources = GROUPS.map((id) => packs({ ...this.row, id }));
    this.list.show({ from: [gd.recharge], offers: () => sources.flatMap((source) => source.offers()) });
    this.held.visible = !!cm.item[this.coin];
  }
}
