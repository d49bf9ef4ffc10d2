import { sendSetting, setting } from '#logic/settings';
import { onTap } from '#platform/ui/touch';
import { SetSelectItem } from '#ui/hud/settings/SetSelectItem';

/** A setting that is on or off: a tap asks the server for the other, and the tick follows its answer. */
export class SettingTick extends SetSelectItem {
  protected override toInitUIInfo(): void {
    this.cursor = 'pointer';
    onTap(this, () => this.data && toggle(this.data.id));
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
