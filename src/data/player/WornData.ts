import { ItemColumn } from '#config/rows/item';
import { gradeOf, slots, wornGrade } from '#logic/items';
import { EquipGridData } from '#logic/items/EquipGridData';
import { ExtraType, extraValue } from '#logic/items/extras';
import { present } from '#logic/lists';
import { toNumber } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

const GAP = null;

/** A worn piece as the messages of the several equipment groups tell it. */
export interface WornPiece {
  index: number;
  itemId: number;
  lid: Long;
  extraType?: number[];
  extraValue?: number[];
}

/** A slot that has changed; without a piece it is empty now. */
export interface SlotChange {
  equipIndex: number;
  changeEquip?: WornPiece | null | undefined;
}

/** The record of a worn piece. */
export function wornRecord(piece: WornPiece): EquipGridData {
  const record = Object.assign(new EquipGridData(), piece, {
    count: 1,
    config: cm.item[piece.itemId],
    clientIndex: EquipGridData.getClientIndexByServerIndex(piece.index),
  });
  record.mohun = extraValue(ExtraType.mohun, piece.extraType, piece.extraValue);
  record.shenbingBox = extraValue(ExtraType.shenbingBox, piece.extraType, piece.extraValue);
  record.shenbingPercent = extraValue(ExtraType.shenbingPercent, piece.extraType, piece.extraValue);
  return record;
}

/** What the hero wears. */
export class WornData extends DataBase {
  readonly equipIndex_8 = [GAP, 8, 81, 321, 3, 10, 2, 9];
  readonly equipIndex_4 = [322, 7, 800, 6, 323];
  readonly tejieEquipIndex_4 = slots(91901, 91904);
  readonly tejieEquipIndex_6 = [...slots(41, 44), 324, 325];
  readonly houTianLingBaoEquipIndex_6 = slots(801, 806);
  readonly xianTianLingBaoEquipIndex_6 = slots(811, 816);
  readonly hunDunLingBaoEquipIndex_6 = slots(821, 826);
  readonly yiHuoEquipIndex_8_2 = [slots(752, 759), slots(750, 751)];
  readonly mijiEquipIndex_12 = slots(159, 170);
  readonly juejiEquipIndex_30 = [...slots(211, 239), ...slots(250, 256)];
  equipInfo: Record<number, EquipGridData | undefined> = {};
  /** Pieces that were worn a moment ago: they come back into the bag, which is no gain. */
  readonly takenOff = new Set<string>();
  equipBasePower = 0;

  setEquipInfo(pieces: Iterable<WornPiece | null>): void {
    this.equipInfo = {};
    this.putOn(pieces);
    this.sendNotif(Notif.ALL_WORN);
    this.checkUpgrades();
  }

  changeEquip(changes: Iterable<SlotChange | null>): void {
    const real = this.change(changes);
    if (real.length === 0) return;
    this.sendNotif(Notif.WORN, real);
    this.sendNotif(182);
    this.sendNotif(662);
    this.checkUpgrades();
  }

  /** The god-mystic set. */
  setGodXuanEquipInfo(pieces: Iterable<WornPiece | null>): void {
    this.putOn(pieces);
    this.sendNotif(16);
  }

  changeGodXuanEquip(change: SlotChange | null | undefined): void {
    if (this.change([change]).length === 0) return;
    this.sendNotif(16);
    this.sendNotif(182);
  }

  /** The artifact set. */
  setShenQiEquip(pieces: Iterable<WornPiece | null>): void {
    this.putOn(pieces);
    this.sendNotif(17);
  }

  changeShenQiEquip(change: SlotChange | null | undefined): void {
    if (this.change([change]).length > 0) this.sendNotif(17);
  }

  /** The god-slayer set. */
  setShiShenEquip(pieces: Iterable<WornPiece | null>): void {
    this.putOn(pieces);
    this.sendNotif(Notif.ALL_WORN);
  }

  changeShiShenEquip(change: SlotChange | null | undefined): void {
    this.changeEquip([change ?? null]);
  }

  /** The immortal-slayer set. */
  setZhuxianEquipInfo({ equipList }: { equipList: Iterable<WornPiece | null> }): void {
    this.putOn(equipList);
    this.sendNotif(Notif.ALL_WORN);
  }

  changeZhuxianEquip({ equipChange }: { equipChange: Iterable<SlotChange | null> }): void {
    this.changeEquip(equipChange);
  }

  private putOn(pieces: Iterable<WornPiece | null>): void {
    for (const piece of present(pieces)) this.equipInfo[piece.index] = wornRecord(piece);
  }

  private change(changes: Iterable<SlotChange | null | undefined>): SlotChange[] {
    const real = present(changes);
    for (const { equipIndex, changeEquip } of real) {
      const before = this.equipInfo[equipIndex]?.lid;
      if (before && !changeEquip?.lid.equals(before)) this.takenOff.add(before.toString());
      if (changeEquip) this.equipInfo[equipIndex] = wornRecord({ ...changeEquip, index: equipIndex });
      else delete this.equipInfo[equipIndex];
    }
    return real;
  }

  /** What can be set into the pieces depends on them. */
  private checkUpgrades(): void {
    gd.angler.prepareCheck(
      'gearDots',
      'checkEquipFuhun',
      'checkEquipShenShiFuhun',
      'checkEquipStrangeFire',
      'checkEquipHunDunXiangQian',
    );
  }

  getEquipByPos(slot: number): EquipGridData | undefined {
    return this.equipInfo[slot];
  }

  /** The worn piece with a unique id. */
  getEquipByLid(lid: Long): EquipGridData | undefined {
    return Object.values(this.equipInfo).find((piece) => piece?.lid?.equals(lid));
  }

  getEquipLevelBySubType(slot: number): number {
    return wornGrade(slot) ?? 0;
  }

  /** The grades of the special rings, added up. */
  getTejieTotalLv(): number {
    return this.tejieEquipIndex_6.reduce((sum, slot) => sum + (wornGrade(slot) ?? 0), 0);
  }

  /** Whether all six spirit roots are worn and have reached a level. */
  checkLingGenMinLv(level: number): boolean {
    return slots(49, 54).every((slot) => {
      const piece = this.equipInfo[slot];
      return !!piece && toNumber(cm.item[piece.itemId]?.[ItemColumn.useParam].split('#')[0]) >= level;
    });
  }

  checkSuitLevel(kind: number, level: number): boolean {
    return kind === 1 && this.checkShenQiSuitLevel(level);
  }

  /** Whether all twelve pieces of the artifact set have a grade. */
  checkShenQiSuitLevel(level: number): boolean {
    return slots(550, 561).every((slot) => (wornGrade(slot) ?? -1) >= level);
  }

  /** The camp gear's suit: the row reached, the next one, and the pieces worn. Grades above 10 count as 10. */
  getLingEquipLv() {
    const grades = slots(71, 80).flatMap((slot) => {
      const piece = this.equipInfo[slot];
      return piece ? gradeOf(piece.itemId) : [];
    });
    const rank = grades.length === 10 ? Math.min(10, ...grades) : 0;
    const suit = (wanted: number) => Object.values(cm.lingzhuangsuitDic).find((row) => row.rank === wanted);
    return [suit(rank), suit(rank + 1), grades.length] as const;
  }
}
