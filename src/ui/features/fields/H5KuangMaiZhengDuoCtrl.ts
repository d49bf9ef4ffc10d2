/*
 * The panel shows the ore in the hero's hands, the deliveries left, the end of the event and the
 * return of the crystal. The numbers come from gd.inst, the carried ore from the player object on
 * the map.
 */
import { Global, globalNumber } from '#logic/globals';
import { secondsLeft } from '#logic/time/server';
import { deliverToFindNpc } from '#logic/maps/travel';
import { cm, emIns, gd } from '#registry';
import { placeName } from '#ui/units/panels/ends';
import { good, left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** Where ore is handed in, by the mine. */
const counters: Readonly<Record<number, number | undefined>> = { 176003: 126192, 176004: 126194 };

/** The contested mine: how much ore still counts today, and when the crystal grows again. */
export class H5KuangMaiZhengDuoCtrl extends SidePanel {
  protected override subjects = () => [gd.inst, gd.arpgInst, gd.player];

  protected override content(): PanelContent {
    // Before the server has sent anything the counts and times are all 0.
    const { submitCount = 0, endTime = 0, shuiJingTime = 0 } = gd.inst.kuangmaiInfo ?? {};
    const total = globalNumber(Global.ORE_DELIVERIES);
    // Maps that are not in the table have no counter, and so no button to hand in ore.
    const counter = counters[gd.map.curMapId];
    const carried = cm.getMonsterConfig(emIns.firstPlayer?.playerObject?.kuangmai ?? 0);
    // The third name of the ore's monster is preferred; an empty one gives way to the usual name.
    const ore = carried?.name3 || carried?.name;
    return {
      title: placeName(),
      lines: [
        { text: '手上的矿石：', value: ore ? good(ore) : '无' },
        { text: '剩余上交次数：', value: `${left(total - submitCount)}/${total}` },
        { text: '活动倒计时：', until: endTime },
        secondsLeft(shuiJingTime) > 0
          ? { text: '水晶刷新：', until: shuiJingTime, done: () => this.redraw() }
          : good('水晶已刷新，请前往争夺'),
      ],
      acts: counter ? [{ caption: '上交矿石', run: () => deliverToFindNpc(counter) }] : [],
    };
  }
}
