/*
 * Fills the call tip for a guild member who asks for help, and on agreeing asks to be taken to the
 * spot on the map that the call names.
 */
import type { Reply } from '#net/defineModel';
import { DeliverModel } from '#net/models/DeliverModel';
import type { UnionModel } from '#net/models/UnionModel';
import { cm } from '#registry';
import { CallTip } from './CallTip';

/**
 * The reply is a list of calls, and the tip shows a single entry of it.
 */
type Help = NonNullable<Reply<typeof UnionModel, 87>[number]>;

/** A member of the guild asks for help against somebody. */
export class AssistTip extends CallTip<Help> {
  protected override myCreated(): void {
    // The base wires the buttons here, so leaving this out would make them dead.
    super.myCreated();
    this.txt_title.text = '同门求援';
    this.btn_sure.label = '前往';
    this.btn_closed.label = '取消';
  }

  protected get who(): string {
    return this.call?.seekerName ?? '';
  }

  protected get purpose(): string {
    const map = cm.map[this.call?.mapId ?? 0]?.name ?? '';
    return `在${map}请求协助击杀。是否前往？`;
  }

  protected follow(): void {
    // The base calls this only when there is a call; the zeros satisfy the types.
    const { x = 0, y = 0, mapId = 0 } = this.call ?? {};
    DeliverModel.ins().send5(x, y, mapId);
  }
}
