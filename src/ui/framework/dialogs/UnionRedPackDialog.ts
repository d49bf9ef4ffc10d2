/*
 * Keeps an amount and a packet count in step with their text fields, and checks both before a
 * message goes out. The two numbers live in a module-level pair: leaving a field or pressing a
 * step button changes the pair, and the pair is then written back to both fields. Sending goes the
 * other way: it reads the fields, and stores them in the pair once the checks have passed. As the
 * pair belongs to the module, it outlives a closed window.
 */
import { globalNumber } from '#logic/globals';
import { toNumber } from '#logic/text/joined';
import { UnionModel } from '#net/models/UnionModel';
import type { TextInput } from '#platform/controls/TextInput';
import { skinned } from '#platform/ui/skin/skinned';
import { onStep } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { PopUpBase } from '../PopUpBase';

const MONEY = 2;
const DAILY_LIMIT = 41724;
const MOST_PACKETS = 100;
const PACKETS_WINDOW = 844;

/** What was sent last is offered again. */
const last = { money: 1000, num: 10 };

/** A whole number from 1; 0 for anything else. */
const whole = (input: TextInput): number => Math.max(0, Math.floor(toNumber(input.text)));

/** Sends a red packet to the guild: an amount, shared out among so many packets, and a blessing. */
export class UnionRedPackDialog extends skinned(PopUpBase, 'UnionRedPackDialogSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.own(this.txt_money.onBlur(() => this.moneyChange()));
    this.own(this.txt_num.onBlur(() => this.numChange()));
    this.own(this.txt_desc.onChange((text) => this.bless(text)));
    onStep(this.btn_left1, (size) => this.step('money', -size, this.limit));
    onStep(this.btn_right1, (size) => this.step('money', size, this.limit));
    onStep(this.btn_left2, (size) => this.step('num', -size, MOST_PACKETS));
    onStep(this.btn_right2, (size) => this.step('num', size, MOST_PACKETS));
    this.addAutoEventListener(() => this.send(), this.btn_send);
  }

  private get limit(): number {
    return globalNumber(DAILY_LIMIT);
  }

  /** What may still be sent today. */
  private get leftMoney(): number {
    return this.limit - gd.guildPackets.todaySendMoney;
  }

  override refr(): void {
    this.txt_desc.text = '恭喜发财，大吉大利！';
    this.bless(this.txt_desc.text);
    this.txt_name.text = gd.player.roleName;
    this.txt_total.text = `今日可发${this.leftMoney}灵符`;
    this.write();
  }

  private write(): void {
    this.txt_money.text = last.money;
    this.txt_num.text = last.num;
  }

  private bless(text: string): void {
    this.txt_desc2.text = text;
  }

  /** Nothing, or no number, leaves the amount as it was. */
  private moneyChange(): void {
    last.money = whole(this.txt_money) || last.money;
    this.write();
  }

  private numChange(): void {
    // Several bounds apply at once: with 50 left for today, a typed 80 becomes 50. With nothing
    // left the inner maximum still gives 1, so the count doesn't fall to 0.
    last.num = Math.min(whole(this.txt_num) || last.num, Math.max(1, this.leftMoney), MOST_PACKETS);
    this.write();
  }

  private step(what: 'money' | 'num', by: number, most: number): void {
    const next = Math.max(1, last[what] + by);
    // A step up stops at the bound but doesn't pull down a number already above it: from 1000 with
    // a limit of 500, a step of 10 gives max(1000, min(1010, 500)), which is 1000. A step down
    // stops at 1.
    last[what] = by < 0 ? next : Math.max(last[what], Math.min(next, most));
    this.write();
  }

  private send(): void {
    // The texts are read, not the pair, so what stands in the fields is what gets checked and
    // sent.
    const [money, num] = [whole(this.txt_money), whole(this.txt_num)];
    if (!money) return ncm.err('请设置红包金额');
    if (!num) return ncm.err('请设置红包数量');
    if (num > MOST_PACKETS) return ncm.err(`最多分成${MOST_PACKETS}个红包`);
    if (money > gd.bag.allmoney) {
      ncm.err('灵符不足');
      return gd.using.showLack(MONEY, money);
    }
    if (money < num) return ncm.err('灵符不能小于红包数量');
    // The rest itself may be spent: with 50 left, 50 passes and 51 is refused.
    if (money > this.leftMoney) return ncm.err('超过今日红包金额上限');
    Object.assign(last, { money, num });
    UnionModel.ins().send36(1, money, this.txt_desc.text, num);
    uim.show(PACKETS_WINDOW);
    this.closeUI();
  }
}
