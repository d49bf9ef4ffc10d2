import type { Reply } from '#net/defineModel';
import type { HongbaoModel } from '#net/models/HongbaoModel';
import { DataBase } from '../DataBase';

type Envelope = Reply<typeof HongbaoModel, 3>;

/** Red envelopes: the one that is looked at, and those that the player has opened. */
export class HongbaoData extends DataBase {
  hongbaoInfo: Envelope | null = null;
  hongbaoDic: Record<number, boolean | undefined> = {};
  hongbaoid = 0;

  checkHongbaoInfo(id: number): void {
    this.hongbaoid = id;
  }

  upinfo(envelope: Envelope): void {
    this.hongbaoInfo = envelope;
    if (envelope.isSuc) this.hongbaoDic[envelope.redEnvelopId] = true;
  }
}
