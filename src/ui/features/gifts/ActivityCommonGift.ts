/*
 * Fills a popup with a title and reward cells from its opening arguments; a title that is no
 * string leaves the label untouched, such a reward empties the list.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** Shows what something brings: `new UIData(null, title, reward)`. */
export class ActivityCommonGift extends skinned(PopUpBase, 'ActivityCommonGiftSkin') {
  protected override draw(): void {
    const [title, reward] = this.opd.args;
    if (typeof title === 'string') this.txt_title.text = title;
    this.rewards.show(typeof reward === 'string' ? rewardCells(reward) : []);
  }
}
