import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { YiHuoTa } from '../towers/TowerPage';
import { MainTaskUI } from './MainTaskUI';
import { XuanShang } from './XuanShang';

/** The tower of strange fires. */
const FIRES = 2;

/** Pages of the quest book. */
export const MainTaskRadio = { zx: 0, XuanShang: 1, ShaBaKe: 2, yihuota: 3 } as const;

/** The quest book. */
export class MainTaskPop extends PopCommon {
  override radioName = gd.xuanShang.finishXuanShang
    ? ['主线', '', '王城']
    : ['主线', '悬赏', '王城', '异火塔'];
  override pages = {
    [MainTaskRadio.zx]: MainTaskUI,
    [MainTaskRadio.XuanShang]: XuanShang,
    [MainTaskRadio.yihuota]: YiHuoTa,
  };

  override tabDots = {
    [MainTaskRadio.zx]: () => gd.angler.txdyHint || gd.angler.getAllZJTaskRewardHint(),
    [MainTaskRadio.XuanShang]: () => gd.xuanShang.checkHint(),
    [MainTaskRadio.yihuota]: () =>
      gd.linglongtouziData.getRedPoint(FIRES) || gd.tongtianroad.getlltzisReceive(),
  };
  protected override subjects = () => [gd.angler];
}
