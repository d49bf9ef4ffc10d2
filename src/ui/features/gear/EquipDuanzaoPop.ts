import { PopCommon } from '#ui/framework/PopCommon';
import { EquipDuanzaoPanel } from './EquipDuanzaoPanel';
import { ShenbingDuanzaoPanel } from './ShenbingDuanzaoPanel';

/** Forges what the opener names: a slot, or 0 for clothes. There is one page. */
export class EquipDuanzaoPop extends PopCommon {
  override radioName = ['锻造'];
  override pages = [EquipDuanzaoPanel];

  protected override askedPage(): unknown {
    return 0;
  }

  override onRadioSelected(tab: number): void {
    super.onRadioSelected(tab);
    const { little } = (this.opd.data ?? {}) as { little?: string };
    if (little) this.setLabelTitle(little);
  }
}

/** Forges divine weapons. */
export class ShenbingDuanzaoPop extends PopCommon {
  override radioName = ['神兵锻造'];
  override pages = [ShenbingDuanzaoPanel];
}
