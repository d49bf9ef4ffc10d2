import { Html } from '#logic/Html';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { ColumnLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { type NoticeLine, uim } from '#registry';

/** Milliseconds between two lines that come at once; the more wait, the faster they come, and the slower the fewer have room. */
const NEXT = 220;
const FEW = 3;
/** Of a hundred opened boxes nobody reads every line. */
const MOST_WAIT = 40;
const FADE = 500;
const LONGEST = 120;
/** Milliseconds in which a character is read. */
const PACE = 90;

/** How many milliseconds a marked-up text stands, so that long ones can be read, too. */
export function readingTime(markup: string, least: number): number {
  const length = Html.short(markup, LONGEST).reduce((sum, { text }) => sum + text.length, 0);
  return Math.max(least, length * PACE);
}

class Band extends skinned(Component, 'NoticeSkin') {}
class Line extends skinned(Component, 'NoticeLineSkin') {}

export interface NoticeLook {
  layer: () => Group;
  /** Lines at once; more wait for their turn. */
  most: () => number;
  /** Milliseconds until a short line fades. */
  stay: number;
  /** Pixels of the newest line above the stage's bottom. */
  bottom: () => number;
  /** Pixels from the left edge; without it the lines stand in the middle, in bands. */
  left?: () => number;
  /** Pixels of text before a line breaks. */
  widest?: () => number;
}

/** Lines of text that come one after the other, push the older ones up, and fade. */
export class NoticeList {
  readonly view: Group;
  private readonly waiting: NoticeLine[] = [];
  private next: (() => void) | undefined;

  constructor(private readonly look: NoticeLook) {
    this.view = new Group(new ColumnLayout({ gap: 3, align: look.left ? 'start' : 'center' }));
    this.view.eventMode = 'none';
  }

  add(line: NoticeLine): void {
    this.waiting.push(line);
    if (this.waiting.length > MOST_WAIT) this.waiting.shift();
    if (!this.next) this.showNext();
  }

  /** Takes its place; the stage may have changed. */
  initPosition(): void {
    const { view, look } = this;
    view.bottom = look.bottom();
    view.left = look.left?.();
    view.horizontalCenter = look.left ? undefined : 0;
    this.keepNewest();
  }

  private keepNewest(): void {
    for (const line of this.view.children.slice(0, -this.look.most())) line.destroy({ children: true });
  }

  /** A window has opened that the lines must not cover. */
  stepBack(): void {
    if (this.view.parent) uim.layers.hudLayer.addChild(this.view);
  }

  private showNext(): void {
    const line = this.waiting.shift();
    this.next = undefined;
    if (!line) return;
    const layer = this.look.layer();
    if (this.view.parent !== layer) this.moveTo(layer);
    this.initPosition();
    this.show(line);
    const calm = Math.max(1, FEW / this.look.most());
    const rush = Math.max(1, this.waiting.length / FEW);
    this.next = clock.after((NEXT * calm) / rush, () => this.showNext());
  }

  /** What was gained before a window opened stays behind it. */
  private moveTo(layer: Group): void {
    if (layer !== uim.layers.hudLayer)
      for (const line of this.view.children.slice()) line.destroy({ children: true });
    layer.addChild(this.view);
  }

  private show({ txt, color = 0xffffff }: NoticeLine): void {
    const { stay, left, widest } = this.look;
    const item = left ? new Line() : new Band();
    if (widest) item.txt_notice.maxWidth = widest();
    item.txt_notice.textFlow = Html.short(Html.str(txt, color), LONGEST);
    this.view.addChild(item);
    Tween.get<Component>(item)
      .set({ alpha: 0 })
      .to({ alpha: 1 }, 120)
      .wait(readingTime(txt, stay))
      .to({ alpha: 0 }, FADE)
      .call(() => item.dispose());
    this.keepNewest();
  }
}
