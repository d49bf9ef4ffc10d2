/*
 * Turns each event id in `daily` into an option, captioned by the part of `button` at the same
 * position. A tap passes the id to `enter`, which follows the event's own link or, for the guild
 * trial, checks membership and asks the server.
 */
import { fields, numberAt } from '#logic/text/joined';
import { enterField } from '#logic/links';
import { GradbossModel } from '#net/models/GradbossModel';
import { cm, gd, ncm } from '#registry';
import { guildBarrier } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';

/** The trial that guilds do together. */
const GUILD_TRIAL = 23;

/** Entries to events of the day: the captions of `button` and the events of `daily`, joined by "|". */
export class NpcActDialog extends NpcTextDialog {
  protected override options({ button, daily }: NpcRow): NpcOption[] {
    const captions = fields(button, '|');
    return fields(daily, '|').map((actId, i) => {
      const isGuilds = cm.dailyActivityTime[numberAt(actId, 0)]?.activityType === GUILD_TRIAL;
      return {
        caption: captions[i] ?? '',
        ...lacking(isGuilds ? guildBarrier() : undefined),
        run: () => enter(actId),
      };
    });
  }
}

function enter(actId: string): void {
  const event = cm.dailyActivityTime[numberAt(actId, 0)];
  // An id without a row still gets an option, but tapping it does nothing.
  if (!event) return;
  if (event.activityType !== GUILD_TRIAL) {
    if (event.param) enterField(numberAt(event.param, 0));
  } else if (!gd.union.haveUnion) ncm.err('您还没有行会，请先加入行会');
  else {
    // Both rankings are emptied before the request, so old entries don't linger until an answer
    // comes. Without `rankData` the throwaway object takes the assignment.
    Object.assign(gd.bossMaps.rankData ?? {}, { unionRankList: [], playerRankList: [] });
    GradbossModel.ins().send1();
  }
}
