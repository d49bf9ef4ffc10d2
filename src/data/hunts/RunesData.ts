/*
 * Keeps runes and the raised positions in records keyed by index, and hands them out as lists. A
 * full reply replaces its record, while a change touches only the indexes it names. How far a
 * position rose is the difference from the stored level, so the stored positions must be current
 * before a raise arrives.
 */
import { slots } from '#logic/items';
import { DataBase } from '../DataBase';
import { byIndex } from '../shapes/sockets';

interface Rune {
  index: number;
  itemId: number;
}

interface Position {
  index: number;
  level: number;
  luck: number;
}

const POSITIONS = [15, 22] as const;

/** Runes in their slots, and the positions that the player raises for them. */
export class RunesData extends DataBase {
  runsDataDic: Record<number, Rune> = {};
  runesPositionDic: Record<number, Position> = {};
  /** The power of all positions. */
  runePower = 0;

  get runsArr(): Rune[] {
    return Object.values(this.runsDataDic);
  }

  get runesPositionInfo(): { fightPower: number; runePositionList: Position[] } {
    return { fightPower: this.runePower, runePositionList: Object.values(this.runesPositionDic) };
  }

  setRunesInfo(runes: readonly Rune[]): void {
    this.runsDataDic = byIndex(runes);
    this.sendNotif(76, runes);
  }

  changeRunesInfo(runes: readonly Rune[]): void {
    if (runes.length === 0) return;
    // New fields go over the old ones, so whatever the change leaves out survives; an index not
    // yet known gets a new entry.
    for (const rune of runes) this.runsDataDic[rune.index] = { ...this.runsDataDic[rune.index], ...rune };
    this.sendNotif(76, runes);
  }

  runesPosition({ fightPower, runePositionList }: RunesData['runesPositionInfo']): void {
    const empty = slots(...POSITIONS).map((index) => ({ index, level: 0, luck: 0 }));
    this.runePower = fightPower;
    // The reply's positions come last and win over the empty ones, so indexes 15 to 22 exist even
    // if the server names just one.
    this.runesPositionDic = { ...byIndex(empty), ...byIndex(runePositionList) };
  }

  runeCompound(recipeId: number): void {
    this.sendNotif(81, recipeId);
  }

  /** A position was raised: `levelNum` says by how much. */
  runesImprove(msg: { fightPower: number; runesPositionBean: Position }): void {
    const { fightPower, runesPositionBean: raised } = msg;
    // This must be read before the new position is stored below, or the difference would be 0.
    // From level 2 to level 5 it is 3.
    const levelNum = raised.level - (this.runesPositionDic[raised.index]?.level ?? 0);
    this.runePower = fightPower;
    this.runesPositionDic[raised.index] = raised;
    this.sendNotif(80, { msg, levelNum });
  }
}
