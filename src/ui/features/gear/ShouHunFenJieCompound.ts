/*
 * Sets one beast soul into each piece of worn gear, on top of the common inset page. A soul and a
 * magic weapon compete for the place, so a piece that holds a weapon is listed with it but can't
 * take a soul. The page remembers which souls were in place, to tell a real change from a mere
 * answer of the server.
 */
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { gd } from '#registry';
import type { Work } from '#ui/units/gear/GearPage';
import type { GearLine } from '#ui/units/gear/GearRow';
import { InsetPage } from '#ui/units/gear/InsetPage';
import { type Piece, Source } from '#ui/units/gear/pieces';
import { beastSoul, weaponIn } from './beastSoul';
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

  /**
   * The souls are noted before the server is asked, so an answer that brings nothing new compares
   * as equal.
   */
  override refr(): void {
    super.refr();
    this.souls = this.soulsNow();
    MagicweaponModel.ins().send4();
  }

  /**
   * One text for all pieces in order, such as 0,501. It also changes when one soul replaces
   * another, which a count would miss.
   */
  private soulsNow = (): string =>
    commonPieces()
      .map((piece) => this.heldBy(piece))
      .join();

  /**
   * Both ends are included: 1 and 10 pass, 0 and 11 don't.
   */
  protected override takes(piece: Piece): boolean {
    return piece.index >= 1 && piece.index <= PLACES && this.inset.takes(piece);
  }

  protected override line(piece: Piece): GearLine {
    const held = this.heldBy(piece) || weaponIn(piece);
    return { item: piece.item, ...(held > 0 && { note: nameOf(held) }) };
  }

  /**
   * A weapon in the piece ends it here with a hint and nothing to run. Else the common page does
   * the work.
   */
  protected override work(piece: Piece | undefined, thing: GridData | undefined): Work {
    const weapon = piece ? weaponIn(piece) : 0;
    if (!weapon) return super.work(piece, thing);
    const hint = `${nameOf(weapon)}占着兽魂的位置，先在法宝里卸下`;
    return { results: [], deal: { caption: this.inset.words.put, hint } };
  }

  /** The server also tells of them when it was only asked, or has refused. */
  override update(id: number, data?: unknown): void {
    // `souls` is brought up to date before the comparison. Messages with another id are passed on
    // regardless.
    const before = this.souls;
    if (id === this.inset.done) this.souls = this.soulsNow();
    if (id !== this.inset.done || before !== this.souls) super.update(id, data);
  }
}
