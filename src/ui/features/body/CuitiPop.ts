/*
 * Shows the three talents as cards and sends as many tries as the bag pays for. The popup hands
 * each card a line number, and the card reads the matching row of cuiticfgs through the id held in
 * cuitiData. One count from triesOf then sets the price, the caption and the message, so these
 * three have to stay in step. The outcome comes back through update, which tells the totals, while
 * the cards take their figures from cuitiData and the bag.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { Html } from '#logic/Html';
import { callsForPay } from '#logic/items/costs';
import { Lang } from '#logic/Lang';
import { careerPart } from '#logic/text/career';
import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { CuitiModel } from '#net/models/CuitiModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

const [ELIXIRS, CHALLENGE] = [389, 243];
const RESULT = 602;
/** The row of `global` that opens the elixirs, and the text before those of the lines. */
const [ELIXIRS_OPEN, TEXTS] = [42966, 2740];
/** Tries at once. */
const MOST = 10;

interface Line {
  name: string;
  cost: 'cost1' | 'cost2' | 'cost3';
  chance: 'probability1' | 'probability2' | 'probability3';
}
const LINES: Readonly<Record<number, Line>> = {
  1: { name: '筋骨', cost: 'cost1', chance: 'probability1' },
  2: { name: '经脉', cost: 'cost2', chance: 'probability2' },
  3: { name: '悟性', cost: 'cost3', chance: 'probability3' },
};

/** How many tries what is held pays for, ten at most. */
export function triesOf(line: number, row: RowOf<'cuiticfgs'> | undefined): number {
  // The line must be a key of LINES once there is a row. At 2 items a try, 1 held gives 0 tries,
  // 19 give 9, and 40 give 20, cut to 10. Without a row or a cost the answer is 0.
  const cost = itemCount(row?.[LINES[line]!.cost]);
  return cost ? Math.min(MOST, Math.floor(gd.bag.getCount(cost.itemId, true) / cost.count)) : 0;
}

/** A talent: what it gives, its chance, and the button that tries up to ten times. */
class TalentCard extends skinned(ItemRenderer<number>, 'TalentCardSkin') {
  protected override dataChanged(): void {
    const line = this.data;
    const names = line ? LINES[line] : undefined;
    if (!line || !names) return;
    const id = gd.cuitiData.getTianfuLv(line);
    const row = cm.cuiticfgs[id];
    const canRise = gd.cuitiData.checkNextCfg(id);
    const tries = triesOf(line, row);
    const cost = itemCount(row?.[names.cost]);
    this.txt_title.text = names.name;
    this.img_talent.source = `talent_${line}`;
    // The id runs one ahead of the level shown: id 1 reads as level 0, and an id of 0 is kept from
    // showing -1.
    this.txt_level.text = `${Math.max(0, id - 1)}级`;
    this.txt_text.text = careerPart(Lang.getId(TEXTS + line), '|').replace('{}', String(row?.times ?? 0));
    this.txt_chance.visible = canRise;
    // Each success makes the next one harder.
    const first = tries > 1 ? '首次' : '';
    // The row counts chances in hundredths of a percent: 2900 shows as 29%, and a fraction is
    // dropped.
    this.txt_chance.text = `${first}成功率：${Math.floor((row?.[names.chance] ?? 0) / 100)}%　本次花费：`;
    this.txt_top.visible = !canRise;
    const run = () => !!cost && CuitiModel.ins().send6(line, tries);
    const caption = tries > 1 ? `修炼${tries}次` : '修 炼';
    const lack = '物品不足！';
    // Zero tries are priced as one, so that the card still tells what is needed: at 2 a try, 1
    // held item shows a price of 2, and 19 show 18.
    const price = cost && `${cost.itemId}#${cost.count * Math.max(1, tries)}`;
    this.deal.show(
      canRise ? { caption, price, lack, dot: tries === MOST && callsForPay(price), run } : undefined,
    );
  }
}

/** Three talents are trained, up to ten tries at once; elixirs wait behind a button. */
export class CuitiPop extends skinned(PopUpBase, 'cuitiPopSkin') {
  protected override subjects = () => [gd.cuitiData, gd.bag];

  protected override myCreated(): void {
    this.list.itemRenderer = TalentCard;
    CuitiModel.ins().send5();
    CuitiModel.ins().send4();
    onTap(this.btn_danyao, () => this.leadTo(ELIXIRS));
    onTap(this.btn_zhuanhuan, () => this.leadTo(CHALLENGE));
  }

  private leadTo(window: number): void {
    // This window stays open when the other one refuses to show.
    if (uim.show(window)) this.closeUI();
  }

  override update(id: number, data?: unknown): void {
    if (id !== RESULT || !data) return;
    const { count, upSuccess, upFailed } = data as Reply<typeof CuitiModel, 8>;
    if (upSuccess > 0) celebrate(this, 'succeed/shengji');
    ncm.show(`本次总计提升${count}次，成功${upSuccess}次，失败${upFailed}次`, Html.New101);
  }

  protected override draw(): void {
    this.btn_danyao.visible = checkCondition(cm.global[ELIXIRS_OPEN]?.value);
    this.btn_zhuanhuan.visible = uim.has(CHALLENGE) && checkOpenLevel(CHALLENGE, 0);
    this.updateHint(this.btn_danyao, gd.cuitiData.checkDanyaoRed());
    // Object.keys gives strings, in ascending order for whole numbers; the cards need numbers to
    // look up texts and to send.
    this.list.show(Object.keys(LINES).map(Number));
  }
}
