import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { H5BaoZangCtrl } from './H5BaoZangCtrl';
import { H5CangJinGeCtrl } from './H5CangJinGeCtrl';
import { H5DuplicateCtrl } from './H5DuplicateCtrl';
import { H5GeRenFuBenCtrl } from './H5GeRenFuBenCtrl';
import { H5HomeTongTianRoad } from './H5HomeTongTianRoad';
import { H5HomeUnionBaoDi } from './H5HomeUnionBaoDi';
import { H5HomeXiongShou } from './H5HomeXiongShou';
import { H5HomeZhenFaMiJing } from './H5HomeZhenFaMiJing';
import { H5HomeZhuanSheng } from './H5HomeZhuanSheng';
import { H5JianJiCtrl } from './H5JianJiCtrl';
import { H5Liangongfang } from './H5Liangongfang';
import { H5LianTi } from './H5LianTi';
import { H5MiZangCtrl } from './H5MiZangCtrl';
import { H5TianGuanCtrl } from './H5TianGuanCtrl';
import { H5ZanZhuBossCtrl } from './H5ZanZhuBossCtrl';
import { H5ZhuanShuBossCtrl } from './H5ZhuanShuBossCtrl';
import { HuoQiLinTanMiCtrl } from './HuoQiLinTanMiCtrl';
import { LunHuiTaCtrl } from './LunHuiTaCtrl';

/** Copies of maps that heroes fight through. */
export const panels: PanelTable = {
  [Kind.cbtboss]: { first: H5DuplicateCtrl },
  [Kind.unionboss]: { first: H5DuplicateCtrl },
  [Kind.boomdrop]: { first: H5DuplicateCtrl },
  [Kind.hidedup]: { first: H5DuplicateCtrl },
  [Kind.samsarahell]: { first: H5DuplicateCtrl },
  [Kind.endorsement]: { first: H5DuplicateCtrl },
  [Kind.xlsd]: { first: H5DuplicateCtrl },
  [Kind.zombieKingdup]: { first: H5DuplicateCtrl },
  [Kind.fairyland]: { first: H5DuplicateCtrl },
  [Kind.sealmap]: { first: H5DuplicateCtrl },
  [Kind.mizang]: { first: H5MiZangCtrl },
  [Kind.jianji]: { first: H5JianJiCtrl },
  [Kind.petpart]: { first: H5JianJiCtrl },
  [Kind.zhuanshu_boss]: { first: H5ZhuanShuBossCtrl },
  [Kind.zanzhutiaozhan]: { first: H5ZanZhuBossCtrl },
  [Kind.CangJinGe_PD]: { first: H5CangJinGeCtrl },
  [Kind.CangJinGe_ZD]: { first: H5CangJinGeCtrl },
  [Kind.linglongfuben]: { first: H5GeRenFuBenCtrl },
  [Kind.baozangfuben]: { first: H5BaoZangCtrl },
  [Kind.lunhuita]: { first: LunHuiTaCtrl },
  [Kind.TongTianRoad]: { first: H5HomeTongTianRoad },
  [Kind.ZhenFaMiJing]: { first: H5HomeZhenFaMiJing },
  [Kind.zhuanshengfuben]: { first: H5HomeZhuanSheng },
  [Kind.xiongshou]: { first: H5HomeXiongShou },
  [Kind.UnionBaoDi]: { first: H5HomeUnionBaoDi },
  [Kind.LianTi]: { first: H5LianTi },
  [Kind.TIANGONG]: { first: H5TianGuanCtrl },
  [Kind.Liangongfang]: { first: H5Liangongfang },
  [Kind.LiangongfangTiyan]: { first: H5Liangongfang },
  [Kind.TAN_MI_HUOQILIN]: { first: HuoQiLinTanMiCtrl },
};
