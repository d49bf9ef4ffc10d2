import { ResUrl } from '#config/ResUrl';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { ARpgBuffVO } from '#scene/fight/ARpgBuffVO';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { CooldownSweep } from './CooldownSweep';

/** A running buff, or only the number of one that never ends. */
export type ShownBuff = Pick<ARpgBuffVO, 'buffId'> & Partial<ARpgBuffVO>;

const ICON = 10;

/** The picture of a buff, shaded while it cools down. */
export class BuffRender extends skinned(ItemRendererBase<ShownBuff>, 'BuffRenderSkin') {
  private readonly sweep = this.addChild(new CooldownSweep({ size: this.width, decimals: 0 }));

  protected override toInitDataBase(): void {
    const { buffId = 0, cdTime = 0 } = this.data ?? {};
    const row = cm.buff[buffId];
    if (!row) console.warn(`buffID找不到配置>>>>>>${buffId}`);
    this.img_icon.source = row?.icon ? ResUrl.url(row.icon, ICON) : null;
    // The clock of cooldowns runs since the client's start.
    this.sweep.start(cdTime * 1000 - gd.serv.servertime);
  }
}
