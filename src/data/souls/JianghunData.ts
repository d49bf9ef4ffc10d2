/*
 * Keeps the souls that the server reports, by type, and works out their levels, next steps and
 * tempering from the config tables. Login asks for them and updateData merges each answer into one
 * map; the other methods read that map anew each time, so their results are current once it has
 * run. The tempering items alone are cached and have to be rebuilt when their settings change.
 */
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder, lastReached, withLevel } from '#logic/rows';
import { parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import type { Reply } from '#net/defineModel';
import { JianghunModel } from '#net/models/JianghunModel';
import { cm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';
import { type TemperingItems, type TemperingRow, temperingBonus, temperingItems } from '../shapes/tempering';

type Soul = NonNullable<Reply<typeof JianghunModel, 2>[number]>;
type Row = NonNullable<(typeof cm.jiang)[number][number]>;

/** The recycling kind of the items that temper general souls. */
const RECYCLE_KIND = 4;

/** General souls: levels by type, and their tempering. */
export class JianghunData extends LevelData<Row> {
  /**
   * A type without an entry reads as level 0, but getSuitLevel and the tempering progress still
   * tell it from a soul held at level 0.
   */
  private readonly souls = new Map<number, Soul>();
  private items?: TemperingItems;

  protected keys = () => Object.keys(cm.jiang).map(Number);

  override sendLoginReq(): void {
    JianghunModel.ins().send1();
  }

  /** Souls that a message leaves out keep their levels. */
  updateData(souls: Reply<typeof JianghunModel, 2>): void {
    // Each entry is replaced whole, tempering level and experience included. No notification is
    // sent from here.
    for (const soul of present(souls)) this.souls.set(soul.type, soul);
  }

  levelOf(type: number): number {
    return this.souls.get(type)?.level ?? 0;
  }

  /**
   * The level itself is the key of the row, so a soul not yet reported gets the row under 0, if
   * there is one.
   */
  rowOf(type: number): Row | undefined {
    return cm.jiang[type]?.[this.levelOf(type)];
  }

  /**
   * A row without nextId is the last one, so its cost is not even looked at.
   */
  hint(type: number): boolean {
    const row = this.rowOf(type);
    return !!row?.nextId && canStep(row.cost, undefined, false);
  }

  GetConfigByType(type: number): Row | undefined {
    return this.rowOf(type);
  }

  /**
   * nextId is the id of a row, not its level, so the rows of the type are searched for it;
   * undefined at the end of the line.
   */
  GetNextConfigByType(type: number): Row | undefined {
    const id = this.rowOf(type)?.nextId;
    return id ? inOrder(cm.jiang[type]).find((row) => row.id === id) : undefined;
  }

  ItemCanShengJi(type: number): boolean {
    return this.hint(type);
  }

  CanShengji(): boolean {
    return this.anyHint();
  }

  isUpgradable(): boolean {
    return this.CanShengji() && checkOpenLevelBtn(241);
  }

  /** The stage that all souls have reached; 0 while one is missing. */
  getSuitLevel(): number {
    // The lowest lv counts: stages 3, 2 and 3 give 2, and one soul missing gives 0. Without the
    // length check an empty table would give Infinity, the minimum of nothing.
    const types = this.keys();
    return types.length > 0
      ? Math.min(...types.map((type) => (this.souls.has(type) ? (this.rowOf(type)?.lv ?? 0) : 0)))
      : 0;
  }

  /**
   * Built on first use and then handed out as the same list until initCanCuiLingItemList replaces
   * it.
   */
  get canCuiLingItemList(): TemperingItems {
    return (this.items ??= temperingItems(RECYCLE_KIND));
  }

  /** The bag calls it when the recycling settings change. */
  initCanCuiLingItemList(): void {
    this.items = temperingItems(RECYCLE_KIND);
  }

  /** How far the tempering of a soul has come. */
  GetShengQiCuiLianDataByGroup(type: number): { id: number; exp: number } {
    const soul = this.souls.get(type);
    const rows = cm.jianghun_cuiling[type];
    // A soul not yet reported stands at the first tempering row with no experience; id 0 means
    // that no row fits.
    const row = soul ? withLevel(rows, soul.cuiLianLevel) : inOrder(rows)[0];
    return { id: row?.id ?? 0, exp: soul?.cuiLianExp ?? 0 };
  }

  /** What a level of tempering adds to a soul. */
  GetJianghunCuiLianAttbute(
    row: TemperingRow | null | undefined,
    rate: number,
    soul: Pick<Row, 'attribute'> | null | undefined,
  ): string | null {
    // A rate of 0 also ends here, so null means that there is nothing to show.
    if (!row || !rate || !soul) return null;
    return temperingBonus(row, rate, parseAttributes(careerPart(soul.attribute)), true);
  }

  getJiangHunCuiLingLvByType(type: number): number {
    return this.souls.get(type)?.cuiLianLevel ?? 0;
  }

  getJiangHunCuiLingLevel(): number {
    return [...this.souls.values()].reduce((sum, soul) => sum + soul.cuiLianLevel, 0);
  }

  getJiangHunCuiLingSuitData() {
    const level = this.getJiangHunCuiLingLevel();
    // Takes the last tier whose totalLevel the sum of all tempering levels reaches: with tiers at
    // 10 and 20, a sum of 15 gives the one at 10. Below the first tier it is an empty object, so
    // fields can be read without a check.
    return lastReached(cm.jianghun_cuiling_suit, (tier) => tier.totalLevel <= level) ?? {};
  }
}
