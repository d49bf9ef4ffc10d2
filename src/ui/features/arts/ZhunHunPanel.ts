/*
 * Lets the player wash the attribute lines of a general's piece, lock some of the kept ones, and
 * put the new lines in place of the old. The server's kept and washed lines lie in gd.upgrades by
 * piece index; draw compares their scores and builds both wash buttons from them. A tap on wash
 * passes three gates in order: the lock item, the whole price, and a warning if a better result is
 * waiting. Locks live only in this panel until a wash sends them, and they belong to the chosen
 * piece.
 */
import { ItemColumn } from '#config/rows/item';
import { Global } from '#logic/globals';
import { getAttr } from '#logic/text/attributeText';
import { checkCostItems } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { quickGetItem } from '#logic/items/quickGet';
import { inOrder, lastReached } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { itemCounts, type ItemCount } from '#logic/text/items';
import { LinggenxilianModel } from '#net/models/LinggenxilianModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, ncm } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '#ui/units/common/Act';
import { dressButton } from '#ui/units/common/Act';
import { ask as askFirst } from '#ui/units/common/ask';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import { GrowthRow } from '#ui/units/growth/GrowthPage';
import { wornCell } from '#ui/units/wornCells';

const ABOUT = 2697;
/** The row of `global` that says what locks add to the price. */
const LOCKS = 42871;
const BETTER_IS_LOST = 199;
const MOST_LOCKS = 3;
const PLACES = [0, 1, 2, 3];
const SPECIAL = 2;

type Bean = { type: number; cfgId: number };
const rowOf = ({ cfgId }: Bean) => cm.lingGenXiLian2[cfgId];
/**
 * A line whose id has no row counts as 0, and no lines give 0. Lines worth 10 and 20 give 30.
 */
const scoreOf = (lines: readonly Bean[]): number =>
  lines.reduce((sum, line) => sum + (rowOf(line)?.pingfen ?? 0), 0);

/** The warning is off until the game starts anew. */
let isSilent = false;

/**
 * Where lock is absent the line has no lock at all, and its icon stays hidden; locked alone only
 * picks the icon.
 */
interface Line {
  bean: Bean | undefined;
  locked?: boolean;
  lock?(): void;
}

/** A line of attributes, with its lock where it can have one. */
class WashLine extends skinned(ItemRenderer<Line>, 'WashLineSkin') {
  constructor() {
    super();
    // Attached once, yet it reads the data at the tap, so a renderer that is given another line
    // acts for that line.
    onTap(this.img_suo, () => this.data?.lock?.());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { bean, locked = false, lock } = this.data;
    const row = bean && rowOf(bean);
    // A line is special only with both the right type2 and words in tips2; the second part also
    // keeps the text below from being undefined.
    const isSpecial = row?.type2 === SPECIAL && !!row.tips2;
    this.txt.text = row ? careerPart(row.tips, '|') : '';
    this.txt.textStyle = isSpecial ? 'heading' : 'text';
    this.txt_extra.text = isSpecial ? row.tips2 : '';
    this.img_suo.visible = !!lock;
    this.img_suo.source = locked ? 'lock' : 'lock_open';
  }
}

/** Souls are cast into the pieces of generals: lines are washed, locked and kept. */
export class ZhunHunPanel extends skinned(UIBase, 'SoulCastingPageSkin') {
  protected override subjects = () => [gd.crafting, gd.worn, gd.player, gd.upgrades, gd.bag];
  /**
   * Places of locked lines, counted from 1 as they are sent: the first line is 1, not 0.
   */
  private locked = new Set<number>();
  /**
   * The piece and its kept lines as last drawn, by which draw notices that the lines have changed.
   */
  private seen = '';

  protected override myCreated(): void {
    this.list.itemRenderer = GrowthRow;
    for (const lines of [this.kept, this.washed]) lines.itemRenderer = WashLine;
    // Locks name places and not lines, so carried over they would lock unrelated lines of the next
    // piece. They are cleared before the redraw, which shows icons and prices from them.
    this.list.onChoose(() => {
      this.locked.clear();
      this.draw();
    });
    onTap(this.btn_change, () => this.keep());
    rules(this.btn_help, ABOUT);
  }

  override refr(): void {
    this.locked.clear();
    LinggenxilianModel.ins().send4();
    // What has a piece to cast into comes first.
    this.list.chosen = gd.crafting.getEquipPosList().find(({ eq }) => !!eq)?.index;
  }

  /** Puts the new lines in place of the old ones: worse ones only if he means it. */
  private keep(): void {
    // The piece is fixed here, before the question: the answer to it may come later, and send must
    // still mean the piece that was compared.
    const { index } = this;
    const { oldLingGenXiLianBean: kept, newLingGenXiLianBean: washed } = gd.upgrades;
    const [before, after] = [scoreOf(kept[index] ?? []), scoreOf(washed[index] ?? [])];
    const send = () => LinggenxilianModel.ins().send2(index);
    // An equal score is sent at once. With 20 kept and 10 washed he is asked first, and with 10
    // kept and 20 washed he is not.
    if (after >= before) send();
    else askFirst(`新的评分是${after}，比现在的${before}低，确定换掉吗？`, send);
  }

  private get index(): number {
    // Falls back to piece 0 when nothing is chosen, as when no piece is worn.
    return this.list.chosen ?? 0;
  }

  protected override draw(): void {
    const generals = gd.crafting.getEquipPosList();
    this.list.show(
      generals.map(({ index, name, pos }) => ({
        key: index,
        name,
        level: `评分:${gd.upgrades.getLinggenXiLianPinfen(index)}`,
        item: Object.assign(wornCell(pos), { from: 0 }),
      })),
    );
    const { index } = this;
    const general = generals.find((one) => one.index === index);
    this.txt_name.text = general?.name ?? '';
    this.img_soul.source = `soul_${general?.type ?? 1}`;
    const kept = gd.upgrades.oldLingGenXiLianBean[index] ?? [];
    const washed = gd.upgrades.newLingGenXiLianBean[index] ?? [];
    // Without kept lines there is nothing to hold on to, so the lines get no lock handler and the
    // empty notice appears.
    const canLock = kept.length > 0;
    this.kept.show(
      PLACES.map((place): Line => {
        // All four places are always shown, and one without a line has an undefined bean. The
        // shift from array index to place number happens here.
        const line = { bean: kept[place], locked: this.locked.has(place + 1) };
        return canLock ? { ...line, lock: () => this.lock(place + 1) } : line;
      }),
    );
    this.washed.show(PLACES.map((place) => ({ bean: washed[place] })));
    this.txt_noattr.visible = !canLock;
    this.txt_kept.text = canLock ? `评分：${scoreOf(kept)}` : '';
    this.txt_washed.text = washed.length > 0 ? `评分：${scoreOf(washed)}` : '';
    // The tap itself is handled by keep, attached in myCreated, so run has nothing to do.
    dressButton(
      this.btn_change,
      washed.length > 0 ? { caption: '保 存', run: () => {} } : { caption: '保 存' },
    );
    const isBetter = scoreOf(washed) > scoreOf(kept) && washed.length > 0;
    this.updateHint(this.btn_change, isBetter);
    this.drawPrices(isBetter);
    this.txt_total.text = `全身评分：${gd.upgrades.getLinggenXiLianAllPInfen()}`;
    normalTips(this.btn_info, tiersText());
    const seen = `${index}:${JSON.stringify(kept)}`;
    // Celebrates only if the same piece was drawn before with other lines. Switching pieces
    // changes the prefix and stays quiet; the colon keeps piece 1 from matching piece 10.
    if (this.seen.startsWith(`${index}:`) && seen !== this.seen) celebrate(this.kept, 'succeed/shengji');
    this.seen = seen;
  }

  private drawPrices(isBetter: boolean): void {
    // The entry for n locks is the price of all n together. With counts 1, 3 and 6, two locks cost
    // 3. Without locks the index is -1, which gives undefined and so no extra cost.
    const locks = itemCounts(cm.global[LOCKS]?.value)[this.locked.size - 1];
    const [plain, fine] = itemCounts(cm.global[Global.SOUL_WASHING]?.value);
    this.txt_lock.text = locks ? `锁定${this.locked.size}条，另需${nameOf(locks.itemId)}×${locks.count}` : '';
    this.btn_tl.show(this.wash('普通洗炼', 1, [plain, locks], isBetter));
    this.btn_tlHigh.show(this.wash('高级洗炼', 2, [fine, locks], isBetter));
  }

  private wash(
    caption: string,
    mode: number,
    costs: readonly (ItemCount | undefined)[],
    isBetter: boolean,
  ): Deal {
    const sums = new Map<number, number>();
    // Wash and locks may cost the same item, and their counts must then be added to be checked as
    // one. Item 53 once for each becomes 53#2, not two prices that one piece could seem to meet.
    for (const cost of costs) if (cost) sums.set(cost.itemId, (sums.get(cost.itemId) ?? 0) + cost.count);
    const price = [...sums].map(([itemId, count]) => `${itemId}#${count}`).join('&');
    // Piece and locks are read when the request goes out. The locks are copied and sorted, since
    // the set keeps the order of tapping: 3 then 1 is sent as 1, 3.
    const send = () =>
      LinggenxilianModel.ins().send1(
        this.index,
        mode,
        [...this.locked].sort((a, b) => a - b),
      );
    // Returns true only if the request went out at once. After a warning it returns false, and the
    // dialog sends later if he agrees.
    const run = (): boolean => {
      if (lacks(costs, price)) return false;
      if (isBetter && !isSilent) {
        ask(send);
        return false;
      }
      send();
      return true;
    };
    return { caption, price, run };
  }

  private lock(line: number): void {
    // A tap on a locked line frees it, even when the limit is reached. The fourth lock is refused
    // without a redraw, so at least one of the four places stays open to washing.
    if (this.locked.has(line)) this.locked.delete(line);
    else if (this.locked.size >= MOST_LOCKS) return ncm.err('锁定数量已满');
    else this.locked.add(line);
    this.draw();
  }
}

/** Tells what is missing: the item of the locks by its name, and where to get it. */
function lacks([wash, locks]: readonly (ItemCount | undefined)[], price: string): boolean {
  // The lock item is checked first and alone, so that its lack is told by name. Holding 1 of an
  // item that lock and wash each need once passes here and fails at the joined price below.
  if (locks && gd.bag.getCount(locks.itemId, true) < locks.count) {
    ncm.err(`${nameOf(locks.itemId)}不足`);
    if (gd.using.hasSource(locks.itemId)) gd.using.showLack(locks.itemId, locks.count);
    return true;
  }
  if (checkCostItems(price, true)) return false;
  if (wash && cm.item[wash.itemId]?.[ItemColumn.wayGet]) quickGetItem(wash.itemId);
  else ncm.err('道具不足');
  return true;
}

/** A better result would be lost. */
function ask(wash: () => void): void {
  const answered = (answer: number): void => {
    // Agreeing with the box ticked also silences later warnings. Any answer but the two agreeing
    // ones drops the wash.
    if (answer === AlertDialog.AGREE_SELECT) isSilent = true;
    if (answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT) wash();
  };
  AlertDialog.showAlertById(BETTER_IS_LOST, { run: answered });
}

/** What the lines of all pieces together have reached, and what comes next. */
function tiersText(): string {
  const total = gd.upgrades.getLinggenXiLianAllPInfen();
  const now = lastReached(cm.lingGenPingFen, ({ pingfen }) => pingfen <= total);
  // Strictly greater, while the reached tier includes equality: with tiers at 100 and 200, a total
  // of 100 has reached the first and looks to the second.
  const next = inOrder(cm.lingGenPingFen).find(({ pingfen }) => pingfen > total);
  const block = (row: typeof now, isReached: boolean): string =>
    row
      ? [
          `将魂生息Lv.${row.id}  ${isReached ? Html.str1('已激活', 4013) : Html.str1('未激活', 4058)}`,
          `全身评分之和达到：(${total}/${row.pingfen})`,
          getAttr(careerPart(row.param, '&'), { colour: isReached ? 4013 : 4058 }),
        ].join('\n')
      : '';
  // Before the first tier or after the last one block is empty; it is filtered out so that no
  // blank lines remain.
  return [block(now, true), block(next, false)].filter(Boolean).join('\n\n');
}
