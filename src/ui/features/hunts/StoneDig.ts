import { gd } from '#registry';
import { Lang } from '#logic/Lang';
import { skinned } from '#platform/ui/skin/skinned';
import { rules } from '#ui/units/common/rules';
import { DigPage } from './DigPage';

const [TEXT, RULES] = [3349, 3350];

/** Digs for source stones: a page of the windows where they are used. */
export class StoneDig extends skinned(DigPage, 'StoneDigSkin') {
  protected override subjects = () => [gd.digs, gd.bag, gd.huntStorage];
  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
    this.txt_note.text = Lang.getId(TEXT);
  }
}
