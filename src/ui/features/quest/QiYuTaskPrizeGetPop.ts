/*
 * Shows the reward of a finished elite challenge and claims it once, three or five times. The row
 * comes from whoever opens the window, or else from the first finished task in the list. A tap on
 * one of the buttons sends the claim and sets a flag; the window then closes on the next change
 * notice and brings the challenge list back.
 */
import type { RowOf } from '#config/tables';
import { EliteRule } from '#logic/globals';
import { TaskState } from '#logic/states';
import { TaskModel } from '#net/models/TaskModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { StockRow } from '#ui/units/common/StockRow';
import { rewardCells } from '#ui/units/rewardCells';
import { askPrivileges, multiplePrice, PrizeMultiple } from './eliteRules';

const ELITE = 435;
const CHANGED = 768;

/** The prize for an elite challenge: once, or several times for a price. */
export class QiYuTaskPrizeGetPop extends skinned(
  PopUpBase<RowOf<'qiyutask'> | null>,
  'QiYuTaskPrizeGetPopSkin',
) {
  /**
   * True from a claim until the next refr. Without it, a change notice that has nothing to do with
   * a claim made here would close the window.
   */
  private claims = false;
  protected override subjects = () => [gd.qiyutask, gd.gifts, gd.bag];

  protected override myCreated(): void {
    this.price_three.itemRenderer = this.price_five.itemRenderer = StockRow;
    const by = {
      btn_one: PrizeMultiple.Single,
      btn_three: PrizeMultiple.Three,
      btn_five: PrizeMultiple.Five,
    };
    // The keys double as the names of the skin's buttons, so a renamed button has to be renamed
    // here too.
    for (const [name, multiple] of Object.entries(by)) {
      this.addAutoEventListener(() => this.claim(multiple), this[name as keyof typeof by]);
    }
  }

  /** Without one it is the first that waits. */
  private get row(): RowOf<'qiyutask'> | undefined {
    const waiting = gd.qiyutask.getTaskList().find(({ state }) => state === TaskState.Finish);
    return this.opd.data ?? cm.qiyutask[waiting?.qiyuTaskId ?? 0];
  }

  override refr(): void {
    // Reset on showing, so that a claim from an earlier time can't close the window now.
    this.claims = false;
    askPrivileges();
    celebrate(this, 'celebrate/burst');
  }

  override update(id: number): void {
    if (id === CHANGED && this.claims) this.closeUI();
  }

  protected override draw(): void {
    const { row } = this;
    this.txt_name.text = row?.monsterName ?? '';
    this.preview.monster = row?.monsterId ?? 0;
    this.rewards.show(rewardCells(row?.reward));
    const three = multiplePrice(EliteRule.THREE);
    const five = multiplePrice(EliteRule.FIVE);
    // The list holds one entry or none; a setting without a price leaves it empty.
    this.price_three.show(three ? [three] : []);
    this.price_five.show(five ? [five] : []);
  }

  private claim(multiple: number): void {
    const { row } = this;
    if (!row) return;
    // Set before sending, so that the flag is already there whenever the answer comes.
    this.claims = true;
    TaskModel.ins().send2(row.task, multiple);
  }

  /** Back to the others. */
  override closeUI(): void {
    super.closeUI();
    uim.show(ELITE);
  }
}
