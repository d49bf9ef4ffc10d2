import { PopCommon } from '#ui/framework/PopCommon';
import { ZhuangBeiShenZhuPanel } from './ZhuangBeiShenZhuPanel';

/** The casting of worn gear in a window of its own, called as the one who offers it does. */
export class ZhuangBeiShenZhuPop extends PopCommon {
  override radioName = ['神铸'];
  override pages = [ZhuangBeiShenZhuPanel];

  override setLabelTitle(text: string): void {
    super.setLabelTitle((this.opd.data as { little?: string } | null)?.little || text);
  }
}
