import { Html } from '#logic/Html';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';

const RISE = 40;
/** It comes to rest between what the hero does by himself and what he may gather or search. */
const ABOVE_BOTTOM = 224;
const LONGEST = 60;

/** One line on a banner that rises at the bottom, stays and fades: what a red packet brought. */
export class Notice8 extends skinned(Component, 'BannerSkin') {
  show(text: string): void {
    this.txt_notice.textFlow = Html.short(text, LONGEST);
    uim.layers.noticeLayer.addChild(this);
    this.eventMode = 'none';
    this.horizontalCenter = 0;
    const start = uim.stageHeight - ABOVE_BOTTOM;
    Tween.get<Notice8>(this, { replace: true })
      .set({ visible: true, alpha: 1, y: start })
      .to({ y: start - RISE }, 200, Ease.quadOut)
      .wait(1000)
      .to({ alpha: 0 }, 1000)
      .set({ visible: false });
  }
}
