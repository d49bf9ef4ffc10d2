/*
 * Shows a floor of the qilin realm: whether its lord is beaten, what to do next, the clock and the
 * rewards on display.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/**
 * The cfgId at which the hint about the next portal gives way to the one about the final reward.
 */
const DEEPEST = 4729;

/** A floor on the way down to the fire qilin: its lord, and what he guards. */
export class HuoQiLinTanMiCtrl extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    const { cfgId, lordBeaten } = gd.running;
    const row = cm.duplicate[cfgId];
    return {
      title: row?.tips ?? '',
      lines: [
        { text: '炼狱魔王:', value: `${Number(lordBeaten)}/1` },
        cfgId === DEEPEST ? '已抵达秘境最深处，请击败BOSS领取奖励' : '活动期间,击败当层BOSS,开启下一层传送阵',
        instanceTime('剩余时间：'),
      ],
      items: BoxUtil.getBoxList(toNumber(row?.showRewards)),
    };
  }
}
