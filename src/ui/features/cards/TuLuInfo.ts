/*
 * Shows the cards of one land as a list, with a bar for the way to the land's next stage and a
 * step view of what the stages give. `refr` sends a request through the card model, while `draw`
 * works from what `gd.tulu` and the tables hold at the time. Taps open the four windows numbered
 * at the top, and closing the page takes those windows along.
 */
import { MonstercardModel } from '#net/models/MonstercardModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { type Card, cardsOf, LANDS, stagesOf, TOP } from './cards';
import { TuLuRender } from './TuLuRender';

const [TOTAL, CARD, RECYCLE, BAG] = [497, 498, 499, 500];

/** The codex of monster cards, land by land, and what the cards of a land give together. */
export class TuLuInfo extends skinned(UIBase, 'TuLuInfoSkin') {
  protected override subjects = () => [gd.tulu, gd.bag];

  protected override myCreated(): void {
    this.list.itemRenderer = TuLuRender;
    this.bar.labelFunction = () => '';
    this.lands.onChoose(() => this.draw());
    this.list.onItemTap(({ item }) => {
      const card = item as Card;
      // A card at the top has no further step to offer, so the tap gives a notice instead of a
      // window.
      if (gd.tulu.levelOf(card.order) >= TOP) ncm.err('已升级到满级');
      else uim.showOrHide(CARD, new UIData(card));
    });
    for (const [button, window] of [
      [this.txt_sx, TOTAL],
      [this.btn_bag, BAG],
      [this.btn_huishou, RECYCLE],
    ] as const) {
      onTap(button, () => uim.showOrHide(window));
    }
  }

  override refr(): void {
    MonstercardModel.ins().send1();
  }

  protected override closed(): void {
    for (const window of [TOTAL, CARD, RECYCLE, BAG]) uim.hide(window);
  }

  protected override draw(): void {
    this.lands.show(
      LANDS.flatMap((key) => {
        // A land without cards in the tables has no first card and so no name. It returns an empty
        // list, which `flatMap` drops.
        const name = cardsOf(key)[0]?.landName;
        return name ? { key, name, dot: gd.tulu.getTuLuLevelUpByLand(key) } : [];
      }),
    );
    // Read after the strip is filled; land 1 stands in while none is chosen.
    const land = this.lands.chosen ?? 1;
    this.list.show(cardsOf(land));
    const { total, now, next } = stagesOf(land);
    this.txt_lv.text = next ? `下一阶段进度(${total}/${next.needLevel})` : '已满级';
    // With a total of 4 and a next stage at 6 the bar stands at 4 of 6. Past the last stage both
    // numbers become 1, which shows it full.
    this.bar.maximum = next?.needLevel ?? 1;
    this.bar.value = next ? total : 1;
    this.step.show(
      { now: now && { attribute: now.attrShow }, next: next && { attribute: next.attrShow } },
      land,
    );
  }
}
