import { gd } from '#registry';
import { placeName } from '#ui/units/panels/ends';
import { bad, good, left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A realm of fairies: whether its boss was called, and how often the hero may still challenge it. */
export class H5XianLingMiJiang extends SidePanel {
  protected override subjects = () => [gd.honghuang, gd.xuanShang];

  protected override content(): PanelContent {
    const realm = gd.map.getXianLingMiJiangConfigByMap();
    if (!realm) return {};
    const tries = gd.honghuang.realmTries(realm.id);
    const isCalled = gd.honghuang.getXianLingMiJiangMonsterDataByConfigId(realm.id).call;
    return {
      title: placeName(),
      lines: [
        { text: good(realm.boss), value: isCalled ? good('已刷新') : bad('未刷新') },
        { text: '挑战次数', value: `${left(tries.left)} / ${tries.total}` },
      ],
    };
  }
}
