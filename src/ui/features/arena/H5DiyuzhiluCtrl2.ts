/*
 * Shows the hero's kills and the kill reward to claim next. A refresh asks the server for the
 * state, the answer lands in gd.diyuzhilu, and the panel draws itself from there. Claiming sends
 * the id of the reward row.
 */
import { DiyuzhiluModel } from '#net/models/DiyuzhiluModel';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { nextClaim } from '#ui/units/panels/nextClaim';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { KillType } from './RankCommonDialog';
import { YulanType } from './YulanCommonDialog';

const [KILL_RANKING, PRIZES] = [762, 763];
const KILLS = 3;

/** The road to hell: what the heroes that one has slain bring. */
export class H5DiyuzhiluCtrl2 extends SidePanel {
  protected override subjects = () => [gd.diyuzhilu];

  override refr(): void {
    DiyuzhiluModel.ins().send3();
  }

  protected override content(): PanelContent {
    // Until the state is there, the panel draws with no kills and nothing taken.
    const { killCount = 0, reward = [] } = gd.diyuzhilu.diyuzhiluInfo ?? {};
    // The row's reward is renamed because reward already names the list of what has been taken. A
    // row with param 10 becomes a step reached at 10 kills.
    const steps = Object.values(cm.diyuReward[KILLS] ?? {}).map(({ id, param, reward: won }) => ({
      id,
      target: param,
      reward: won,
    }));
    return {
      title: '个人奖励',
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.diyuzhilu)),
      lines: [
        { text: '击杀数：', value: good(killCount) },
        { text: '击杀排行榜', go: () => uim.showOrHide(KILL_RANKING, new UIData(KillType.diyuzhilu)) },
      ],
      claim: nextClaim(steps, {
        title: '击杀奖励',
        now: killCount,
        taken: reward,
        claim: (id) => DiyuzhiluModel.ins().send2(id),
      }),
    };
  }
}
