/*
 * Lists the spots of `cm.paodianCfg` with their holders and keeps matching marks on the ground
 * through `SpotMarks`. The marks live in the scene, not in the panel, so `refr` and `dispose` have
 * to remove them.
 */
import { Html } from '#logic/Html';
import { fields } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { SpotMarks } from './SpotMarks';

/** The map of the party spots: who stands on which, and how fast he learns there. */
export class JiQingPaoDianCtrl extends SidePanel {
  protected override subjects = () => [gd.running];
  private readonly marks = new SpotMarks();

  override refr(): void {
    // Without this, a second `refr` would put another label on top of each old one.
    this.marks.clear();
    for (const spot of Object.values(cm.paodianCfg)) this.marks.add(spot);
  }

  override dispose(): void {
    this.marks.clear();
    super.dispose();
  }

  protected override content(): PanelContent {
    // The pair is spot id, then holder. Ids are text here, hence the `String(id)` in the lookup.
    const holders = new Map(gd.running.jiqingpaodianData.map((text) => fields(text) as [string, string]));
    return {
      title: '激情泡点',
      lines: [
        instanceTime('剩余时间：'),
        ...Object.values(cm.paodianCfg)
          .sort((a, b) => b.id - a.id)
          .map(({ id, number, pointX, pointY }) => ({
            text: Html.escape(holders.get(String(id)) ?? '无'),
            value: good(`${number}倍泡点`),
            go: () => gd.map.gotoStagePoint(pointX, pointY, gd.map.curMapId),
          })),
      ],
    };
  }
}
