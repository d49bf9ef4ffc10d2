import type { Group } from '#platform/ui/Group';
import { Capability } from '#logic/Capability';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import { uim } from '#registry';
import { IconButton } from '../units/IconButton';
import { leftEdge } from '../units/leftEdge';

const PICTURE = 'icon_limit_01';
/** Right of what stands beside the tasks, below the activities and the cards there. */
const place = (screen: Group) => ({ x: leftEdge(screen) + 400, y: Capability.mobileUI ? 176 : 262 });

export interface Offer {
  show: number;
  /** Seconds that it lasts. */
  nowovertime: number;
}

/** An offer for a short time: its picture flies in from the middle, and is an icon with the time left until its end. */
export class LimitedOffer {
  private flying: Picture | undefined;
  private icon: IconButton | undefined;

  constructor(private readonly screen: Group) {}

  show({ show, nowovertime }: Offer): void {
    if (show !== 1) return this.clear();
    if (this.flying) return;
    this.icon?.dispose();
    this.icon = undefined;
    const end = serverNow() / 1000 + nowovertime;
    const flying = this.screen.addChild(new Picture(PICTURE));
    this.flying = flying;
    flying.position.set(uim.stageWidth / 2, uim.stageHeight / 2);
    Tween.get(flying)
      .to(place(this.screen), 200)
      .call(() => {
        this.clearPicture();
        this.showIcon(end);
      });
  }

  private showIcon(end: number): void {
    const icon = this.screen.addChild(new IconButton());
    this.icon = icon;
    icon.icon = PICTURE;
    icon.position.copyFrom(place(this.screen));
    icon.countTo(end);
    clock.after(end * 1000 - serverNow(), () => this.clear(), icon);
  }

  private clearPicture(): void {
    this.flying?.dispose();
    this.flying = undefined;
  }

  private clear(): void {
    this.clearPicture();
    this.icon?.dispose();
    this.icon = undefined;
  }
}
