/*
 * Draws what a character wears: lists of pieces, the pieces on the figure, the moving figure and
 * the light of his formation. A subclass says whose things they are through `wearer` and which
 * windows open beside it through `popUps`. `myCreated` connects the lists and buttons once, while
 * `refr` draws everything from the wearer's present state. One pop-up at most is meant to stand
 * open, and all are hidden with the page.
 */
import { EquipRingLayout } from '#platform/controls/uilayout';
import type { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { TapRule } from '#ui/units/TapRule';
import { wornCells } from '#ui/units/wornCells';
import { FormationFigure } from './FormationFigure';
import { PaperDoll } from './PaperDoll';
import { type Dressed, ownerOf } from './wearers';

const SCALE = 1.7;
const RINGS = [
  [6, 2],
  [66, 2],
  [186, 2],
  [246, 2],
] as const;

/** A pop-up beside the window, by its button. */
export interface PopUp {
  /**
   * Belongs to the page's skin; the page sets its visibility on each `refr`.
   */
  button: Button;
  id: number;
  isShown?(): boolean;
  /** Says why not. */
  mayOpen?(): boolean;
  /** Something can be done there. */
  lit?(): boolean;
}

/** What a character wears, round his figure. */
export abstract class OutfitPage extends skinned(UIBase, 'RolePop_zbSkin') {
  /**
   * Subclasses fill this and `popUps` as fields, which happens after the fields here are set.
   * Initialisers in this class must not read them; `myCreated` and later methods may.
   */
  protected abstract readonly wearer: Dressed;
  protected abstract readonly popUps: readonly PopUp[];
  /**
   * Stands before `doll`, which takes it in its constructor. An override of `tapRule` runs here,
   * before the subclass has set its own fields, so it must not read them right away.
   */
  protected readonly taps = this.tapRule();
  private readonly doll = new PaperDoll(this, this.taps);
  private readonly animal = new UIPlayerAnimation(this.roleGro);
  private readonly formation = new FormationFigure(this.zhenfaGro, this.zhenfaGro1);
  private readonly lists = [
    { list: this.equipItems, slots: gd.worn.equipIndex_8 },
    { list: this.equipItems4, slots: gd.worn.equipIndex_4 },
    { list: this.equipItems6, slots: gd.worn.tejieEquipIndex_4 },
  ];

  /** What taps on pieces do; none: they only explain them. */
  protected tapRule(): TapRule | undefined {
    return undefined;
  }

  protected override myCreated(): void {
    this.equipItems6.layout = new EquipRingLayout(RINGS);
    for (const { list } of this.lists) {
      list.itemRenderer = EquipItemRender;
      // Looks up the rule at the tap; without one nothing happens here.
      list.onItemTap(({ item, row }) => this.taps?.tap(item as never, row));
    }
    for (const { button, id, mayOpen } of this.popUps) {
      this.addAutoEventListener(() => {
        // A pop-up without `mayOpen` may open. A refusal ends here, before the other pop-ups are
        // hidden.
        if (!(mayOpen?.() ?? true)) return;
        // They all stand at the same place.
        this.hidePopUps(id);
        // The wearer's owner is worked out at the tap, so it is the one looked at now and not the
        // one when the page was made.
        uim.showOrHide(id, new UIData(ownerOf(this.wearer)));
      }, button);
      this.addScaleActionListener(button);
    }
  }

  override refr(): void {
    this.drawPieces();
    this.drawFigure();
    // Buttons without a condition are shown. Conditions are asked again only on `refr`.
    for (const { button, isShown } of this.popUps) button.visible = isShown?.() ?? true;
    this.drawDots();
  }

  protected drawDots(): void {
    // Buttons without `lit` are left alone, so their hints are neither set nor cleared here.
    for (const { button, lit } of this.popUps) if (lit) this.updateHint(button, lit());
  }

  protected hidePopUps(but?: number): void {
    // The one tapped is spared: if it were hidden here, `showOrHide` would open it again instead
    // of closing it.
    for (const { id } of this.popUps) if (id !== but) uim.hide(id);
  }

  protected override closed(): void {
    super.closed();
    this.hidePopUps();
  }

  protected drawPieces(): void {
    // `pieces` is taken off its object and called alone, so a wearer's `pieces` must not depend on
    // `this`.
    const { from, pieces } = this.wearer;
    for (const { list, slots } of this.lists) list.dataProvider = wornCells(slots, from, pieces());
    this.doll.draw(from, pieces());
  }

  protected drawFigure(): void {
    this.animal.init(this.wearer.figure(), SCALE);
    // An id without a row puts the light out, so this also clears the formation of a wearer who
    // has none.
    this.formation.show(this.wearer.formation());
  }
}
