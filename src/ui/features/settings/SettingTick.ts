import { sendSetting, setting } from '#logic/settings';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

/** A setting that is on or off: a tap asks the server for the other, and the tick follows its answer. */
export class SettingTick extends skinned(ItemRendererBase<{ id: number; str: string }>, 'SettingTickSkin') {
  protected override toInitUIInfo(): void {
    this.cursor = 'pointer';
    onTap(this, () => this.data && toggle(this.data.id));
  }

  protected override toInitDataBase(): void {
    if (!this.data) return;
    const { id, str } = this.data;
    this.img_check.source = setting(id).state ? 'hide_select' : 'hide_unselect';
    this.txt.text = str;
  }
}

/** What is kept the opposite of a setting: full looks of others, and monsters and others as plain figures. */
const opposites: Readonly<Record<number, number>> = { 1171: 1156, 1156: 1171 };

export function toggle(id: number): void {
  const state = !setting(id).state;
  sendSetting(id, { state });
  const other = opposites[id];
  if (other) sendSetting(other, { state: !state });
}
