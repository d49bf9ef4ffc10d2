/*
 * Derives the hero's floor from the current map and shows the points towards the next floor, a way
 * to a place on this one, the time of the event and the state of the top bosses. An update with
 * the right id also opens the window of the goddess.
 */
import { challenge } from '#logic/links';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { eventTime } from '#ui/units/panels/ends';
import { bad, good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { YulanType } from './YulanCommonDialog';

const [GODDESS, PRIZES] = [767, 763];
const GODDESS_SHOWS = 450;
const FIRST_FLOOR = 171000;
const FLOORS = 1;
const EVENT = 17;
const bosses: Readonly<Record<number, string | undefined>> = {
  260009: '【九层】九天霸主 ',
  260010: '【九层】九天圣主 ',
};

/** A floor of the nine heavens: the points for the next one, and the bosses at the top. */
export class H5HomeJiuTian extends SidePanel {
  protected override subjects = () => [gd.jiutian, gd.serv];

  override update(id: number): void {
    if (id === GODDESS_SHOWS) uim.show(GODDESS);
  }

  protected override content(): PanelContent {
    const floors = cm.jiutian[FLOORS] ?? {};
    // The maps of the floors are numbered in a row, so map 171003 gives place 3, with floors[4] as
    // the next. Without a row for the next place the points line says that this is the highest
    // floor.
    const place = gd.map.curMapId - FIRST_FLOOR;
    const [floor, next] = [floors[place], floors[place + 1]];
    const score = gd.jiutian.jiuTianInfo?.jiFen ?? 0;
    return {
      title: `当前层数：${floor?.num ?? 1}`,
      help: 2753,
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.jiutian)),
      lines: [
        { text: '我的积分：', value: good(score) },
        {
          text: '下层积分：',
          value: next ? (score >= next.param ? good : bad)(`${score}/${next.param}`) : good('最高层'),
        },
        ...(floor?.pos ? [{ text: String(floor.pos), go: () => void challenge(floor.deliver) }] : []),
        eventTime(EVENT),
        ...this.bosses(),
      ],
    };
  }

  private bosses(): Line[] {
    return gd.jiutian.jiuTianMonsterInfo.flatMap(({ mcid, time, exit }) => {
      // This is the table at the top, not the method of the same name; monsters missing from it
      // get no line.
      const text = bosses[mcid];
      if (!text) return [];
      // The remaining time counts from monstersTold, not from now, so a redraw does not start it
      // anew: told at 1000 with 30 left, it ends at 1030.
      if (time > 0) return { text, until: gd.jiutian.monstersTold + time, over: good('已刷新') };
      return { text, value: exit ? good('已刷新') : bad('已击杀') };
    });
  }
}
