import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { BagEquipRender40 } from '#ui/framework/cells/variants';
import { ChatAnnounce } from '../people/ChatAnnounce';

/** What a panel tells in a line: marked-up words, and a value at the right edge. */
export interface Line {
  text: string;
  value?: string | number;
  /** Server second until which the time runs in the value's place. */
  until?: number | undefined;
  /** What stands there when the time is over. */
  over?: string;
  /** Runs once when it is over. */
  done?: (() => void) | undefined;
  /** A tap on the line, which then shows as a link. */
  go?: (() => void) | undefined;
  chosen?: boolean;
  /** A bar below the words: how much of it is full, from 0 to 1. */
  part?: number;
  /** Small cells below the words. */
  items?: readonly GridData[];
}

const TIME = 4012;
/** What is tapped is as high as a finger needs. */
const LINK = 32;

/** Text styles of what is there, reached or free, and of what is not. */
export const good = (text: string | number): string => Html.str1(text, 4013);
export const bad = (text: string | number): string => Html.str1(text, 4012);
/** A number that is fine while there is any. */
export const left = (count: number): string => (count > 0 ? good : bad)(count);

export class PanelLine extends skinned(ItemRenderer<Line>, 'PanelLineSkin') {
  private until: number | undefined;
  private readonly countdown = new Countdown(
    this,
    (seconds) => this.write(seconds),
    () => this.data?.done?.(),
  );

  constructor() {
    super();
    this.items.itemRenderer = BagEquipRender40;
    this.bar.maximum = 1;
    this.bar.labelFunction = () => '';
    onTap(this, () => this.data?.go?.());
    this.own(this.txt_line.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { text, value = '', until, go, chosen, part, items = [] } = this.data;
    this.txt_line.textFlow = Html.toEle(text);
    this.bar.visible = part !== undefined;
    this.bar.value = part ?? 0;
    this.items.visible = items.length > 0;
    this.items.show(items);
    this.img_link.visible = !!go;
    this.img_chosen.visible = !!chosen;
    this.height = go ? LINK : undefined;
    this.cursor = go ? 'pointer' : 'default';
    // The same end counts on, and is over once.
    if (until !== this.until) this.countdown.stop();
    if (until === undefined) this.txt_value.textFlow = Html.toEle(value);
    else if (until !== this.until) this.countdown.start(until);
    else if (!this.countdown.running) this.write(0);
    this.until = until;
  }

  private write(seconds: number): void {
    const { over = Html.str1(clockText(0), TIME) } = this.data ?? {};
    this.txt_value.textFlow = Html.toEle(seconds > 0 ? Html.str1(clockText(seconds), TIME) : over);
  }
}
