/*
 * Shows a chain of special gear per type and lets the worn piece be cast into the next one. Nearly
 * everything hangs on wornRow, which finds the chain's row for the piece now worn. Without such a
 * row the page offers to put on a piece from the bag or to go and get the first one; with a row
 * below twenty stars it stays closed; from twenty on it shows gains and price and sends the
 * request. The rows of a type must stand in the order of the chain, as neighbours are found by
 * position.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { canStep } from '#data/shapes/steps';
import { quickGetItem } from '#logic/items/quickGet';
import { SectionToChinese } from '#logic/text/texts';
import { careerPart } from '#logic/text/career';
import { entries } from '#logic/text/joined';
import { CompoundModel } from '#net/models/CompoundModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

type Row = RowOf<'equipDuanzao'>[number];

/**
 * The level from which a worn piece can be cast, and the point from which stages are counted
 * unless STAGE_FROM names another.
 */
const STARS = 20;
/** The first type has been cast since its fifteenth star. */
const STAGE_FROM: Readonly<Record<number, number>> = { 319: 14 };
const OWN_GEAR = 7;

/** The row of the worn piece; none when nothing that can be cast is worn. */
const wornRow = (type: number): Row | undefined =>
  cm.equipDuanzao[type]?.find(({ id, subType }) => gd.worn.equipInfo[subType]?.itemId === id);

/**
 * Where several prices are offered, the first is taken: of a|b that is a. The second column serves
 * when the first has no entry.
 */
const priceOf = ({ selectableCost, selectableCost2 }: Row): string =>
  entries(selectableCost, '|')[0] ?? selectableCost2;

/**
 * Text for the player's career takes the place of the item's plain attributes, so they aren't told
 * twice. The row's own text follows on a new line, and empty parts leave no blank line.
 */
function gainsOf(itemId: number, row: Row | undefined): Gains {
  const item = cm.item[itemId];
  const told = careerPart(item?.[ItemColumn.attributeText], '|', 'strict');
  return {
    attribute: told ? undefined : item?.[ItemColumn.attributes],
    extra: [told, careerPart(row?.dec, '|', 'strict')].filter(Boolean).join('\n'),
  };
}

/** Five special pieces that become the next of their chain once they have twenty stars. */
export class SpecialCastingPage extends skinned(FigurePage, 'SpecialCastingPageSkin') {
  protected override rules = 2756;
  protected override subjects = () => [gd.bag, gd.player, gd.worn, gd.shenzhudata];
  protected override keys = () => gd.shenzhudata.typeArr;

  protected override lineOf(type: number): GrowthLine {
    const worn = gd.shenzhudata.getEquipByType(type);
    const item = worn && cm.item[worn.itemId];
    // A worn piece that the item table doesn't know is shown like an empty slot, under the name of
    // its type.
    if (!worn || !item) {
      const name = gd.shenzhudata.typeNameDic[type] ?? '';
      return { name, level: '20星可以神铸', slot: type };
    }
    const row = wornRow(type);
    // The last piece of a chain has no `nextLv` and gets no dot, even if its price could be paid.
    const dot = !!row?.nextLv && canStep(priceOf(row));
    return { name: item[ItemColumn.name], level: item[ItemColumn.typeText], item: worn, dot };
  }

  protected override stepOf(type: number): Step {
    // Undefined when nothing is worn in the slot, and also when the worn piece isn't part of this
    // chain.
    const row = wornRow(type);
    const rows = cm.equipDuanzao[type] ?? [];
    const none = { now: { title: '无' }, next: { title: '' } };
    const [first] = rows;
    if (!row && first) {
      // Of several the one that was cast furthest.
      const held = rows
        .toReversed()
        .flatMap(({ id }) => gd.bag.equipList.find(({ itemId }) => itemId === id) ?? [])[0];
      const deal = held
        ? { caption: '穿 戴', run: () => gd.using.wearEquip(cm.item[held.itemId], held.lid) }
        : { caption: '去获取', run: () => quickGetItem(first.id) };
      // What is put on hasn't been cast.
      return { ...none, about: `no ${type}`, note: '没有可升级的装备', deal };
    }
    // Reached by an empty chain as well as by a worn piece with too few stars: 19 is closed, 20
    // can be cast.
    if (!row || row.level < STARS) return { ...none, closed: '没有可升级的装备' };
    const price = priceOf(row);
    // The next item comes from `nextLv` but its text from the following row, so the two agree only
    // while the rows keep the chain's order.
    return {
      now: gainsOf(row.id, row),
      next: row.nextLv ? gainsOf(row.nextLv, rows[rows.indexOf(row) + 1]) : undefined,
      closed: price ? undefined : '',
      deal: {
        caption: '神 铸',
        price,
        lack: '道具不足',
        // The request names the piece that is worn now, not the one it becomes.
        run: () => CompoundModel.ins().send19(row.id, 1),
      },
    };
  }

  protected override figureOf(type: number): Figure {
    const row = wornRow(type);
    const canCast = !!row && row.level >= STARS;
    // At level 20 type 319 is at stage 20 - 14 = 6, while another type starts at 0 and reaches 1
    // at level 21. Below twenty stars the 0 is never shown.
    const stage = canCast ? row.level - (STAGE_FROM[type] ?? STARS) : 0;
    return {
      name: gd.shenzhudata.typeNameDic[type] ?? '',
      stage: canCast ? `神铸·${SectionToChinese(stage)}阶` : undefined,
      picture: `treasure_${type}`,
      faint: !canCast,
      item: row && { id: row.id, from: OWN_GEAR },
    };
  }
}
