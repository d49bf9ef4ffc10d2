import { Notif } from '#data/Notif';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Work } from './campWork';

const ABOVE = 200;
const SPIES_FROM = 3;

/** The hero works for his camp: what he finds comes when the bar is full. */
export class ZhenYingLoading extends skinned(PopUpBase<Work>, 'ZhenYingLoadingSkin') {
  protected override subjects = () => [gd.map];

  /** The work stays where it is. */
  override update(id: number): void {
    if (id === Notif.MAP) this.closeUI();
  }

  override refr(): void {
    this.place = (width, height) => ({ x: (width - this.width) / 2, y: height - ABOVE - this.height });
    const row = this.opd.data;
    if (!row) return;
    this.txt_name.text = row.id >= SPIES_FROM ? '刺探军情中' : '拓印天书中';
    this.bar.labelFunction = () => '';
    this.bar.value = 0;
    Tween.get<{ value: number }>(this.bar, { replace: true })
      .to({ value: this.bar.maximum }, row.cd * 1000, Ease.sineIn)
      .call(() => {
        ZhenyingModel.ins().send8(row.id);
        this.closeUI();
      });
  }

  /** Who leaves the work has done nothing. */
  protected override closed(): void {
    Tween.removeTweens(this.bar);
  }
}
