import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { H5HomeJieJieShenWeiCtrl, H5HomeRedpackSquareCtrl } from './EventRulesPanel';
import { H5FireMonkeyCtrl } from './H5FireMonkeyCtrl';
import { H5FuLiBossCtrl } from './H5FuLiBossCtrl';
import { H5HomeHuashanlunjian } from './H5HomeHuashanlunjian';
import { H5HomeShenBingCtrl } from './H5HomeShenBingCtrl';
import { H5HongHuangBossCtrl } from './H5HongHuangBossCtrl';
import { H5HongHuangCtrl } from './H5HongHuangCtrl';
import { H5KuaFuZhanXianCtrl } from './H5KuaFuZhanXianCtrl';
import { H5KuangMaiZhengDuoCtrl } from './H5KuangMaiZhengDuoCtrl';
import { H5ShenJiangDianTangCtrl } from './H5ShenJiangDianTangCtrl';
import { H5TianMoCtrl } from './H5TianMoCtrl';
import { H5UnionLzHurtRankCtrl } from './H5UnionLzHurtRankCtrl';
import { H5UnionLzHurtRankCtrl1 } from './H5UnionLzHurtRankCtrl1';
import { H5WanShouMiJingBossCtrl } from './H5WanShouMiJingBossCtrl';
import { H5WudichengjindiCtrl } from './H5WudichengjindiCtrl';
import { H5XianLingMiJiang } from './H5XianLingMiJiang';
import { H5YinCangDiTu } from './H5YinCangDiTu';
import { H5YJMLCCtrl } from './H5YJMLCCtrl';
import { JiQingPaoDianCtrl } from './JiQingPaoDianCtrl';

/** Maps that many share: wild zones, bosses and events of the day. */
export const panels: PanelTable = {
  [Kind.bhlz]: { first: H5UnionLzHurtRankCtrl, second: H5UnionLzHurtRankCtrl1 },
  [Kind.yjmlc]: { first: H5YJMLCCtrl },
  [Kind.zhanxianMap]: { first: H5KuaFuZhanXianCtrl },
  [Kind.zhanxianKuaFuMap]: { first: H5KuaFuZhanXianCtrl },
  [Kind.fuli_boss]: { first: H5FuLiBossCtrl },
  [Kind.FireMonkey]: { first: H5FireMonkeyCtrl },
  [Kind.hongHuangShenYu]: { first: H5HongHuangBossCtrl, second: H5HongHuangCtrl },
  [Kind.wanshoumijing]: { first: H5WanShouMiJingBossCtrl },
  [Kind.shenjiangdiantang]: { first: H5ShenJiangDianTangCtrl },
  [Kind.newshenbingcheng]: { first: H5HomeShenBingCtrl },
  [Kind.xianlingmijing]: { first: H5XianLingMiJiang },
  [Kind.tianmolaixi]: { first: H5TianMoCtrl },
  [Kind.wudichengjindi]: { first: H5WudichengjindiCtrl },
  [Kind.kuangmaizhengduo]: { first: H5KuangMaiZhengDuoCtrl },
  [Kind.yincangditu]: { first: H5YinCangDiTu },
  [Kind.JiQingPaoDian]: { first: JiQingPaoDianCtrl },
  [Kind.huashanlunjian]: { first: H5HomeHuashanlunjian },
  [Kind.redpackSquare]: { first: H5HomeRedpackSquareCtrl },
  [Kind.jieJieShenWei]: { first: H5HomeJieJieShenWeiCtrl },
};
