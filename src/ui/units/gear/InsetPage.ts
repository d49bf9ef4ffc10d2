import { Html } from '#logic/Html';
import { getAttr } from '#logic/text/attributeText';
import { careerPart } from '#logic/text/career';
import { Notif } from '#data/Notif';
import { ItemColumn } from '#config/rows/item';
import { checkCostItems } from '#logic/items/costs';
import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { plainestFirst } from '#logic/items/traits';
import { nameOf } from '#logic/items';
import type { Joined } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { celebrate } from '../common/celebrate';
import { GearPage, type GearWords, type Work } from './GearPage';
import { type Piece, rankOf } from './pieces';

/** A kind of thing that is set into pieces and taken out again, one a piece. */
export interface Inset {
  /** The field of a piece's record that names the thing by its item; without one `heldBy` says what it holds. */
  field?: 'gemId' | 'tiTanGemId' | 'hunDunGemId' | 'strangeFireId';
  heldBy?(piece: Piece): number;
  /** Whether a piece takes such things at all. */
  takes(piece: Piece): boolean;
  /** What of the bag fits into a piece. */
  things(piece: Piece): readonly GridData[];
  /** What who holds none of them for a piece could get. */
  wanted?(piece: Piece): number | undefined;
  /** Whether a thing in the bag asks for being set in; unless told otherwise, when its price is held. */
  asks?: ((piece: Piece, thing: GridData) => boolean) | undefined;
  /** What a thing gives; its item's attributes unless told otherwise. */
  gives?(thing: GridData): string;
  price(itemId: number, piece: Piece): Joined;
  priceOut(itemId: number, piece: Piece): Joined;
  put(piece: Piece, thing: GridData): void;
  takeOut(piece: Piece): void;
  /** What `gd.player` tells when either has worked. */
  done: number;
  words: Partial<GearWords> & {
    put: string;
    out: string;
    /** No piece holds such a thing. */
    noFilled: string;
  };
}

/**
 * Things are set into pieces that hold none, and taken out of others. `lists` chooses one of both: a page is then some
 * lines long.
 */
export abstract class InsetPage extends GearPage {
  protected abstract readonly inset: Inset;
  /** Which pieces the page is for; all unless told otherwise. */
  protected readonly lists: 'free' | 'filled' | 'all' = 'all';

  protected override words(): Partial<GearWords> {
    const { words } = this.inset;
    return this.lists === 'filled' ? { ...words, noPieces: words.noFilled } : words;
  }

  protected heldBy(piece: Piece): number {
    const { field } = this.inset;
    return this.inset.heldBy?.(piece) ?? ((field && piece.item[field]) || 0);
  }

  protected takes(piece: Piece): boolean {
    return this.heldBy(piece) > 0
      ? this.lists !== 'free'
      : this.lists !== 'filled' && this.inset.takes(piece);
  }

  protected override thingsFor(piece: Piece): readonly GridData[] | undefined {
    if (this.heldBy(piece)) return undefined;
    return this.inset
      .things(piece)
      .toSorted((a, b) => rankOf(b.itemId) - rankOf(a.itemId) || plainestFirst(b, a));
  }

  protected override dot(piece: Piece): boolean {
    return !this.heldBy(piece) && this.inset.things(piece).some((thing) => this.thingDot(piece, thing));
  }

  protected override thingDot(piece: Piece, thing: GridData): boolean {
    const { asks, price } = this.inset;
    return asks ? asks(piece, thing) : checkCostItems(price(thing.itemId, piece), true);
  }

  protected work(piece: Piece | undefined, thing: GridData | undefined): Work {
    const { inset } = this;
    const { words } = inset;
    const held = piece ? this.heldBy(piece) : 0;
    const isOut = held > 0 || this.lists === 'filled';
    if (piece && isOut) {
      const run = () => inset.takeOut(piece);
      return {
        results: [this.withInset(piece, 0), GridFactory.createEquipGridVo(held, piece.lid, 1)],
        deal: { caption: words.out, price: inset.priceOut(held, piece), dot: false, run },
      };
    }
    if (!piece || !thing) {
      const wanted = piece && this.wantedFor(piece);
      if (wanted) {
        const run = (): boolean => {
          gd.using.showLack(wanted);
          return false;
        };
        return { results: [], text: `可以放入：${nameOf(wanted)}`, deal: { caption: '去获取', run } };
      }
      const hint = isOut ? '请选择要拆分的装备' : piece ? '请放入材料' : '请选择装备';
      return { results: [], deal: { caption: isOut ? words.out : words.put, hint } };
    }
    const { itemId } = thing;
    const item = cm.item[itemId];
    const gives = inset.gives?.(thing) ?? item?.[ItemColumn.attributes];
    const element = careerPart(item?.[ItemColumn.elementText], '|');
    return {
      results: [this.withInset(piece, itemId)],
      text: [getAttr(gives, { colour: 4013, perLine: 2 }), element && Html.str1(element, 4013)]
        .filter(Boolean)
        .join('\n'),
      deal: {
        caption: words.put,
        price: inset.price(itemId, piece),
        dot: this.thingDot(piece, thing),
        run: () => inset.put(piece, thing),
      },
    };
  }

  private wantedFor(piece: Piece): number | undefined {
    const { inset } = this;
    return inset.takes(piece) && inset.things(piece).length === 0 ? inset.wanted?.(piece) : undefined;
  }

  protected withInset(piece: Piece, itemId: number): GridData {
    const { field } = this.inset;
    return Object.assign(cloneItem(piece.item), field && { [field]: itemId });
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.CRAFTED && this.lists === 'filled') {
      const { succedCound = 0 } = (data ?? {}) as { succedCound?: number };
      if (succedCound > 0) this.celebrate('gameui/succEff');
      else celebrate(this.grp_work, 'gameui/failureEff');
    }
    if (id !== this.inset.done) return;
    if (this.lists !== 'filled') this.celebrate(this.lists === 'all' ? 'gameui/succEff' : undefined);
  }
}
