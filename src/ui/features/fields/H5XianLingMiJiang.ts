import { secondsLeft } from '#logic/time/server';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { gd } from '#registry';
import { placeName } from '#ui/units/panels/ends';
import { bad, good, left, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A realm of fairies: whether its boss was called, and how often the hero may still challenge it. */
export class H5XianLingMiJiang extends SidePanel {
  protected override subjects = () => [gd.fairyRealms, gd.xuanShang];

  override refr(): void {
    XuanshangModel.ins().send6();
  }

  /** Who has fallen returns by himself, if nobody calls him before. */
  private state(realmId: number): Omit<Line, 'text'> {
    if (gd.fairyRealms.getXianLingMiJiangMonsterDataByConfigId(realmId).call)
      return { value: good('已刷新') };
    const until = Math.min(...Object.values(gd.xuanShang.mapReturns[gd.map.curMapId] ?? {}));
    const waits = until < Infinity && secondsLeft(until) > 0;
    return waits ? { until, over: bad('未刷新') } : { value: bad('未刷新') };
  }

  protected override content(): PanelContent {
    const realm = gd.map.getXianLingMiJiangConfigByMap();
    if (!realm) return {};
    const tries = gd.fairyRealms.realmTries(realm.id);
    return {
      title: placeName(),
      lines: [
        { text: good(realm.boss), ...this.state(realm.id) },
        { text: '挑战次数', value: `${left(tries.left)} / ${tries.total}` },
      ],
    };
  }
}
