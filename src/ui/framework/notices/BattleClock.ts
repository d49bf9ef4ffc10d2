import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import type { IObserver } from '#platform/Subject';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';

/** Above the icons that stay in a battle, or below them. */
const TOP = { mobile: 40, desktop: 140 } as const;

/** The time that a battle has left, at the top of the stage, until it ends or the map changes. */
export class BattleClock extends skinned(Component, 'NoticeSkin') implements IObserver {
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_notice.text = `剩余时间：${clockText(left)}`;
    },
    () => this.dispose(),
  );

  start(endSeconds: number): void {
    this.eventMode = 'none';
    this.horizontalCenter = 0;
    this.y = Capability.mobileUI ? TOP.mobile : TOP.desktop;
    uim.layers.noticeLayer.addChild(this);
    gd.arpgInst.addObserver(this);
    this.countdown.start(endSeconds);
  }

  update(id: number): void {
    if (id === Notif.MAP) this.dispose();
  }

  override dispose(): void {
    gd.arpgInst.removeObserver(this);
    super.dispose();
  }
}
