import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { rewardCells } from '#ui/units/rewardCells';

const RESULT = 889;
const LOST = -1;

/** The beast that is challenged: how hard it is, and what it gives. */
export class H5HomeXiongShou extends SidePanel {
  protected override subjects = () => [gd.running, gd.xiongshou];

  protected override content(): PanelContent {
    const step = gd.xiongshou.fought;
    return {
      title: '凶兽挑战',
      lines: [
        ...(step
          ? [
              { text: '当前难度：', value: step.difficulty },
              { text: '推荐攻击力：', value: step.valueShow },
            ]
          : []),
        { ...instanceTime('挑战剩余时间：'), done: timeUp },
      ],
      items: rewardCells(step?.reward),
    };
  }
}

/** Whoever has won before hears no more of the clock. */
function timeUp(): void {
  const { fought, xiongShouInfo } = gd.xiongshou;
  const hasWon = !!fought && !!xiongShouInfo?.duplicate.includes(fought.duplicateid);
  if (!hasWon && !uim.getUI(RESULT)) uim.show(RESULT, new UIData(LOST));
}
