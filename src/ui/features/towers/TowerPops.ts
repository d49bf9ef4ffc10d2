/*
 * Groups the tower pages and the realm page into three windows with tabs. In each window
 * `radioName` and `pages` match by place and the keys of `tabDots` are those same places, so
 * moving a tab means changing all of them together.
 */
import { TONGTIAN_TYPE } from '#data/towers/TongTianRoadData';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { RealmPage } from './RealmPage';
import { TongTianLuUI, YiHuoTa } from './TowerPage';

/**
 * Shared by two windows, in which the first tower sits at place 0 and at place 2. Either a
 * milestone or a reward of the investment is enough for the dot.
 */
const firstWaits = (): boolean =>
  gd.milestones.checkHintByType1() || gd.linglongtouziData.rewardWaits(TONGTIAN_TYPE.LINGLONG);

/** The first tower. */
export class TongTianLuPop extends PopCommon {
  override radioName = ['玲珑塔'];
  override pages = [TongTianLuUI];
  override tabDots = { 0: firstWaits };
  protected override subjects = () => [gd.tongtianroad, gd.linglongtouziData, gd.angler];
}

/** The tower of strange fires. */
export class YiHuoTaPop extends PopCommon {
  override radioName = ['异火塔'];
  override pages = [YiHuoTa];
  protected override subjects = () => [gd.tongtianroad, gd.angler];
}

/** The trial land: both towers and the formation realm. */
export class ShilianzhidiPop extends PopCommon {
  override radioName = ['异火塔', '灵境', '玲珑塔'];
  override pages = [YiHuoTa, RealmPage, TongTianLuUI];
  override tabDots = {
    0: () => gd.linglongtouziData.rewardWaits(TONGTIAN_TYPE.YIHUO),
    1: () => gd.zhenfamijing.checkAllHint() || gd.milestones.checkHintByType2(),
    2: firstWaits,
  };
  protected override subjects = () => [
    gd.kept,
    gd.tongtianroad,
    gd.zhenfamijing,
    gd.linglongtouziData,
    gd.angler,
  ];
}
