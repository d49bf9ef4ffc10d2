import { PopCommon } from '#ui/framework/PopCommon';
import { SpecialCastingPage } from './SpecialCastingPage';

/** The window in which special pieces are cast. Who opens it may name it. */
export class ShenZhuPop extends PopCommon {
  override radioName = ['神铸'];
  override pages = [SpecialCastingPage];

  override setLabelTitle(title: string): void {
    const { little } = (this.opd.data ?? {}) as { little?: string };
    super.setLabelTitle(little || title);
  }
}
