import { Html } from '#logic/Html';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';

const NOTICES = 995;
/** Pixels a second. */
const PACE = 90;
const LONGEST = 200;

class Ticker extends skinned(Component, 'AnnounceSkin') {}

/** News for everybody, running through a strip at the top, one after the other. */
export class Announcements {
  private readonly waiting: string[] = [];
  private ticker: Ticker | undefined;

  add(text: string): void {
    this.waiting.push(text);
    if (!this.ticker || this.ticker.disposed) this.showNext();
  }

  private showNext(): void {
    const text = this.waiting.shift();
    if (text === undefined) {
      this.ticker?.dispose();
      this.ticker = undefined;
      return;
    }
    const ticker = this.ticker && !this.ticker.disposed ? this.ticker : new Ticker();
    this.ticker = ticker;
    ticker.eventMode = 'none';
    ticker.horizontalCenter = 0;
    ticker.y = Math.round(uim.stageHeight * 0.14);
    uim.layer(NOTICES).addChild(ticker);
    const { txt_notice: label, gr_text: frame } = ticker;
    label.textFlow = Html.short(text, LONGEST);
    const way = frame.width + label.width;
    Tween.get(label, { replace: true })
      .set({ x: frame.width })
      .to({ x: -label.width }, (way / PACE) * 1000)
      .call(() => this.showNext());
  }
}
