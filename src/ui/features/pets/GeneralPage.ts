/*
 * Shows one companion with its stage and stars, and offers activation or the next star as a deal.
 * The next getter finds the row to reach, stepOf turns the current and the next row into gains and
 * a price, and figureOf describes what has been reached so far; they all read the same TYPE. Three
 * pictures show special items, grey until the pack behind each is bought.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { inOrder } from '#logic/rows';
import { SectionToChinese } from '#logic/text/texts';
import { numbers } from '#logic/text/joined';
import { follow } from '#logic/links';
import { MochongModel } from '#net/models/MochongModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { tipOn } from '#ui/framework/tipOn';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';

type Row = NonNullable<RowOf<'mochong'>[number]>;

const TYPE = 1;
const STARS = 10;
/** What is sold for generals, and the group of packs that each belongs to. */
const SPECIALS = [
  { item: 40175211, packs: 410001 },
  { item: 40175212, packs: 410002 },
  { item: 40175213, packs: 410003 },
];
const SALE = '470#0#402005';

/** Stars of a level: ten before the next stage begins. */
const starsOf = (level: number): number => (level > 0 ? level % STARS || STARS : 0);
const gainsOf = (row: Row | undefined, title?: string): Gains | undefined =>
  row && { ...(title && { title }), attribute: row.attScore, extra: row.specialInformation };

function isBought(group: number): boolean {
  // Only the first pack of the group is looked at, and it counts as bought once count reaches
  // time: with time 1, a count of 1 is enough. A group without packs counts as not bought.
  const pack = inOrder(cm.purchase[group])[0];
  return !!pack && (gd.recharge.PurchaseInfo[pack.id]?.count ?? 0) >= pack.time;
}

/** The divine general is activated, then raised star by star. */
export class GeneralPage extends skinned(FigurePage, 'GeneralPageSkin') {
  protected override subjects = () => [gd.mochong, gd.bag, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_get, () => follow(SALE));
    this.specials.forEach((picture, i) =>
      tipOn(picture, (place) => {
        openCellTip(GridFactory.createItemGridVo(SPECIALS[i]!.item, null, 1), place);
      }),
    );
  }

  /**
   * The order has to match SPECIALS, since pictures, items and packs are paired by index.
   */
  private get specials() {
    return [this.img_special0, this.img_special1, this.img_special2];
  }

  /**
   * Before activation there is no current row, and row 1 is the goal. Afterwards the row is found
   * by the id in next, and the result is undefined if no row has it.
   */
  private get next(): Row | undefined {
    const now = gd.mochong.rowOf(TYPE);
    const rows = cm.mochong[TYPE];
    return now ? inOrder(rows).find(({ id }) => id === now.next) : rows?.[1];
  }

  /**
   * At level 0 there are no present gains, only those to come. The title counts stars within a
   * stage: a next row of level 11 is titled with 1 star, one of level 20 with 10.
   */
  protected override stepOf(): Step {
    const { next } = this;
    const level = gd.mochong.levelOf(TYPE);
    return {
      now: level > 0 ? gainsOf(gd.mochong.rowOf(TYPE)) : undefined,
      next: gainsOf(next, `${starsOf(next?.level ?? 0)}星`),
      deal: {
        caption: level > 0 ? '升星' : '激活',
        price: next?.needItem,
        lack: '消耗材料不足',
        dot: gd.mochong.checkHint(TYPE),
        run: () => MochongModel.ins().send3(TYPE),
      },
    };
  }

  protected override figureOf(): Figure {
    const row = gd.mochong.rowOf(TYPE);
    const level = gd.mochong.levelOf(TYPE);
    const stage =
      row && row.rank > 0 ? `${SectionToChinese(row.rank)}阶${SectionToChinese(starsOf(level))}星` : '未激活';
    return {
      name: '血影神将',
      stage,
      stars: starsOf(level),
      starsOf: STARS,
      picture: 'general_1',
      effect: numbers(row?.model)[0],
      faint: level === 0,
    };
  }

  protected override drawKey(key: number): void {
    super.drawKey(key);
    this.txt_power.text = `神将之力：攻击+${gd.mochong.getMoChongAtk(TYPE)}`;
    this.specials.forEach((picture, i) => {
      picture.filters = isBought(SPECIALS[i]!.packs) ? [] : [FilterUtil.FILTER_GRAY()];
    });
  }
}
