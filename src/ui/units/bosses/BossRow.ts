import { ResUrl } from '#config/ResUrl';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { ChoiceTab } from '../common/ChoiceTabs';
import type { Boss } from './Boss';

const HEADS = 11;

/** The picture of a monster's head; empty without a row. */
export function headOf(monster: number): string {
  const head = cm.monster[monster]?.head;
  return head ? ResUrl.url(head, HEADS) : '';
}

/** A boss in a list: its head, name and level, how many live, and when it returns or what the hero lacks for it. */
export class BossRow extends skinned(ChoiceTab, 'BossRowSkin') {
  private readonly title = new ScrollerLabel(this.labelDisplay, this.frame);
  private shownName = '';

  protected override dataChanged(): void {
    const boss = this.data as Boss | null;
    if (!boss) return;
    const { monster, name, dot = false, living = '', returns, need, pinned = false } = boss;
    // A name that runs goes on running.
    if (name !== this.shownName) this.title.textFlow = Html.toEle(name);
    this.shownName = name;
    // On the head: the corner has a text.
    this.dots.updateHint(this, dot, -174, 2);
    this.img_head.source = headOf(monster);
    this.txt_level.text = `${cm.monster[monster]?.showLevel ?? 0}级`;
    this.txt_living.text = living;
    this.img_pin.visible = pinned;
    const isHeld = !!need && !need.met;
    this.txt_need.text = isHeld || returns === undefined ? (need?.text ?? '') : '';
    this.txt_need.textStyle = isHeld ? 'hint' : 'good';
    this.txt_return.show(isHeld ? undefined : returns);
  }
}
