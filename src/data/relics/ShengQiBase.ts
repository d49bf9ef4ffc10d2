import { RelicTrack } from '#config/rows/shengqi';
import type { EquipGridData } from '#logic/items/EquipGridData';
import { GridFactory } from '#logic/items/GridFactory';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { HallowsModel } from '#net/models/HallowsModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Artifacts = Reply<typeof HallowsModel, 2>;
export type ArtifactRow = NonNullable<NonNullable<(typeof cm.shengqi)[number][number]>[number]>;

/** The groups of the twelve artifacts. */
export const ARTIFACTS = [531, 532, 533, 534, 535, 536, 537, 538, 539, 540, 541, 542];

/** What the holy artifacts of a player have reached, by line and artifact. */
export class ShengQiBase extends DataBase {
  protected artifacts: Artifacts = [];

  saveInfo(artifacts: Artifacts): void {
    this.artifacts = artifacts;
  }

  /** The row reached, or the line's first row. */
  getCfgIdByGroupId(kind: number, group: number, first = false): number {
    const reached = first ? undefined : this.reachedBy(kind, group);
    return reached ?? Number(Object.keys(cm.shengqi[kind]?.[group] ?? {})[0] ?? 0);
  }

  /** Whether an artifact has begun a line; with the star line it is activated. */
  checkIsActivate(kind: number, group: number): boolean {
    return this.reachedBy(kind, group) !== undefined;
  }

  isShengJiByGroupId(kind: number, group: number): boolean {
    return this.checkIsActivate(kind, group);
  }

  /** The row of a node of divine casting; 0 for one that isn't cast. */
  getShenZhuConfigId(group: number, line: number, part: number): number {
    const nodes = present(this.artifactOf(group)?.shenZhu);
    return nodes.find(({ key }) => key === 1000 * line + part)?.value ?? 0;
  }

  rowOf(kind: number, group: number): ArtifactRow | undefined {
    return cm.shengqi[kind]?.[group]?.[this.getCfgIdByGroupId(kind, group)];
  }

  /** A cell for each artifact, by its group. */
  getShengQiEquipInfo(): Record<number, EquipGridData> {
    const cells: Record<number, EquipGridData> = {};
    for (const { group } of present(this.artifacts)) {
      const row = ARTIFACTS.includes(group) ? this.rowOf(RelicTrack.STARS, group) : undefined;
      if (row)
        cells[group] = Object.assign(GridFactory.createEquipGridVo(row.items, null, 1), { index: group });
    }
    return cells;
  }

  protected artifactOf(group: number) {
    return present(this.artifacts).find((artifact) => artifact.group === group);
  }

  private reachedBy(kind: number, group: number): number | undefined {
    return present(this.artifactOf(group)?.cfgId).find(({ key }) => key === kind)?.value;
  }
}
