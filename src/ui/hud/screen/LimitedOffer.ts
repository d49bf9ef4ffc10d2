import type { Group } from '#platform/ui/Group';
import { Capability } from '#logic/Capability';
import { serverNow } from '#logic/time/server';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import { uim } from '#registry';
import { IconButton } from '../units/IconButton';

const PICTURE = 'icon_limit_01';

export interface Offer {
  show: number;
  /** Seconds that it lasts. */
  nowovertime: number;
}

/** An offer for a short time: its picture flies in from the middle, and stays as an icon with the time left. */
export class LimitedOffer {
  private flying: Picture | undefined;
  private icon: IconButton | undefined;

  constructor(private readonly screen: Group) {}

  show({ show, nowovertime }: Offer): void {
    if (show !== 1) return this.clear();
    if (this.flying) return;
    const end = serverNow() / 1000 + nowovertime;
    const flying = this.screen.addChild(new Picture(PICTURE));
    this.flying = flying;
    flying.position.set(uim.stageWidth / 2, uim.stageHeight / 2);
    Tween.get(flying)
      .to({ x: 280, y: 150 }, 200)
      .call(() => {
        this.clearPicture();
        this.showIcon(end);
      });
  }

  private showIcon(end: number): void {
    this.icon ??= this.screen.addChild(new IconButton());
    this.icon.icon = PICTURE;
    this.icon.position.set(...(Capability.mobileUI ? ([280, 150] as const) : ([250, 110] as const)));
    this.icon.countTo(end);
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
