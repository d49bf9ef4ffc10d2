/*
 * The panel lists the crops of a wild zone, two lines for each: what the hero may still gather and
 * what is left on the map. Refreshing sends two requests, one through the model of the zone and
 * one through that of the bosses, and the content joins the answers by monster id.
 */
import { gatherAt } from '#logic/links';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { cm, gd, uim } from '#registry';
import { placeName } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const [OFFERS, COLLECTED] = [408, 751];

/** The way to where something grows, if the map shows that. */
function wayTo(name: string): (() => void) | undefined {
  // The point must bear exactly the monster's configured name; otherwise the line gets no way to
  // it.
  const place = cm.minimap[gd.map.curMapId]?.find((point) => point.name === name);
  return place && (() => gatherAt(place.x, place.y));
}

/** A wild zone: what can still be gathered and hunted there. */
export class H5HongHuangCtrl extends SidePanel {
  protected override subjects = () => [gd.honghuang, gd.xuanShang];

  override refr(): void {
    HonghuangModel.ins().send2();
    XuanshangModel.ins().send6();
  }

  protected override content(): PanelContent {
    const living = gd.xuanShang.mapMonster1Num[gd.map.curMapId] ?? {};
    return {
      title: placeName(),
      prizes: () => uim.showOrHide(OFFERS),
      prizesDot: gd.honghuang.checkTeHuiHint(),
      lines: gd.honghuang.crops.flatMap(([monster = 0, place = 0, most = 0]) => {
        // A crop without a place has no counter to read, so it yields no lines.
        if (!place) return [];
        const name = cm.getMonsterConfig(monster)?.name ?? '';
        // With a limit of 20 and 5 gathered, the line is given 15 of 20.
        const rest = most - gd.honghuang.getCurMapCollectDataByIndex(place);
        return [
          { text: `${name}可采集：`, value: `${left(rest)}/${most}`, go: wayTo(name) },
          { text: '地图剩余：', value: left(living[monster] ?? 0) },
        ];
      }),
      acts: [{ caption: '采集奖励', run: () => uim.showOrHide(COLLECTED) }],
    };
  }
}
