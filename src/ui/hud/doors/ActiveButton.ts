import type { ButtonRow } from '#logic/activities/buttonRules';
import { checkLinkOpen } from '#logic/links';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import { IconButton } from '../units/IconButton';

/** A button of the activity column: its picture with its name, a red dot, and the time that is left. */
export class ActiveButton extends IconButton {
  declare readonly txt_name: Label;
  declare readonly img_hint: Picture;

  constructor(readonly row: ButtonRow) {
    super('ActiveButtonSkin');
    this.icon = `actbtn_up_${row.icon}`;
    this.txt_name.text = row.text || row.name;
    this.tip = row.tips;
  }

  get id(): number {
    return this.row.id;
  }

  showAnglerVisible(on: boolean): void {
    this.img_hint.visible = on;
  }

  press(): void {
    checkLinkOpen(this.row.data);
  }
}
