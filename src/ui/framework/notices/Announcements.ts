import { Capability } from '#logic/Capability';
import { Html } from '#logic/Html';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { insetsOf } from '../stage';

/** Pixels a second. */
const PACE = 90;
const LONGEST = 200;
const WIDEST = 620;
/**
 * Below the second row of icons and what stands under their names; on phones the hero's name is close below. Beside it at either
 * edge are the tasks, and on phones the buttons above the keys.
 */
const BESIDE = { left: 396, right: 396, top: 158 } as const;
const BESIDE_PHONE = { left: 276, right: 370, top: 146 } as const;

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
    // Windows and buttons cover it: whoever reads or closes one isn't disturbed.
    uim.layers.hudLayer.addChildAt(ticker, 0);
    place(ticker);
    const { txt_notice: label, gr_text: frame } = ticker;
    label.textFlow = Html.short(text, LONGEST);
    const way = frame.width + label.width;
    Tween.get(label, { replace: true })
      .set({ x: frame.width })
      .to({ x: -label.width }, (way / PACE) * 1000)
      .call(() => this.showNext());
  }
}

function place(ticker: Ticker): void {
  const beside = Capability.mobileUI ? BESIDE_PHONE : BESIDE;
  const insets = insetsOf(ticker);
  const from = insets.left + beside.left;
  const room = uim.stageWidth - insets.right - beside.right - from;
  ticker.width = Math.min(WIDEST, room);
  ticker.position.set(from + Math.round((room - ticker.width) / 2), beside.top);
}
