import { Html } from '#logic/Html';
import { Tween } from '#platform/services/Tween';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { compareGains, type GainLine, type Gains, type Step } from './Gains';

const AT_TOP = '已满级';
const NOTHING = '暂无属性';

interface Line extends GainLine {
  /** The thing that grows: of another one the numbers stand at once. */
  about: string | number;
}

/** An attribute: its value runs up when it has grown, and what the next step makes of it stands beside it. */
class GainRow extends skinned(ItemRenderer<Line>, 'GainRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { about, id, name, now, next } = this.data;
    this.txt_name.text = name;
    const grew = this.txt_now.tell(now ?? '0', `${about}:${id}`);
    this.txt_next.text = next ?? '';
    this.img_more.visible = next !== undefined && next !== now;
    if (grew) Tween.get(this.img_light, { replace: true }).to({ alpha: 1 }).to({ alpha: 0 }, 700);
  }
}

const isEmpty = ({ attribute, extra }: Gains): boolean => !attribute && !extra;

/** What a thing gives now, what it gives after the next step, and the button that takes it. */
export class StepPanel extends skinned(Component, 'StepPanelSkin') {
  private about: string | number | undefined;
  private gained = '';
  /** A step could be taken when it was last drawn: what comes without one, like a piece put on, hasn't grown. */
  private isOpen = false;

  constructor(skinName?: string) {
    super(skinName);
    this.list.itemRenderer = GainRow;
  }

  /** The name of the button that repeats the step; none: there is no such button. */
  get auto(): string {
    return this.deal.auto;
  }

  set auto(auto: string) {
    this.deal.auto = auto;
  }

  /** Nothing is chosen. */
  clear(): void {
    this.list.show([]);
    this.head(NOTHING, '');
    for (const label of [this.txt_extra, this.txt_closed]) label.text = '';
    this.deal.stop();
    this.deal.show(undefined);
    this.about = undefined;
  }

  /** The words over both columns; a lone one stands in their middle. */
  private head(now: string, next: string): void {
    const isAlone = !next || next === now;
    this.currentState = isAlone ? 'alone' : '';
    this.txt_now.text = now;
    this.txt_next.textFlow = Html.toEle(isAlone ? '' : next);
  }

  /** `about` names the thing that grows. Says whether it has since the last time. */
  show({ now, next, closed, end = AT_TOP, note, deal }: Step, about: string | number = 0): boolean {
    const lines = compareGains(now, next);
    this.list.show(lines.map((line) => ({ ...line, about })));
    this.head(
      now?.title ?? (!now || isEmpty(now) ? NOTHING : '当前属性'),
      next ? (next.title ?? '下级属性') : end,
    );
    const more = next?.extra !== now?.extra && next?.extra;
    const extras = [now?.extra, more && Html.str(more, Html.New101), note];
    this.txt_extra.textFlow = Html.toEle(extras.filter(Boolean).join('\n'));
    const why = next ? closed : end;
    // What has repeated until now says why it ends.
    if (why) this.deal.stop(why);
    this.deal.show(why === undefined ? deal : undefined);
    this.txt_closed.textFlow = Html.toEle(why);
    const gained = [now?.attribute, now?.extra].join();
    const isOther = about !== this.about;
    const grew = !isOther && gained !== this.gained && this.isOpen;
    this.about = about;
    this.gained = gained;
    this.isOpen = !!next && closed === undefined;
    return grew;
  }
}
