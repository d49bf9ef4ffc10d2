import type { Container } from 'pixi.js';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import type { Offer } from '#ui/units/offers/Offer';

export interface Pack extends Choice {
  offer: Offer;
}

/**
 * A window that sells one pack at a time, large, with a tab for each when there are several. Packs are chosen when it is
 * opened: one that sells out meanwhile keeps its tab. Its skin has the base "PacksPopSkin".
 */
export abstract class PacksPop extends skinned(PopUpBase, 'PacksPopSkin') {
  protected override subjects = () => [gd.recharge, gd.bag];
  private listed: readonly number[] = [];

  /** All that could be offered now. */
  protected abstract packs(): readonly Pack[];
  /** Whether a pack is listed at the opening. */
  protected abstract isListed(pack: Pack): boolean;
  /** Draws the window's own parts. */
  protected drawPack(_pack: Pack): void {}

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    this.listed = this.packs()
      .filter((pack) => this.isListed(pack))
      .map(({ key }) => key);
    this.tabs.chosen = this.listed[0];
  }

  protected override draw(): void {
    const packs = this.packs().filter(({ key }) => this.listed.includes(key));
    this.tabs.show(packs);
    (this.tabs as Container).visible = packs.length > 1;
    const pack = packs.find(({ key }) => key === this.tabs.chosen);
    this.offer.visible = !!pack;
    this.txt_none.visible = !pack;
    if (!pack) return;
    this.offer.data = pack.offer;
    this.drawPack(pack);
  }
}
