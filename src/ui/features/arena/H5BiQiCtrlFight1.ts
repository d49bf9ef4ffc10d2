/*
 * Turns the hero's score in gd.biqi into reward lines: the step already reached, and how many
 * points are missing for the next. Place, kills and the time lines follow below them, and the
 * prize window that the panel toggles closes with it.
 */
import { cm, gd, uim } from '#registry';
import { good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { rewardCells } from '#ui/units/rewardCells';
import { buffTime } from './buffTime';

const PRIZES = 616;
const OWN_SCORE = 1;

/** The battle of two sides: what the hero has earned, and what comes next. */
export class H5BiQiCtrlFight1 extends SidePanel {
  protected override subjects = () => [gd.biqi];

  protected override content(): PanelContent {
    const { biqiRankData, biqiScore, biqiKill } = gd.biqi;
    // An absent hero gets 0, which the line below shows as not ranked.
    const rank = biqiRankData.find((entry) => entry?.self === 1)?.rank ?? 0;
    return {
      title: `积分：${biqiScore}`,
      prizes: () => uim.showOrHide(PRIZES),
      lines: [
        ...this.rewards(biqiScore),
        { text: '排行：', value: rank || '未上榜' },
        { text: '击杀数量：', value: biqiKill },
        ...buffTime(),
      ],
    };
  }

  private rewards(score: number): Line[] {
    const steps = Object.values(cm.biqiReward).filter(({ type }) => type === OWN_SCORE);
    const at = steps.findIndex(({ needPoints }) => needPoints > score);
    // This needs the steps in rising order. With steps at 100, 200 and 300, a score of 150 gives
    // index 1: 100 is reached and 200 is 50 points away. Below 100 there is no reached step; from
    // 300 on the index is -1 and only the last step remains.
    const [reached, next] = at < 0 ? [steps.at(-1)] : [steps[at - 1], steps[at]];
    const look = { iconBg: 'equip_grid1' };
    return [
      ...(reached
        ? [
            {
              text: next ? '已获得' : '恭喜你已获得最高奖励',
              items: rewardCells(reached.reward, look),
            },
          ]
        : []),
      ...(next
        ? [
            {
              text: `再获得${good(`${next.needPoints - score}积分`)}奖励升级为`,
              items: rewardCells(next.reward, look),
            },
          ]
        : []),
    ];
  }

  override dispose(): void {
    super.dispose();
    uim.hide(PRIZES);
  }
}
