import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '../common/Act';
import { celebrate } from '../common/celebrate';
import { rules } from '../common/rules';
import { type GearLine, GearRow } from './GearRow';
import { GearSocket } from './GearSocket';
import { type Piece, piecesAt, rankOf, Source } from './pieces';

/** What an empty place shows: that something goes in, or comes out of the forge. */
const [FILL, MADE] = ['btn_plus', 'gear_made'];

/** What would become of what is chosen. */
export interface Work {
  results: readonly GridData[];
  /** What it gives, as marked-up text. */
  text?: string;
  deal?: Deal | undefined;
}

/** What a page calls its lists and places, and what it says when a list is empty. */
export interface GearWords {
  worn: string;
  bag: string;
  noPieces: string;
  things: string;
  noThings: string;
  /** Under the empty places. */
  piece: string;
  thing: string;
  result: string;
}

const usual: GearWords = {
  worn: '身上装备',
  bag: '背包装备',
  noPieces: '没有装备',
  things: '可选材料',
  noThings: '没有可用的材料',
  piece: '选择装备',
  thing: '放入材料',
  result: '成品',
};

/**
 * A page on which something is done to a piece of gear: the player chooses one that he wears or has in his bag, where it
 * takes one a thing for it, sees what comes out and what it costs, and confirms. Choices are kept by their unique ids: when
 * a piece is put off, used up or no longer listed, its choice is dropped.
 */
export abstract class GearPage extends skinned(UIBase, 'GearPageSkin') {
  /** The text of the language table that explains the page. */
  protected readonly rulesText: number = 0;
  /** Where its pieces may be. */
  protected readonly sources: readonly Source[] = [Source.WORN, Source.BAG];
  protected words(): Partial<GearWords> {
    return {};
  }
  private pieceKey = '';
  private thingKey = '';

  protected override subjects: () => readonly Observable[] = () => [gd.worn, gd.upgrades, gd.bag, gd.player];

  /** Whether a piece can be chosen. */
  protected abstract takes(piece: Piece): boolean;
  /** What can be chosen for a piece; none: it needs nothing. */
  protected thingsFor(_piece: Piece): readonly GridData[] | undefined {
    return undefined;
  }
  /** A dot says that something can be done with a piece. */
  protected dot(_piece: Piece): boolean {
    return false;
  }
  /** The same of a thing for the chosen piece, until one is chosen. */
  protected thingDot(piece: Piece, _thing: GridData): boolean {
    return this.dot(piece);
  }
  protected line(piece: Piece): GearLine {
    return { item: piece.item };
  }
  protected abstract work(piece: Piece | undefined, thing: GridData | undefined): Work;

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, () => this.rulesText);
    this.btn_help.visible = this.rulesText > 0;
    this.list.itemRenderer = GearRow;
    this.results.itemRenderer = GearSocket;
    this.list.onItemTap(({ item }) => this.choose((item as GearLine).item));
    this.tabs.onChoose(() => this.forget());
    onTap(this.piece, () => this.forget());
    onTap(this.thing, () => {
      this.thingKey = '';
      this.draw();
    });
  }

  override refr(): void {
    this.tabs.chosen = this.sources.find((source) => this.asksAt(source)) ?? Source.WORN;
    this.pieceKey = this.thingKey = '';
  }

  /** Nothing is chosen any more. */
  protected forget(): void {
    this.pieceKey = this.thingKey = '';
    this.scroller.scrollTo({ v: 0 });
    this.draw();
  }

  protected choose({ lid }: GridData): void {
    if (this.things) this.thingKey = keyOf(lid);
    else this.pieceKey = keyOf(lid);
    this.scroller.scrollTo({ v: 0 });
    this.draw();
  }

  protected get source(): Source {
    return (this.tabs.chosen ?? Source.WORN) as Source;
  }

  protected pieces(source = this.source): Piece[] {
    return piecesAt(source).filter((piece) => this.takes(piece));
  }

  private asksAt(source: Source): boolean {
    return this.pieces(source).some((piece) => this.dot(piece));
  }

  /** The chosen piece, as long as it is listed. */
  protected get chosenPiece(): Piece | undefined {
    return this.pieceKey ? this.pieces().find(({ lid }) => keyOf(lid) === this.pieceKey) : undefined;
  }

  /** What the list offers for the chosen piece; none: it offers pieces. */
  private get things(): readonly GridData[] | undefined {
    const piece = this.chosenPiece;
    return piece && this.thingsFor(piece);
  }

  protected override draw(): void {
    const words = { ...usual, ...this.words() };
    const { things, chosenPiece: piece } = this;
    if (!piece) this.pieceKey = '';
    const thing = things?.find(({ lid }) => keyOf(lid) === this.thingKey);
    if (!thing) this.thingKey = '';

    const names = { [Source.WORN]: words.worn, [Source.BAG]: words.bag };
    this.tabs.show(this.sources.map((key) => ({ key, name: names[key], dot: this.asksAt(key) })));
    this.tabs.visible = !things;
    this.txt_things.text = things ? words.things : '';
    const lines =
      piece && things
        ? things.map((item) => ({ item, dot: !thing && this.thingDot(piece, item) }))
        : this.pieceLines();
    this.list.show(lines);
    const chosen = keyOf((things ? thing : piece)?.lid);
    this.list.selectedIndex = lines.findIndex(({ item }) => keyOf(item.lid) === chosen);
    this.txt_none.text = lines.length > 0 ? '' : things ? words.noThings : words.noPieces;

    const { results, text, deal } = this.work(piece, thing);
    this.piece.data = { item: piece?.item, hint: words.piece, empty: FILL };
    this.thing.visible = this.img_plus.visible = !!things;
    this.thing.data = { item: thing, hint: words.thing, empty: FILL };
    this.results.show(
      results.length > 0 ? results.map((item) => ({ item })) : [{ hint: words.result, empty: MADE }],
    );
    // What is missing stands where it will be told what comes out.
    this.txt_text.textFlow = Html.toEle(text ?? (deal?.run ? undefined : deal?.hint));
    this.deal.show(deal);
  }

  /** Those that something can be done with come first, then the best. */
  private pieceLines(): GearLine[] {
    const lines = this.pieces().map((piece) => ({ dot: this.dot(piece), ...this.line(piece) }));
    return lines.toSorted(
      (a, b) => Number(b.dot) - Number(a.dot) || rankOf(b.item.itemId) - rankOf(a.item.itemId),
    );
  }

  /** It has worked, or hasn't. */
  protected celebrate(clip = 'succeed/hecheng'): void {
    celebrate(this.grp_work, clip);
  }
}
