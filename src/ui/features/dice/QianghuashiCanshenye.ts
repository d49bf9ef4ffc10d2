/*
 * Runs a dice game in which the player bets on small or big, pays, and watches the die roll to the
 * server's value. `draw` works out price and prize from the misses so far, `roll` sends the bet,
 * and `update` picks up the answer and starts a chain of timed `turn` calls. The last turn shows
 * the result, opens the prize window on a right guess and draws again. `bet` is set only between
 * request and answer, and `rolling` is above 0 only while faces change.
 */
import { Notif } from '#data/Notif';
import { checkCostItems } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { colouredName, nameOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { quickGetItem } from '#logic/items/quickGet';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { rewardCells } from '#ui/units/rewardCells';

const [COSTS, PRIZE, RULES] = [42738, 42739, 2650];
const PRIZE_WINDOW = 413;
const THROWN = 565;
/** The bets as the server knows them; above three a die is big. */
const Bet = { SMALL: 1, BIG: 4 } as const;
const HIGHEST_SMALL = 3;
/** Milliseconds of a face while the die rolls, how many there are, and how long the result lies there. */
const [FACE, FACES, RESTS] = [90, 14, 2000];

const isBig = (value: number): boolean => value > HIGHEST_SMALL;

/** Guess whether a die falls small or big: every miss makes the prize grow. */
export class QianghuashiCanshenye extends skinned(PopUpBase, 'QianghuashiCanshenyeSkin') {
  protected override subjects = () => [gd.halls, gd.bag, gd.serv];
  /**
   * The button lit at the moment; it becomes the bet only when `roll` sends it.
   */
  private choice: number = Bet.SMALL;
  /** What the server was asked with: the choice may change while the die rolls. */
  private bet: number | undefined;
  /**
   * Faces still to be turned; while it is above 0, `draw` does nothing.
   */
  private rolling = 0;
  /**
   * Item and count as text, kept from the last drawing so that the prize window shows what was
   * promised before the throw.
   */
  private prize = '';

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const [button, bet] of [[this.btn_1, Bet.SMALL] as const, [this.btn_2, Bet.BIG] as const]) {
      onTap(button, () => {
        this.choice = bet;
        this.draw();
      });
    }
    this.txt_rules.textFlow = Html.toEle(Lang.getId(RULES));
    this.img_dice.source = 'dice_6';
  }

  override refr(): void {
    super.refr();
    DailyduplicateModel.ins().send6();
  }

  private get misses(): number {
    return gd.halls.caishenyeInfo?.guessInCorrect ?? 0;
  }

  private get isOver(): boolean {
    return (gd.halls.caishenyeInfo?.guessCorrect ?? 0) > 0;
  }

  protected override draw(): void {
    // The misses may already have been counted up by the answer, so drawing now would give away
    // the outcome before the die lies still.
    if (this.rolling > 0) return;
    // With `60#20#60#5` the first try costs `60#20`, and after a miss `second` makes it `60#5`.
    const [first = 0, count = 0, ...second] = numbers(cm.global[COSTS]?.value);
    const price = (this.misses > 0 ? second : [first, count]).join('#');
    const [item = 0, base = 0, more = 0] = numbers(cm.global[PRIZE]?.value);
    // With `61#1#2` and one miss the prize is 1 + 2 * 1 = 3, written as `61#3`.
    const won = base + more * this.misses;
    this.prize = `${item}#${won}`;
    this.txt_prize.textFlow = Html.toEle(`猜中立即获得${won}个${colouredName(item)}`);
    this.item.data = rewardCells(this.prize)[0] ?? null;
    this.light_1.visible = this.choice === Bet.SMALL;
    this.light_2.visible = this.choice === Bet.BIG;
    const run = (): boolean => this.roll(price);
    const deal = { caption: '掷骰子', price, dot: false, run };
    this.btn_chou.show(this.isOver ? { caption: '今日已猜中' } : deal);
  }

  /** Says whether it asked. */
  private roll(price: string): boolean {
    // When the bag holds too little, nothing is sent and `bet` stays as it was, so no answer is
    // waited for.
    if (!checkCostItems(price, true)) {
      quickGetItem(numbers(price)[0] ?? 0);
      ncm.err('消耗材料不足');
      return false;
    }
    this.bet = this.choice;
    DailyduplicateModel.ins().send8(this.bet);
    return true;
  }

  override update(id: number): void {
    // Each day has a game of its own.
    if (id === Notif.NEW_DAY) DailyduplicateModel.ins().send6();
    const { bet } = this;
    const value = gd.halls.caishenyeInfo?.currentTouZiNumber ?? 0;
    // Only the answer to an own throw starts the roll: without a pending bet, or with no value
    // yet, the message is passed over.
    if (id !== THROWN || bet === undefined || value === 0) return;
    // Cleared before the roll, so that a repeated message doesn't start a second chain of turns.
    this.bet = undefined;
    // Only the halves are compared: a bet of 4 wins with 5, as both are above 3, and loses with 3.
    const isRight = isBig(bet) === isBig(value);
    gd.halls.isChouCaishenye = isRight;
    this.rolling = FACES;
    // 14 turns of 90 milliseconds take 1260 in all: 13 random faces, then the real value.
    clock.after(FACE, () => this.turn(value, isRight), this);
  }

  /** One face after the other, the last one counts. */
  private turn(value: number, isRight: boolean): void {
    this.rolling--;
    const face = this.rolling > 0 ? 1 + Math.floor(Math.random() * 6) : value;
    this.img_dice.source = `dice_${face}`;
    if (this.rolling > 0) return void clock.after(FACE, () => this.turn(value, isRight), this);
    this.txt_result.text = `${value}点，${isBig(value) ? '大' : '小'}${isRight ? '，猜中了！' : '，没猜中'}`;
    this.txt_result.textStyle = isRight ? 'good' : 'bad';
    // This stands before `draw`, which works out `prize` anew.
    if (isRight) uim.show(PRIZE_WINDOW, new UIData(this.prize));
    // `rolling` is 0 by now, so this drawing catches up on the ones skipped during the roll.
    this.draw();
    this.grp_result.visible = true;
    clock.after(RESTS, () => (this.grp_result.visible = false), this);
  }
}

/** What a right guess has won. */
export class QianghuashiCanshenyeResultPop extends skinned(PopUpBase<string>, 'CaishenyeResultPopSKin') {
  override readonly showsGains = true;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const button of [this.btn_back, this.btn_continue]) onTap(button, () => this.closeUI());
  }

  protected override draw(): void {
    // The sentence and the cells below come from the same text: `302#3` is read as three of item
    // 302.
    const won = itemCounts(this.opd.data).map(({ itemId, count }) => `${count}个${nameOf(itemId)}`);
    this.txt_won.text = `恭喜您获得${won.join('，')}`;
    this.list.show(rewardCells(this.opd.data));
  }
}
