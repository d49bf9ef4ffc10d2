import { clockText } from '#logic/time/countdownText';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';

/** A boss's tomb: who lies dead on this map, and for how long. */
export class NpcTombDialog extends NpcTextDialog {
  protected override myCreated(): void {
    super.myCreated();
    clock.every(1000, () => this.refr(), this);
  }

  protected override text({ depiction }: NpcRow): string {
    const now = serverNow() / 1000;
    const dead = Object.entries(gd.xuanShang.mapReturns[gd.map.curMapId] ?? {}).filter(
      ([monsterId, time]) => time > now && !cm.monster[monsterId]?.gather,
    );
    const lines = dead.map(
      ([monsterId, time]) =>
        `${cm.monster[monsterId]?.name ?? ''}：${clockText(Math.ceil(time - now))}后回来`,
    );
    return [depiction, ...lines].join('<br>');
  }
}
