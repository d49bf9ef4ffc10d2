import { ResUrl } from '#config/ResUrl';
import { skinned } from '#platform/ui/skin/skinned';
import { Capability } from '#logic/Capability';
import { onTouch, Touch } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { CooldownSweep } from './CooldownSweep';

/** A running buff, or only the number of one that never ends. Times are server seconds. */
export interface ShownBuff {
  buffId?: number;
  /** Tells it from others of its kind. */
  id?: { toString(): string };
  endTime?: number;
  cdTime?: number;
  /** The text of one that no row describes. */
  param?: string;
  specialParam?: number;
  operBuffId?: number;
  from?: number;
}

const ICON = 10;
const TIP = 856;

/** The picture of a buff, shaded while it cools down. */
export class BuffRender extends skinned(ItemRendererBase<ShownBuff>, 'BuffRenderSkin') {
  private readonly sweep = this.addChild(new CooldownSweep({ size: this.width, decimals: 0 }));

  private isOver = false;

  protected override toInitUIInfo(): void {
    if (Capability.mobileUI) return;
    const close = () => {
      this.isOver = false;
      uim.hide(TIP);
    };
    onTouch(this, Touch.RollOver, () => {
      this.isOver = true;
      this.explain();
    });
    onTouch(this, Touch.RollOut, close);
    this.own(() => this.isOver && close());
  }

  private explain(): void {
    const { x, y } = this.toGlobal({ x: this.width, y: this.height });
    uim.show(TIP, { data: { pox: x, poy: y, info: this.data }, args: [] });
  }

  protected override toInitDataBase(): void {
    const { buffId = 0, cdTime = 0 } = this.data ?? {};
    const row = cm.buff[buffId];
    if (!row) console.warn(`buffID找不到配置>>>>>>${buffId}`);
    this.img_icon.source = row?.icon ? ResUrl.url(row.icon, ICON) : null;
    // The clock of cooldowns runs since the client's start.
    this.sweep.start(cdTime * 1000 - gd.serv.servertime);
    // A renewed one lasts longer.
    if (this.isOver) this.explain();
  }
}
