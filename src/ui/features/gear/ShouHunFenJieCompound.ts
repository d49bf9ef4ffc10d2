import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { gd } from '#registry';
import { InsetPage } from '#ui/units/gear/InsetPage';
import { type Piece, Source } from '#ui/units/gear/pieces';
import { beastSoul } from './beastSoul';

const PLACES = 10;

/** Beast souls are set into worn gear, one a piece. */
export class ShouHunFenJieCompound extends InsetPage {
  protected readonly inset = beastSoul;
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2749;
  protected override subjects = () => [gd.bag, gd.player, gd.magicweapon];

  override refr(): void {
    super.refr();
    MagicweaponModel.ins().send4();
  }

  protected override takes(piece: Piece): boolean {
    return piece.index >= 1 && piece.index <= PLACES && this.inset.takes(piece);
  }
}
