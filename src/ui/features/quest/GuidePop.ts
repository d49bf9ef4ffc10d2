import { launchSettings } from '#platform/Vars';
import { gd } from '#registry';
import { DailyStronger } from '#ui/features/calendar/DailyStronger';
import { MeritPage } from '#ui/features/gifts/MeritPage';
import { PopCommon } from '#ui/framework/PopCommon';
import { GuidePanel } from './GuidePanel';

const Page = { GUIDE: 0, STRONGER: 1, GOALS: 2 } as const;

/** Help for players: how things go, where to grow, and what to reach today. */
export class GuidePop extends PopCommon {
  // Those who review the game see no guide.
  override radioName = launchSettings().banshu ? ['', '变强', '目标'] : ['指南', '变强', '目标'];
  override pages = { [Page.GUIDE]: GuidePanel, [Page.STRONGER]: DailyStronger, [Page.GOALS]: MeritPage };
  override tabDots = { [Page.GOALS]: () => gd.yupeiData.checkAllHint() };
  override tabNews = {
    [Page.GUIDE]: () => gd.rewardDots.checkZnHint(),
    [Page.GOALS]: () => gd.lilian.firstLogin,
  };
  protected override subjects = () => [gd.angler, gd.lilian, gd.yupeiData, gd.bag];
}
