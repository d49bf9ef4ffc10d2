import { kindOf, nameOf } from '#logic/items';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { BagCompound } from './BagCompound';
import { counted } from './lines';
import { type HolyPiece, ItemKind, isHolyGear, type SpecialItem, type Talent } from './BagContents';

export type BagChangeMessage = Reply<typeof BagModel, 3>;

/** What the lists of other items are. */
export const OtherList = { PET_EQUIPMENT: 10, INSCRIPTIONS: 11 } as const;

/** Changes of the things that have lists of their own: stones, gems, talents, cards, holy gear and the like. */
export class BagSpecials extends BagCompound {
  /** Things with lists of their own. Says whether inscriptions were among them. */
  protected changeSpecials(message: BagChangeMessage): boolean {
    const others = (type: number) =>
      present(message.otherbagList).flatMap(({ typeID, itemsList }) =>
        typeID === type ? present(itemsList) : [],
      );
    const inscriptions = others(OtherList.INSCRIPTIONS);
    this.merge(this.xinfaList, message.rockList, ItemKind.SOUL_STONE);
    this.merge(this.baoshiList, message.baoShiList, ItemKind.GEM);
    this.merge(this.shoujueList, message.shouJueList, ItemKind.TALENT);
    this.merge(this.tuluList, message.tuLuBean, ItemKind.CARD);
    this.merge(this.shengZhuangEquipList, message.shengZhuangEquipList);
    this.merge(this.petEquipList, others(OtherList.PET_EQUIPMENT), ItemKind.PET_EQUIPMENT);
    this.merge(this.mingwenList, inscriptions, ItemKind.INSCRIPTION);
    return inscriptions.length > 0;
  }

  /** Takes changed entries into a list, if they are of its kind; holy gear goes by its slot. */
  private merge<T extends Special>(list: T[], changed: readonly (T | null)[], kind?: number): void {
    for (const entry of present(changed)) {
      const itemId = 'configId' in entry ? entry.configId : entry.itemId;
      const place = list.findIndex((held) => keyOfSpecial(held).equals(keyOfSpecial(entry)));
      const before = list[place]?.count ?? 0;
      if (kind === undefined ? isHolyGear(itemId) : kindOf(itemId) === kind) {
        if (place >= 0) list[place] = entry;
        else list.push(entry);
      }
      const more = entry.count - before;
      if (more > 0) this.showArrs.push({ gain: true, text: counted(nameOf(itemId), more) });
    }
  }

  protected removeSpecial(lid: Long): boolean {
    const is = (entry: { uniqueId: Long }) => entry.uniqueId.equals(lid);
    take(this.xinfaList, is);
    take(this.baoshiList, is);
    take(this.neidanList, is);
    take(this.tuluList, is);
    take(this.petEquipList, is);
    take(this.shengZhuangEquipList, (piece) => piece.lid.equals(lid));
    const talent = take(this.shoujueList, is);
    if (talent) this.showArrs.push({ gain: false, text: `${nameOf(talent.itemId)}*1` });
    return !!take(this.mingwenList, is);
  }
}

type Special = SpecialItem | Talent | HolyPiece;

const keyOfSpecial = (entry: Special): Long => ('uniqueId' in entry ? entry.uniqueId : entry.lid);

/** Takes the first match out of a list. */
function take<T>(list: T[], is: (entry: T) => boolean): T | undefined {
  const place = list.findIndex(is);
  return place < 0 ? undefined : list.splice(place, 1)[0];
}
