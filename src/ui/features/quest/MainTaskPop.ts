import { Notif } from '#data/Notif';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { MainTaskUI } from './MainTaskUI';

/** Pages of the quest book. */
export const MainTaskRadio = { zx: 0, XuanShang: 1, ShaBaKe: 2, yihuota: 3 } as const;

/** The quest book. */
export class MainTaskPop extends PopCommon {
  override radioName = gd.xuanShang.finishXuanShang
    ? ['主线', '', '王城']
    : ['主线', '悬赏', '王城', '异火塔'];
  override pages = { [MainTaskRadio.zx]: MainTaskUI };

  override refr(): void {
    super.refr();
    this.bindSubject(gd.angler);
  }

  /** Trackers ask for pages of other features, too: until those stand the main line shows. */
  protected override askedPage(): unknown {
    const page = super.askedPage();
    return Number(page) in this.pages ? page : undefined;
  }

  override checkAddItem(page: number): boolean {
    return page in this.pages;
  }

  override updaRedHint(): void {
    const { angler, xuanShang, linglongtouziData, tongtianroad } = gd;
    this.hintTab(MainTaskRadio.zx, angler.txdyHint || angler.getAllZJTaskRewardHint());
    this.hintTab(MainTaskRadio.XuanShang, xuanShang.checkHint());
    this.hintTab(MainTaskRadio.yihuota, linglongtouziData.getRedPoint() || tongtianroad.getlltzisReceive());
  }

  override update(id: number): void {
    if (id === Notif.RED_DOTS) this.updaRedHint();
  }
}
