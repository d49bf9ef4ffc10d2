/*
 * Shows one card per school and sends the chosen school's type when the hero confirms. The cards
 * are made once on creation with a default selection, which `refr` then moves to the school named
 * in the opening arguments.
 */
import { JinjieModel } from '#net/models/JinjieModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { schoolPicture, type SchoolRow, schools } from './schools';

/**
 * This is a position in the list counted from 0, so the second card is the default.
 */
const FIRST_CHOICE = 1;

class SchoolCard extends skinned(ItemRenderer<SchoolRow>, 'SchoolCardSkin') {
  constructor() {
    super();
    this.cursor = 'pointer';
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, desc } = this.data;
    this.txt_name.text = name;
    this.txt_attr.text = desc;
    this.picture.source = schoolPicture(this.data);
  }

  /** The school that is chosen shows what it can do. */
  override set selected(selected: boolean) {
    super.selected = selected;
    // Effect 0 clears the card when it loses the selection.
    this.eff.effect = selected ? (this.data?.effect ?? 0) : 0;
  }

  /**
   * A class that overrides only the setter hides the inherited getter, and reading `selected`
   * would give undefined.
   */
  override get selected(): boolean {
    return super.selected;
  }
}

/** The hero chooses his school: `new UIData(null, type)` with the one that he looks at. */
export class ChooseCareerPop extends skinned(PopUpBase, 'ChooseCareerPopSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = SchoolCard;
    this.list.show(schools().flatMap(({ rows }) => rows[0] ?? []));
    this.list.selectedIndex = FIRST_CHOICE;
    onTap(this.btn_sure, () => {
      const school = this.list.selectedItem as SchoolRow | undefined;
      if (school) JinjieModel.ins().send5(school.type);
      this.closeUI();
    });
    this.updateHint(this.btn_sure, true);
  }

  override refr(): void {
    const seen = schools().findIndex(({ type }) => type === this.opd.args[0]);
    // If the argument matches no school, the selection stays as it was.
    if (seen >= 0) this.list.selectedIndex = seen;
  }
}
