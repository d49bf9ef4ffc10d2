import { ItemColumn } from '#config/rows/item';
import { RelicTrack } from '#config/rows/shengqi';
import type { RowOf } from '#config/tables';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder, lastReached, withLevel } from '#logic/rows';
import { addAttributes, parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import type { Reply } from '#net/defineModel';
import { HallowsModel } from '#net/models/HallowsModel';
import { cm } from '#registry';
import { canStep } from '../shapes/steps';
import { type TemperingItems, type TemperingRow, temperingBonus, temperingItems } from '../shapes/tempering';
import { ARTIFACTS, type ArtifactRow, ShengQiBase } from './ShengQiBase';

const { LEVELS, STARS } = RelicTrack;
/** The recycling kind of the items that temper artifacts. */
const RECYCLE_KIND = 3;

type CastingRow = NonNullable<NonNullable<NonNullable<RowOf<'shengqishenzhu'>[number]>[number]>[number]>;

/** The player's holy artifacts: stars, levels, divine casting and tempering. */
export class ShengQiData extends ShengQiBase {
  /** The last step that the server confirmed; the list of artifacts comes by itself. */
  lastStep?: Reply<typeof HallowsModel, 4>;
  lastCasting?: Reply<typeof HallowsModel, 6>;
  canCuiLianItemList?: TemperingItems;

  override sendLoginReq(): void {
    HallowsModel.ins().send1();
  }

  saveLevelInfo(step: Reply<typeof HallowsModel, 4>): void {
    this.lastStep = step;
  }

  saveShenZhuInfo(casting: Reply<typeof HallowsModel, 6>): void {
    this.lastCasting = casting;
  }

  checkIsActivateBySubType(group: number): boolean {
    return this.rowOf(STARS, group) !== undefined && this.checkIsActivate(STARS, group);
  }

  getActiveNum(): number {
    return this.active().length;
  }

  /** Whether all artifacts have reached a star level. */
  checkSuitLevel(level: number): boolean {
    return ARTIFACTS.every((group) => {
      const row = this.rowOf(STARS, group);
      return !row || (this.checkIsActivate(STARS, group) ? row.level : 0) >= level;
    });
  }

  getTotleLevelByType(kind: number): number {
    return this.active()
      .filter((group) => this.checkIsActivate(kind, group))
      .reduce((sum, group) => sum + (this.rowOf(kind, group)?.level ?? 0), 0);
  }

  /** An artifact can be activated or get another star. */
  checkStarRedHint(): boolean {
    return checkOpenLevel(245) && ARTIFACTS.some((group) => canStep(this.stepOf(STARS, group)?.costShow));
  }

  /** An activated artifact can be levelled. */
  checkUpRedHint(): boolean {
    return this.active().some((group) => this.canLevel(group));
  }

  canLevel(group: number): boolean {
    const price = this.stepOf(LEVELS, group)?.cost;
    return this.checkIsActivateBySubType(group) && canStep(price, this.levelCondition(group));
  }

  /** What the next level asks for besides its price. The first one asks for what the second does. */
  levelCondition(group: number): string {
    const next = this.rowOf(LEVELS, group)?.next ?? 0;
    return cm.shengqi[LEVELS]?.[group]?.[next]?.condition ?? '';
  }

  /** What a node of divine casting has reached, and what comes next. */
  castingOf(
    group: number,
    line: number,
    part: number,
  ): { now: CastingRow | undefined; next: CastingRow | undefined } {
    const rows = cm.shengqishenzhu[group]?.[line]?.[part];
    const now = rows?.[this.getShenZhuConfigId(group, line, part)];
    return { now, next: now ? rows?.[now.next] : inOrder(rows)[0] };
  }

  /** A node of an activated artifact can be cast. */
  canCast(group: number, line: number, part: number): boolean {
    const { now, next } = this.castingOf(group, line, part);
    return !!next && canStep((now ?? next).cost) && this.checkIsActivate(STARS, group);
  }

  /** Some node of an artifact can be cast. */
  castingHint(group: number): boolean {
    return Object.entries(cm.shengqishenzhu[group] ?? {}).some(([line, parts]) =>
      Object.keys(parts ?? {}).some((part) => this.canCast(group, Number(line), Number(part))),
    );
  }

  checkCastingHint(): boolean {
    return this.active().some((group) => this.castingHint(group));
  }

  getCanCuiLianItemList(): TemperingItems {
    if (!this.canCuiLianItemList) this.initCanCuiLianItemList();
    return this.canCuiLianItemList ?? {};
  }

  /** The bag calls it when the recycling settings change. */
  initCanCuiLianItemList(): void {
    this.canCuiLianItemList = temperingItems(RECYCLE_KIND);
  }

  /** How far the tempering of an artifact has come. */
  GetShengQiCuiLianDataByGroup(group: number): { id: number; exp: number } {
    const { cuiLianId = 0, cuiLianExp = 0 } = this.artifactOf(group) ?? {};
    return { id: cuiLianId || (withLevel(cm.shengqi_cuilian[group], 0)?.id ?? 0), exp: cuiLianExp };
  }

  /** What a level of tempering adds to an artifact. */
  GetShengQiCuiLianAttbute(
    row: TemperingRow | null | undefined,
    rate: number,
    star: Pick<ArtifactRow, 'items' | 'attribute'> | null | undefined,
  ): string | null {
    if (!row || !rate || !star) return null;
    const base = [cm.item[star.items]?.[ItemColumn.attributes], star.attribute];
    const attributes = addAttributes(...base.map((text) => parseAttributes(careerPart(text))));
    return temperingBonus(row, rate, attributes, false);
  }

  getShengQiCuiLianLevel(): number {
    return present(this.artifacts).reduce((sum, { group, cuiLianId }) => {
      const rows = cm.shengqi_cuilian[group];
      return sum + ((rows?.[cuiLianId] ?? inOrder(rows)[0])?.level ?? 0);
    }, 0);
  }

  getShengQiCuiLianSuitData() {
    const level = this.getShengQiCuiLianLevel();
    return lastReached(cm.shengqi_cuilian_suit, (tier) => tier.totalLevel <= level) ?? {};
  }

  /** The star that comes next, or the first one, which activates; none at the top. */
  nextStar(group: number): ArtifactRow | undefined {
    return this.stepOf(STARS, group);
  }

  /** The level that comes next, or the first one; none at the top. */
  nextLevel(group: number): ArtifactRow | undefined {
    return this.stepOf(LEVELS, group);
  }

  private active(): number[] {
    return ARTIFACTS.filter((group) => this.checkIsActivateBySubType(group));
  }

  /** The row that the next step leads to: a line's first row while it has not begun. */
  private stepOf(kind: number, group: number): ArtifactRow | undefined {
    const row = this.rowOf(kind, group);
    return this.checkIsActivate(kind, group) ? cm.shengqi[kind]?.[group]?.[row?.next ?? 0] : row;
  }
}
