/*
 * Lists the hero's attributes and keeps them current while the page is open. `refr` binds the
 * player and the scene's data and fills the rows; later notices reach `update`, which lets only a
 * few kinds through to the same method. The collection lives as long as the page, and the list
 * draws from it, so replacing one of its items is enough to renew that row.
 */
import { Notif } from '#data/Notif';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { normalTips } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { type AttributeRow, attributeRows } from './attributeRows';

/**
 * The notices that can change a shown value. A new row fed by something else needs its notice
 * added here, or it stays old until the next `refr`.
 */
const CHANGES = [Notif.ATTRIBUTES, Notif.POWER, Notif.COUNTS, Notif.HEALTH, Notif.INNER_POWER];

class AttributeRender extends skinned(ItemRendererBase<AttributeRow>, 'AttributeRowSkin') {
  /**
   * Sets the tips together with the texts, so a row used for another attribute does not keep the
   * former one's.
   */
  protected override toInitDataBase({ name, value, tips }: AttributeRow): void {
    this.txt_name.text = `${name}  :`;
    this.txt_value.text = value;
    normalTips(this, tips);
  }
}

/** The hero's attributes. */
export class RolePop_role extends skinned(UIBase, 'NewheroPop_roleSkin') {
  private readonly rows = new ArrayCollection<AttributeRow>();

  protected override myCreated(): void {
    this.grp_attr.itemRenderer = AttributeRender;
    this.grp_attr.dataProvider = this.rows;
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.arpgInst);
    this.showDetailAttr();
  }

  override update(id: number): void {
    if (CHANGES.includes(id)) this.showDetailAttr();
  }

  /** Every blow changes the health: only what reads differently is drawn anew. */
  private showDetailAttr(): void {
    const rows = attributeRows();
    // With another number of rows the places no longer match, so all are replaced. The first
    // filling goes this way too, unless there are no rows at all.
    if (rows.length !== this.rows.length) return this.rows.replaceAll(rows);
    rows.forEach((row, i) => {
      // Falls back to an empty object, whose missing id differs from that of the new row.
      const { id, value } = this.rows.getItemAt(i) ?? {};
      // Compares the id as well as the value, since another attribute may have moved to this place
      // with the same number. If 1 of 20 values changes, 1 row is replaced and 19 stay.
      if (row.id !== id || row.value !== value) this.rows.replaceItemAt(row, i);
    });
  }
}
