/*
 * Shows picture, title and text of the guild's camp with a burst, and closes by itself after four
 * seconds.
 */
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

const STAYS = 4000;
const words = {
  1: { picture: 'camp_1', title: '飞升成仙', text: '从今往后，云在脚下。' },
  2: { picture: 'camp_2', title: '轮回入魔', text: '从今往后，路由自己走。' },
};

/** A short word on the camp that the guild has joined. */
export class JoinZhenYingTips extends skinned(PopUpBase, 'JoinZhenYingTipsSkin') {
  override refr(): void {
    // Whatever is not 2, a camp not yet known included, shows the words of camp 1, so the lookup
    // cannot fail.
    const { picture, title, text } = words[gd.zhenying.chooseZhenYing === 2 ? 2 : 1];
    this.img_camp.source = picture;
    this.txt_title.text = title;
    this.txt_text.text = text;
    celebrate(this.img_camp, 'celebrate/burst');
    // The timer starts anew with each refresh.
    clock.after(STAYS, () => this.expire(), this);
  }
}
