/*
 * Lists the skills of pet gear in a popup, one row for each skill in a fixed range of ids. The
 * view gives the list its row class on creation and its data on each draw, and every row then
 * fills itself from its own record.
 */
import type { RowOf } from '#config/tables';
import { ResUrl } from '#config/ResUrl';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** The skills that pieces can get. */
const ITEM_ICON = 9;
const [FIRST, LAST] = [1001, 1028];

class SkillRow extends skinned(ItemRenderer<RowOf<'petSkill'>>, 'PetSkillRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, desc2, desc3, pic } = this.data;
    this.icon.source = ResUrl.url(pic, ITEM_ICON);
    this.txt_name.textFlow = Html.toEle(name);
    this.txt_info0.text = careerPart(desc2, '|', 'strict');
    this.txt_info1.text = desc3;
  }
}

/** What the skills of pet gear do. */
export class ChongWuEquipSkillView extends skinned(PopUpBase, 'ChongWuEquipSkillViewSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = SkillRow;
  }

  protected override draw(): void {
    // Both ends are included, so 1001 and 1028 are shown and 1029 is not.
    this.list.show(inOrder(cm.petSkill).filter(({ id }) => id >= FIRST && id <= LAST));
  }
}
