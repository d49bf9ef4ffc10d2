import { clockText } from '#logic/time/countdownText';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { keepLateTaps } from '#ui/framework/lateTaps';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';

/** A boss's tomb: who lies dead on this map, and for how long. */
export class NpcTombDialog extends NpcTextDialog {
  private hasNamed = false;

  protected override myCreated(): void {
    super.myCreated();
    clock.every(1000, () => this.look(), this);
  }

  /** With the last of them the tomb goes, and its page would hide whom the hero fights. */
  private look(): void {
    if (!this.hasNamed || dead().length) return this.refr();
    keepLateTaps(this, uim.layers.hudLayer);
    this.endTalk();
  }

  protected override text({ depiction }: NpcRow): string {
    const lines = dead().map(
      ([monsterId, left]) => `${cm.monster[monsterId]?.name ?? ''}：${clockText(Math.ceil(left))}后回来`,
    );
    this.hasNamed = lines.length > 0;
    return [depiction, ...lines].join('<br>');
  }
}

/** The bosses of this map that have yet to return, and the seconds until then. */
const dead = (): [monsterId: string, left: number][] =>
  Object.entries(gd.xuanShang.mapReturns[gd.map.curMapId] ?? {})
    .map(([monsterId, time]): [string, number] => [monsterId, time - serverNow() / 1000])
    .filter(([monsterId, left]) => left > 0 && !cm.monster[monsterId]?.gather);
