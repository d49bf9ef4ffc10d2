/*
 * Shows another player's character in three pages, built from the same outfit page and skin as the
 * hero's own. The outfit page takes its data from `viewed` and leaves the drawing to `OutfitPage`,
 * adding only its own buttons. The window itself puts the player's name in the title, whichever
 * page is open.
 */
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import type { TabPlace } from '#ui/framework/TabStrip';
import { OutfitPage, type PopUp } from './OutfitPage';
import { OtherRolePop_tj } from './RolePop_tj';
import { OtherRolePop_zt } from './RolePop_zt';
import { viewed } from './wearers';

const [DRAGON_GEAR, ARTEFACTS] = [612, 627];

/** What another player wears. */
export class OtherRolePop_zb extends OutfitPage {
  protected readonly wearer = viewed;
  /**
   * Entries without `isShown` keep their button visible. The numbers given to `checkOpenLevel` are
   * conditions of their own and not the window's id, as 626 for the window 627 shows.
   */
  protected readonly popUps: readonly PopUp[] = [
    { button: this.btn_sq, id: ARTEFACTS, isShown: () => checkOpenLevel(626) },
    { button: this.btn_shengqi, id: 640 },
    { button: this.btn_sb, id: 715 },
    { button: this.btn_ms, id: 511, isShown: () => checkOpenLevel(511) },
    { button: this.btn_sx, id: DRAGON_GEAR },
  ];

  protected override myCreated(): void {
    // Goes first, as it sets up the lists and the buttons of the pop-ups.
    super.myCreated();
    // These parts of the shared skin have no use here. They are not among the pop-ups, so `refr`
    // does not make them visible again.
    for (const button of [this.btn_lb, this.btn_yh, this.checkBox]) button.visible = false;
  }

  /** Also when the hero looks at somebody else meanwhile: these still show the last one's. */
  override refr(): void {
    this.hidePopUps();
    super.refr();
  }
}

/** The character of another player. */
export class OtherRolePop extends skinned(PopCommon, 'RolePopSkin') {
  override radioName = ['装备', '特戒', '状态'];
  override pages = [OtherRolePop_zb, OtherRolePop_tj, OtherRolePop_zt];
  protected override tabPlace: TabPlace = 'top';
  protected override tabsTop = 52;

  override refr(): void {
    super.refr();
    // Comes after the base class, so that the name stands whatever title was set there.
    this.setLabelTitle();
  }

  /** All of his pages tell whose they are. */
  override setLabelTitle(): void {
    // Any title passed in by a caller is ignored, and a missing player gives an empty one.
    super.setLabelTitle(gd.viewed.otherPlayer?.name ?? '');
  }
}
