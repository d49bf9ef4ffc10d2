import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { clock } from '#platform/services/Clock';
import type { IObserver } from '#platform/Subject';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';

/** Above the icons that stay in a battle, or below them. Phones show a chosen target there, with his buffs and what can be done with him. */
const TOP = { mobile: 40, belowTarget: 118, desktop: 140 } as const;
const TARGET_BAR = 199;
const TARGET_CHANGED = [221, 225];

function top(): number {
  if (!Capability.mobileUI) return TOP.desktop;
  return uim.getUI(TARGET_BAR) ? TOP.belowTarget : TOP.mobile;
}

/** The time that a battle has left, at the top of the stage, until it ends or the map changes. */
export class BattleClock extends skinned(Component, 'NoticeSkin') implements IObserver {
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_notice.text = `剩余时间：${clockText(left)}`;
      this.y = top();
    },
    () => this.dispose(),
  );

  start(endSeconds: number): void {
    this.eventMode = 'none';
    this.horizontalCenter = 0;
    uim.layers.noticeLayer.addChild(this);
    gd.arpgInst.addObserver(this);
    this.countdown.start(endSeconds);
  }

  update(id: number): void {
    if (id === Notif.MAP) this.dispose();
    // The bar hears of it, too, and opens or closes first.
    else if (TARGET_CHANGED.includes(id)) clock.after(0, () => (this.y = top()), this);
  }

  override dispose(): void {
    gd.arpgInst.removeObserver(this);
    super.dispose();
  }
}
