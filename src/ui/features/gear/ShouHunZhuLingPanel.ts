/*
 * Infuses the beast souls in worn gear and shows how far each has come. Keys are positions of worn
 * gear; `stateOf` turns one into its place, its present and next row and its count, and the other
 * methods draw from that. The count drives two things: the bonus shown in the texts and the
 * filling of the bar towards the next star. Rows that could be infused at the opening stand first,
 * in an order fixed by `refr`.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttrByDisplay3 } from '#logic/text/attributeText';
import { nameOf } from '#logic/items';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import { canPay } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';
import { giftOf, soulAt } from './beastSoul';
import { commonPieces, takesSouls } from './magicSlots';

const RULES = 3331;
const STARS = 5;
const WHOLE = 100;

const typeOf = (position: number): string =>
  cm.item[gd.worn.equipInfo[position]?.itemId ?? 0]?.[ItemColumn.typeText] ?? '';

const percent = (value: number): string => `${value.toFixed(2)}%`;

/** What one more infusion may make of the bonus: both in tenths of a percent. */
function rangeText(bonus: number, min: number, max: number): string {
  // With a bonus of 12.5, a min of 3 and a max of 8 this reads 12.80%~13.30%.
  const [low, high] = [bonus + min / 10, bonus + max / 10];
  // Nothing goes over the whole: if even the low end reaches it, one number is shown, and else
  // only the high end is cut. A bonus of 99.5 with 2 and 9 gives 99.70%~100.00%.
  if (low >= WHOLE) return percent(WHOLE);
  return low === high ? percent(low) : `${percent(low)}~${percent(Math.min(high, WHOLE))}`;
}

/** Beast souls in worn gear are infused: every infusion adds to what they give, and some light a star. */
export class ShouHunZhuLingPanel extends skinned(GrowthPage, 'ShouHunZhuLingPanelSkin') {
  protected override subjects = () => [gd.bag, gd.player, gd.worn, gd.magicweapon];
  /** What could be infused when the page opened: it stands first, and stays there. */
  private first: readonly number[] = [];
  /**
   * The sort is stable, so both parts keep their own order: positions 1, 2, 3 with 3 in `first`
   * become 3, 1, 2.
   */
  protected override keys = () =>
    this.positions().toSorted((a, b) => Number(this.first.includes(b)) - Number(this.first.includes(a)));

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, RULES);
  }

  /**
   * Taken once at the opening. Were it taken at each draw, a row would jump away as soon as its
   * materials ran out.
   */
  override refr(): void {
    this.first = this.positions().filter((position) =>
      gd.magicweapon.checkShouHunZhuLingRed(this.stateOf(position).now),
    );
  }

  private positions(): number[] {
    return commonPieces().flatMap((piece) => (takesSouls(piece) && soulAt(piece.index) ? piece.index : []));
  }

  /**
   * Before the first level `now` is undefined and counts as level 0, so `next` is level 1. At the
   * top level `next` is undefined. A position without a place gets slot 0.
   */
  private stateOf(position: number) {
    const slotId = gd.magicweapon.getKongDataIDByPos(position) ?? 0;
    const now = gd.magicweapon.getCurShouHunZhuLingCfg(slotId);
    const next = cm.shouhunzhuling[slotId]?.find(({ level }) => level === (now?.level ?? 0) + 1);
    const count = gd.magicweapon.kongData?.[slotId]?.count ?? 0;
    // In percent: a count of 250 at a `zlzjz` of 5 gives 12.5. Without a present row it is 0.
    return { slotId, now, next, count, bonus: (count * (now?.zlzjz ?? 0)) / 100 };
  }

  protected override lineOf(position: number): GrowthLine {
    const soul = soulAt(position);
    const { now } = this.stateOf(position);
    return {
      name: nameOf(soul?.itemId ?? 0),
      level: soul && giftOf(soul),
      item: soul,
      dot: gd.magicweapon.checkShouHunZhuLingRed(now),
    };
  }

  protected override stepOf(position: number): Step {
    const { slotId, now, next, bonus } = this.stateOf(position);
    const ready = gd.magicweapon.checkShouHunZhuLingRed(now);
    const hasSoul = !!gd.magicweapon.kongData?.[slotId]?.itemConfigId;
    // Sends only if the step was ready when it was drawn; otherwise `canPay` is asked about the
    // cost. The result says whether a request went out.
    const run = (): boolean => {
      if (ready) MagicweaponModel.ins().send7(slotId);
      else canPay(now?.cost);
      return ready;
    };
    // The present text gets the exact bonus, the next one the range that a further infusion may
    // reach. Without a soul the deal has a hint in place of `run`.
    return {
      now: { attribute: now?.attribute, extra: now?.show.replace('{0}', percent(bonus)) ?? '' },
      next: next && {
        attribute: next.attribute,
        extra: next.show.replace('{0}', rangeText(bonus, next.min, next.max)),
      },
      deal: {
        caption: '注 灵',
        price: next?.cost,
        lack: '消耗不足！',
        dot: ready,
        ...(hasSoul ? { run } : { hint: `${typeOf(position)}未融合` }),
      },
    };
  }

  protected override draw(): void {
    super.draw();
    this.txt_none.visible = this.chosen === undefined;
    this.grp_soul.visible = this.chosen !== undefined;
  }

  protected override drawKey(position: number): void {
    const { slotId, now, next, count } = this.stateOf(position);
    const soul = soulAt(position);
    this.soul.data = { item: soul };
    this.stars.show(now?.level ?? 0, STARS);
    this.stars.children.forEach((star, i) => {
      // Stars count from 0 and levels from 1, so the first star explains level 1. A level without
      // a row leaves the text undefined.
      const row = cm.shouhunzhuling[slotId]?.find(({ level }) => level === i + 1);
      const text = row && `${row.tips}\n${getAttrByDisplay3(row.attribute, { colour: 4059 })}`;
      normalTips(star as Parameters<typeof normalTips>[0], text);
    });
    // The bar covers the present level only. With a count of 250 between thresholds 200 and 300 it
    // shows 50/100.
    const from = now?.zlz ?? 0;
    // At least 1, as without a next row the difference would be 0 or less. The bar is then shown
    // full.
    this.bar.maximum = Math.max((next?.zlz ?? 0) - from, 1);
    this.bar.value = next ? count - from : this.bar.maximum;
    this.bar.labelFunction = (value, most) => (next ? `注灵值：${value}/${most}` : '已满级');
  }

  protected override grown(): void {
    celebrate(this.grp_soul, 'shouhunzhuling/shouhunzhuling');
  }
}
