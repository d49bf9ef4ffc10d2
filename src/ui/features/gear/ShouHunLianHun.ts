/*
 * Refines the effect of a beast soul, whether it lies in the bag or in a worn piece. `soulOf`
 * hides that difference: list, preview and price work on the soul, while the request names the
 * piece. `work` follows the soul's buff to its row and on to the next row, which gives the text
 * and the result. The outcome comes to `update`, as refining can fail.
 */
import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import type { Reply } from '#net/defineModel';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { cm, gd } from '#registry';
import { GearPage, type Work } from '#ui/units/gear/GearPage';
import type { GearLine } from '#ui/units/gear/GearRow';
import { craftKind, type Piece, Source } from '#ui/units/gear/pieces';
import { giftOf, soulAt } from './beastSoul';
import { MAGIC, takesSouls } from './magicSlots';

const REFINED = 661;

/** What beast souls do is refined, in worn gear and in the bag. */
export class ShouHunLianHun extends GearPage {
  protected override readonly rulesText = 3332;
  protected override subjects = () => [gd.union, gd.worn, gd.bag, gd.player, gd.magicweapon];
  protected override words = () => ({ noPieces: '没有兽魂', piece: '选择兽魂', result: '炼魂以后' });

  /** The soul itself, or the one in a worn piece. */
  private soulOf({ source, item, index }: Piece): GridData | undefined {
    return source === Source.BAG ? item : soulAt(index);
  }

  /**
   * The bag gives only things of the magic kind. Worn gear needs an index up to 10, must take
   * souls and must hold one.
   */
  protected takes(piece: Piece): boolean {
    return piece.source === Source.BAG
      ? craftKind(piece.itemId) === MAGIC
      : piece.index <= 10 && takesSouls(piece) && !!soulAt(piece.index);
  }

  /**
   * Souls in the bag get no dot, and without a union nothing does.
   */
  protected override dot({ source, index }: Piece): boolean {
    return source === Source.WORN && gd.union.haveUnion && gd.magicweapon.checkLianHunRedByPos(index);
  }

  /**
   * The piece's id is put on a copy, so a tap on the row leads back to the piece while the soul
   * keeps its own id.
   */
  protected override line(piece: Piece): GearLine {
    const soul = this.soulOf(piece) ?? piece.item;
    // The row stands for the piece, and shows its soul.
    const item = Object.assign(cloneItem(soul), { lid: piece.lid });
    return { item, name: nameOf(soul.itemId), note: giftOf(soul) };
  }

  /**
   * The checks run from nothing chosen, through a soul without a buff, to a buff without a row,
   * and each ends with its own hint. At the last step there is a text and no deal.
   */
  protected work(piece: Piece | undefined): Work {
    const soul = piece && this.soulOf(piece);
    const deal = { caption: '炼 魂' };
    if (!piece || !soul) return { results: [], deal: { ...deal, hint: '请先选中炼魂的装备!' } };
    const buff = soul.magicWeaponBuffId ?? 0;
    if (!buff) return { results: [], deal: { ...deal, hint: '当前装备不能炼魂!' } };
    const row = cm.shouhunlianhun[buff];
    if (!row) return { results: [], deal: { ...deal, hint: '配置错误!' } };
    const next = cm.shouhunlianhun[row.nextId];
    if (!next) return { results: [], text: `${row.attrShow}\n当前装备炼魂已满级！` };
    // In hundredths of a percent: 3000 reads as 30%. A row with 0 gets no line about the chance.
    const chance = row.probability ? `\n成功率：${row.probability / 100}%` : '';
    const text = `${row.attrShow}\n${Html.str(next.attrShow, Html.New101)}${chance}`;
    // The preview is a copy of the soul with the next buff; the soul itself stays as it is until
    // the server answers.
    return {
      results: [Object.assign(cloneItem(soul), { magicWeaponBuffId: row.nextId })],
      text,
      deal: {
        ...deal,
        price: row.cost,
        lack: '消耗不足！',
        dot: this.dot(piece),
        run: () => this.refine(piece),
      },
    };
  }

  /**
   * For worn gear the place is sent along, since `lid` is that of the gear and not of the soul.
   * For the bag the place is 0. The source goes out one higher than its value here.
   */
  private refine({ source, index, lid }: Piece): void {
    const slotId = source === Source.WORN ? (gd.magicweapon.getKongDataByPos(index)?.slotConfigId ?? 0) : 0;
    MagicweaponModel.ins().send8(source + 1, slotId, lid);
  }

  override update(id: number, data?: unknown): void {
    if (id !== REFINED || !data) return;
    const { succeed } = data as Reply<typeof MagicweaponModel, 9>;
    this.celebrate(succeed ? 'shouhunlianhun/lianhun_success' : 'shouhunlianhun/lianhun_fail');
  }
}
