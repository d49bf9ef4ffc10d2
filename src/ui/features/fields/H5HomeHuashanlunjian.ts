import { entries, numberAt, numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { cm, gd } from '#registry';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** Monsters by what they leave: leaders, secret books, fragments. */
const GROUPS = 42995;
const names = ['首领剩余数量：', '秘籍剩余数量：', '残篇剩余数量：'];

/** A battlefield between servers: what is left on it, and the stamina that it takes. */
export class H5HomeHuashanlunjian extends SidePanel {
  protected override subjects = () => [gd.inst, gd.running, gd.kuafu, gd.bag];

  override refr(): void {
    MapModel.ins().send79(gd.map.curMapId);
  }

  protected override content(): PanelContent {
    const living = (gd.inst.monsterPanelInfo2[gd.map.curMapId]?.monsterList ?? []).map((entry) =>
      numbers(entry),
    );
    const groups = entries(cm.global[GROUPS]?.value).map((group) => numbers(group));
    const counts = names.map((text, place) => {
      // Groups beyond the third are fragments, too.
      const ids = place < names.length - 1 ? (groups[place] ?? []) : groups.slice(place).flat();
      const count = living.reduce((sum, [id = 0, more = 0]) => sum + (ids.includes(id) ? more : 0), 0);
      return { text, value: left(count) };
    });
    const stamina = gd.bag.getCount(numberAt(cm.kuafuzhanchang[0]?.itemid, 0), true);
    return {
      title: placeName(),
      lines: [{ text: '当前剩余体力：', value: left(stamina) }, ...counts, instanceTime('副本倒计时：')],
    };
  }
}
