/*
 * Shows one goal of a task with its progress, and a button that leads to it while it is
 * unfinished. The button sets the hero on the way through goTo and hides the window with the id in
 * BOOK.
 */
import { Html } from '#logic/Html';
import { fields } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { type GoalRow, goTo } from './mainLine';

const BOOK = 301;

/** A goal and what was reached of it. */
export interface Goal {
  cfg: GoalRow;
  count: number;
}

/** A goal of a task, with the way to it. */
export class TaskGoalRender extends skinned(ItemRendererBase<Goal>, 'TaskGoalRenderSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_go, () => {
      if (this.data) goTo(this.data.cfg);
      uim.hide(BOOK);
    });
  }

  protected override toInitDataBase({ cfg, count }: Goal): void {
    // The text may have two parts, and the count replaces {0} in both. With a count of 1, a second
    // part of {0}/3 becomes 1/3 and is underlined; without a second part, the first is underlined
    // instead.
    const parts = fields(cfg.speicalinfo, '|').map((part) => part.replaceAll('{0}', `${count}`));
    const [what = '', progress] = parts;
    this.txt_desc.textFlow = Html.toEle(
      progress === undefined ? `<u>${what}</u>` : `${what}<u>${progress}</u>`,
    );
    this.img_state.visible = count >= cfg.count;
    this.btn_go.visible = !this.img_state.visible;
  }
}
