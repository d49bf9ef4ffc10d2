/*
 * Insures pieces of gear and gives the insurance up again, on two pages of one window. Both pages
 * sort pieces by the same two tests, a row in cm.cover and an entry in gd.insure.insureEquip, so
 * no piece is offered on both. A deal only sends the lid of the piece; the success effect waits
 * until a notification reaches update.
 */
import { Notif } from '#data/Notif';
import { keyOf } from '#logic/keys';
import { Lang } from '#logic/Lang';
import { nameOf } from '#logic/items';
import { itemCounts } from '#logic/text/items';
import { InsureequipModel } from '#net/models/InsureequipModel';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { GearPage, type Work } from '#ui/units/gear/GearPage';
import type { Piece } from '#ui/units/gear/pieces';

const RULES = 2605;

/** A piece is insured: it can't be lost, traded or thrown away. */
class InsurePage extends GearPage {
  protected override readonly rulesText: number = RULES;
  protected override subjects = () => [gd.worn, gd.insure, gd.bag, gd.player];
  protected override words = () => ({ noPieces: '没有可以投保的装备', result: '投保后' });

  /**
   * Looked up by the lid and not by the item id, so of two equal items one can be insured while
   * the other isn't.
   */
  protected isInsured({ lid }: Piece): boolean {
    return !!gd.insure.insureEquip[keyOf(lid)];
  }

  protected takes(piece: Piece): boolean {
    return !!cm.cover[piece.itemId] && !this.isInsured(piece);
  }

  protected work(piece: Piece | undefined): Work {
    const deal = { caption: '投 保', hint: '请选择要投保的装备' };
    const text = Lang.getId(2603);
    // Without a piece the deal carries a hint but neither a price nor a run.
    if (!piece) return { results: [], text, deal };
    const run = () => InsureequipModel.ins().send1(piece.lid);
    return {
      results: [piece.item],
      text,
      deal: { ...deal, price: cm.cover[piece.itemId]?.cost, unbound: true, run },
    };
  }

  override update(id: number): void {
    if (id === Notif.INSURED) this.celebrate('succeed/toubao');
  }
}

/** Its insurance is given up for a part of the money. */
class GiveUpPage extends InsurePage {
  protected override words = () => ({ noPieces: '没有投保中的装备', result: '弃保后' });

  /**
   * Only the second half of the parent's test is turned round: a piece without a cover row stays
   * off this page too.
   */
  protected override takes(piece: Piece): boolean {
    return !!cm.cover[piece.itemId] && this.isInsured(piece);
  }

  protected override work(piece: Piece | undefined): Work {
    const deal = { caption: '弃 保', hint: '请选择要弃保的装备' };
    const text = Lang.getId(2604);
    if (!piece) return { results: [], text, deal };
    const back = itemCounts(cm.cover[piece.itemId]?.cost2).map(
      (gain) => `${nameOf(gain.itemId)}×${gain.count}`,
    );
    const run = () => InsureequipModel.ins().send3(piece.lid);
    return { results: [piece.item], text: `${text}<br>返还：${back.join('　')}`, deal: { ...deal, run } };
  }

  /**
   * Doesn't call the parent's update, so this page stays quiet when a piece becomes insured.
   */
  override update(id: number): void {
    if (id === Notif.INSURANCE_GONE) this.celebrate('succeed/qibao');
  }
}

/** Insurance of equipment. */
export class TouBaoPop extends PopCommon {
  override radioName = ['投保', '弃保'];
  override pages = [InsurePage, GiveUpPage];
}
