/*
 * Builds one list from two sources: the teleports whose condition the player meets, then the
 * services named in `wayGet`. A service's caption comes from the table, while its action comes
 * from its position.
 */
import { checkCondition } from '#logic/conditions/check';
import { fields } from '#logic/text/joined';
import { FakevipModel } from '#net/models/FakevipModel';
import { cm, gd, ncm, uim } from '#registry';
import { windowBarrier } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';
import { destinations, teleport } from './travels';

const MEMBER_WINDOW = 546;

/** The members' NPC: teleports, the reward of the day and the members' window. */
export class NpcMemberDialog extends NpcTextDialog {
  protected override options(npc: NpcRow): NpcOption[] {
    // The order must match the ids in `wayGet`: first the daily reward, second the window. With
    // three ids, the third finds no action and is dropped below.
    const does = [
      () => {
        // Neither branch ends the talk; only opening the window does.
        if (gd.goalVipData.dayReward > 0) FakevipModel.ins().send9();
        else ncm.err('今天没有可领的礼金');
      },
      () => {
        uim.show(MEMBER_WINDOW);
        this.endTalk();
      },
    ];
    const services = fields(npc.wayGet, '&').map((id, i) => ({
      caption: cm.wayGeter[id]?.name ?? '',
      run: does[i],
      ...(i === 1 && lacking(windowBarrier(MEMBER_WINDOW))),
    }));
    return [
      ...destinations(npc)
        .filter(({ showCondition }) => checkCondition(showCondition))
        .map((row) => teleport(npc, row)),
      ...services.filter((service): service is NpcOption => !!service.caption && !!service.run),
    ];
  }
}
