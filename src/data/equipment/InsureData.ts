/*
 * Keeps a map from the text of an id to the id itself. A full list replaces the map, a single
 * change edits it, and both notify only after the map is up to date.
 */
import type { Reply } from '#net/defineModel';
import type { InsureequipModel } from '#net/models/InsureequipModel';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

/** Insured pieces of equipment, by unique id. */
export class InsureData extends DataBase {
  insureEquip: Record<string, Long | undefined> = {};

  isInsured(lid: Long | null | undefined): boolean {
    return !!lid && this.insureEquip[lid.toString()] !== undefined;
  }

  setInsureInfo(lids: Reply<typeof InsureequipModel, 2>): void {
    // Ids absent from the new list stop counting as insured; an empty list clears all.
    this.insureEquip = Object.fromEntries(lids.map((lid) => [lid.toString(), lid]));
    this.sendNotif(Notif.INSURED);
  }

  changeInsure({ lid, insured }: Reply<typeof InsureequipModel, 4>): void {
    if (insured) this.insureEquip[lid.toString()] = lid;
    else delete this.insureEquip[lid.toString()];
    this.sendNotif(insured ? 418 : 419, lid);
  }
}
