import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { LinggenLifeUpView } from './DestinyCards';
import { LingGenShengHuaPanel } from './LingGenShengHuaPanel';

const SUBLIMATION = 1;

/** The destinies of spirit roots, and what grows out of them. */
export class LinggenLifeUpPop extends PopCommon {
  override radioName = ['灵根天命', '天命升华'];
  override pages = [LinggenLifeUpView, LingGenShengHuaPanel];
  override tabDots = {
    0: () => gd.linggentianmingData.checkupHint() > 0,
    [SUBLIMATION]: () => gd.linggenshenghua.checkRed(),
  };
  protected override subjects = () => [gd.linggentianmingData, gd.linggenshenghua, gd.bag, gd.angler];

  override refr(): void {
    super.refr();
    LinggenshenghuaModel.ins().send1();
  }

  /** Sublimation waits for the first continent; who asks for it before sees the cards. */
  override onRadioSelected(page: number): void {
    if (page !== SUBLIMATION || gd.linggentianmingData.canOpenShenghua()) return super.onRadioSelected(page);
    ncm.err('激活1个大陆所有灵根天命开启');
    this.occupation.selectedValue = 0;
    if (!this.page) super.onRadioSelected(0);
  }
}
