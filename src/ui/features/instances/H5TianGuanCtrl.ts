/*
 * Guides the hero through a pass: while it runs the panel names the monster to defeat, and
 * afterwards it offers the next pass or another try at its price. Whether the pass was won is read
 * from the server's layer for the land, compared with the position of the running instance.
 */
import { toNumber } from '#logic/text/joined';
import { TianguanModel } from '#net/models/TianguanModel';
import { cm, gd } from '#registry';
import { costText } from '#ui/framework/costState';
import { isInstanceOver } from '#logic/maps/instances';
import { canPay } from '#ui/units/common/Act';
import { instanceTime } from '#ui/units/panels/ends';
import { bad, good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A heavenly pass: whom to defeat, and then what the next one costs, or another try. */
export class H5TianGuanCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.player, gd.tianguanData, gd.bag];

  protected override content(): PanelContent {
    const land = gd.tianguanData.TianGuanDaLu;
    const passes = cm.tianguan[land] ?? [];
    // The server counts on as soon as a pass is won: the instance says which one it is.
    const layer = passes.findIndex(({ duplicate }) => duplicate === gd.running.cfgId);
    const wave = cm.monsterWave[toNumber(cm.duplicate[passes[layer]?.duplicate ?? 0]?.mWaveid)];
    const title = `第${layer + 1}层`;
    // Layers are counted from 0 but shown from 1, so the first pass is titled 第1层.
    if (!isInstanceOver()) {
      const name = cm.getMonsterConfig(wave?.mid ?? 0)?.name ?? '';
      return { title, lines: [instanceTime('剩余时间：'), `击败${name}`] };
    }
    const leaving = instanceTime('剩余时间：');
    // A win moves the server's layer on. If the first pass has ended and the layer is still 0, it
    // was lost.
    const isLost = gd.tianguanData.getTianguanInfo(land)?.layer === layer;
    // Only a win on the last pass ends the round; a loss there still offers another try.
    if (!isLost && layer === passes.length - 1) return { title, lines: [good('本轮已通关'), leaving] };
    const next = isLost ? passes[layer] : gd.tianguanData.getTianGuanNextLayerCfg(land, layer + 1);
    const price = cm.duplicate[next?.duplicate ?? 0]?.needitems;
    const enter = (): void => {
      // The price is checked first, so nothing is sent when the hero cannot pay.
      if (canPay(price)) TianguanModel.ins().send3(land);
    };
    return {
      title,
      lines: [
        ...(isLost ? [bad('时间已到，挑战失败')] : []),
        { text: isLost ? '再次挑战消耗' : '下一层消耗', value: costText(price) },
        leaving,
      ],
      acts: [{ caption: isLost ? '再次挑战' : '进入下一层', run: enter }],
    };
  }
}
