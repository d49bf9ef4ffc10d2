/*
 * Holds the four windows opened from the codex: the sum of all attributes, the raising of one
 * card, recycling, and the bag of cards. They share no state of their own. Levels come from
 * `gd.tulu`, items from `gd.bag` and rows from the tables, read anew when a window draws. Raising
 * only sends a request; the window shows the new level once `gd.tulu` has it.
 */
import { getAttrByDisplay3, getNewAttr } from '#logic/text/attributeText';
import { GridFactory } from '#logic/items/GridFactory';
import { GridData, type ItemGridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { orderOf } from '#logic/items';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { MonstercardModel } from '#net/models/MonstercardModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';
import { type Card, cardsOf, LANDS, nextOf, priceOf, stagesOf, TOP } from './cards';

/** The cells of the cards' bag that fill its window. */
const CELLS = 35;

/** The cards of the bag. */
const heldCards = (): ItemGridData[] =>
  gd.bag.tuluList
    .toSorted((a, b) => orderOf(a.configId) - orderOf(b.configId))
    .map(({ configId, uniqueId, count }) => GridFactory.createItemGridVo(configId, uniqueId, count));

/** What all cards give together, with the stages of their lands. */
export class TuLuTotleAttr extends skinned(PopUpBase, 'TuLuTotleAttrSkin') {
  protected override subjects = () => [gd.tulu];

  protected override draw(): void {
    // `cardsOf` also gives the first row of cards that the hero lacks, so those at level 0 must be
    // taken out or they would add to the sum.
    const own = LANDS.flatMap((land) => cardsOf(land)).filter(({ order }) => gd.tulu.levelOf(order));
    // Only the last stage reached in each land counts, not the ones before it. With stages at 3
    // and 6, a total of 7 brings the second one alone.
    const stages = LANDS.map((land) => stagesOf(land).now?.attrShow);
    // Lands that have reached no stage leave an undefined entry, which is dropped before adding
    // up.
    const all = getNewAttr([...own.map(({ attr }) => attr), ...stages].filter(Boolean));
    this.txt_attr.textFlow = Html.toEle(
      all ? getAttrByDisplay3(all, { colour: 4013, nameColour: 4007 }) : '暂无属性',
    );
  }
}

/** A card by itself: it is activated, then raised. */
export class TuLuUpgrade extends skinned(PopUpBase<Card>, 'TuLuUpgradeSkin') {
  protected override subjects = () => [gd.tulu, gd.bag];

  protected override draw(): void {
    const opened = this.opd.data;
    // The card handed over is the row of its level at opening. Looking it up again by land and
    // order gives the row of the level he has now, so the window keeps up after each raise.
    const card = cardsOf(opened?.land ?? 0).find(({ order }) => order === opened?.order);
    if (!card) return;
    const level = gd.tulu.levelOf(card.order);
    const next = nextOf(card);
    this.card.data = card;
    // Keeps the level and the next row of this drawing, so a later level needs a new `run` from a
    // new drawing. The result tells whether there was a further step.
    const run = (): boolean => {
      if (level >= TOP) ncm.err('已升级到满级');
      else if (next) MonstercardModel.ins().send2(next.id, false);
      // The id is that of the row to be reached, not of the present one; for a card not yet
      // activated both are the same row.
      return !!next;
    };
    const grew = this.step.show(
      {
        now: level ? { attribute: card.attrShow } : undefined,
        next: next && { attribute: next.attrShow },
        deal: { caption: level ? '升 级' : '激 活', price: priceOf(card), run },
      },
      card.order,
    );
    // Celebrates only when the step view reports growth, not on the tap, which has merely sent a
    // request.
    if (grew) celebrate(this, 'succeed/shengji');
  }
}

/** Recycles cards by their grade. */
export class TuLuRecyclePop extends GradeRecyclePop {
  protected readonly title = '图鉴回收';
  protected readonly boxes = ['一阶图鉴', '二阶图鉴', '三阶图鉴', '四阶图鉴'];
  /**
   * Hands over the function itself, so the bag is read when the pieces are asked for and not when
   * the window is made.
   */
  protected pieces = heldCards;

  /** As many as the card's further levels take. */
  protected override neededOf(itemId: number): number {
    // An item is matched to its card by the cost of the card's present row. This relies on a card
    // costing the same item at its levels.
    const card = LANDS.flatMap(cardsOf).find(({ cost }) => itemCount(cost)?.itemId === itemId);
    const levels = inOrder(cm.tulu[card?.land ?? 0]?.[card?.order ?? 0]);
    const ahead = levels.filter(({ level, order }) => level > gd.tulu.levelOf(order));
    // Adds up the levels still ahead. If level n costs n items, a card at level 4 still needs
    // 5+6+7+8+9+10 = 45, and one at level 10 needs none.
    return ahead.reduce((sum, { cost }) => sum + (itemCount(cost)?.count ?? 0), 0);
  }
}

/** The cards that the hero holds. */
export class TuLuBag extends skinned(PopUpBase, 'TuLuBagSkin') {
  protected override subjects = () => [gd.bag];

  protected override myCreated(): void {
    this.list.itemRenderer = BagEquipRenderBg;
  }

  protected override draw(): void {
    const cells = present(heldCards());
    this.txt_none.visible = cells.length === 0;
    // Blank cells fill the window up to 35, so 8 cards get 27 of them. An empty bag gets none,
    // leaving the notice alone, and more than 35 cards need none either.
    const spare = cells.length > 0 ? Math.max(0, CELLS - cells.length) : 0;
    this.list.show([...cells, ...Array.from({ length: spare }, () => new GridData())]);
  }
}
