/*
 * Fills the call tip for a siege: the caller's name, the place from the deliver table, and the
 * request sent on agreeing. A missing call or row leaves its part of the text empty.
 */
import type { Reply } from '#net/defineModel';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { cm, gd } from '#registry';
import { CallTip } from './CallTip';

const CALL_ANSWERED = 365;

/** In the siege between servers a player calls the others to his place. */
export class AssisKfSbktTip extends CallTip<Reply<typeof CrossShabakeModel, 7>> {
  protected get who(): string {
    return this.call?.name ?? '';
  }

  protected get purpose(): string {
    const place = cm.deliver[this.call?.deliverId ?? 0]?.showName ?? '';
    return `召唤您前去${place}帮忙，是否立即前往？`;
  }

  protected follow(): void {
    CrossShabakeModel.ins().send8(gd.player.uid, 0);
  }

  protected override answered(): void {
    // Agreeing or using the corner cross leads here, but running out of time does not, so
    // observers can tell an answer from silence.
    gd.kuafusbk.sendNotif(CALL_ANSWERED);
  }
}
