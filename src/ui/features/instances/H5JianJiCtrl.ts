/*
 * Shows the clock of the sword tomb and one of three states below it: the countdown to the first
 * spirits, a notice between waves, or the live count of spirits and waves. The state follows from
 * the spirit message kept in gd.running and from the server time.
 */
import { gd } from '#registry';
import { serverNow } from '#logic/time/server';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { bad, good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** Seconds until the first spirits come. */
const CALM = 10;
const WAVES = 3;
/**
 * Indexed by monsterTimes: once wave 1 is beaten, entry 1 announces the second wave.
 */
const next = ['', '第二波怪即将刷新', '第三波怪即将刷新'];

/** The tomb of swords: three waves of spirits, which must not become too many. */
export class H5JianJiCtrl extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    return {
      title: placeName(),
      lines: [
        instanceTime('副本倒计时：'),
        { text: '可获得：', value: good('活跃点和元宝') },
        ...this.spirits(),
      ],
    };
  }

  private spirits(): Line[] {
    const { createTime, jianjiMonsterInfo: spirits } = gd.running;
    const appear = createTime + CALM;
    // createTime is in seconds but serverNow() in milliseconds, hence the division.
    if (!spirits && serverNow() / 1000 < appear) {
      return [{ text: '剑灵即将出现：', until: appear, done: () => this.redraw() }];
    }
    const { monsterCount = 0, monsterTimes = 0 } = spirits ?? {};
    // Only a received message with no spirits left means a beaten wave; without a message the
    // zeros below are mere defaults.
    if (spirits && monsterCount <= 0) {
      return [{ text: monsterTimes >= WAVES ? good('剑灵已全部击退') : (next[monsterTimes] ?? '') }];
    }
    return [
      { text: '剑灵数量：', value: bad(`${monsterCount}/50`) },
      { text: '怪物波数：', value: `${monsterTimes}/${WAVES}` },
    ];
  }
}
