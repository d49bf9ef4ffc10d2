/*
 * Supplies the shared figure page with the pieces of the set, one per key of the configured table.
 * Each method reads the piece's current row from `gd.fuxiData`, and activating and advancing send
 * the same request; only the caption depends on the level.
 */
import { ItemColumn } from '#config/rows/item';
import { FuxiModel } from '#net/models/FuxiModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const SUIT = 863;

/** The pieces of the Fuxi set: activated once, then advanced level by level. */
export class FuxiPage extends skinned(FigurePage, 'FuxiPageSkin') {
  protected override suit = { open: () => void uim.show(SUIT) };
  protected override subjects = () => [gd.fuxiData, gd.bag];
  protected override keys = () => Object.keys(cm.fuxi).map(Number);

  protected override lineOf(type: number): GrowthLine {
    const row = gd.fuxiData.rowOf(type);
    // `||` passes over an empty second name as well as a missing one, then falls back to the row's
    // own name.
    const name = cm.item[row?.item ?? 0]?.[ItemColumn.name2] || row?.name || '';
    // Level 0 means not activated: it shows no level and, below, a faint icon.
    const level = row?.level ? `${row.level}阶` : '';
    return { name, level, item: row?.item, faint: !row?.level, dot: gd.fuxiData.hint(type) };
  }

  protected override stepOf(type: number): Step | undefined {
    const now = gd.fuxiData.rowOf(type);
    const run = () => FuxiModel.ins().send2(type);
    const deal = {
      caption: now?.level ? '进阶' : '激活',
      price: now?.cost,
      dot: gd.fuxiData.hint(type),
      run,
    };
    // The last level names no next one, and there is a level 0.
    const next = now?.nextId ? cm.fuxi[type]?.[now.nextId]?.[0] : undefined;
    // Without a current row there is no step. At the last level `next` is undefined.
    return now && { now, next, deal };
  }

  protected override figureOf(type: number): Figure {
    const row = gd.fuxiData.rowOf(type);
    return {
      name: row?.name ?? '',
      stage: row?.level ? `${row.level}阶` : '未激活',
      picture: `fuxi_${type}`,
      faint: !row?.level,
      item: { id: row?.item ?? 0 },
    };
  }
}
