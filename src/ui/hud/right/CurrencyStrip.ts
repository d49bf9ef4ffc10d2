/*
 * Shows how many the player has of four items, one page of them at a time. The table `coins`
 * drives it all: the ending of a name leads to the group, picture and label, the number to the
 * item. `refr` fills in all four, hidden ones too, so turning a page only has to change what is
 * visible.
 */
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { Html } from '#logic/Html';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { cm, gd, TipsManager } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import { tipOn } from '#ui/framework/tipOn';
import type { HudUnit } from '../units/HudUnit';

const ITEM_TIP = 1;
/** Items by the names that their parts end in. */
const coins = [
  ['jb', 1],
  ['yb', 20],
  ['lf', 2],
  ['zhl', 27],
] as const;
/**
 * Taken from the table, so a page can't name an ending that `coins` lacks, and `grp_${name}` is
 * checked against the declared parts.
 */
type Coin = (typeof coins)[number][0];
/** What shows together. The desktop's portrait tells the other two. */
const onPhones: Coin[][] = [
  ['jb', 'yb'],
  ['lf', 'zhl'],
];
const onDesktop: Coin[][] = [['jb', 'zhl']];

/** What the hero can spend: gold, which tasks pay and shops ask for, and ingots; in their place the rarer kinds. Each explains itself. */
export class CurrencyStrip extends Component implements HudUnit {
  /**
   * `declare` creates no field: the parts are there once `super` has run, and a real field could
   * overwrite them with undefined.
   */
  declare readonly grp_jb: Group;
  declare readonly grp_yb: Group;
  declare readonly grp_lf: Group;
  declare readonly grp_zhl: Group;
  declare readonly img_jb: Picture;
  declare readonly img_yb: Picture;
  declare readonly img_lf: Picture;
  declare readonly img_zhl: Picture;
  declare readonly txt_jb: Label;
  declare readonly txt_yb: Label;
  declare readonly txt_lf: Label;
  declare readonly txt_zhl: Label;
  declare readonly btn_info: View;
  private readonly pages = Capability.mobileUI ? onPhones : onDesktop;
  private page = 0;

  constructor(skinName = 'CurrencyStripSkin') {
    super(skinName);
    for (const [name, itemId] of coins) {
      tipOn(this[`grp_${name}`], ({ xx, yy }) =>
        TipsManager.Instance.showTips(ITEM_TIP, { itemId, config: cm.item[itemId] }, undefined, xx, yy),
      );
    }
    onTap(this.btn_info, () => {
      // Wraps round: with two pages 0 leads to 1, and 1 back to 0.
      this.page = (this.page + 1) % this.pages.length;
      this.showPage();
    });
    // A single page leaves nothing to turn, so the button goes and the strip gets narrower by its
    // width.
    this.btn_info.visible = this.pages.length > 1;
    if (!this.btn_info.visible) this.width -= this.btn_info.width;
    this.showPage();
  }

  refr(): void {
    for (const [name, itemId] of coins) {
      this[`img_${name}`].source = itemPicture(itemId);
      this[`txt_${name}`].text = Html.numToWan(gd.bag.getCount(itemId, true));
    }
  }

  update(id: number): void {
    if (id === Notif.COINS) this.refr();
  }

  private showPage(): void {
    // Runs through all the coins, not just those of the page, so that the groups of the page
    // before are hidden.
    for (const [name] of coins) this[`grp_${name}`].visible = !!this.pages[this.page]?.includes(name);
  }
}
