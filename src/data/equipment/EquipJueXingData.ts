import { present } from '#logic/lists';
import { inOrder, lastReached } from '#logic/rows';
import type { EquipGridData } from '#logic/items/EquipGridData';
import type { Reply } from '#net/defineModel';
import { JuexingModel } from '#net/models/JuexingModel';
import { cm, gd } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';
import { castingCell } from './castingCell';

type Levels = Reply<typeof JuexingModel, 2>;
type Row = NonNullable<(typeof cm.juexing)[number][number]>;

/** An equipment type in the order of awakening. */
export interface AwakeningEntry {
  equipInfo: EquipGridData | null;
  type: number;
  lv: number;
  maxLv: number;
  typeName: string;
  sort: number;
  round: number;
}

/** Equipment awakening: a level by equipment type. Only the lowest type can be raised. */
export class EquipJueXingData extends LevelData<Row> {
  /** The type as `key`, its row as `value`. */
  juexingData: Levels = [];

  protected keys = () => [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

  override sendLoginReq(): void {
    JuexingModel.ins().send1();
  }

  updateJueXingInfo(levels: Levels): void {
    this.juexingData = levels;
    this.sendNotif(763);
    gd.gearDots.checkEquipJueXingHint();
  }

  rowOf(type: number): Row | undefined {
    return this.getConfigById(valueOf(this.juexingData, type), type);
  }

  levelOf(type: number): number {
    return this.rowOf(type)?.level ?? 0;
  }

  hint(type: number): boolean {
    return this.checkJueXingHint(type, this.levelOf(type));
  }

  getLv(type: number): number {
    return this.levelOf(type);
  }

  getOhterPlayerLv(type: number): number {
    return this.getConfigById(valueOf(gd.viewed.otherPlayer?.jueXing, type), type)?.level ?? 0;
  }

  getConfigById(id: number, type: number): Row | undefined {
    return inOrder(cm.juexing[type]).find((row) => row.id === id);
  }

  /** The row after a level. */
  getNextCfg(type: number, level: number): Row | undefined {
    const rows = cm.juexing[type];
    return level === 0 ? rows?.[1] : this.getConfigById(rows?.[level]?.next ?? 0, type);
  }

  getMaxLv(type: number): number {
    return Number(Object.keys(cm.juexing[type] ?? {}).at(-1) ?? 0);
  }

  getTypeName(type: number): string {
    return inOrder(cm.juexing[type])[0]?.typeName ?? '';
  }

  /** The first level with a special attribute, 0 when there is none. */
  getMinSpecialLv(type: number): number {
    return inOrder(cm.juexing[type]).find((row) => row.special_information)?.level ?? 0;
  }

  geSpecialInfo(type: number, level: number): string {
    const special = inOrder(cm.juexing[type]).filter((row) => row.special_information && row.level <= level);
    return special.at(-1)?.special_information ?? '';
  }

  /** The equipment types in the order in which the page shows them. */
  checkZhaungBeiJueXingCfgs(): AwakeningEntry[] {
    const entries = this.keys().flatMap((type): AwakeningEntry[] => {
      const worn = gd.worn.equipInfo[type];
      if (worn && !cm.juexing[type]) return [];
      const lv = this.levelOf(type);
      const { sort = 0, round = 0 } = cm.juexing[type]?.[lv || 1] ?? {};
      return [
        {
          equipInfo: worn ? castingCell(worn) : null,
          type,
          lv,
          maxLv: this.getMaxLv(type),
          typeName: this.getTypeName(type),
          sort,
          round,
        },
      ];
    });
    return entries.sort((a, b) => a.sort - b.sort);
  }

  /** The type to raise next: the lowest level, then the lowest round, then the first. */
  FindMinLvEquip(entries: readonly AwakeningEntry[]): AwakeningEntry | undefined {
    return inTurn(entries)[0];
  }

  /** The same, but rather one of the round before than one that is not worn. */
  FindMinLvEquip2(entries: readonly AwakeningEntry[]): AwakeningEntry | undefined {
    const turn = inTurn(entries);
    const [lowest] = turn;
    if (!lowest || lowest.equipInfo) return lowest;
    return turn.find((entry) => entry.round === lowest.round - 1) ?? lowest;
  }

  checkJueXingHint(type: number, level: number): boolean {
    const next = this.getNextCfg(type, level);
    return (
      canStep(next?.need_item, next?.condition) &&
      this.FindMinLvEquip(this.checkZhaungBeiJueXingCfgs())?.type === type
    );
  }

  checkJueXinRedHint(): boolean {
    return this.keys().some((type) => gd.worn.equipInfo[type] && this.hint(type));
  }

  getJueXingLevel(entries: readonly AwakeningEntry[]): number {
    return entries.reduce((sum, { lv }) => sum + lv, 0);
  }

  getJueXingSuitData(entries: readonly AwakeningEntry[]) {
    const level = this.getJueXingLevel(entries);
    return lastReached(cm.equip_juexing_suit, (tier) => tier.sumLevel <= level) ?? {};
  }
}

/** Those at their last level would else hold up all others. */
function inTurn(entries: readonly AwakeningEntry[]): AwakeningEntry[] {
  return entries
    .filter(({ lv, maxLv }) => lv < maxLv)
    .sort((a, b) => a.lv - b.lv || a.round - b.round || a.sort - b.sort);
}

function valueOf(list: Levels | undefined, key: number): number {
  return present(list).find((entry) => entry.key === key)?.value ?? 0;
}
