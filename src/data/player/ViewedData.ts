/*
 * Keeps the snapshot of another player and answers, slot by slot, what his gear holds. Assigning
 * otherPlayer rebuilds otherPlayerLongzhuang at once, while setOtherPlayerEquip reads the lbList
 * of the stored snapshot, so the snapshot has to be assigned before it. The getters by slot search
 * the snapshot on each call and store nothing.
 */
import type { EquipGridData } from '#logic/items/EquipGridData';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { ChatModel } from '#net/models/ChatModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { wornRecord } from './WornData';

export type PlayerSnapshot = Reply<typeof ChatModel, 7>;
type Pieces = Record<number, EquipGridData | undefined>;

/** The player whom the hero looks at. */
export class ViewedData extends DataBase {
  private viewed?: PlayerSnapshot;
  /** His pieces by slot, and those of the god-slayer set. */
  otherPlayerEquip: Pieces = {};
  otherPlayerLongzhuang: Pieces = {};

  get otherPlayer(): PlayerSnapshot | undefined {
    return this.viewed;
  }

  set otherPlayer(snapshot: PlayerSnapshot | undefined) {
    this.viewed = snapshot;
    // Replaced as a whole, so assigning undefined leaves an empty record and no piece of the
    // player seen before.
    this.otherPlayerLongzhuang = Object.fromEntries(
      present(snapshot?.killGodList).map((piece) => [piece.index, wornRecord(piece)]),
    );
  }

  /** The emperor's gear comes in a list of its own. */
  setOtherPlayerEquip(pieces: PlayerSnapshot['equipItemBeanList']): void {
    // Later entries win: where a subtype in pieces equals an index in lbList, the piece from
    // pieces stays.
    this.otherPlayerEquip = Object.fromEntries([
      ...present(this.viewed?.lbList).map((piece) => [piece.index, wornRecord(piece)] as const),
      ...present(pieces).map((piece) => [piece.subtype, wornRecord(piece)] as const),
    ]);
  }

  getOtherPlayerQiLingByPos(slot: number): number {
    return present(this.viewed?.qiLingBeanList).find(({ key }) => key === slot)?.value ?? 0;
  }

  getOtherPlayerYiHuoFuhunByPos(slot: number): number {
    return present(this.viewed?.yiHuoBeanList).find(({ key }) => key === slot)?.value ?? 0;
  }

  /** The inscriptions, and the beast souls, of one of his slots. */
  getOtherPlayerMingWenPos(slot: number) {
    return present(this.viewed?.mingWenBean).filter(({ subType }) => subType === slot);
  }

  getOtherPlayerShouHunDataByPos(slot: number) {
    // A soul names a place, not a slot, so the slot's place ids are looked up first; a slot
    // without rows matches nothing and gives null.
    const places = Object.values(cm.fabaokong[slot] ?? {}).map(({ id }) => id);
    const souls = present(this.viewed?.weaponList).filter(({ slotConfigId }) =>
      places.includes(slotConfigId),
    );
    return souls.length > 0 ? souls : null;
  }
}
