/*
 * Lists the divine weapons the hero wears or carries, and shows for the chosen one what it gives
 * now and after forging. The growth page asks for keys, lines and steps; all of them come from
 * `pieces`, which joins the forging table with what is owned. A key is the id of the single piece,
 * not of its item, so two equal weapons stay two entries. Nothing is stored here, so each answer
 * follows the models.
 */
import { Forging } from '#config/rows/equipDuanzao';
import { callsForPay } from '#logic/items/costs';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf, worn } from '#logic/items';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';
import { forgeDeals } from './EquipDuanzaoPanel';
import { type ForgeRow, gainsOf } from './forging';

const RULES = 2717;

/** Divine weapons on the hero and in his bag are forged. */
export class ShenbingDuanzaoPanel extends skinned(GrowthPage, 'ShenbingDuanzaoPanelSkin') {
  protected override subjects = () => [gd.worn, gd.bag, gd.player];
  protected override keys = () => this.pieces().map(({ key }) => key);

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, RULES);
  }

  /** What he wears and has of each row. Lists count up to their first row of another kind. */
  private pieces(): { key: number; row: ForgeRow }[] {
    return Object.entries(cm.equipDuanzao).flatMap(([slot, rows]) => {
      // With rows weapon, weapon, other, weapon only the first two count. -1 means that no other
      // kind occurs, and the whole list is taken.
      const others = rows.findIndex(({ type2 }) => type2 !== Forging.WEAPON);
      const weapons = others < 0 ? rows : rows.slice(0, others);
      // The worn piece may be absent, which the comparison below allows for. The whole bag is
      // searched for each slot, and the row's id decides what matches.
      const owned = [worn(Number(slot)), ...gd.bag.equipList];
      return weapons.flatMap((row) =>
        owned.flatMap((piece) => (piece?.itemId === row.id ? { key: Number(piece.lid), row } : [])),
      );
    });
  }

  /**
   * Builds the pieces again at each call. A key whose piece is gone gives undefined, so callers
   * need a fallback.
   */
  private rowOf(key: number): ForgeRow | undefined {
    return this.pieces().find((piece) => piece.key === key)?.row;
  }

  protected override lineOf(key: number): GrowthLine {
    const row = this.rowOf(key);
    const dot = callsForPay(row?.selectableCost2);
    return { name: row?.name || nameOf(row?.id ?? 0), item: row?.id, dot };
  }

  protected override stepOf(key: number): Step | undefined {
    const row = this.rowOf(key);
    if (!row) return undefined;
    // Works on a copy, as the row belongs to the config table and must stay unchanged. Only the
    // first deal is used; a row without `selectableCost2` has none.
    const deal = row.selectableCost2 ? forgeDeals({ ...row, selectableCost: '' })[0] : undefined;
    return {
      now: gainsOf(row.id),
      next: row.nextLv ? gainsOf(row.nextLv) : undefined,
      ...(deal && { deal }),
    };
  }

  /**
   * With nothing chosen, the tip takes the place of the name.
   */
  protected override draw(): void {
    super.draw();
    const none = this.chosen === undefined;
    this.txt_tips.visible = none;
    this.grp_name.visible = !none;
  }

  protected override drawKey(key: number): void {
    const row = this.rowOf(key);
    this.txt_name.text = row?.name ?? '';
    // Level 0 or a missing row leaves the text blank.
    this.txt_level.text = row?.level ? `${row.level}级` : '';
    this.item.data = { item: GridFactory.createItemGridVo(row?.id ?? 0, null, 1) };
  }
}
