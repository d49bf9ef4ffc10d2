/*
 * Fuses gems into dragon gear and takes them out again, on two pages with a common base. Gems
 * travel as a map from type to item id; the base draws three places from what gemsOf returns and
 * handles the one notification that both actions end in. The fusing page keeps a draft of placed
 * gems beside those that the piece holds, and work turns it into a preview, a price and a request.
 */
import type { RowOf } from '#config/tables';
import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { slotOf } from '#logic/items';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { slotFamilies } from '#logic/gear/slots';
import { itemCount } from '#logic/text/items';
import { LonghunModel } from '#net/models/LonghunModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, TipsManager } from '#registry';
import { tipOn } from '#ui/framework/tipOn';
import { GearPage, type GearWords, type Work } from '#ui/units/gear/GearPage';
import { GearSocket } from '#ui/units/gear/GearSocket';
import { type Piece, rankOf } from '#ui/units/gear/pieces';
import { type Tier, tierText } from '#ui/units/growth/tierText';

/**
 * Also the order of the places on the page: a tap on index 0 means type 1.
 */
const GEM_TYPES = [1, 2, 3] as const;
const FUSED_OR_SPLIT = 670;
const FUSED = 0;

type Gems = ReadonlyMap<number, number>;

/**
 * Entries with a zero or missing key or value are dropped, so the size counts real gems. Both
 * pages rely on it to decide which pieces they take.
 */
const gemsIn = ({ longHunMix }: GridData): Gems =>
  new Map(present(longHunMix).flatMap(({ key, value }) => (key && value ? [[key, value]] : [])));
/**
 * Clones first, because Object.assign writes into its target and the preview must not change the
 * piece itself.
 */
const withGems = (piece: Piece, gems: Gems): GridData =>
  Object.assign(cloneItem(piece.item), { longHunMix: [...gems].map(([key, value]) => ({ key, value })) });

/** All gems cost what the first of the first type does. */
function priceOf(which: 'costR' | 'costC', gems: number): string {
  // With a price of 40#3, two gems cost 40#6. No gems, or no price in the table, give an empty
  // string.
  const price = itemCount(cm.longhunronghe[1]?.[0]?.[which]);
  return price && gems > 0 ? `${price.itemId}#${price.count * gems}` : '';
}

/** What the gems of all dragon gear give together. */
function suitText(): string {
  const total = gd.longzhuangdata.getAllLv();
  const tierOf = (row: RowOf<'longhunsuit'>): Tier => ({
    name: `${row.level}级（${total}/${row.allLevel}）`,
    text: row.text,
  });
  const now = cm.longhunsuit[gd.longzhuangdata.suitLvId];
  // With no active row the first one in order is the next goal. Past the last id there is none.
  const next = now ? cm.longhunsuit[now.id + 1] : inOrder(cm.longhunsuit)[0];
  return `${now ? '已激活' : '未激活'}\n${tierText(now && tierOf(now), next && tierOf(next))}`;
}

/** A piece of dragon gear and its three gems, one of each type. */
abstract class DragonGearPage extends skinned(GearPage, 'DragonGearPageSkin') {
  protected override subjects = () => [gd.worn, gd.bag, gd.player, gd.longzhuangdata];
  /** The gems that the places show. */
  protected abstract gemsOf(piece: Piece): Gems;
  /**
   * Does nothing unless a page lets its places be emptied.
   */
  protected tapped(_type: number): void {}

  protected override words(): Partial<GearWords> {
    return { piece: '选择龙装', noPieces: '没有龙装' };
  }

  protected takes(piece: Piece): boolean {
    return slotFamilies.isLongzhuangEquip(slotOf(piece.itemId));
  }

  protected override myCreated(): void {
    super.myCreated();
    this.gems.itemRenderer = GearSocket;
    this.gems.onItemTap(({ itemIndex }) => this.tapped(GEM_TYPES[itemIndex]!));
    tipOn(this.btn_suit, ({ xx, yy, x }) => {
      TipsManager.Instance.showTips(0, { text: suitText(), xx, yy }, 3, x);
    });
  }

  override refr(): void {
    super.refr();
    LonghunModel.ins().send3();
  }

  protected override draw(): void {
    super.draw();
    // Three gem places stand in for the single thing of the base page, so its cell and plus sign
    // are hidden once the base has drawn.
    this.thing.visible = this.img_plus.visible = false;
    const { chosenPiece } = this;
    const gems = chosenPiece ? this.gemsOf(chosenPiece) : undefined;
    this.gems.show(
      GEM_TYPES.map((type) => {
        // With no piece chosen, or no gem of this type, the place shows its hint.
        const gem = gems?.get(type);
        return gem ? { item: GridFactory.createItemGridVo(gem, null, 1) } : { hint: '空' };
      }),
    );
  }

  override update(id: number, data?: unknown): void {
    if (id !== FUSED_OR_SPLIT) return;
    // The data tells the two actions apart: 0 is a fusion, anything else counts as a split.
    this.celebrate(data === FUSED ? 'longzhuang/longzhuang_ronghe' : 'longzhuang/longzhuang_chaifen');
    this.forget();
  }
}

/** Gems are fused into dragon gear: the player places up to three, then confirms them at once. */
export class LongZhuangHeCheng extends DragonGearPage {
  protected override readonly rulesText = 2754;
  /** What lies in empty places and isn't confirmed, by type. */
  private readonly placed = new Map<number, number>();

  protected override words(): Partial<GearWords> {
    return { ...super.words(), things: '背包里的宝石', noThings: '没有合适的宝石' };
  }

  protected override takes(piece: Piece): boolean {
    // A piece with all three types filled has no room left and isn't offered.
    return super.takes(piece) && gemsIn(piece.item).size < GEM_TYPES.length;
  }

  protected override dot = ({ item }: Piece): boolean => gd.longzhuangdata.checkRedByEquip(item);

  /**
   * Types that the piece holds are skipped, so a fused gem can't be replaced here. The lid is made
   * from the item id and written into the objects that getBagItemsByType returns; gems of one id
   * thus share a lid. The highest rank comes first.
   */
  protected override thingsFor({ item }: Piece): GridData[] {
    const held = gemsIn(item);
    return GEM_TYPES.filter((type) => !held.has(type))
      .flatMap((type) => gd.longzhuangdata.getBagItemsByType(type))
      .map((gem) => Object.assign(gem, { lid: Long.fromNumber(gem.itemId) }))
      .toSorted((a, b) => rankOf(b.itemId) - rankOf(a.itemId));
  }

  protected override choose(item: GridData): void {
    // With no piece chosen yet, the draft starts empty, so gems placed for an earlier piece don't
    // carry over.
    if (!this.chosenPiece) this.placed.clear();
    const type = GEM_TYPES.find((one) => gemsOfType(one).includes(item.itemId));
    // An item that is in no gem table has no type and places nothing. A second gem of one type
    // replaces the first.
    if (type) this.placed.set(type, item.itemId);
    super.choose(item);
  }

  protected override forget(): void {
    // Cleared first, so that whatever the parent does next finds no draft.
    this.placed.clear();
    super.forget();
  }

  protected override tapped(type: number): void {
    // Only a placed gem can be taken back. For an empty place, or one with a fused gem, delete
    // returns false and nothing is redrawn.
    if (this.placed.delete(type)) this.draw();
  }

  protected override draw(): void {
    // What has left the bag can't be fused any more.
    for (const [type, gem] of this.placed) if (gd.bag.getCount(gem) <= 0) this.placed.delete(type);
    // Must follow the clean-up, because the parent's drawing reads the draft through gemsOf.
    // Deleting from a Map while looping over it is allowed.
    super.draw();
  }

  protected gemsOf({ item }: Piece): Gems {
    // Fused gems come last and so win if a type is in both maps.
    return new Map([...this.placed, ...gemsIn(item)]);
  }

  protected work(piece: Piece | undefined): Work {
    const caption = '融 合';
    const held = piece && gemsIn(piece.item);
    // Goes by type and not by the order of the taps: blue (type 3) placed before green (type 2) is
    // still sent after it. Types that the piece holds add nothing, so the price counts new gems
    // only.
    const gems = GEM_TYPES.flatMap((type) => (held?.has(type) ? [] : (this.placed.get(type) ?? [])));
    if (!piece || gems.length === 0) {
      return { results: [], deal: { caption, hint: piece ? '请放入宝石' : '请选择装备' } };
    }
    const { itemId, source, lid } = piece;
    const run = () => LonghunModel.ins().send1(slotOf(itemId), source, lid, gems);
    return {
      results: [withGems(piece, this.gemsOf(piece))],
      deal: { caption, price: priceOf('costR', gems.length), run },
    };
  }
}

/**
 * Stands below the class that uses it, which works because it is called only after the module has
 * loaded.
 */
const gemsOfType = (type: number): number[] => inOrder(cm.longhunronghe[type]).map(({ itemId }) => itemId);

/** All gems of a piece of dragon gear are taken out. */
export class LongZhuangFenJie extends DragonGearPage {
  protected override readonly rulesText = 2755;
  /**
   * There is no draft here: the places show just what the piece holds.
   */
  protected gemsOf = ({ item }: Piece): Gems => gemsIn(item);

  protected override words(): Partial<GearWords> {
    return { ...super.words(), noPieces: '没有融入宝石的龙装' };
  }

  protected override takes(piece: Piece): boolean {
    return super.takes(piece) && gemsIn(piece.item).size > 0;
  }

  /**
   * The preview is the piece with no gems. The price grows with the number held: at 40#1 each,
   * three gems cost 40#3.
   */
  protected work(piece: Piece | undefined): Work {
    const caption = '拆 分';
    if (!piece) return { results: [], deal: { caption, hint: '请选择要拆分的装备' } };
    const { itemId, source, lid, item } = piece;
    return {
      results: [withGems(piece, new Map())],
      deal: {
        caption,
        price: priceOf('costC', gemsIn(item).size),
        dot: false,
        // Names the piece but no gems, since a split takes out all of them.
        run: () => LonghunModel.ins().send2(slotOf(itemId), source, lid),
      },
    };
  }
}
