/*
 * Shows the hero's kills in the nine heavens and the kill reward that can be claimed next. Kills
 * and taken rewards come from gd.jiutian, the steps from the kill group of the same table that
 * describes the floors.
 */
import { JiutianModel } from '#net/models/JiutianModel';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { nextClaim } from '#ui/units/panels/nextClaim';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { YulanType } from './YulanCommonDialog';

const [RANKING, PRIZES] = [766, 763];
const KILLS = 2;

/** The nine heavens: what the heroes that one has slain bring. */
export class H5HomeJiuTianGeRen extends SidePanel {
  protected override subjects = () => [gd.jiutian];

  protected override content(): PanelContent {
    const { killCount = 0, reward = [] } = gd.jiutian.jiuTianInfo ?? {};
    // The param of a row is the number of kills it asks for, and its id is what a claim sends
    // back.
    const steps = Object.values(cm.jiutian[KILLS] ?? {}).map(({ id, param, reward: won }) => ({
      id,
      target: param,
      reward: won,
    }));
    const claim = nextClaim(steps, {
      title: '击杀奖励',
      now: killCount,
      taken: reward,
      claim: (id) => JiutianModel.ins().send2(id),
    });
    // When nextClaim hands back a reward that is already claimed, the panel leaves the whole block
    // out rather than show a finished one.
    return {
      title: '个人奖励',
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.jiutian)),
      lines: [
        { text: '杀人数：', value: good(killCount) },
        { text: '击杀排行榜', go: () => uim.showOrHide(RANKING) },
      ],
      claim: claim?.state === 'claimed' ? undefined : claim,
    };
  }
}
