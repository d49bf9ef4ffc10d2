import { callsForFee } from '#logic/items/costs';
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import { EquipModel } from '#net/models/EquipModel';
import { QilingModel } from '#net/models/QilingModel';
import { cm, gd } from '#registry';
import type { Work } from '#ui/units/gear/GearPage';
import type { GearLine } from '#ui/units/gear/GearRow';
import { type Inset, InsetPage } from '#ui/units/gear/InsetPage';
import { craftItems, type Piece, Source } from '#ui/units/gear/pieces';
import { fire, sameSlot, stone } from './insets';

const PLACES = 10;
/** Where the tooltip of what would come out tells of the fusion. */
const PREVIEW = 46;

/** A spirit lives in a slot, whatever is worn there. */
const spirit: Inset = {
  ...stone,
  heldBy: ({ index }) => gd.upgrades.getQiLingByPos(index),
  things: (piece) => (stone.takes(piece) ? craftItems(10) : []),
  asks: (_, { itemId }) => callsForFee(cm.qilingstoneCfg[itemId]?.[0]?.cost1),
  price: (itemId) => cm.qilingstoneCfg[itemId]?.[0]?.cost1,
  priceOut: (itemId) => cm.qilingstoneCfg[itemId]?.[0]?.splitCost,
  put: ({ index }, { itemId }) => QilingModel.ins().send2(index, itemId),
  takeOut: ({ index }) => QilingModel.ins().send3(index),
  words: {
    ...stone.words,
    put: '融 合',
    out: '分 离',
    things: '器灵',
    thing: '放入器灵',
    noThings: '没有器灵',
  },
};

/** In the slots of worn gear a fire of the slot burns. */
const slotFire: Inset = {
  ...fire,
  heldBy: ({ index }) => gd.upgrades.getYiHuoFuhunByPos(index),
  things: (piece) => (fire.takes(piece) ? craftItems(8).filter((thing) => sameSlot(thing, piece)) : []),
};

/** All that is worn is listed: free slots take something, others give it back. */
abstract class FusionPage extends InsetPage {
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2798;

  protected override takes({ index }: Piece): boolean {
    return index >= 1 && index <= PLACES;
  }

  protected override line(piece: Piece): GearLine {
    const held = this.heldBy(piece);
    return { item: piece.item, ...(held > 0 && { note: nameOf(held) }) };
  }

  protected override withInset(piece: Piece, itemId: number): GridData {
    return Object.assign(super.withInset(piece, itemId), { from: PREVIEW });
  }
}

/** Vessel spirits are fused into worn gear. */
export class QiLingCompound extends FusionPage {
  protected readonly inset = spirit;

  override refr(): void {
    super.refr();
    QilingModel.ins().send4();
  }
}

/** Strange fires are fused into worn gear. */
export class YiHuoCompound extends FusionPage {
  protected readonly inset = slotFire;

  override refr(): void {
    super.refr();
    EquipModel.ins().send82();
  }

  protected override work(piece: Piece | undefined, thing: GridData | undefined): Work {
    // Tooltips ask the forge which fire is tried out.
    gd.forge.isCompoundId = thing?.itemId ?? 0;
    return super.work(piece, thing);
  }

  protected override closed(): void {
    gd.forge.isCompoundId = 0;
  }
}
