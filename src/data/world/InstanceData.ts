import type { Reply } from '#net/defineModel';
import { PlayModel } from '#net/models/PlayModel';
import type { ShobakModel } from '#net/models/ShobakModel';
import { DataBase } from '../DataBase';

/** Maps that many play together: entering them, and what their players have done. */
export class InstanceData extends DataBase {
  /** How often items and offers were used, by their id. */
  itemUseMark: Record<number, number> = {};
  sbkScore?: Reply<typeof ShobakModel, 7>;
  /** 2: the player is busy with something that no window may cover. */
  operateBool = 0;

  sendReqEnterArpgMapMessaged(mapId: number): void {
    PlayModel.ins().send3(mapId);
  }
}
