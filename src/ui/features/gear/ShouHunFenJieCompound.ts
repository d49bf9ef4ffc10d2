import { nameOf } from '#logic/items';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { gd } from '#registry';
import type { GearLine } from '#ui/units/gear/GearRow';
import { InsetPage } from '#ui/units/gear/InsetPage';
import { type Piece, Source } from '#ui/units/gear/pieces';
import { beastSoul } from './beastSoul';
import { commonPieces } from './magicSlots';

const PLACES = 10;

/** Beast souls are set into worn gear, one a piece. */
export class ShouHunFenJieCompound extends InsetPage {
  protected readonly inset = beastSoul;
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2749;
  protected override subjects = () => [gd.bag, gd.player, gd.magicweapon];
  /** The souls in worn gear when the server last told of them. */
  private souls = '';

  override refr(): void {
    super.refr();
    this.souls = this.soulsNow();
    MagicweaponModel.ins().send4();
  }

  private soulsNow = (): string =>
    commonPieces()
      .map((piece) => this.heldBy(piece))
      .join();

  protected override takes(piece: Piece): boolean {
    return piece.index >= 1 && piece.index <= PLACES && this.inset.takes(piece);
  }

  protected override line(piece: Piece): GearLine {
    const held = this.heldBy(piece);
    return { item: piece.item, ...(held > 0 && { note: nameOf(held) }) };
  }

  /** The server also tells of them when it was only asked, or has refused. */
  override update(id: number, data?: unknown): void {
    const before = this.souls;
    if (id === this.inset.done) this.souls = this.soulsNow();
    if (id !== this.inset.done || before !== this.souls) super.update(id, data);
  }
}
