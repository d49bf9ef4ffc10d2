/*
 * Shows six treasures of one tier at a time and points out where the bag has something better.
 * betterFor makes that choice for the dots on the tabs, the dots on the cells, the tap that puts a
 * piece on and the exported hasBetterTreasure, so a lit cell is one where a tap finds a piece to
 * wear. Choosing a tab sets the slots and then redraws the dots. With a wearer other than the
 * hero, the links, dots and taps are all off.
 */
import { ItemColumn } from '#config/rows/item';
import { gradeOf } from '#logic/items';
import { quickGetItem } from '#logic/items/quickGet';
import { follow } from '#logic/links';
import { EquipRingLayout } from '#platform/controls/uilayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import type { TabPlace } from '#ui/framework/TabStrip';
import type { Wearer } from '#ui/units/wornCells';
import { ViewHint } from '#ui/framework/ViewHint';
import { hero, viewed } from '../wearers';
import { beside, CHARACTER, OTHER_CHARACTER } from './GearPop';

/** A pouch with a spirit treasure of one's choice. */
const POUCH = 50140001;
const COMPOUNDING = 46017;
const RING = [
  [26, 75],
  [126, 30],
  [226, 75],
  [226, 179],
  [126, 232],
  [26, 179],
] as const;

/** The best treasure of the bag that the hero can wear, for a slot that is empty or holds a lower one. */
function betterFor(slot: number) {
  // Over a worn piece of grade 3 a grade 4 is chosen and another grade 3 is not. Over an empty
  // slot any grade will do. A level missing from the item's row counts as 0, and of equal grades
  // the first in the bag's order is taken.
  const worn = gd.worn.equipInfo[slot];
  return gd.bag
    .getSubtype(slot)
    .filter(({ itemId }) => (cm.item[itemId]?.[ItemColumn.level] ?? 0) <= gd.player.level)
    .filter(({ itemId }) => !worn || gradeOf(itemId) > gradeOf(worn.itemId))
    .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId))[0];
}

const canImprove = (slot: number): boolean => !!betterFor(slot);

/** The treasures in their tiers. */
const tiers = () => {
  // Read when called, so loading this module doesn't need gd.worn to be there yet.
  return [
    gd.worn.houTianLingBaoEquipIndex_6,
    gd.worn.xianTianLingBaoEquipIndex_6,
    gd.worn.hunDunLingBaoEquipIndex_6,
  ];
};

/** Whether the bag holds a better treasure than the hero wears. */
export const hasBetterTreasure = (): boolean => tiers().flat().some(canImprove);

/** The hero's spirit treasures, in three tiers of six. */
export class RoleLingBaoPop extends skinned(PopCommon, 'RoleLingBaoPopSkin') {
  override radioName = ['后天', '先天', '混沌'];
  protected override tabPlace: TabPlace = 'top';
  protected override tabsTop = 52;
  protected readonly host: number = CHARACTER;
  protected readonly wearer: Wearer = hero;
  /**
   * Must stand before tabDots, which is built from it.
   */
  private readonly tiers = tiers();
  /**
   * isOwn is asked inside each function and not here: while these fields are set up, wearer is
   * still the hero's even in the subclass, whose own value comes later.
   */
  override tabDots = Object.fromEntries(
    this.tiers.map((slots, tier) => [tier, () => this.isOwn && slots.some(canImprove)]),
  );
  protected override subjects = () => [gd.worn, gd.bag, gd.player];
  private readonly dots = new ViewHint();

  private get isOwn(): boolean {
    return this.wearer === hero;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_equip.layout = new EquipRingLayout(RING);
    this.list_equip.wearer = this.wearer;
    this.links.visible = this.isOwn;
    this.list_equip.onItemTap(({ itemIndex }) => {
      // Searched again at the tap, so it goes by the bag as it is now. Both a viewed player's
      // window and a slot with nothing better give a falsy value, and nothing is worn.
      const better = this.isOwn && betterFor(this.tiers[this.currSelectRadioIndex]?.[itemIndex] ?? 0);
      if (better) gd.using.wearEquip(cm.item[better.itemId], better.lid);
    });
    onTap(this.txt_get, () => quickGetItem(POUCH));
    onTap(this.txt_comp, () => follow(cm.global[COMPOUNDING]?.value));
    // Ties the dots to the window, so they are disposed of along with it.
    this.own(() => this.dots.dispose());
  }

  override onRadioSelected(tier: number): void {
    super.onRadioSelected(tier);
    // The first tab, for one, gives 后天灵宝.
    this.setLabelTitle(`${this.radioName[tier] ?? ''}灵宝`);
    // Has to come before draw, which puts its dots on the rows of these slots.
    this.list_equip.slots = this.tiers[tier] ?? [];
    this.draw();
  }

  protected override draw(): void {
    super.draw();
    const slots = this.tiers[this.currSelectRadioIndex] ?? [];
    // Every row is updated, also with false, because a dot may remain from the tier shown before.
    slots.forEach((slot, i) =>
      this.dots.updateHint(this.list_equip.rowOf(i), this.isOwn && canImprove(slot), 8, 2),
    );
  }

  override onResize(width: number, height: number): void {
    // Worked out anew at each resize, since the free side may have changed, and before the base
    // method places the window.
    this.place = beside(this.host);
    super.onResize(width, height);
  }
}

/** Those of another player. */
export class OtherRoleLingBaoPop extends RoleLingBaoPop {
  protected override readonly host = OTHER_CHARACTER;
  /**
   * Being other than hero, this turns isOwn off and with it all that acts on the hero's bag.
   */
  protected override readonly wearer = viewed;
}
