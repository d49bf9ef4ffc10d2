/*
 * Casts the worn slots up one level at a time and tells the player how each cast went. The type of
 * a slot is the key that the list, the step and the request share. Before sending, raise remembers
 * the slot and its level; when the levels change, update compares the new level with that one to
 * learn the outcome.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { parseAttributes, writeAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { getCol } from '#logic/text/colour';
import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { canPay } from '#ui/units/common/Act';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { levelLacks, SlotPage } from './SlotPage';

const LEVELS_CHANGED = 764;
const OVERVIEW = 585;
/** An attribute that levels may give without a word. */
const UNTOLD = 50;
/**
 * Keys for getCol. The equal 50 in UNTOLD is an attribute, so the two can't be merged.
 */
const [FAILED, DONE] = [49, 50];

const slots = () => gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuCfgs();

/**
 * A row with 4#1|50#9 is written with attribute 4 alone.
 */
function gainsOf(row: RowOf<'zhuangbeishenzhu'>[number] | undefined): Gains | undefined {
  if (!row) return undefined;
  const attributes = parseAttributes(careerPart(row.atShow));
  attributes.delete(UNTOLD);
  return { attribute: writeAttributes(attributes) };
}

/** Worn slots are cast level by level. A cast may fail, which makes the next one likelier. */
export class ZhuangBeiShenZhuPanel extends SlotPage {
  protected override suit = { open: () => this.overview() };
  protected override subjects = () => [gd.worn, gd.zhuangbeishenzhuData, gd.player, gd.bag];
  protected override keys = () => slots().map(({ type }) => type);
  /** The cast that the server has yet to answer. */
  private cast: { slot: number; level: number } | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.btn_suit.label = '属性';
    gd.gearDots.checkZhuangBeiShenZhuHint();
  }

  override update(id: number): void {
    const { cast } = this;
    if (id !== LEVELS_CHANGED || !cast) return;
    // Forgotten before the message is shown, so a second notification after the same cast says
    // nothing.
    this.cast = undefined;
    // Cast at level 0, the slot stands at 1 after a success and still at 0 after a failure.
    const isDone = gd.zhuangbeishenzhuData.getLv(cast.slot) > cast.level;
    ncm.show(isDone ? '神铸成功' : '神铸失败', getCol(isDone ? DONE : FAILED));
  }

  protected override lineOf(slot: number): GrowthLine {
    // Finds a slot for each key because keys come from the same list.
    const { equipInfo, lv, typeName } = slots().find(({ type }) => type === slot)!;
    const dot = gd.zhuangbeishenzhuData.hint(slot);
    return { name: typeName, level: lv > 0 ? `${lv}阶` : '', item: equipInfo, dot };
  }

  protected override stepOf(slot: number): Step {
    const data = gd.zhuangbeishenzhuData;
    const level = data.getLv(slot);
    const row = data.getCurrentCfg(slot, level);
    // Missing at the top level, which leaves out the note as well. Otherwise the note joins the
    // chance and the lacking level, and the filter drops either one if it is empty. A rate of 2550
    // reads as 25.5%.
    const next = data.getNextCfg(slot, level);
    // A login takes some seconds to ask for it.
    const chance =
      data.data.length > 0 &&
      `神铸成功率${data.getSuccessRate(slot) / 100}%\n每次失败成功率${Html.str1('+10%', 4013)}`;
    return {
      now: gainsOf(row),
      next: gainsOf(next),
      note: next && [chance, levelLacks(row?.condition)].filter(Boolean).join('\n'),
      deal: {
        caption: '神 铸',
        price: row?.item,
        dot: data.hint(slot),
        run: () => this.raise(slot, level),
      },
    };
  }

  protected override figureOf(slot: number): Figure {
    const data = gd.zhuangbeishenzhuData;
    return { name: this.pieceIn(slot) ?? data.getTypeName(slot), stage: `${data.getLv(slot)}阶` };
  }

  private raise(slot: number, level: number): boolean {
    const row = gd.zhuangbeishenzhuData.getCurrentCfg(slot, level);
    // The price is tested before the level, and the cast is remembered only after both, so a
    // refused one leaves nothing for update to report.
    if (!canPay(row?.item)) return false;
    const lack = levelLacks(row?.condition);
    if (lack) {
      ncm.err(lack);
      return false;
    }
    this.cast = { slot, level };
    ZhuangbeishenzhuModel.ins().send3(slot);
    return true;
  }

  private overview(): void {
    const { chosen = 0 } = this;
    // The chosen key is a type, but the overview's list goes by sort; the row translates. Slot 1
    // with sort 2 opens the window at 2.
    const row = gd.zhuangbeishenzhuData.getCurrentCfg(chosen, gd.zhuangbeishenzhuData.getLv(chosen));
    uim.showOrHide(OVERVIEW, new UIData(row?.sort));
  }
}
