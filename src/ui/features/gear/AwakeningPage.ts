/*
 * Shows the awakening level of each equipment slot and raises the one whose turn it is. Slots and
 * their total are read afresh from gd.equipJuexing at each call; the list line, step and figure
 * describe the slot looked at, while raiseNext finds its own target. When levels change, the page
 * compares the new total with the one it remembers, signals growth and moves the selection to the
 * slot now in turn.
 */
import type { RowOf } from '#config/tables';
import type { AwakeningEntry } from '#data/equipment/EquipJueXingData';
import { inOrder } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { JuexingModel } from '#net/models/JuexingModel';
import { cm, gd, ncm } from '#registry';
import { getAttr } from '#logic/text/attributeText';
import { canPay } from '#ui/units/common/Act';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { type Tier, tierText } from '#ui/units/growth/tierText';
import { levelLacks, SlotPage } from './SlotPage';

const LEVELS_CHANGED = 763;

/**
 * The ten equipment slots awaken in a fixed order, the lowest first. The player may look at any, but the button raises the
 * one that is next.
 */
export class AwakeningPage extends SlotPage {
  protected override suit = { text: suitText };
  protected override subjects = () => [gd.worn, gd.equipJuexing, gd.player, gd.bag];
  protected override keys = () => slots().map(({ type }) => type);

  /**
   * The sum of levels last seen, kept to tell growth from other changes of level.
   */
  private total = 0;

  override refr(): void {
    super.refr();
    // Taken anew on a refresh, so that levels gained before it don't count as growth at the next
    // update.
    this.total = totalLevel();
    this.turn();
  }

  override update(id: number): void {
    if (id !== LEVELS_CHANGED) return;
    // The page looks at another slot by then, so it doesn't see the growth itself.
    if (totalLevel() > this.total) this.grown(0);
    // Stored only after the comparison; the other way round the two sums would be equal and growth
    // would never show.
    this.total = totalLevel();
    this.turn();
  }

  /** Looks at the slot that is next. */
  private turn(): void {
    this.list.chosen = gd.equipJuexing.FindMinLvEquip2(slots())?.type;
  }

  protected override lineOf(slot: number): GrowthLine {
    // The assertion holds as long as the slot is one of keys(), which come from the same list.
    const { equipInfo, lv, maxLv, typeName } = slots().find(({ type }) => type === slot)!;
    // Item and slot exclude each other: a worn piece is shown as itself, an empty slot by its
    // number. An empty slot never gets a dot.
    return {
      name: typeName,
      level: lv > 0 ? `${lv}阶` : '',
      item: equipInfo ?? undefined,
      slot: equipInfo ? undefined : slot,
      dot: !!equipInfo && lv < maxLv && gd.equipJuexing.checkJueXingHint(slot, lv),
    };
  }

  protected override stepOf(slot: number): Step {
    const level = gd.equipJuexing.getLv(slot);
    const next = gd.equipJuexing.getNextCfg(slot, level);
    // Price and dot belong to the slot looked at, but run takes no slot and raises the one in
    // turn, which is why the note names it. Empty parts are filtered out so the note has no blank
    // line.
    return {
      now: { attribute: gd.equipJuexing.rowOf(slot)?.att_score },
      next: next && { attribute: next.att_score },
      note: [levelLacks(next?.condition), turnOf(slot)].filter(Boolean).join('\n'),
      deal: {
        caption: '觉 醒',
        price: next?.need_item,
        dot: this.lineOf(slot).dot ?? false,
        run: raiseNext,
      },
    };
  }

  protected override figureOf(slot: number): Figure {
    const level = gd.equipJuexing.getLv(slot);
    return {
      name: this.pieceIn(slot) ?? gd.equipJuexing.getTypeName(slot),
      stage: `${level}阶`,
      text: gd.equipJuexing.geSpecialInfo(slot, level),
    };
  }
}

const slots = (): AwakeningEntry[] => gd.equipJuexing.checkZhaungBeiJueXingCfgs();
const totalLevel = (): number => gd.equipJuexing.getJueXingLevel(slots());

/** Says that the slots take turns, and which one the button raises while the player looks at another one. */
function turnOf(slot: number): string {
  const next = gd.equipJuexing.FindMinLvEquip(slots());
  if (!next) return '';
  // Nothing is added when the slot looked at is the one in turn. Otherwise the text names that
  // slot, and mentions it if nothing is worn there.
  const turn = next.type === slot ? '' : `，现在轮到${next.typeName}${next.equipInfo ? '' : '（还没穿戴）'}`;
  return `各部位轮流觉醒${turn}`;
}

/**
 * Returns true only if a request was sent; an unaffordable price, an unmet condition and an empty
 * slot all give false.
 */
function raiseNext(): boolean {
  const entry = gd.equipJuexing.FindMinLvEquip(slots());
  if (!entry) return false;
  const { type, lv, typeName, equipInfo } = entry;
  const next = gd.equipJuexing.getNextCfg(type, lv);
  // The cost is checked only for a worn piece. An empty slot goes on to the notice below, which
  // asks the player to put something on first.
  if (equipInfo && !(next && canPay(next.need_item))) return false;
  const lack = equipInfo ? levelLacks(next?.condition) : `请先穿戴${typeName}`;
  if (lack) ncm.err(lack);
  else JuexingModel.ins().send3(type);
  return !lack;
}

/** What the levels of all slots give together. */
function suitText(): string {
  const sum = totalLevel();
  const tierOf = (row: RowOf<'equip_juexing_suit'>): Tier => ({
    name: `觉醒${row.level}阶（${sum}/${row.sumLevel}）`,
    text: `\n${getAttr(row.attribute)}\n${careerPart(row.text, '|')}`,
  });
  const tiers = inOrder(cm.equip_juexing_suit);
  // Relies on rows in ascending sumLevel. With sums of 10 and 30, a total of 12 holds the first
  // tier and nextId leads on from it; at 9 nothing is held and the first row is the next.
  const now = tiers.findLast(({ sumLevel }) => sumLevel <= sum);
  const next = now ? cm.equip_juexing_suit[now.nextId] : tiers[0];
  return `${now ? `套装等级${now.level}` : '未激活'}\n${tierText(now && tierOf(now), next && tierOf(next))}`;
}
